/*
 * Copies a random figure of the given world under the caller's object; the copies are made on
 * demand and not pooled.
 */
#include "ground/scene/PassengerModelFactory.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "ground/scene/ModelMap.h"

BIND(PassengerModelFactory, Component, PassengerModels)

SceneObject& PassengerModelFactory::GetRandomPassengerModel(int world, Object& under) {
  // Worlds past the end share the last set: with three sets, world 2 and world 5 both use index 2.
  ModelMap& figures = *PassengerModels[std::min(world, int(std::size(PassengerModels)) - 1)];
  modelLimit = figures.Count();
  const SceneObject& figure = *figures.models[GetEngine().random.Below(figures.Count())];
  auto& made = static_cast<SceneObject&>(figure.Copy(&under));
  made.SetPlaced(true);
  return made;
}

void PassengerModelFactory::SetModelLimit(int limit) { modelLimit = std::min(limit, PassengerModels[0]->Count()); }
void PassengerModelFactory::ResetModelLimit() { modelLimit = PassengerModels[0]->Count(); }
