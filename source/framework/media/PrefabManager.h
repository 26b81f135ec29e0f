#pragma once
#include <functional>
#include <map>
#include <string>

class Object;

// Things that are packaged with the game to be copied: by their path, kept out of sight.
class PrefabManager {
public:
  // Builds the thing of this path below the given object, or answers nothing when there is none.
  using Loader = std::function<Object*(const std::string& path, Object& parent)>;
  explicit PrefabManager(Object& store);  // becomes inactive

  void Init(Loader loader);
  void LoadPrefab(const std::string& path);
  Object& GetPrefab(const std::string& path);  // throws std::out_of_range when nothing has this path
  Object& GetClone(const std::string& path, Object* parent, const std::string& name);
  bool RemovePrefab(const std::string& path);
  void RemoveAll();

private:
  Object& store;
  Loader load;
  std::map<std::string, Object*> prefabList;
};
