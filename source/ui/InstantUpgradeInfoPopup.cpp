/*
 * Binds the parts of the bubble, among them two layouts: one for a locked feature, one for an
 * unlocked.
 */
#include "ui/InstantUpgradeInfoPopup.h"

#include "engine/Animator.h"
#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(InstantUpgradeInfoPopup, BaseUI, anim, popupRect, popupRoot, featureLockedLayout, featureUnlockedLayout, costText,
     oreText, timeText, gemText, headerText, descText, lockedText, buttonClose, buttonAcceptOffer)
