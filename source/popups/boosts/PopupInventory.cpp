#include "popups/PopupInventory.h"

#include "engine/Animator.h"
#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Scroll.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(PopupInventory, Popup, infoPanelAnim, titleText, descText, gridContent, inventoryScrollContent,
     inventorySelectorPrefab, inventoryInfoSelectorPrefab, closeButton, infoButton, infoPanelCloseButton,
     backgroundVariants, backgroundColorVariants, infoPanelScrollRect, infoPanel)
