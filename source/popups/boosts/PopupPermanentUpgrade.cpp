#include "popups/PopupPermanentUpgrade.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(PopupPermanentUpgrade, Popup, closeButton, scrollRectContainer, particleContainer, titleText, descText, itemPrefab)
