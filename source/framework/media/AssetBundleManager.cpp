/*
 * Keeps opened zip files by bundle name and answers requests for their content. Lookups go through
 * Find, and text and mesh requests then through FindFile, which matches a name with or without its
 * ending. The zip files are shared, so a Reader keeps its own open after UnloadBundle has dropped
 * the entry here.
 */
#include "framework/media/AssetBundleManager.h"

#include <algorithm>

#include "engine/base/ZipFile.h"
#include "engine/scene/ModelStore.h"

static const std::string* FindFile(const ZipFile& bundle, const std::string& assetName) {
  // "tree" fits tree and tree.png but not treehouse.png; the first fit in the bundle's order wins.
  auto isMeant = [&](const std::string& file) { return file == assetName || file.starts_with(assetName + "."); };
  auto file = std::ranges::find_if(bundle.Names(), isMeant);
  return file == bundle.Names().end() ? nullptr : &*file;
}

bool AssetBundleManager::LoadBundle(const std::string& bundleName, const std::filesystem::path& bundlePath) {
  // A name already open keeps its bundle, whatever the path; unload it first to replace it.
  if (IsAssetLoaded(bundleName)) return false;
  auto bundle = ZipFile::Open(bundlePath);
  if (bundle) bundleList[bundleName] = bundle;
  return bundle != nullptr;
}

Routine AssetBundleManager::LoadBundleAsync(std::string bundleName, std::filesystem::path bundlePath) {
  // The parameters are values because the caller's strings may be gone after this wait. The result
  // of LoadBundle is dropped; IsAssetLoaded tells it.
  co_await NextFrame{};
  LoadBundle(bundleName, bundlePath);
}

bool AssetBundleManager::UnloadBundle(const std::string& bundleName, bool /*unloadLoadedObject*/) {
  return bundleList.erase(bundleName) > 0;
}

std::shared_ptr<ZipFile> AssetBundleManager::Find(const std::string& bundleName) const {
  auto bundle = bundleList.find(bundleName);
  return bundle == bundleList.end() ? nullptr : bundle->second;
}

std::optional<std::string> AssetBundleManager::GetText(const std::string& bundleName,
                                                       const std::string& assetName) const {
  auto bundle = Find(bundleName);
  auto* file = bundle ? FindFile(*bundle, assetName) : nullptr;
  return file ? bundle->Read(*file) : std::nullopt;
}

std::optional<std::string> AssetBundleManager::GetMaterial(const std::string& bundleName,
                                                           const std::string& assetName) const {
  return GetText(bundleName, assetName);
}

const Model* AssetBundleManager::GetMesh(const std::string& bundleName, const std::string& assetName) const {
  auto bundle = Find(bundleName);
  // The bundle only settles whether there is such a file; the model comes from the store, under
  // the asset's name alone.
  return bundle && FindFile(*bundle, assetName) ? &models.Get(assetName) : nullptr;
}

AssetBundleManager::Reader AssetBundleManager::GetFiles(const std::string& bundleName) const {
  auto bundle = Find(bundleName);
  // An empty Reader must be tested before use, for calling it throws.
  if (!bundle) return {};
  return [bundle](const std::string& file) { return bundle->Read(file); };
}

AssetBundleManager::Reader AssetBundleManager::GetSpriteAtlas(const std::string& bundleName,
                                                              const std::string& assetName) const {
  auto bundle = Find(bundleName);
  // The slash keeps "ui" from matching ui2/a.png; the Reader for it turns a.png into ui/a.png.
  const std::string folder = assetName + "/";
  auto isInside = [&](const std::string& file) { return file.starts_with(folder); };
  if (!bundle || std::ranges::none_of(bundle->Names(), isInside)) return {};
  return [bundle, folder](const std::string& file) { return bundle->Read(folder + file); };
}
