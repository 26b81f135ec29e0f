#pragma once
#include <filesystem>
#include <string>

#include "core/Manager.h"

enum class RewardType;

// Gives the game its downloaded content and finds pictures by what they show.
class AssetManager : public Manager {
public:
  void Init();  // opens what all worlds share, and the world of the save
  void LoadBundle(const std::string& name);
  void UnloadBundle(const std::string& name);

  static std::filesystem::path BundleFolder();  // of the player

  // Names of pictures.
  std::string GetPlanetIcon(const std::string& planetId) const;
  std::string GetPlanetIconByID(int world) const { return GetPlanetIcon(world == 0 ? "p09" : world == 1 ? "p02" : ""); }
  std::string GetPlanetProgressImage(int planetIndex) const {
    return (planetIndex < 10 ? "image_planet_0" : "image_planet_") + std::to_string(planetIndex);
  }
  std::string GetRocketImage(int level) const;
  std::string GetTrainHeadImage(int level) const;
  std::string GetTrainBodyImage(int level) const;
  std::string GetTrainTailImage(int level) const;
  std::string GetTrainIcon(int level) const;
  std::string GetRocketIcon(int level) const;
  std::string GetCounterMilestoneIcon(bool hasVisualProgress, int visualLevel, RewardType reward) const;
  std::string GetHUDGemImage(bool withPlus) const { return withPlus ? "icon_hud_gems+" : "icon_hud_gems"; }
  std::string GetLevelUpRewardImage(RewardType type) const;
  std::string GetIAPImage(int index) const { return "image_gems_0" + std::to_string(index); }

private:
  void LoadWorldAsset(int world);
};
