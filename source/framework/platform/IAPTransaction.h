#pragma once
#include "engine/base/Record.h"

struct ReceiptData {
  std::string Store, TransactionID, Payload;
  RECORD(ReceiptData, Store, TransactionID, Payload)
};

// A purchase that the store has delivered.
struct IAPTransaction {
  std::string productID;
  int quantity = 1;
  double productPrice = 0;
  std::string currency;
  ReceiptData receiptData;
  bool fromPending = false;  // nobody has bought anything since the start: it was paid for earlier
};
