#pragma once
#include "core/Manager.h"

// Shows videos that players watch for a reward.
class AdsHandler : public Manager {
public:
  void Init() {}
};
