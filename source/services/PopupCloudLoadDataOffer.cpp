/*
 * Ties the popup's texts, save roots and buttons to its fields; this is the whole of its code
 * here, with no handlers.
 */
#include "services/PopupCloudLoadDataOffer.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(PopupCloudLoadDataOffer, Popup, popupDesc, currDateText, currTimeText, currMoneyText, currGemText,
     currPlaytimeText, savedDateText, savedTimeText, savedMoneyText, savedGemText, savedPlaytimeText,
     googlePlaySaveDataRoot, fbSaveDataRoot, buttonClose, buttonProceed)
