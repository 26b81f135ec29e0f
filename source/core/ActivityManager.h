#pragma once
#include "core/Manager.h"

// The wallet: money, gems and element stones.
class ActivityManager : public Manager {
public:
  void Init() {}
};
