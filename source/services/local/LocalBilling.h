#pragma once
#include "engine/base/Record.h"
#include "framework/platform/Billing.h"

class LocalBackend;
class LocalHome;
struct IAPConfig;

// A store that takes no money. What was bought lies in a file until the game confirms it.
class LocalBilling : public Billing {
public:
  LocalBilling(LocalHome& home, const LocalBackend& backend) : home(home), backend(backend) {}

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
  const LocalBackend& backend;  // knows what is sold at present
  BillingEvents* events = nullptr;
  std::vector<IAPConfig> shelf;
  Payments payments;
};
