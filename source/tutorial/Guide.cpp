#include "tutorial/Guide.h"

#include "engine/Animator.h"
#include "engine/Binder.h"
#include "engine/Widget.h"

BIND(Guide, Component, anim, handPos)
