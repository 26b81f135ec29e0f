#include "popups/missions/PopupGrandPrize.h"

#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"

BIND(PopupGrandPrize, Popup, closeButton, textGrandPrize, textButtonClaim)
