// What the player does with the chosen rocket.
#include "core/data/AssetManager.h"
#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/FeatureManager.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeUtil.h"
#include "departures/rockets/RocketMilestone.h"
#include "departures/rockets/RocketStationItem.h"
#include "departures/rockets/RocketStationManager.h"
#include "engine/base/Format.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "framework/copy/Say.h"
#include "popups/managers/PopupStaffPicker.h"
#include "progression/missions/MissionManager.h"
#include "services/analytics/UsageCounts.h"
#include "ui/frame/MenuHandler.h"
#include "ui/frame/TweenUtil.h"
#include "ui/frame/UIManager.h"
#include "ui/panels/InstantUpgradeInfoPopup.h"
#include "ui/panels/PopupLevelUp.h"
#include "ui/panels/RocketMilestoneUI.h"
#include "ui/panels/UpgradeRocketPopupNew.h"

using SFX = SoundManager::SFX;

// The build button fits only a rocket that is not active and the upgrade button only one that is,
// so a purchase flag equal to isActive means the tap does not belong to this rocket. An order that
// is already running or waiting, or a locked rocket, ends it as well.
void UpgradeRocketPopupNew::OnClickUpgradeButton(bool isPurchase) {
  RocketItem& rocket = Rocket();
  if (!isShowing || isPurchase == rocket.isActive || rocket.buildState != BuildState::None || IsLocked(rocket)) return;
  const Cost cost = rocket.GetUpgradeCost();
  const std::string name = Format("Rocket {0}", rocket.id + 1);
  const Button& button = isPurchase ? *buildButton : *upgradeButton;
  // If the purchase fails, no construction starts. The player gets the gem offer instead, provided
  // exploration is unlocked, and the order then continues in BuyForGems.
  if (!game->activityManager->BuyWithOres("Rocket", name, cost)) {
    if (game->featureManager->IsFeatureUnlocked(Feature::Type::Exploration))
      uiManager->popupInstantUpgrade->ShowPopup(button, cost, game->activityManager->GetRequiredCost(cost),
                                                rocket.GetBuildTime() / TimeUtil::secondMS,
                                                {this, &UpgradeRocketPopupNew::BuyForGems}, "Rocket", name);
    return;
  }
  // An offer left open by an earlier failed tap is taken back now that the normal price has been
  // paid.
  uiManager->popupInstantUpgrade->Withdraw();
  game->soundManager->playSFX(SFX::BuyHit);
  uiManager->ShowLostCoinParticle(button.ScreenPosition());
  game->rocketStationManager->StartBuildRocket(rocket);
  RefreshAll();
}

// The offer ends when another rocket is chosen.
void UpgradeRocketPopupNew::BuyForGems() {
  game->rocketStationManager->StartBuildRocketAutoFinish(Rocket());
  RefreshAll();
}

void UpgradeRocketPopupNew::OnClickSkipBuild(bool isPurchase) {
  // The position is taken before the skip, as the button may be gone by the time the callback
  // shows the particles.
  const vec2 at = (isPurchase ? skipBuildButton : skipUpgradeButton)->ScreenPosition();
  game->rocketStationManager->SkipWaitingConstruction(Rocket(), [this, at] { uiManager->ShowLostCrystalParticle(at); });
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_popup_buy_rocketInstantFinish);
}

void UpgradeRocketPopupNew::OnClickInstall() {
  game->activityManager->isFreeMoney = false;
  // Only a finished construction can be put into service; this calls the manager's UpgradeStation,
  // not the panel's method of the same name.
  if (Rocket().buildState == BuildState::WaitingActivation) game->rocketStationManager->UpgradeStation(rocketIndex);
}

// Celebrate comes before RefreshAll on purpose. It opens the level popup or starts the line, and
// either of these keeps the refresh from moving the milestone marker ahead of the animation.
void UpgradeRocketPopupNew::UpgradeStation(bool isPurchase) {
  if (isPurchase)
    uiManager->menuHandler->Close();
  else
    Celebrate();
  RefreshAll();
  game->soundManager->playSFX(SFX::BuyHit);
}

void UpgradeRocketPopupNew::Celebrate() {
  const int level = Rocket().level;
  const RocketMilestone* milestone = game->rocketStationManager->GetCurrentMilestone(Rocket());
  // Only a milestone that changes the rocket's looks opens the popup; other levels get a toast and
  // move the line at once.
  if (milestone && milestone->visualProgressLevel == 1) {
    const int looks = game->rocketStationManager->GetVisualRocketProgressLevel(level, rocketIndex);
    // The level is captured by value, so the claim animates to the level this popup was opened
    // for. The port is checked only at the claim, which keeps its notice from appearing before the
    // player has taken the reward.
    const auto claim = [this, level] {
      CheckSpaceportProgress();
      // The track scrolls only after the line has arrived at the new stop.
      milestoneUi->UpgradeMilestone(level, [this, level] { milestoneUi->AnimateScrollToMilestone(level); });
    };
    // Pictures are numbered one above the progress level: with looks at 2, the popup goes from
    // image 2 to image 3.
    uiManager->popupLevelUp->Show({.level = level,
                                   .title = Say(CopyEnum::ROCKET_MILESTONESUCCESS_HEADER),
                                   .icon = game->assetManager->GetRocketImage(looks + 1),
                                   .oldIcon = game->assetManager->GetRocketImage(looks),
                                   .rewardType = milestone->rewardType,
                                   .rewardValue = milestone->rewardValue,
                                   .onClaim = claim});
    game->soundManager->playSFX(SFX::VisualUpgrade);
  } else {
    milestoneUi->UpgradeMilestone(level);
    uiManager->ShowToastUpgradeRocketComplete();
    CheckSpaceportProgress();
  }
  TweenUtil::PopPunch(*levelText, 1.1f);
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_upgradeNonGemsRocket);
  game->soundManager->playSFX(SFX::FinishUpgradeTrainOrRocket);
}

void UpgradeRocketPopupNew::AnimatePunchLayouts(bool capacity, bool paxPerMin) {
  if (!isShowing) return;
  if (capacity) TweenUtil::PopPunch(*capacityLayout, 1.05f);
  if (paxPerMin) TweenUtil::PopPunch(*paxPerMinLayout, 1.05f);
}

void UpgradeRocketPopupNew::OnClickBuyAuto() {
  const RocketItem& rocket = Rocket();
  // Buy stands last in the chain, so money is taken only after all the other conditions have
  // passed.
  if (!isShowing || !rocket.isActive || rocket.isAuto || !game->activityManager->Buy(rocket.managerPrice)) return;
  // Read before the refresh, which hides this button as soon as the rocket departs by itself.
  const vec2 at = buttonBuyAuto->ScreenPosition();
  game->rocketStationManager->AssignAutoCollect(rocketIndex);
  RefreshAll();
  game->soundManager->playSFX(SFX::GetAutoCollect);
  uiManager->ShowLostCoinParticle(at);
  game->missionManager->UpdateMissionRequirement(MissionRequirementType::BuyStationAuto);
}

void UpgradeRocketPopupNew::OnClickManage() {
  if (!isShowing) return;
  game->soundManager->play3dSFX(*object, SFX::TapCheckIn);
  game->rocketStationManager->LoadPassenger(rocketIndex);
  // Shows the departure at once instead of waiting for the next cooldown update.
  trip.Depart();
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::uiTapRocketFromPanel);
}

void UpgradeRocketPopupNew::OnClickHire() {
  if (!isShowing) return;
  uiManager->popupStaffPicker->ShowAirTrafficStaffPicker(rocketIndex);
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_hireManagerRocketPanel);
}
