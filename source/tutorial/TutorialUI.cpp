#include "tutorial/TutorialUI.h"

#include "engine/Binder.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(TutorialUI, BaseUI, tutorialBG, tutorialChat, tutorialText, tutorialChatText, guide, tutorialChatObject, fullCover,
     handPos, spotlightCover, spotlight, spotlightCircle, blockOverlay, hintArrow)
