/*
 * Keeps one item per product, merges the store's prices into it, starts purchases and hands out
 * the goods. A payment is not granted in the store's callback: it enters pendingTransactions, and
 * Update empties that queue at intervals, when the game can take the goods. From there Receive,
 * Grant and Own change the save, and the store gets its confirmation last. What is owned for good
 * is noted twice, in the player's data and under the product id in KVX.Save, and IsPurchased
 * accepts either.
 */
#include "services/store/IAPHandler.h"

#include <algorithm>
#include <cmath>

#include "core/data/GameConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/EarningManager.h"
#include "core/save/CloudSave.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "core/worlds/World.h"
#include "engine/base/Enum.h"
#include "engine/base/Log.h"
#include "framework/boot/KVX.h"
#include "framework/platform/IAPManager.h"
#include "framework/platform/NativeWrapper.h"
#include "framework/save/SaveDataManager.h"
#include "ground/facilities/HRStation.h"
#include "ground/scene/AirportStation.h"
#include "popups/offline/PopupOfflineEarning.h"
#include "progression/InventoryManager.h"
#include "progression/InventoryType.h"
#include "progression/modifiers/BoosterItem.h"
#include "progression/modifiers/BoosterManager.h"
#include "services/analytics/TrackingHandler.h"
#include "services/store/PopupStore.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

using enum IAPType;

static constexpr char kOfflinePack[] = "offlineearningpack_1";

// ---- what is sold

void IAPHandler::InitIAPObjects(const GameConfig& config) {
  // Both InitIAP and InitWithOnlineConfig come through here, and the first of them decides: its
  // config supplies the boosters and prices that DeepCopy keeps afterwards.
  if (std::exchange(initialized, true)) return;
  for (const IAPConfig& product : config.iapConfigs) {
    IAPDataItem& item = iapItems[int(Util::ToEnum<IAPType>(product.iapType))];
    item.config = product;
    item.type = Util::ToEnum<ProductType>(product.productKindType);
  }
}

// A later catalogue changes what is offered, but not the boosters and the prices that analytics know.
void IAPHandler::InitWithOnlineConfig(const GameConfig& config) {
  // Has to run before the merge. DeepCopy keeps the item's own boosters and prices, which would be
  // empty if no catalogue had filled the items yet.
  InitIAPObjects(config);
  for (const IAPConfig& product : config.iapConfigs) {
    IAPDataItem& item = iapItems[int(Util::ToEnum<IAPType>(product.iapType))];
    item.config.DeepCopy(product);
    item.type = Util::ToEnum<ProductType>(product.productKindType);
  }
  // The ids may have changed, so the store's last answer is matched again. Before the first answer
  // storeProducts is empty and this does nothing.
  SyncProducts();
}

IAPType IAPHandler::GetIAPType(const std::string& id) const {
  // Ids are compared without regard to case, and either id of a product will do.
  const auto isSame = [wanted = TextUtil::ToUpper(id)](const std::string& id) {
    return TextUtil::ToUpper(id) == wanted;
  };
  const auto item = std::ranges::find_if(iapItems, [&isSame](const IAPDataItem& item) {
    return isSame(item.config.defaultId) || isSame(item.config.discountId);
  });
  // The array has exactly IAPTypeCount elements, so when nothing matches, the distance to its end
  // is IAPTypeCount, which stands for none.
  return IAPType(item - iapItems.begin());
}

static bool IsReceivedHere(const IAPDataItem& item) {
  // Reads the mark that Own sets under the default id, also for a pack that was bought under its
  // discount id.
  return item.type == ProductType::NonConsumable && KVX.Save->GetInteger(item.config.defaultId) == 1;
}

bool IAPHandler::IsPurchased(IAPType type) const {
  const IAPDataItem& item = GetItem(type);
  const auto& owned = game->userData->gameplayData->nonConsumableIapPurchased;
  // One note is enough. A consumable never counts as purchased, so it can be bought again and
  // again.
  return IsReceivedHere(item) ||
         (item.type == ProductType::NonConsumable && std::ranges::count(owned, item.config.defaultId));
}

std::string IAPHandler::GetCurrencyCode(const std::string& id) const { return KVX.IAP->GetCurrencyCode(id); }

void IAPHandler::SetSource(IAPType pack, IAPSource source) {
  // Relies on the order of IAPType: the gem bags stand before IAPOfflineEarning and have no
  // source. The name is kept until a grant copies it into the play data.
  if (pack >= IAPOfflineEarning && pack != IAPStarterPack2) sources[int(pack)] = Enum::Name(source);
}

// A copy from the cloud may be older than what was bought for good on this device. From now on it knows of it, so that
// the player's other devices don't sell it again.
void IAPHandler::Reset() {
  if (!IsPurchased(IAPOfflineEarning)) return;
  const IAPConfig& vault = GetItem(IAPOfflineEarning).config;
  PlayerData& player = *game->userData->gameplayData;
  // Only ever raises the cap: with a vault of 36000 s, a loaded cap of 7200 becomes 36000, while a
  // larger one stays.
  player.offlineEarningDurationCap = std::max(player.offlineEarningDurationCap, vault.amount);
  if (!std::ranges::count(player.nonConsumableIapPurchased, vault.defaultId))
    player.nonConsumableIapPurchased.push_back(vault.defaultId);
}

// ---- the store answers

void IAPHandler::InitIAP() {
  InitIAPObjects(*game->main->gameConfig);
  // Once the store has answered it is not asked again. Until then a repeated call is a new
  // attempt, which PurchaseIAP uses.
  if (iapInitialized) return;
  std::vector<IAPProduct> products;
  for (const IAPDataItem& item : iapItems) {
    products.push_back({item.config.defaultId, item.type});
    // The two ids are often equal, and then the product is registered only once.
    if (item.config.discountId != item.config.defaultId) products.push_back({item.config.discountId, item.type});
  }
  // Payments that are still to be delivered enter the same queue as new purchases, through
  // AddPendingTransactions.
  KVX.IAP->Initialize(std::move(products), {this, &IAPHandler::OnIAPInitializeSuccess}, {},
                      {this, &IAPHandler::AddPendingTransactions});
}

void IAPHandler::OnIAPInitializeSuccess(const std::vector<StoreProduct>& products) {
  storeProducts = products;
  SyncProducts();
  // Comes before iapInitialized is set, because that flag opens the delivery, and Grant hands out
  // nothing for a pack whose mark is still there.
  CheckResetIAP();
  iapInitialized = true;
  // The screens are touched only when the game is ready; the prices are in the items by then, so a
  // view that is filled later reads them from there.
  if (!game->IS_GAME_READY) return;
  game->uiManager->popupOfflineEarning->RefreshIAPText();
  if (game->uiManager->popupStore->isShowing) game->uiManager->ForceRefreshStore();
}

void IAPHandler::SyncProducts() {
  for (const StoreProduct& product : storeProducts) {
    const IAPType type = GetIAPType(product.id);
    if (type == IAPTypeCount) continue;
    IAPDataItem& item = iapItems[int(type)];
    item.descriptionName = product.title;
    item.priceWithoutCurrency = Shown(product.price).text;
    // Without a price text the old one stays. If there is none, GetCurrentPrice shows the dollar
    // price of the config.
    if (product.priceText.empty()) continue;
    // Two separate tests, since one product can serve as both: with equal ids its price goes into
    // both members.
    if (product.id == item.config.defaultId) item.normalPrice = product.priceText;
    if (product.id == item.config.discountId) item.discountPrice = product.priceText;
  }
}

// After an update that reset the progress, packs can be bought again. The bigger vault is kept, and stays sold.
void IAPHandler::CheckResetIAP() {
  // The flag is cleared as it is read, so a later call does not remove the marks of packs bought
  // since.
  if (!std::exchange(game->userData->isResetIapData, false)) return;
  for (const IAPDataItem& item : iapItems)
    if (item.type == ProductType::NonConsumable && item.config.defaultId != kOfflinePack)
      KVX.Save->Remove(item.config.defaultId);
}

// ---- buying

void IAPHandler::PurchaseIAP(IAPType type, OnFinished onFinished) {
  // After the sign-in the whole call is repeated with the same arguments, so the checks below are
  // made again then.
  if (!game->main->gameSupport->nativeWrapper->IsPlatformServiceSignedIn()) {
    game->main->DoAfterSignInPlatform([=, this] { PurchaseIAP(type, onFinished); });
    return game->uiManager->ShowLoading(false, "Purchase IAP 1");
  }
  // This call only asks the store once more and ends; the purchase itself needs a new call after
  // the answer.
  if (!iapInitialized) {
    InitIAP();
    return game->uiManager->ShowLoading(false, "Purchase IAP 2");
  }
  // Stored before the next check, so that a refusal is told to the new caller and not to the
  // previous one.
  onIAPProcessFinished = std::move(onFinished);
  if (!game->main->internetAvailable || IsPurchased(type)) return onIAPProcessFinished(IAPTypeCount, false);
  const IAPDataItem& item = GetItem(type);
  game->main->gameSupport->trackingHandler->TrackInitiatePurchase(item);
  // Success only queues the transaction. The caller hears of it from Receive, once the goods have
  // been handed out.
  KVX.IAP->PurchaseIAP(item.GetCurrentId(), {this, &IAPHandler::AddPendingTransactions},
                       {this, &IAPHandler::OnIAPPurchaseFailure});
}

bool IAPHandler::IsProcessingIAP() const { return KVX.IAP->processingIAP; }

void IAPHandler::OnIAPPurchaseFailure(const std::string& productId, PurchaseFailure reason) {
  const auto item = std::ranges::find(iapItems, productId, [](auto& item) { return item.config.defaultId; });
  // Only a cancelled purchase is tracked, but every failure is reported to the caller below as
  // nothing bought.
  if (reason == PurchaseFailure::Cancelled && item != iapItems.end())
    game->main->gameSupport->trackingHandler->TrackIAPCancelled(*item);
  onIAPProcessFinished(IAPTypeCount, false);
}

void IAPHandler::RestorePurchase() {
  if (!game->main->internetAvailable) return game->uiManager->ShowLoading(false, "Restore purchase no inet");
  KVX.IAP->RestorePurchase({this, &IAPHandler::OnRestorePurchase});
}

void IAPHandler::OnRestorePurchase(bool success) {
  game->uiManager->ShowLoading(false, "Restore Purchase Finish");
  if (success) game->uiManager->ShowToast("Purchases restored!");
}

// ---- receiving what was paid for

void IAPHandler::AddPendingTransactions(const IAPTransaction& transaction) {
  // A product that already waits is not queued again, so a transaction reported twice before the
  // next delivery is handed out once.
  if (!std::ranges::count(pendingTransactions, transaction.productID, &IAPTransaction::productID))
    pendingTransactions.push_back(transaction);
}

void IAPHandler::Update(float dt) {
  constexpr float kPeriod = 1;  // s
  dtBuff += dt;
  // The time is not reset while the game is still loading, so the first look at the queue follows
  // as soon as it is ready. After that, frames of 0.25 s give a look on every fourth call.
  if (dtBuff < kPeriod || !game->main->gameReady) return;
  dtBuff = 0;
  // Granting touches the HUD, the station and the inventory of the current world, so it waits
  // until no change of world is under way.
  if (game->IS_GAME_READY && !game->isChangingWorld && game->cloudSave->MayPay()) FinishPurchase();
}

void IAPHandler::FinishPurchase() {
  // Returning here keeps the queue, and the next look tries again.
  if (pendingTransactions.empty() || !iapInitialized || !game->main->internetAvailable) return;
  // The queue is emptied before the loop, so a transaction that arrives during a grant lands in
  // the new queue and does not disturb the iteration. The cloud save follows once for all of them.
  for (const IAPTransaction& transaction : std::exchange(pendingTransactions, {})) Receive(transaction);
  game->cloudSave->AutoSaveCloud();
}

// A kill leaves the save either without the goods, and the store delivers them again, or with the goods and the
// transaction, which is then only confirmed.
void IAPHandler::Receive(const IAPTransaction& transaction) {
  const IAPType type = GetIAPType(transaction.productID);
  // Returns without confirming, so the store is not told that this purchase was delivered.
  if (type == IAPTypeCount)
    return Log::Warning("store: \"" + transaction.productID + "\" was paid for, but is not in the catalogue");
  const bool isNew = !KVX.IAP->IsReceived(transaction);
  // The goods, the note of the transaction and the game's save belong in this one block. Were the
  // note written apart from the goods, a kill in between could lose them or grant them twice.
  const bool isSaved = KVX.Save->InOneWrite([&] {
    if (!isNew) return;
    Grant(type);
    KVX.IAP->Remember(transaction);
    game->main->Save();
  });
  // A transaction that was received earlier skips the grant but still gets here, since its
  // confirmation may be what was missing. If the write failed, it stays unconfirmed.
  if (isSaved) KVX.IAP->ConfirmPendingPurchase(transaction);
  if (isNew) onIAPProcessFinished(type, true);
}

// A game that was loaded between payment and delivery may have the same pack from another device.
void IAPHandler::Grant(IAPType type) {
  const IAPDataItem& item = GetItem(type);
  TrackingHandler& tracking = *game->main->gameSupport->trackingHandler;
  ++tracking.trackingData->iapOrder;
  // Asks for this device's mark and not IsPurchased: a pack that is merely listed in the loaded
  // save still gets its goods, while one marked here is not granted again.
  if (IsReceivedHere(item)) return;
  tracking.TrackIAP(item);
  if (item.type == ProductType::NonConsumable) Own(item.config.defaultId);
  type == IAPOfflineEarning ? GrantOfflineEarning() : GrantGoods(type);

  // The views come after the grant, so that they show the new state, such as a pack that is now
  // sold.
  game->uiManager->ForceRefreshStore();
  game->uiManager->hud->ShowIAPPackNotification(true);
  game->airportStation->RefreshFeature();
  tracking.UpdateUserProperties();
}

void IAPHandler::Own(const std::string& id) {
  auto& owned = game->userData->gameplayData->nonConsumableIapPurchased;
  // The list may already name the pack, from a loaded save. The mark is set in either case, as
  // IsReceivedHere looks only at that.
  if (!std::ranges::count(owned, id)) owned.push_back(id);
  KVX.Save->SetInteger(id, 1);
}

static int Amount(const IAPConfig& product) {
  // The bonus is rounded down: 650 with 25 percent extra gives 650 + floor(162.5) = 812. For the
  // offline earnings the result is seconds, not gems.
  return product.amount + int(std::floor(float(product.extraPercentage) * 0.01f * float(product.amount)));
}

void IAPHandler::GrantOfflineEarning() {
  game->userData->gameplayData->offlineEarningDurationCap = Amount(GetItem(IAPOfflineEarning).config);
  game->earningManager->GetUpgradedOfflineEarning();
  game->airportStation->hrStation->SetBuildingUpgradeState(true);
  if (game->IsIn(World::Earth)) GamePlayData(*game).user_source_buyOfflineUpgrade = sources[int(IAPOfflineEarning)];
}

void IAPHandler::GrantGoods(IAPType type) {
  const IAPConfig& product = GetItem(type).config;
  const int gems = Amount(product);
  game->userData->gameplayData->gemsFromIAP += gems;
  game->activityManager->AddGems(gems, std::string(Enum::Name(type)));
  // The gem bags stand first in IAPType and are done here; only packs go on to the inventory.
  if (type < IAPOfflineEarning) return;

  InventoryManager& inventory = *game->inventoryManager;
  for (const IAPBooster& booster : product.iapBoosters) AddToInventory(booster);
  if (product.amount2 > 0) inventory.AddItem(InventoryType::SilverStaff, product.amount2);
  if (product.amount3 > 0) inventory.AddItem(InventoryType::GoldStaff, product.amount3);
  game->uiManager->hud->ShowInventoryAlert(inventory.GetItemCount());
  if (type == IAPStarterPack && game->IsIn(World::Earth))
    GamePlayData(*game).user_source_buyStarterpack = sources[int(type)];
}

// Those of the store as they are offered in this world; the others are sold in packs only.
void IAPHandler::AddToInventory(const IAPBooster& booster) {
  using enum BoosterType;
  const auto type = Util::ToEnum<BoosterType>(booster.type);
  const bool isTimeWarp = type == TimeWarp;
  // These types get a new BoosterItem with its type set by hand. The others come from the
  // BoosterManager, and a type it does not have is dropped by the null check.
  const bool isOfPacks = isTimeWarp || type == MultiplyCandyGeneratorSpeed || type == MultiplyCandyGeneratorCapacity ||
                         type == StonePackMedium;
  BoosterManager::Booster item = isOfPacks ? std::make_shared<BoosterItem>() : game->boosterManager->GetBooster(type);
  if (!item) return;
  if (isOfPacks) item->baseData.type = type;
  // The minutes become the power of a single item: TimeWarp with 240 adds one item of power 240,
  // while MultiplyTrainCap with 2 adds two items. Only a new item is changed here, never one from
  // the BoosterManager.
  if (isTimeWarp) item->baseData.buff.power = float(booster.amount);
  game->inventoryManager->AddItem(*item, isTimeWarp ? 1 : booster.amount);
}
