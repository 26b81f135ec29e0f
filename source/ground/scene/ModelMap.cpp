/*
 * Binds the list of figures from which PassengerModelFactory draws at random.
 */
#include "ground/scene/ModelMap.h"

#include "engine/scene/SceneObject.h"
#include "engine/tree/Binder.h"

BIND(ModelMap, Component, models)
