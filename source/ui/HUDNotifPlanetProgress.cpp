/*
 * Binds the animator, picture, texts and button of the planet level notice.
 */
#include "ui/HUDNotifPlanetProgress.h"

#include "engine/Animator.h"
#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Text.h"

BIND(HUDNotifPlanetProgress, BaseUI, anim, planetImage, planetLevelText, descText, buttonOpenPlanetProgress)
