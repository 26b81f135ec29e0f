/*
 * Names no fields to bind; a tap runs what SetOnClick stored.
 */
#include "ground/camera/WorldObjectClick.h"

#include "engine/tree/Binder.h"

BIND(WorldObjectClick, Component)
