#include "popups/missions/PopupMission.h"

#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"

BIND(PopupMission, Popup, closeButton, scrollRectContainer, itemTempContainer, vlg, titleText, itemPrefab)
