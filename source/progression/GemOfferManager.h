#pragma once
#include "core/Manager.h"

// Offers to pay with gems what money is missing.
class GemOfferManager : public Manager {
public:
  void Init() {}
};
