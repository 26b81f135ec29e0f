#include "core/AssetManager.h"

#include <algorithm>

#include "progression/RewardType.h"

std::string AssetManager::GetPlanetIcon(const std::string& planetId) const {
  std::string name = "planet_" + planetId;
  std::ranges::transform(name, name.begin(), [](unsigned char c) { return std::tolower(c); });
  return name;
}

std::string AssetManager::GetLevelUpRewardImage(RewardType type) const {
  switch (type) {
    case RewardType::Gems:
      return "image_gift_gems";
    case RewardType::RedElement:
      return "element_Red";
    case RewardType::GreenElement:
      return "element_Green";
    case RewardType::BlueElement:
      return "element_Blue";
    case RewardType::YellowElement:
      return "element_Yellow";
    default:
      return {};
  }
}
