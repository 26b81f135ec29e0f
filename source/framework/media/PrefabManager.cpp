/*
 * Keeps one loaded template for each path below an inactive store and makes copies from it on
 * request. Templates are loaded on first use, and a path that yields nothing is not recorded, so
 * the loader is asked again next time.
 */
#include "framework/media/PrefabManager.h"

#include <stdexcept>

#include "engine/tree/Object.h"

PrefabManager::PrefabManager(Object& store) : store(store) { store.SetActive(false); }

void PrefabManager::Init(Loader loader) {
  RemoveAll();
  load = std::move(loader);
}

void PrefabManager::LoadPrefab(const std::string& path) {
  if (prefabList.contains(path)) return;
  if (Object* prefab = load ? load(path, store) : nullptr) prefabList[path] = prefab;
}

Object& PrefabManager::GetPrefab(const std::string& path) {
  LoadPrefab(path);
  auto prefab = prefabList.find(path);
  if (prefab == prefabList.end()) throw std::out_of_range("There is no template " + path);
  return *prefab->second;
}

Object& PrefabManager::GetClone(const std::string& path, Object* parent, const std::string& name) {
  // Without a parent the copy goes beside the store, not into it, where it would be inactive too.
  Object& clone = GetPrefab(path).Copy(parent ? parent : store.Parent());
  if (!name.empty()) clone.name = name;
  return clone;
}

bool PrefabManager::RemovePrefab(const std::string& path) {
  auto prefab = prefabList.find(path);
  if (prefab == prefabList.end()) return false;
  // References from GetPrefab must not be used after this.
  prefab->second->Destroy();
  prefabList.erase(prefab);
  return true;
}

void PrefabManager::RemoveAll() {
  for (auto& [path, prefab] : prefabList) prefab->Destroy();
  prefabList.clear();
}
