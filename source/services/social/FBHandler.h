#pragma once
#include "core/startup/Manager.h"
#include "services/social/FBProfile.h"

// The player's account at the social network.
class FBHandler : public Manager {
public:
  void Init() {}
  bool IsLoggedIn() const { return false; }
  bool IsProcessingFB() const { return false; }
  std::string GetUserFullName() const { return ""; }

  FBProfile profile;
};
