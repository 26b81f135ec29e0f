#include "popups/research/PopupElement.h"

#include "engine/screen/Button.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"

BIND(PopupElement, Popup, titleText, getExtraText, pushElementLabel, pushCrystalLabel, summaryLabels,
     summaryCrystalLabel, extraElementGainAmmount, bonusPushText, bonusText, pushElementImage, pushElementGlow,
     summaryObject, resultBonus, buttonHit, extraElementButton, claimButton, closeButton, elementColors, glowColors,
     waitTime)
