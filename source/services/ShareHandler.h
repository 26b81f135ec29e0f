#pragma once
#include "core/Manager.h"

// Shares the game and writes to its support.
class ShareHandler : public Manager {
public:
  void Init() {}
};
