/*
 * Starts the store, sells one product at a time and hands delivered purchases to the game.
 * Initialize must come first, since it loads the received transactions and gives the store its
 * catalogue and listener. A purchase goes from PurchaseIAP to the store and returns through
 * ProcessPurchase or OnPurchaseFailed. Delivery confirms nothing: the game hands over the goods
 * and then calls ConfirmPendingPurchase, while IsReceived recognises a transaction that was
 * remembered before.
 */
#include "framework/platform/IAPManager.h"

#include <algorithm>

#include "framework/boot/KVX.h"
#include "framework/save/SaveDataManager.h"

static constexpr char kReceivedTransactions[] = "receivedTransactions";

void IAPManager::Initialize(std::vector<IAPProduct> sold, OnProducts onSuccess, Callback<const std::string&> onFailed,
                            OnPurchase onPending) {
  receivedTransactions =
      KVX.Save->GetData<ReceivedTransactions>(kReceivedTransactions).value_or(ReceivedTransactions());
  onIAPInitializeSuccess = std::move(onSuccess);
  onIAPInitializeFailed = std::move(onFailed);
  onIAPPurchasePending = std::move(onPending);
  // A repeated call keeps the first catalogue, which PurchaseIAP also uses to start the store
  // again.
  if (catalogue.empty()) catalogue = std::move(sold);
  store.Start(catalogue, *this);
}

void IAPManager::PurchaseIAP(const std::string& productID, OnPurchase onSuccess, OnFailure onFailed) {
  onIAPPurchaseSuccess = std::move(onSuccess);
  onIAPPurchaseFailed = std::move(onFailed);
  // Starts the store once more but buys nothing; the purchase has to be asked for again after
  // OnInitialized.
  if (!initialized) {
    store.Start(catalogue, *this);
    return onIAPPurchaseFailed("", PurchaseFailure::StoreUnavailable);
  }
  if (processingIAP) return onIAPPurchaseFailed("", PurchaseFailure::PurchasePending);
  if (!GetProduct(productID)) return onIAPPurchaseFailed(productID, PurchaseFailure::ProductUnavailable);
  processingIAP = true;
  store.Purchase(productID);
}

// ---- what the player has

bool IAPManager::IsReceived(const IAPTransaction& transaction) const {
  return std::ranges::count(receivedTransactions.data, transaction.receiptData.TransactionID) > 0;
}

void IAPManager::Remember(const IAPTransaction& transaction) {
  // Receipts that cannot be read all have an empty id. Were it stored, IsReceived would take every
  // later one of them for a repeat.
  if (transaction.receiptData.TransactionID.empty() || IsReceived(transaction)) return;
  receivedTransactions.data.push_back(transaction.receiptData.TransactionID);
  KVX.Save->SetData(kReceivedTransactions, receivedTransactions);
}

bool IAPManager::ConfirmPendingPurchase(const IAPTransaction& transaction) {
  if (!GetProduct(transaction.productID)) return false;
  // The id is noted before the store is told, so a purchase that comes again for want of
  // confirmation can be recognised.
  Remember(transaction);
  store.Confirm(transaction.productID);
  return true;
}

// ---- what the store knows

const StoreProduct* IAPManager::GetProduct(const std::string& productID) const {
  // The result points into `products`, which OnInitialized overwrites, so it must not be kept.
  const auto product = std::ranges::find(products, productID, &StoreProduct::id);
  return product == products.end() ? nullptr : &*product;
}

std::string IAPManager::GetCurrencyCode(const std::string& productID) const {
  const StoreProduct* product = GetProduct(productID);
  return product && !product->currency.empty() ? product->currency : "null";
}

double IAPManager::GetPrice(const std::string& productID) const {
  const StoreProduct* product = GetProduct(productID);
  return product ? product->price : 0;
}

// ---- what it tells

void IAPManager::OnInitialized(const std::vector<StoreProduct>& listed) {
  products = listed;
  initialized = true;
  onIAPInitializeSuccess(products);
}

void IAPManager::OnInitializeFailed(int reason, const std::string& message) {
  constexpr const char* kReasons[] = {"Billing disabled!", "No products available for purchase!",
                                      "Is your App correctly uploaded on the relevant publisher console?"};
  const bool isKnown = reason >= 0 && reason < int(std::size(kReasons));
  // The store's own message comes first. Without one, reason 1 gives "No products available for
  // purchase!", and a number outside 0 to 2 gives an empty text.
  onIAPInitializeFailed(message.empty() && isKnown ? kReasons[reason] : message);
}

void IAPManager::ProcessPurchase(const std::string& productID, const std::string& receipt) {
  // An unreadable receipt still yields a transaction, with empty receipt fields; a product that is
  // not listed gets price 0 and currency "null".
  const IAPTransaction transaction{.productID = productID,
                                   .productPrice = GetPrice(productID),
                                   .currency = GetCurrencyCode(productID),
                                   .receiptData = FromJson<ReceiptData>(receipt).value_or(ReceiptData()),
                                   .fromPending = !onIAPPurchaseSuccess};
  (transaction.fromPending ? onIAPPurchasePending : onIAPPurchaseSuccess)(transaction);
  processingIAP = false;
}

void IAPManager::OnPurchaseFailed(const std::string& productID, PurchaseFailure reason) {
  onIAPPurchaseFailed(productID, reason);
  processingIAP = false;
}
