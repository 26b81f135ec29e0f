#include "popups/PopupConfirmRollGacha.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(PopupConfirmRollGacha, Popup, textCrystalPrice, textGachaCountInfo, textGachaInfo, yesButtonText, buttonClose,
     buttonConfirm, imageGachaGold, imageGachaSilver)
