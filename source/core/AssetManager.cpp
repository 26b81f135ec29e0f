#include "core/AssetManager.h"

#include <algorithm>
#include <cctype>

#include "core/GameManager.h"
#include "core/UserData.h"
#include "core/World.h"
#include "engine/Engine.h"
#include "framework/AssetBundleManager.h"
#include "framework/KVX.h"
#include "framework/SaveDataManager.h"
#include "progression/RewardType.h"

static constexpr const char* kWorldBundles[] = {"db", "texture", "material", "model", "atlas", "prefab"};

std::filesystem::path AssetManager::BundleFolder() { return KVX.Save->Folder() / "Bundle"; }

void AssetManager::Init() {
  LoadBundle("db");
  LoadWorldAsset(game->userData->gameplayData->currentWorld);
}

void AssetManager::LoadBundle(const std::string& name) { KVX.Asset->LoadBundle(name, BundleFolder() / name); }
void AssetManager::UnloadBundle(const std::string& name) { KVX.Asset->UnloadBundle(name, true); }

std::string AssetManager::GetPlanetIcon(const std::string& planetId) const {
  std::string name = "planet_" + planetId;
  std::ranges::transform(name, name.begin(), [](unsigned char c) { return char(std::tolower(c)); });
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

void AssetManager::LoadWorldAsset(int world) {
  const std::string suffix = World(world) == World::Event ? "event" : std::to_string(world);
  for (const char* type : kWorldBundles) LoadBundle(type + suffix);
  game->GetEngine().models.OpenWorld(suffix, [suffix](const std::string& file) {
    return KVX.Asset->GetText((file.ends_with(".png") ? "texture" : "model") + suffix, file);
  });
}
