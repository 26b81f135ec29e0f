#include "popups/PopupEventResearch.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Text.h"

BIND(PopupEventResearch, Popup, titleText, redCandyCountText, greenCandyCountText, blueCandyCountText, closeButton,
     researchPage)
