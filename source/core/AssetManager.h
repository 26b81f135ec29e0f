#pragma once
#include <string>

#include "core/Manager.h"

enum class RewardType;

// Gives the game its downloaded content and finds pictures by what they show.
class AssetManager : public Manager {
public:
  void Init() {}
  std::string GetPlanetIcon(const std::string& /*planetId*/) const { return {}; }
  std::string GetLevelUpRewardImage(RewardType) const { return {}; }
  void LoadBundle(const std::string&) {}
};
