/*
 * Binds the two parts of the popup that covers a change of world.
 */
#include "popups/PopupLoadingSwitchWorld.h"

#include "engine/Binder.h"
#include "engine/Image.h"
#include "engine/Widget.h"

BIND(PopupLoadingSwitchWorld, Popup, canvasGroup, rocketImage)
