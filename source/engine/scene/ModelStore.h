#pragma once
#include <functional>
#include <map>
#include <optional>
#include <string>

#include "engine/scene/Model.h"

class Assets;

// All models of the port by their names. Land, cars and strollers are the current world's own, the others are packaged
// with the game.
class ModelStore {
public:
  explicit ModelStore(const Assets& assets) : assets(assets) {}

  // Stays at its place for good: another world only changes what it holds. Empty when nobody has such a model.
  const Model& Get(const std::string& name);
  static std::optional<Model> Read(const std::string& file);  // nothing when it is damaged

  // Reads files of the world's bundles, "Car001.mesh" or "0_palette.png"; nothing when there is no such file.
  using Reader = std::function<std::optional<std::string>(const std::string& file)>;
  void OpenWorld(std::string name, Reader read);  // "0", "1" or "event"
  const std::string& World() const { return world; }
  std::string Palette() const;             // the world's colours, as a PNG file
  int Changes() const { return changes; }  // grows when models look different than before

private:
  void Load(const std::string& name, Model& model) const;

  const Assets& assets;
  std::string world = "0";
  Reader own;
  int changes = 0;
  std::map<std::string, Model> models;
};
