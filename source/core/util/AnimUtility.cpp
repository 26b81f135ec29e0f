/*
 * Makes AnimStart and AnimEnd callable by name, and binds no fields.
 */
#include "core/util/AnimUtility.h"

#include "engine/tree/Binder.h"

BIND(AnimUtility, Component)
OPERATIONS(AnimUtility, Component, AnimStart, AnimEnd)
