#pragma once
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>

#include "engine/tree/Routine.h"

class ModelStore;
class ZipFile;
struct Model;

// The content bundles that are open, by name. What a bundle or nobody has is answered with nothing.
class AssetBundleManager {
public:
  explicit AssetBundleManager(ModelStore& models) : models(models) {}
  void Init() { bundleList.clear(); }

  bool LoadBundle(const std::string& bundleName, const std::filesystem::path& bundlePath);
  Routine LoadBundleAsync(std::string bundleName, std::filesystem::path bundlePath);
  bool IsAssetLoaded(const std::string& bundleName) const { return bundleList.contains(bundleName); }
  // What was taken from it lives on until nobody shows it any more.
  bool UnloadBundle(const std::string& bundleName, bool unloadLoadedObject);

  // An asset's name is that of its file, with or without the ending.
  std::optional<std::string> GetText(const std::string& bundleName, const std::string& assetName) const;
  std::optional<std::string> GetMaterial(const std::string& bundleName,
                                         const std::string& assetName) const;  // its look
  const Model* GetMesh(const std::string& bundleName, const std::string& assetName) const;

  // Reads the files of a bundle, or of one of its atlases, for the stores of models and sprites.
  using Reader = std::function<std::optional<std::string>(const std::string& file)>;
  Reader GetFiles(const std::string& bundleName) const;
  Reader GetSpriteAtlas(const std::string& bundleName, const std::string& assetName) const;

private:
  std::shared_ptr<ZipFile> Find(const std::string& bundleName) const;

  ModelStore& models;
  std::map<std::string, std::shared_ptr<ZipFile>> bundleList;
};
