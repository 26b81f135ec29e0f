#include "departures/RocketRoute.h"

#include "engine/Binder.h"
#include "engine/SceneObject.h"

BIND(RocketRoute, Component, spawnPos, startPos, waitPos1, waitPos2, endPos, hidePos)
