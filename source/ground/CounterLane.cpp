/*
 * Lists the fields of the lane that take part in binding.
 */
#include "ground/CounterLane.h"

#include "engine/Binder.h"
#include "engine/SceneObject.h"

BIND(CounterLane, Component, defaultColor, laneContainer)
