#pragma once
#include "core/Manager.h"

// The player's account at the social network.
class FBHandler : public Manager {
public:
  void Init() {}
};
