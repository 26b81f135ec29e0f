/*
 * Binds the popup's texts, close button and research page by name.
 */
#include "popups/missions/PopupEventResearch.h"

#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"

BIND(PopupEventResearch, Popup, titleText, redCandyCountText, greenCandyCountText, blueCandyCountText, closeButton,
     researchPage)
