// Which rockets the player buys and improves.
#include "core/data/AssetManager.h"
#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/AirportLevelManager.h"
#include "core/economy/GemSkip.h"
#include "core/save/CloudSave.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/time/ScheduleManager.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "departures/rockets/RocketMilestone.h"
#include "departures/rockets/RocketStation.h"
#include "departures/rockets/RocketStationItem.h"
#include "departures/rockets/RocketStationManager.h"
#include "framework/copy/Say.h"
#include "ground/lines/WaypointsManager.h"
#include "progression/MilestoneManager.h"
#include "progression/event/EventDailyMissionManager.h"
#include "progression/event/EventWorldManager.h"
#include "progression/missions/MissionManager.h"
#include "services/analytics/TrackingHandler.h"
#include "services/analytics/UsageCounts.h"
#include "ui/frame/PopupConfirm.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"
#include "ui/panels/UpgradeRocketPopupNew.h"

using SFX = SoundManager::SFX;

// A timer counts as an unlock until the rocket is bought and as an upgrade after that. It must be
// asked before Upgrade sets isActive.
static UpgradeTimerPosition Position(const RocketItem& rocket) {
  return rocket.isActive ? UpgradeTimerPosition::Upgrade : UpgradeTimerPosition::Unlock;
}

// Starts the timer for a new rocket or for the next level. No price is taken here. The state has
// to be Building before ContinueBuild, which registers a timer in that state only, and before
// CheckUpgradable, which then hides the upgrade sign.
void RocketStationManager::StartBuildRocket(RocketItem& rocket) {
  rocket.buildState = BuildState::Building;
  rocket.buildTimer->Set(rocket.GetBuildTime(), game->timeManager->now, *game->timeManager);
  ContinueBuild(rocket);
  CheckUpgradable();
  rocketStationObject->CheckUpgradeState(false);
  game->soundManager->playSFX(rocket.isActive ? SFX::StartUpgradeTrainOrRocket : SFX::StartBuildCounterOrRocket);
  // Rockets are reported from 1 instead of 0, times in seconds, and a rocket not bought yet as
  // level 0.
  game->main->gameSupport->trackingHandler->TrackStartTimer(UpgradeTimerStation::Rocket, Position(rocket),
                                                            rocket.id + 1, rocket.isActive ? rocket.level : 0,
                                                            rocket.GetBuildTime() / TimeUtil::secondMS);
}

// Serves a fresh start as well as a loaded game. A finished build is announced again;
// SetRocketReady leaves the state at WaitingActivation, so no timer is registered for it. In state
// None nothing happens.
void RocketStationManager::ContinueBuild(RocketItem& rocket) {
  if (rocket.buildState == BuildState::WaitingActivation) SetRocketReady(rocket);
  if (rocket.buildState == BuildState::Building)
    game->scheduleManager->RegisterTimer(rocket.buildTimer,
                                         {this, &RocketStationManager::OnRocketBuildTimerFinished, rocket.id});
}

// The end of the timer doesn't bring the new level. The rocket only becomes ready, and
// ActivateRocketItem does the rest.
void RocketStationManager::OnRocketBuildTimerFinished(int rocketId) {
  TrackBuilt(GetRocket(rocketId), 0);
  SetRocketReady(GetRocket(rocketId));
}

// The seconds left are 0 if the timer ran out, and more if the player paid to skip. The build time
// comes from the next milestone, or is 0 if there is none.
void RocketStationManager::TrackBuilt(const RocketItem& rocket, int64_t secondsLeft) const {
  const RocketMilestone* next = GetNextMilestone(rocket);
  game->main->gameSupport->trackingHandler->TrackFinishTimer(
      UpgradeTimerStation::Rocket, Position(rocket), rocket.id + 1, rocket.isActive ? rocket.level : 0,
      next ? next->buildTime / TimeUtil::secondMS : 0, secondsLeft);
}

void RocketStationManager::SetRocketReady(RocketItem& rocket) {
  rocket.buildState = BuildState::WaitingActivation;
  rocketStationObject->CheckUpgradeState(false);
  UpgradeRocketPopupNew& panel = *game->uiManager->popupUpgradeRocketNew;
  // The popup may be showing another rocket, whose button must stay as it is.
  if (panel.rocketIndex == rocket.id) panel.SetUpgradeButton(!rocket.isActive);
  if (!rocket.isActive) game->soundManager->playSFX(SFX::FinishUpgradeTrainOrRocket);
}

// UpgradeStation sets the state back to None, so a second call for the same build does nothing.
void RocketStationManager::ActivateRocketItem(RocketItem& rocket) {
  if (rocket.buildState == BuildState::WaitingActivation) UpgradeStation(rocket.id);
}

// Builds without a timer: the purchase or the new level takes effect at once.
void RocketStationManager::StartBuildRocketAutoFinish(RocketItem& rocket) {
  UpgradeStation(rocket.id);
  game->cloudSave->AutoSaveCloud();
}

void RocketStationManager::SkipWaitingConstruction(RocketItem& rocket, Callback<> onSuccess) {
  if (rocket.buildState != BuildState::Building) return;
  // Brings the remaining time up to date before it is read for the question and for the report.
  rocket.buildTimer->Refresh(*game->timeManager);
  const CopyEnum text = rocket.isActive ? CopyEnum::ROCKET_UPGRADE_USE_GEMS : CopyEnum::ROCKET_BUILD_USE_GEMS;
  // The answer comes later, so the callback keeps the id and looks the rocket up again: Reset may
  // have replaced the items in the meantime. The seconds left are those from when the question was
  // asked.
  GemSkip::Ask(*game,
               {.timer = rocket.buildTimer,
                .message = [text](const std::string& price) { return Say(text, price); },
                .picture = rocket.isActive ? game->uiManager->popupConfirm->rocketDeliverySprite
                                           : game->assetManager->GetRocketImage(1),
                .onPaid =
                    [this, id = rocket.id, onSuccess, secondsLeft = GemSkip::GetSecondsLeft(*rocket.buildTimer)] {
                      // The report must come before UpgradeStation, which changes isActive and the
                      // level that are reported.
                      TrackBuilt(GetRocket(id), secondsLeft);
                      UpgradeStation(id);
                      onSuccess();
                      game->cloudSave->AutoSaveCloud();
                    }});
}

// It comes to its pad for the first time.
void RocketStationManager::Deliver(RocketItem& rocket) {
  // While the tutorial's first launch is still to come, this call returns without bringing a
  // rocket.
  PrepareRocket(rocket.id, false, false);
  game->main->gameSupport->trackingHandler->TrackUnlockRocket(rocket);
  // The id serves as the stage, which fits rockets bought in order: the third has id 2, and Init
  // also shows stage 2 for three bought ones.
  rocketStationObject->SetStationProgress(rocket.id);
  rocketStationObject->UnboxRocket(rocket.id);
}

// Every purchase and upgrade ends here, with or without a timer. It clears the build state, gives
// the milestone reward, raises the figures and then refreshes all that depends on them. Whether it
// is a purchase must be noted at the start, since Upgrade sets isActive.
void RocketStationManager::UpgradeStation(int rocketId) {
  RocketItem& rocket = GetRocket(rocketId);
  const bool isPurchase = !rocket.isActive;
  rocket.buildState = BuildState::None;
  rocketStationObject->CheckUpgradeState(false);
  if (isPurchase) Deliver(rocket);
  game->soundManager->playSFX(isPurchase ? SFX::UnlockGate : SFX::BuyMilestone);

  // Looked up before the level rises. If a milestone begins at level 25, the step from 24 finds a
  // different one for 25 and gives its reward; the step from 25 to 26 finds the same one and gives
  // nothing.
  const RocketMilestone *now = GetCurrentMilestone(rocket),
                        *next = game->milestoneManager->GetRocketMilestone(rocketId, rocket.level + 1);
  if (next && next != now) game->milestoneManager->GiveReward(next->rewardType, next->rewardValue);

  // Kept so that the popup can animate only the figures that have changed.
  const int oldCapacity = rocket.transportCapacity;
  const float oldRate = rocket.passengerTransportedPerSec;
  // The figures come first, as the calls after it show or compare the new values.
  rocketStation->Upgrade(rocketId);
  rocketStationObject->UpgradeRocket(rocketId);
  ShowBoosts(rocketId);  // a new one has its share
  UpgradeRocketPopupNew& panel = *game->uiManager->popupUpgradeRocketNew;
  if (panel.rocketIndex == rocketId) {
    panel.UpgradeStation(isPurchase);
    panel.AnimatePunchLayouts(rocket.transportCapacity != oldCapacity, rocket.passengerTransportedPerSec != oldRate);
  }
  game->waypointsManager->UpdateActiveRocketQueue();
  if (game->IS_IN_EVENT_WORLD) {
    game->eventWorldManager->UpdatePassengerPerSec();
    game->eventDailyMissionManager->OnDailyMissionProgression(EventDailyMissionType::UpgradeRocket, 1);
  }
  UsageCounts::Of(*game, &TrackingDataGamePlay::rocketLevelUpgrade, &TrackingDataGamePlay::world2_rocketLevelUpgrade,
                  rocketId) = rocket.level;
  Save();
  // The next level has its own price and lock, so the signs are worked out again.
  CheckUpgradable();
  game->uiManager->hud->RefreshAirportLevelNotif();
  game->missionManager->UpdateMissionRequirement(MissionRequirementType::UpgradeStationLevel);
  game->missionManager->UpdateMissionRequirement(MissionRequirementType::UnlockStation);
}

// Runs on every change of money or stone as well as after building. The sign shows only for a
// bought rocket that isn't being built, whose next level is unlocked and can be paid for. Rockets
// still to be bought are left to CheckBuyButton.
void RocketStationManager::CheckUpgradable() {
  for (auto& rocket : rocketStation->rocketItems)
    rocketStationObject->ShowUpgradeIndicator(
        rocket->id, rocket->isActive && rocket->buildState == BuildState::None &&
                        !game->airportLevelManager->IsRocketStationLocked(rocket->id, rocket->level) &&
                        game->activityManager->CanAfford(rocket->GetUpgradeCost()));
  rocketStationObject->CheckBuyButton();
}
