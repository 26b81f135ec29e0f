#pragma once
#include "core/Manager.h"

// Offers a golden ticket where passengers crowd.
class GoldenPassManager : public Manager {
public:
  void Init() {}
  void Reset() {}
  void UpdateUITimer(float /*dt*/) {}
};
