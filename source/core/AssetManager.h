#pragma once
#include <filesystem>
#include <string>

#include "core/Manager.h"

// Gives the game its downloaded content and finds pictures by what they show.
class AssetManager : public Manager {
public:
  void Init();  // opens what all worlds share, and the world of the save
  void LoadBundle(const std::string& name);
  void UnloadBundle(const std::string& name);

  static std::filesystem::path BundleFolder();  // of the player

private:
  void LoadWorldAsset(int world);
};
