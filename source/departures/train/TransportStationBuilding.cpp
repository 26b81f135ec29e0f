// The levels of the train line.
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
#include "departures/train/StationMilestone.h"
#include "departures/train/TransportStation.h"
#include "departures/train/TransportStationItem.h"
#include "departures/train/TransportStationManager.h"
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
#include "ui/panels/UpgradeTransportPopupNew.h"

using SFX = SoundManager::SFX;

// The milestone after the current one sets the time. At the last milestone the current one still
// gives it, and without either the result is 0. It follows the level, so after an upgrade it tells
// the time of the next build.
int64_t TransportStationManager::GetBuildTime() const {
  const StationMilestone* next = GetNextMilestone();
  if (!next) next = GetCurrentMilestone();
  return next ? next->buildTime : 0;
}

// The state must be Building before CheckUpgradable runs, as that hides the indicator in any state
// but None. The level stays as it is until UpgradeStation.
void TransportStationManager::StartBuildTrain() {
  transportStation->buildState = BuildState::Building;
  game->scheduleManager->StartTimer(transportStation->buildTimer, GetBuildTime(),
                                    {this, &TransportStationManager::OnTrainBuildTimerFinished});
  game->soundManager->playSFX(SFX::StartUpgradeTrainOrRocket);
  CheckUpgradable();
  game->main->gameSupport->trackingHandler->TrackStartTimer(UpgradeTimerStation::Train, UpgradeTimerPosition::Upgrade,
                                                            0, transportStation->level,
                                                            GetBuildTime() / TimeUtil::secondMS);
}

// Picks up a build after loading. A finished one gets its button again; a running one is
// registered with its saved timer, because StartTimer would begin the full build time anew.
void TransportStationManager::ContinueBuild() {
  if (transportStation->buildState == BuildState::WaitingActivation) SetTrainReady();
  if (transportStation->buildState == BuildState::Building)
    game->scheduleManager->RegisterTimer(transportStation->buildTimer,
                                         {this, &TransportStationManager::OnTrainBuildTimerFinished});
}

// The end of the timer does not raise the level: the line stays at WaitingActivation until
// UpgradeStation runs. The 0 reports that no seconds were left to skip.
void TransportStationManager::OnTrainBuildTimerFinished() {
  TrackBuilt(0);
  SetTrainReady();
}

void TransportStationManager::SetTrainReady() {
  transportStation->buildState = BuildState::WaitingActivation;
  game->uiManager->popupUpgradeTransportNew->SetUpgradeButton();
}

void TransportStationManager::TrackBuilt(int64_t secondsLeft) const {
  game->main->gameSupport->trackingHandler->TrackFinishTimer(UpgradeTimerStation::Train, UpgradeTimerPosition::Upgrade,
                                                             0, transportStation->level,
                                                             GetBuildTime() / TimeUtil::secondMS, secondsLeft);
}

void TransportStationManager::StartBuildTrainAutoFinish() {
  UpgradeStation();
  game->cloudSave->AutoSaveCloud();
}

// The timer is refreshed first so that the seconds left are current when the offer is made. They
// are captured at the time of asking, not when the gems are paid.
void TransportStationManager::SkipWaitingUpgrade(Callback<> onSuccess) {
  const auto timer = transportStation->buildTimer;
  timer->Refresh(*game->timeManager);
  GemSkip::Ask(*game, {.timer = timer,
                       .message = [](const std::string& price) { return Say(CopyEnum::TRAIN_UPGRADE_USE_GEMS, price); },
                       .picture = game->uiManager->popupConfirm->trainDeliverySprite,
                       .onPaid =
                           [this, onSuccess, secondsLeft = GemSkip::GetSecondsLeft(*timer)] {
                             // Must come before UpgradeStation: it reports the level and build
                             // time of the build that was skipped, and the upgrade changes the
                             // level.
                             TrackBuilt(secondsLeft);
                             UpgradeStation();
                             onSuccess();
                             game->cloudSave->AutoSaveCloud();
                           }});
}

// Raises the level by one, then brings what depends on it up to date. Milestones and old figures
// are read before line.Upgrade(), which overwrites the values they come from.
void TransportStationManager::UpgradeStation() {
  TransportStationItem& line = *transportStation;
  const StationMilestone *now = GetCurrentMilestone(),
                         *next = game->milestoneManager->GetStationMilestone(line.level + 1);
  // Comparing pointers tells whether the new level enters another milestone: if levels 10 and 11
  // share one, nothing is given; if 11 belongs to the next, its reward is.
  if (next && next != now) game->milestoneManager->GiveReward(next->rewardType, next->rewardValue);

  const int oldCapacity = line.transportCapacity;
  const float oldRate = line.passengerTransportedPerSec;
  // Back to None, or CheckUpgradable below would keep the indicator hidden.
  line.buildState = BuildState::None;
  line.Upgrade();
  transportStationObject->UpgradeStation();
  if (game->IS_IN_EVENT_WORLD) {
    game->eventWorldManager->UpdatePassengerPerSec();
    game->eventDailyMissionManager->OnDailyMissionProgression(EventDailyMissionType::UpgradeTrain, 1);
  }
  UsageCounts::Of(*game, &TrackingDataGamePlay::trainLevelUpgrade, &TrackingDataGamePlay::world2_trainLevelUpgrade) =
      line.level;

  UpgradeTransportPopupNew& panel = *game->uiManager->popupUpgradeTransportNew;
  panel.UpgradeStation();
  panel.AnimatePunchLayouts(line.transportCapacity != oldCapacity, line.passengerTransportedPerSec != oldRate);
  game->soundManager->playSFX(SFX::BuyMilestone);
  Save();
  CheckUpgradable();
  game->uiManager->hud->RefreshAirportLevelNotif();
  game->missionManager->UpdateMissionRequirement(MissionRequirementType::UpgradeStationLevel);
  game->missionManager->UpdateMissionRequirement(MissionRequirementType::UnlockStation);
  game->waypointsManager->UpdateActiveTrainQueue();
  game->waypointsManager->UpdateActiveTrainDoor();
}

// Runs when money or stones change and after a build step. A build that waits for activation hides
// the indicator just as a running one does.
void TransportStationManager::CheckUpgradable() {
  const TransportStationItem& line = *transportStation;
  transportStationObject->ShowUpgradeIndicator(line.buildState == BuildState::None &&
                                               !game->airportLevelManager->IsTrainStationLocked(line.level) &&
                                               game->activityManager->CanAfford(line.GetUpgradeCost()));
}
