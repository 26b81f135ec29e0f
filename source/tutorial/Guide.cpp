#include "tutorial/Guide.h"

#include "engine/motion/Animator.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"

BIND(Guide, Component, anim, handPos)
