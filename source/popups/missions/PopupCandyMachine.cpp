#include "popups/missions/PopupCandyMachine.h"

#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"

BIND(PopupCandyMachine, Popup, closeButton, claimButton, boosterSpeedButton, boosterCapacityButton, upgradeButton,
     upgradeAutoFinishButton, upgradeFinishButton, claimButtonAnim, redCandyCountText, greenCandyCountText,
     blueCandyCountText, generatorLevelText, generatorTimerText, generatorCapacityText, boosterSpeedDesc,
     boosterSpeedPrice, boosterSpeedTimerText, boosterCapacityDesc, boosterCapacityPrice, boosterCapacityTimerText,
     upgradeCapacityCurrent, upgradeCapacityNext, upgradeSpeedPerMinCurrent, upgradeSpeedPerMinNext, upgradeTitleText,
     upgradeDescText, upgradeTimeText, upgradeTimerText, upgradeButtonText, upgradeButtonPrice,
     upgradeAutoFinishButtonText, upgradeAutoFinishPrice, upgradeFinishButtonText, generatorIsMax, boosterSpeedTimer,
     boosterCapacityTimer, upgradeTimerRoot, imageCandyTransform, upgradeTimerFill)
