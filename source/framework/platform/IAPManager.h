#pragma once
#include "engine/base/Callback.h"
#include "framework/platform/Billing.h"
#include "framework/platform/IAPTransaction.h"

// The ids of the transactions whose goods the player has.
struct ReceivedTransactions {
  std::vector<std::string> data;
  RECORD(ReceivedTransactions, data)
};

// Buys from the platform's store, one thing at a time, and remembers what has been received.
class IAPManager : private BillingEvents {
public:
  using OnProducts = Callback<const std::vector<StoreProduct>&>;
  using OnPurchase = Callback<const IAPTransaction&>;
  using OnFailure = Callback<const std::string&, PurchaseFailure>;  // product id, empty when the store was not asked

  explicit IAPManager(Billing& store) : store(store) {}

  // `onPending` receives purchases of earlier runs that the store delivers now.
  void Initialize(std::vector<IAPProduct> products, OnProducts onSuccess, Callback<const std::string&> onFailed,
                  OnPurchase onPending);
  void PurchaseIAP(const std::string& productID, OnPurchase onSuccess, OnFailure onFailed);
  void RestorePurchase(Callback<bool> onRestored) { onRestored(false); }  // the platform has no such thing

  // Once the player has the goods. The write that saves them also remembers the transaction.
  bool IsReceived(const IAPTransaction& transaction) const;
  void Remember(const IAPTransaction& transaction);
  bool ConfirmPendingPurchase(const IAPTransaction& transaction);  // false when the store does not know the product

  const StoreProduct* GetProduct(const std::string& productID) const;
  std::string GetCurrencyCode(const std::string& productID) const;  // "null" when it is not known
  double GetPrice(const std::string& productID) const;
  bool IsInitialized() const { return initialized; }

  bool processingIAP = false;  // the store has not answered yet

private:
  void OnInitialized(const std::vector<StoreProduct>& products) override;
  void OnInitializeFailed(int reason, const std::string& message) override;
  void ProcessPurchase(const std::string& productID, const std::string& receipt) override;
  void OnPurchaseFailed(const std::string& productID, PurchaseFailure reason) override;

  Billing& store;
  std::vector<IAPProduct> catalogue;
  std::vector<StoreProduct> products;  // as the store lists them
  ReceivedTransactions receivedTransactions;
  bool initialized = false;

  OnProducts onIAPInitializeSuccess;
  Callback<const std::string&> onIAPInitializeFailed;
  OnPurchase onIAPPurchasePending, onIAPPurchaseSuccess;
  OnFailure onIAPPurchaseFailed;
};
