/*
 * Binds the two scene positions of a rocket's way by name.
 */
#include "departures/rockets/RocketRoute.h"

#include "engine/scene/SceneObject.h"
#include "engine/tree/Binder.h"

BIND(RocketRoute, Component, spawnPos, startPos)
