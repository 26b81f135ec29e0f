/*
 * Ties the parts of the rocket panel to the engine's binding step. The macro supplies the Bind
 * that the header declares, and there is no other logic here. The included engine headers bring in
 * the full types that the panel's header only announces.
 */
#include "ui/UpgradeRocketPopupNew.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Text.h"
#include "engine/Widget.h"
#include "ui/SwipeReceiver.h"

// Entries name members of the class, so a renamed member must be renamed here too. They run in the
// order of the header: texts, buttons, images and bars, widgets, components, and colours last. The
// selectors array is a single entry that stands for all four of its places. The member rocketIndex
// is absent because it is a plain number with its own starting value and no part of the bound
// content.
BIND(UpgradeRocketPopupNew, StationPanel, titleText, totalPaxCount, rocketCount, alertText, rocketNameText, levelText,
     launchButtonText, cooldownText, cooldownAltText, requirementText, buildTitleText, buildDesc, buildButtonTitleText,
     buildPriceText, buildOrePriceText, buildButtonTimeText, skipBuildButtonTitleText, skipBuildPrice, buildTimerText,
     openButtonText, passengerPerMinText, nextPassengerPerMinText, processTimeText, nextProcessTimeText,
     capacityCountText, nextCapacityText, buttonBuyAutoPrice, capacityTitleText, passengerPerMinTitleText,
     travelTimeTitleText, autoButtonTitleText, buttonHireTitleText, levelMaxedText, upgradeButtonPrice,
     upgradeButtonOrePrice, upgradeTimerText, upgradeSkipCostText, upgradeButtonTimeText, upgradeDescText,
     upgradeLockedText, upgradeBlockTitle, upgradeButtonTitle, skipUpgradeButtonTitle, activateUpgradeButtonTitle,
     buttonOpenPlanetProgressDesc, alertIndicator, alertMessage, researchIndicator, leftButton, rightButton,
     launchButton, buildButton, skipBuildButton, openButton, buttonBuyAuto, buttonHire, buttonHired, upgradeButton,
     activateUpgradeButton, skipUpgradeButton, buttonOpenPlanetProgress, upgradeDescBackground, cooldownImage,
     buildTimerBar, upgradeTimerSlider, alertObject, autoDepartIndicator, locked, unlocked, requirementBlock,
     buildBlock, upgradeBlockContent, upgradeButtonLayout, upgradeFinishMarker, capacityLayout, paxPerMinLayout,
     cooldownLayout, indicatorUpperHighlight, indicatorCap1, indicatorCap2, indicatorLowerHighlight, indicatorTime,
     indicatorButtonHighlight, indicatorDiscount1, indicatorDiscount2, layout, selectors, swipeReceiver, milestoneUi,
     selectedManager, lockedTextColor, unlockedTextColor, sparepartOrderColor, sparepartOrderedColor,
     sparepartArrivedColor)
