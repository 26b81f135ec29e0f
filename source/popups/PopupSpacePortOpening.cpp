/*
 * Binds the animator and the title of the opening screen.
 */
#include "popups/PopupSpacePortOpening.h"

#include "engine/Animator.h"
#include "engine/Binder.h"
#include "engine/Text.h"

BIND(PopupSpacePortOpening, BaseUI, anim, titleText)
