#pragma once
#include <array>
#include <string>
#include <vector>

#include "core/startup/Manager.h"
#include "engine/base/Callback.h"
#include "framework/platform/IAPTransaction.h"
#include "services/store/IAPDataItem.h"
#include "services/store/IAPSource.h"
#include "services/store/IAPType.h"

struct GameConfig;

// Sells the store's products and hands out what was paid for: the goods and the transaction reach the save in one
// write, and only then does the store forget the purchase.
class IAPHandler : public Manager {
public:
  using OnFinished = Callback<IAPType, bool>;  // IAPTypeCount when nothing was bought

  void InitIAP();  // asks the store for its prices, and for what it has still to deliver
  void InitWithOnlineConfig(const GameConfig& config);
  void Reset();  // for another save
  void Update(float dt);

  void PurchaseIAP(IAPType type, OnFinished onFinished);
  void RestorePurchase();
  bool IsProcessingIAP() const;

  const IAPDataItem& GetItem(IAPType type) const { return iapItems[int(type)]; }
  IAPType GetIAPType(const std::string& id) const;
  bool IsPurchased(IAPType type) const;  // for good
  std::string GetCurrencyCode(const std::string& id) const;
  void SetSource(IAPType pack, IAPSource source);  // of the offer that the player looks at

  bool iapInitialized = false;  // the shop has told its prices

private:
  void InitIAPObjects(const GameConfig& config);
  void SyncProducts();
  void CheckResetIAP();

  void OnIAPInitializeSuccess(const std::vector<StoreProduct>& products);
  void AddPendingTransactions(const IAPTransaction& transaction);
  void OnIAPPurchaseFailure(const std::string& productId, PurchaseFailure reason);
  void OnRestorePurchase(bool success);

  void FinishPurchase();
  void Receive(const IAPTransaction& transaction);
  void Grant(IAPType type);
  void GrantOfflineEarning();
  void GrantGoods(IAPType type);
  void AddToInventory(const IAPBooster& booster);
  void Own(const std::string& id);

  std::array<IAPDataItem, size_t(IAPType::IAPTypeCount)> iapItems;  // by IAPType
  std::vector<StoreProduct> storeProducts;
  std::vector<IAPTransaction> pendingTransactions;  // one of each product
  std::string sources[size_t(IAPType::IAPTypeCount)];
  OnFinished onIAPProcessFinished;  // of the last purchase; hears of later deliveries, too
  bool initialized = false;         // the items are there
  float dtBuff = 0;                 // s since the last look at the queue
};
