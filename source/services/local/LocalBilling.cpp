/*
 * Runs a make-believe store: Start lists the products, Purchase asks the player on a sheet, Pay
 * records the payment and Deliver hands it to the game. A payment stays in payments, and in
 * purchases.json, until Confirm takes it out; what is still there at the next Start is delivered
 * again with the same transaction. Start must come first, for it sets the receiver, the shelf and
 * the payments.
 */
#include "services/local/LocalBilling.h"

#include <algorithm>

#include "core/data/Wrapper.h"
#include "core/util/Util.h"
#include "engine/base/Format.h"
#include "engine/tree/Engine.h"
#include "framework/boot/KVX.h"
#include "framework/copy/Say.h"
#include "framework/platform/FirebaseManager.h"
#include "framework/platform/IAPTransaction.h"
#include "services/local/LocalHome.h"
#include "services/local/SheetPurchase.h"
#include "services/store/IAPConfig.h"
#include "services/store/IAPType.h"

static constexpr char kPayments[] = "purchases.json";

// ---- what is sold

static SheetPurchase::Offer Describe(const IAPConfig& product) {
  using enum CopyEnum;
  struct Pack {
    IAPType type;
    CopyEnum title, content;
    const char* picture;
  };
  static constexpr Pack kPacks[] = {
      {IAPType::IAPOfflineEarning, PACK_OFFLINE_EARNING_TITLE, PACK_OFFLINE_EARNING_DESC, "offline_vault"},
      {IAPType::IAPStarterPack, PACK_STARTER_HEADER, PACK_STARTER_DESC, "icon_hud_inventory"},
      {IAPType::IAPStarterPack2, PACK_STARTER2_HEADER, PACK_STARTER2_DESC, "icon_hud_inventory"},
      {IAPType::IAPMarsPack, PACK_MARS_TITLE, PACK_STARTER_DESC, "map_port_1"},
      {IAPType::IAPEventStarterPack1, PACK_EVENT_TITLE, PACK_EVENT_POPUP_BUBBLE_TEXT, "pack_jar"},
      {IAPType::IAPEventStarterPack2, PACK_EVENT_TITLE, PACK_EVENT_POPUP_BUBBLE_TEXT, "pack_bag"},
  };
  const auto type = Util::ToEnum<IAPType>(product.iapType);
  const auto pack = std::ranges::find(kPacks, type, &Pack::type);
  if (pack != std::end(kPacks)) return {Say(pack->title), Say(pack->content), pack->picture};
  // A type without a row above is a bag of gems, and its picture follows from the enum: value 0
  // gives image_gems_01.
  return {Format("{0} gems", Util::CountToString(product.amount)), "A bag of gems for your spaceport",
          Format("image_gems_0{0}", int(type) + 1)};
}

static auto Find(const std::vector<IAPConfig>& shelf, const std::string& id) {
  // Both ids lead to the same product; PriceOf is then asked with the id that was wanted.
  return std::ranges::find_if(shelf,
                              [&id](auto& product) { return product.defaultId == id || product.discountId == id; });
}

// Ready at once: a player who has just signed in may buy in the same moment.
void LocalBilling::Start(const std::vector<IAPProduct>& products, BillingEvents& receiver) {
  events = &receiver;
  if (!home.CanDo("startStore")) return events->OnInitializeFailed(0, "");
  // The online list wins; without one that can be read, the default list is sold.
  shelf =
      Wrapper<IAPConfig>::FromList(KVX.Firebase->LoadOnlineResources("iapConfigs")).value_or(IAPConfig::GetDefault());
  std::vector<StoreProduct> listed;
  // Wanted products that are not on the shelf are left out without an error.
  for (const IAPProduct& wanted : products)
    if (const auto product = Find(shelf, wanted.name); product != shelf.end()) {
      const std::string& price = product->PriceOf(wanted.name);
      listed.push_back({.id = wanted.name,
                        .title = Describe(*product).title,
                        .priceText = "$" + price,
                        .currency = "USD",
                        .price = std::atof(price.c_str())});
    }
  payments = FromJson<Payments>(LocalHome::Read(home.folder, kPayments).value_or("{}")).value_or(Payments());
  events->OnInitialized(listed);
  // Deliver only posts, so a Confirm that the game makes in reply cannot change this list while
  // the loop runs.
  for (const Payment& payment : payments.unconfirmed) Deliver(payment);
}

// ---- a purchase

void LocalBilling::Purchase(const std::string& productID) {
  // One open payment per product: Confirm knows only the product, so a second one would be erased
  // together with the first.
  if (std::ranges::count(payments.unconfirmed, productID, &Payment::product))
    return Refuse(productID, PurchaseFailure::PurchasePending);
  const IAPConfig& product = *Find(shelf, productID);
  SheetPurchase::Offer offer = Describe(product);
  offer.price = "$" + product.PriceOf(productID);
  home.OpenSheet<SheetPurchase>().Ask(
      offer, [this, productID](bool buy) { buy ? Pay(productID) : Refuse(productID, PurchaseFailure::Cancelled); });
}

// Written down at once: from here on the player gets the goods, whatever happens.
void LocalBilling::Pay(const std::string& productID) {
  if (!home.CanDo("purchase")) return Refuse(productID, PurchaseFailure::PaymentDeclined);
  const int number = ++payments.count;
  const int64_t now = home.GetEngine().clock.Now();
  // The count keeps transactions apart even within one millisecond, as in local.1767225600000.3.
  payments.unconfirmed.push_back({productID, Format("local.{0}.{1}", now, number)});
  if (Save()) return Deliver(payments.unconfirmed.back());
  // A payment that could not be saved is taken back, so that nothing is delivered that a restart
  // would forget.
  payments.unconfirmed.pop_back();
  Refuse(productID, PurchaseFailure::Other);
}

void LocalBilling::Deliver(const Payment& payment) {
  const std::string receipt = ToJson(ReceiptData{.Store = "Local", .TransactionID = payment.transaction});
  // Works on copies, since payment lies in a vector that may change before this runs.
  home.Answer([=, this] { events->ProcessPurchase(payment.product, receipt); });
}

void LocalBilling::Refuse(const std::string& productID, PurchaseFailure reason) {
  home.Answer([=, this] { events->OnPurchaseFailed(productID, reason); });
}

void LocalBilling::Confirm(const std::string& productID) {
  std::erase_if(payments.unconfirmed, [&](const Payment& payment) { return payment.product == productID; });
  Save();
}

bool LocalBilling::Save() const { return LocalHome::Write(home.folder, kPayments, ToJson(payments)); }
