/*
 * Ties the parts of the train panel to the engine's binding step. As with the rocket panel, the
 * macro supplies the Bind that the header declares, and the included headers complete the types
 * that are only announced there.
 */
#include "ui/UpgradeTransportPopupNew.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Text.h"
#include "engine/Widget.h"

// Spelling must match the members exactly, and case counts: CapacityLayout begins with a capital
// here, while the rocket panel writes capacityLayout. The trainBodyImage entry stands for its
// whole array of six. The names autoButtonTitleText and autoButtonTitle1Text are two different
// texts, so neither entry is a duplicate.
BIND(UpgradeTransportPopupNew, StationPanel, titleText, servedPaxText, capacityTitleText, passengerPerMinTitleText,
     travelTimeTitleText, upgradeButtonTitleText, managerButtonTitleText, autoButtonTitleText, autoButtonTitle1Text,
     departButtonTitleText, upgradeActivateBtnTitleText, upgradeSkipBtnTitleText, upgradeProcessTitleText,
     upgradeProcessDescText, upgradeLockedText, servedPaxCountText, alertText, trainNameText, levelText, cooldownText,
     cooldownAltText, priceText, oresPriceText, priceBuyAutoText, upgradeCountdownText, upgradeSkipCostText,
     upgradeProcessTimeText, passengerPerMinCountText, nextPassengerPerMinText, transportTimeText,
     nextTransportTimeText, transportCapacityText, nextTransportCapacityText, buttonOpenPlanetProgressDesc,
     alertIndicator, alertMessage, researchIndicator, buttonActivateUpgrade, buttonSkipUpgrade, buttonUpgrade,
     buttonBuyAuto, buttonHire, buttonHired, buttonDepart, buttonOpenPlanetProgress, trainHeadImage, trainBodyImage,
     trainTailImage, upgradeProcessDescBG, cooldownImage, upgradeCountdownSlider, alertObject, trainGroupTransform,
     cooldownLayout, sparepartFinishIcon, sparepartContent, levelMaxObject, paxPerMinLayout, CapacityLayout,
     upgradeButtonLayout, objAutoCollect, indicatorUpperHighlight, indicatorCap1, indicatorCap2, indicatorTime,
     indicatorButtonHighlight, indicatorDiscount1, indicatorDiscount2, transportMilestoneUI, selectedManager,
     sparepartOrderColor, sparepartOrderedColor, sparepartArrivedColor)
