#include "popups/managers/PopupConfirmRollGacha.h"

#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"

BIND(PopupConfirmRollGacha, Popup, textCrystalPrice, textGachaCountInfo, textGachaInfo, yesButtonText, buttonClose,
     buttonConfirm, imageGachaGold, imageGachaSilver)
