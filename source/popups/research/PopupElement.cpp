#include "popups/PopupElement.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(PopupElement, Popup, titleText, getExtraText, pushElementLabel, pushCrystalLabel, summaryLabels,
     summaryCrystalLabel, extraElementGainAmmount, bonusPushText, bonusText, pushElementImage, pushElementGlow,
     summaryObject, resultBonus, buttonHit, extraElementButton, claimButton, closeButton, elementColors, glowColors,
     waitTime)
