#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/tree/Component.h"

class SceneObject;

// Makes the planets that turn over the gates.
class PlanetModelFactory : public Component {
public:
  void Init();
  SceneObject& GetPlanetPrefab(const std::string& planetName, Object& under);  // "P01"

private:
  void Bind(Binder&) override;

  std::vector<SceneObject*> planetModels;
  std::map<std::string, SceneObject*> planetModelDict;
};
