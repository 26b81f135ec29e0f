/*
 * Binds the guide's animator by name for those who play its clips.
 */
#include "tutorial/Guide.h"

#include "engine/motion/Animator.h"
#include "engine/tree/Binder.h"

BIND(Guide, Component, anim)
