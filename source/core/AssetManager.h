#pragma once
#include <string>

#include "core/Manager.h"

enum class RewardType;

// Gives the game its downloaded content and finds pictures by what they show.
class AssetManager : public Manager {
public:
  void Init() {}
  std::string GetPlanetIcon(const std::string& /*planetId*/) const { return {}; }
  std::string GetPlanetIconByID(int world) const { return GetPlanetIcon(world == 0 ? "p09" : world == 1 ? "p02" : ""); }
  std::string GetLevelUpRewardImage(RewardType) const { return {}; }
  void LoadBundle(const std::string&) {}
};
