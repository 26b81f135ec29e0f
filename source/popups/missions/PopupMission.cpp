#include "popups/PopupMission.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(PopupMission, Popup, closeButton, scrollRectContainer, itemTempContainer, vlg, titleText, itemPrefab)
