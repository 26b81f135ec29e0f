#include "popups/PopupCandyMachine.h"

#include "engine/Animator.h"
#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(PopupCandyMachine, Popup, closeButton, claimButton, boosterSpeedButton, boosterCapacityButton, upgradeButton,
     upgradeAutoFinishButton, upgradeFinishButton, claimButtonAnim, redCandyCountText, greenCandyCountText,
     blueCandyCountText, generatorLevelText, generatorTimerText, generatorCapacityText, boosterSpeedDesc,
     boosterSpeedPrice, boosterSpeedTimerText, boosterCapacityDesc, boosterCapacityPrice, boosterCapacityTimerText,
     upgradeCapacityCurrent, upgradeCapacityNext, upgradeSpeedPerMinCurrent, upgradeSpeedPerMinNext, upgradeTitleText,
     upgradeDescText, upgradeTimeText, upgradeTimerText, upgradeButtonText, upgradeButtonPrice,
     upgradeAutoFinishButtonText, upgradeAutoFinishPrice, upgradeFinishButtonText, generatorIsMax, boosterSpeedTimer,
     boosterCapacityTimer, upgradeTimerRoot, imageCandyTransform, upgradeTimerFill)
