#pragma once
#include "core/Manager.h"

// Multiplies earnings for a time that videos and gems buy.
class EarningMultiplierManager : public Manager {
public:
  void Init() {}
};
