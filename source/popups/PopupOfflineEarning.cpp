/*
 * Binds the fields of the popup for offline earnings. The list covers a default layout, an
 * upgraded layout and a purchase part, together with the two text colours.
 */
#include "popups/PopupOfflineEarning.h"

#include "engine/Animator.h"
#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Text.h"
#include "engine/Widget.h"

// Names are matched letter by letter with the members in the header, so the mixed capitals must
// stay. The colours are listed like the pointers, although they are held by value. A field that is
// left out here keeps the value it has in the header.
BIND(PopupOfflineEarning, Popup, defaultLayout, upgradedLayout, videoAvailable, videoLoading, videoAvailable1,
     videoLoading1, buyIAPAvailable, buyIAPLoading, objEventPassengerSent, PermanentBoosterDefaultRoot,
     PermanentBoosterUpgradedRoot, titleText, descText, earningText, doubleEarnText, capMaxText, multiplierText,
     videoLoadingText, videoLoadingDescText, upgradedEarningText, upgradedDoubleEarnText, upgradedDescText,
     upgradedCapMaxText, upgradedMultiplierText, videoLoadingText1, videoLoadingDescText1, buyIAPTitleText,
     iapLoadingText, iapLoadingDescText, iapPriceText, iapEarningText, iapDescText, iapCapMaxText,
     textPassengersOfflineDesc, textTotalpassengerSentOffline, PermanentBoosterDefaultEffectText,
     PermanentBoosterUpgradedEffectText, progressOfflineImage, upgradedProgressOfflineImage, watchVideoButton,
     watchVideoButton1, closeButton, closeButton1, buyIAPButton, watchVideoButtonAnim, watchVideoButton1Anim,
     buyIAPButtonAnim, iapAnim, colorTextNormal, colorTextIncreased)
