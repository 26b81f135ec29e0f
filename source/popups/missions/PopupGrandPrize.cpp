#include "popups/PopupGrandPrize.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Text.h"

BIND(PopupGrandPrize, Popup, closeButton, textGrandPrize, textButtonClaim)
