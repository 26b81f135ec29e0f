/*
 * Opens and closes the asset bundles of a world, read from the Bundle folder beside the save, and
 * hands their models and pictures to the engine. A bundle's name is a content type plus a world
 * suffix, such as "atlas1" or "atlasevent". Init opens the shared "db" and the saved world's
 * bundles in one go, while a later switch runs as a routine over many frames. ShowWorld records
 * the current world, and the next switch closes bundles by that record.
 */
#include "core/data/AssetManager.h"

#include <algorithm>

#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/worlds/World.h"
#include "engine/base/Log.h"
#include "engine/tree/Engine.h"
#include "framework/boot/KVX.h"
#include "framework/media/AssetBundleManager.h"
#include "framework/save/SaveDataManager.h"

static constexpr const char* kWorldBundles[] = {"db", "texture", "material", "model", "atlas", "prefab"};

static std::string Suffix(int world) { return World(world) == World::Event ? "event" : std::to_string(world); }

std::filesystem::path AssetManager::BundleFolder() { return KVX.Save->Folder() / "Bundle"; }

bool AssetManager::IsBundle(const std::string& name) {
  const auto isOfWorld = [&name](World world) {
    return std::ranges::any_of(kWorldBundles, [&](const char* type) { return name == type + Suffix(int(world)); });
  };
  return name == "db" || std::ranges::any_of(std::initializer_list{World::Earth, World::Mars, World::Event}, isOfWorld);
}

void AssetManager::Init() {
  const int world = game->userData->gameplayData->currentWorld;
  LoadBundle("db");
  for (const char* type : kWorldBundles) LoadBundle(type + Suffix(world));
  ShowWorld(world);
}

void AssetManager::LoadBundle(const std::string& name) { KVX.Asset->LoadBundle(name, BundleFolder() / name); }
void AssetManager::UnloadBundle(const std::string& name) { KVX.Asset->UnloadBundle(name, true); }

void AssetManager::SwitchWorld(int targetWorld, Callback<> onFinish) {
  game->StartRoutine(Switch(targetWorld, std::move(onFinish)));
}

// One bundle a frame, so that the journey stays smooth.
Routine AssetManager::Switch(int targetWorld, Callback<> onFinish) {
  constexpr float kNothingToDo = 0.5f;  // s
  if (targetWorld == currentWorld) {
    co_await Wait{kNothingToDo};
  } else {
    // Closes in the reverse of the opening order. currentWorld still names the old world here,
    // because ShowWorld changes it after the new bundles are open.
    for (size_t i = std::size(kWorldBundles); i-- > 0;) {
      const std::string bundle = kWorldBundles[i] + Suffix(currentWorld);
      UnloadBundle(bundle);
      Log::Message("AssetManager - UnloadWorldAsset : " + bundle);
      co_await NextFrame{};
    }
    for (const char* type : kWorldBundles) {
      LoadBundle(type + Suffix(targetWorld));
      co_await NextFrame{};
    }
    ShowWorld(targetWorld);
  }
  co_await NextFrame{};
  onFinish();
}

// The new world's land, cars, strollers, colours and pictures replace those of the last one.
void AssetManager::ShowWorld(int world) {
  const std::string suffix = Suffix(world);
  currentWorld = world;
  Engine& engine = game->GetEngine();
  // The callback holds its own copy of the suffix, so it outlives this call. Files ending in .png
  // come from the texture bundle, the rest from the model bundle.
  engine.models.OpenWorld(suffix, [suffix](const std::string& file) {
    return KVX.Asset->GetText((file.ends_with(".png") ? "texture" : "model") + suffix, file);
  });
  if (auto pictures = KVX.Asset->GetSpriteAtlas("atlas" + suffix, "PopupVIP" + suffix))
    engine.sprites.OpenWorld(std::move(pictures));
}
