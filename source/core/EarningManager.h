#pragma once
#include "core/Manager.h"

// Pays what the port earned while the player was away.
class EarningManager : public Manager {
public:
  void Init() {}
};
