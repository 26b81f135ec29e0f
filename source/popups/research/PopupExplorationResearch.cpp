#include "popups/PopupExplorationResearch.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(PopupExplorationResearch, Popup, titleText, expeditionTabText, researchTabText, redStoneCounter, greenStoneCounter,
     blueStoneCounter, yellowStoneCounter, explorationTabButton, researchTabButton, closeButton, researchNotification,
     explorationPage, researchPage, activeTabColor, inactiveTabColor)
