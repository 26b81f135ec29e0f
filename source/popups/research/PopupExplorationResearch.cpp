#include "popups/research/PopupExplorationResearch.h"

#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"

BIND(PopupExplorationResearch, Popup, titleText, expeditionTabText, researchTabText, redStoneCounter, greenStoneCounter,
     blueStoneCounter, yellowStoneCounter, explorationTabButton, researchTabButton, closeButton, researchNotification,
     explorationPage, researchPage, activeTabColor, inactiveTabColor)
