/*
 * Copies planet models by name; Init must build the table of names first, or the lookup throws.
 */
#include "ground/scene/PlanetModelFactory.h"

#include <stdexcept>

#include "engine/scene/SceneObject.h"
#include "engine/tree/Binder.h"

BIND(PlanetModelFactory, Component, planetModels)

void PlanetModelFactory::Init() {
  for (size_t i = 0; i < planetModels.size(); ++i)
    planetModelDict[(i < 9 ? "P0" : "P") + std::to_string(i + 1)] = planetModels[i];
}

SceneObject& PlanetModelFactory::GetPlanetPrefab(const std::string& planetName, Object& under) {
  const auto found = planetModelDict.find(planetName);
  if (found == planetModelDict.end()) throw std::out_of_range("no model shows the planet \"" + planetName + "\"");
  return static_cast<SceneObject&>(found->second->Copy(&under));
}
