/*
 * Binds the parts of the vending machine's popup, from its item places to its two colours.
 */
#include "popups/PopupVendingMachine.h"

#include "engine/Animator.h"
#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Text.h"

BIND(PopupVendingMachine, Popup, vendingMachineUiItems, textSubtitle1, textSubtitle2, textTimer, textRewardClaimed,
     textRewardPowerClaimed, vendingMachineAnim, buttonClose, imageRewardClaimed, colorAvailable, colorHighlight)
