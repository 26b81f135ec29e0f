#pragma once
#include "core/Manager.h"

// Sells the store's products and hands out what was paid for.
class IAPHandler : public Manager {
public:
  void Init() {}
};
