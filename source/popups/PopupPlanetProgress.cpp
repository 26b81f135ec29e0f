/*
 * Binds the parts of the popup for the port's level and sets its close button before the common
 * set-up of Popup runs.
 */
#include "popups/PopupPlanetProgress.h"

#include "engine/Animator.h"
#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Scroll.h"
#include "engine/Text.h"
#include "engine/Widget.h"

// Arrays such as multiplePlanetProgressItems are listed by one name, without their size; the
// header fixes how many places they have.
BIND(PopupPlanetProgress, Popup, buttonClose, buttonUpgrade, buttonSeeCounter, buttonSeeTrain, buttonSeeRocket,
     planetImage, planetNameText, planetLevelText, coinText, oreText, buttonLevelupText, buttonLevelupDescInactive,
     buttonLevelupDescActive, buttonSeeUpgradesCheckin, buttonSeeUpgradesTrain, buttonSeeUpgradesRocket,
     stationCheckinTitle, stationTrainTitle, stationRocketTitle, buttonBounceAnim, buttonBounceGlow,
     singlePlanetProgressItemRoot, multiplePlanetProgressItemRoot, singleRocketProgressItemRoot,
     multipleRocketProgressItemRoot, MilestoneScrollContainer, UnusedMilestoneScrollItemContainer, MilestoneBarStart,
     singlePlanetProgressItems, multiplePlanetProgressItems, trainProgressItem, singleRocketProgressItems,
     multipleRocketProgressItems, MilestoneProgressScrollRect, MilestoneBarStartFill, MilestoneItemPrefab,
     MilestoneItemEndPrefab)

void PopupPlanetProgress::Init(UIManager& root) {
  // The handler keeps a bare pointer to this popup, so the popup must live as long as its button
  // can be clicked. The button has to be bound before this call.
  buttonClose->onClick.Set([this] { ClosePopup(true); });
  Popup::Init(root);
}
