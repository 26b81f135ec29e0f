#pragma once
#include <string>
#include <vector>

enum class ProductType { Consumable, NonConsumable, Subscription };

// By the store's own numbers.
enum class PurchaseFailure {
  StoreUnavailable,
  PurchasePending,
  ProductUnavailable,
  SignatureInvalid,
  Cancelled,
  PaymentDeclined,
  DuplicateTransaction,
  Other
};

// What the game has to sell.
struct IAPProduct {
  std::string name;  // the store's id
  ProductType type = ProductType::Consumable;
};

// What the store says of it, in the player's language and currency.
struct StoreProduct {
  std::string id, title, priceText, currency;
  double price = 0;
};

// Hears what the store has to say.
class BillingEvents {
public:
  virtual ~BillingEvents() = default;
  virtual void OnInitialized(const std::vector<StoreProduct>& products) = 0;
  virtual void OnInitializeFailed(int reason, const std::string& message) = 0;
  virtual void ProcessPurchase(const std::string& productID, const std::string& receipt) = 0;  // it stays unconfirmed
  virtual void OnPurchaseFailed(const std::string& productID, PurchaseFailure reason) = 0;
};

// The store of the platform. It delivers what was paid for at every start, until the game confirms that the player has
// it.
class Billing {
public:
  virtual ~Billing() = default;
  virtual void Start(const std::vector<IAPProduct>& products, BillingEvents& events) = 0;
  virtual void Purchase(const std::string& productID) = 0;
  virtual void Confirm(const std::string& productID) = 0;
};
