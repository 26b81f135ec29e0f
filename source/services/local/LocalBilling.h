#pragma once
#include "engine/base/Record.h"
#include "framework/platform/Billing.h"

class LocalHome;
struct IAPConfig;

// A store that takes no money. What was bought lies in a file until the game confirms it.
class LocalBilling : public Billing {
public:
  explicit LocalBilling(LocalHome& home) : home(home) {}

  void Start(const std::vector<IAPProduct>& products, BillingEvents& events) override;
  void Purchase(const std::string& productID) override;
  void Confirm(const std::string& productID) override;

private:
  struct Payment {
    std::string product, transaction;
    RECORD(Payment, product, transaction)
  };
  struct Payments {
    int count = 0;  // ever made
    std::vector<Payment> unconfirmed;
    RECORD(Payments, count, unconfirmed)
  };

  void Pay(const std::string& productID);
  void Deliver(const Payment& payment);
  void Refuse(const std::string& productID, PurchaseFailure reason);
  bool Save() const;

  LocalHome& home;
  BillingEvents* events = nullptr;
  std::vector<IAPConfig> shelf;
  Payments payments;
};
