#include "ground/ModelMap.h"

#include "engine/Binder.h"
#include "engine/SceneObject.h"

BIND(ModelMap, Component, models)
