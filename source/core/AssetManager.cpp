/*
 * Opens content bundles from the save folder and builds the names of pictures. At the start the
 * shared "db" bundle is opened, then the bundles of the saved world, whose names end in the
 * world's number or in "event". Models and textures of that world are later fetched by file name
 * through a callback given to the engine. The picture methods only put names together and don't
 * check that such a picture exists.
 */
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

// Needs the user data to be loaded, since the saved world decides which bundles follow.
void AssetManager::Init() {
  LoadBundle("db");
  LoadWorldAsset(game->userData->gameplayData->currentWorld);
}

void AssetManager::LoadBundle(const std::string& name) { KVX.Asset->LoadBundle(name, BundleFolder() / name); }
void AssetManager::UnloadBundle(const std::string& name) { KVX.Asset->UnloadBundle(name, true); }

std::string AssetManager::GetPlanetIcon(const std::string& planetId) const {
  std::string name = "planet_" + planetId;
  // The unsigned char matters: tolower is undefined for negative values, which a plain char can
  // hold. "P09" becomes "planet_p09".
  std::ranges::transform(name, name.begin(), [](unsigned char c) { return char(std::tolower(c)); });
  return name;
}

// These are the highest picture numbers, not counts: trains run from 0 to 9, rockets from 0 to 8.
static constexpr int kTrainLooks = 9, kRocketLooks = 8;

// The names passed in already end in 0, so one digit completes them and last must stay below 10.
// Train level 12 gives "train_09", rocket level -1 gives "rocket_icon_00".
static std::string Numbered(const char* name, int level, int last) {
  return name + std::to_string(std::clamp(level, 0, last));
}

std::string AssetManager::GetRocketImage(int level) const { return Numbered("rocket_icon_0", level, kRocketLooks); }
std::string AssetManager::GetTrainHeadImage(int level) const {
  return Numbered("train_0", level, kTrainLooks) + "_head";
}
std::string AssetManager::GetTrainBodyImage(int level) const {
  return Numbered("train_0", level, kTrainLooks) + "_body";
}
std::string AssetManager::GetTrainTailImage(int level) const {
  return Numbered("train_0", level, kTrainLooks) + "_tail";
}
std::string AssetManager::GetTrainIcon(int level) const { return Numbered("icon_upgrade_train_0", level, kTrainLooks); }
std::string AssetManager::GetRocketIcon(int level) const {
  return Numbered("icon_upgrade_rocket_0", level, kRocketLooks);
}

// Visible progress wins over the reward, which is then ignored. The level isn't clamped here,
// unlike in the train and rocket names.
std::string AssetManager::GetCounterMilestoneIcon(bool hasVisualProgress, int visualLevel, RewardType reward) const {
  if (hasVisualProgress) return "icon_upgrade_gate_0" + std::to_string(visualLevel);
  return reward == RewardType::None ? "icon_milestone_buff_unlocked" : "icon_milestone_gift_unlocked";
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
      // Rewards without a picture of their own give an empty name, which callers must expect.
      return {};
  }
}

void AssetManager::LoadWorldAsset(int world) {
  const std::string suffix = World(world) == World::Event ? "event" : std::to_string(world);
  // World 1 opens "db1", "texture1" and so on. Bundles of a world opened earlier stay loaded.
  for (const char* type : kWorldBundles) LoadBundle(type + suffix);
  // The suffix is captured by value, because the callback can be called after this method has
  // returned and its local string is gone.
  game->GetEngine().models.OpenWorld(suffix, [suffix](const std::string& file) {
    return KVX.Asset->GetText((file.ends_with(".png") ? "texture" : "model") + suffix, file);
  });
}
