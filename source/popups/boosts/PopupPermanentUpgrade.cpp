#include "popups/boosts/PopupPermanentUpgrade.h"

#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"

BIND(PopupPermanentUpgrade, Popup, closeButton, scrollRectContainer, particleContainer, titleText, descText, itemPrefab)
