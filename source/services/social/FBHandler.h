#pragma once
#include "core/Manager.h"
#include "services/FBProfile.h"

// The player's account at the social network.
class FBHandler : public Manager {
public:
  void Init() {}
  bool IsLoggedIn() const { return false; }
  bool IsProcessingFB() const { return false; }

  FBProfile profile;
};
