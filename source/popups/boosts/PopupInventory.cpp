#include "popups/boosts/PopupInventory.h"

#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Scroll.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"

BIND(PopupInventory, Popup, infoPanelAnim, titleText, descText, gridContent, inventoryScrollContent,
     inventorySelectorPrefab, inventoryInfoSelectorPrefab, closeButton, infoButton, infoPanelCloseButton,
     backgroundVariants, backgroundColorVariants, infoPanelScrollRect, infoPanel)
