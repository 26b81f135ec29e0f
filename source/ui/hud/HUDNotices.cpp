// Badges and notices of the heads-up display.
#include <algorithm>

#include "core/data/AnimationConfig.h"
#include "core/data/AssetManager.h"
#include "core/data/ColorConfig.h"
#include "core/data/SoundManager.h"
#include "core/economy/AirportLevelData.h"
#include "core/economy/AirportLevelManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/time/ScheduleManager.h"
#include "core/time/TimeManager.h"
#include "core/time/Timer.h"
#include "core/worlds/WorldsManager.h"
#include "departures/rockets/RocketItem.h"
#include "departures/rockets/RocketStationItem.h"
#include "departures/rockets/RocketStationManager.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Engine.h"
#include "framework/copy/Say.h"
#include "ground/camera/CameraController.h"
#include "ground/hall/CounterStation.h"
#include "popups/worlds/PopupMap.h"
#include "progression/InventoryManager.h"
#include "progression/managers/GachaManager.h"
#include "progression/offers/DailyRewardManager.h"
#include "progression/offers/VIPCar.h"
#include "progression/offers/VIPManager.h"
#include "progression/research/ExplorationManager.h"
#include "progression/research/ResearchManager.h"
#include "services/analytics/UsageCounts.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"
#include "ui/hud/HUDEvent.h"
#include "ui/hud/HUDNotifPlanetProgress.h"
#include "ui/hud/HudNotifQueue.h"
#include "ui/hud/OverlayNotification.h"

// ---- badges

void HUD::RefreshAirportLevelLayout() {
  // The image number is one above the world number: world 0 asks for image 1. The button and the
  // progress banner get the same picture and so stay in step.
  const std::string picture =
      game->assetManager->GetPlanetProgressImage(game->userData->gameplayData->currentWorld + 1);
  buttonAirportLevelImagePlanet->SetPicture(picture);
  uiManager->hudNotifPlanetProgress->SetPlanetSpriteLayout(picture);
}

void HUD::RefreshAirportLevelNotif() {
  const int level = game->airportLevelManager->CurrentAirportLevelData->level;
  // Asked once, so that the badge and the background behind it cannot disagree.
  const bool canRise = game->airportLevelManager->IsAirportLevelEligibleToPurchase();
  buttonAirportLevelTextLevel->SetText(std::to_string(level));
  buttonAirportLevelNotif->SetActive(canRise);
  buttonAirportLevelAlertBackground->SetActive(canRise);
  uiManager->hudNotifPlanetProgress->SetPlanetLevelLayout(level);
}

// Not before the guide has unlocked the button.
void HUD::CheckButtonHrdNotif() {
  // One free gacha is enough, gold or silver, but the feature must also be unlocked and the
  // guide's step done.
  const GachaManager& gacha = *game->gachaManager;
  const bool isFree = gacha.IsFreeGoldGachaAvailable() || gacha.IsFreeSilverGachaAvailable();
  buttonHrdNotif->SetActive(isFree && game->featureManager->IsFeatureUnlocked(Feature::SpecialManager) &&
                            game->tutorialManager->IsDone(TutorialEvent::FirstStaffManager));
}

void HUD::ShowButtonHrdNotification() { buttonHrdNotif->SetActive(true); }
void HUD::HideButtonHrdNotification() { buttonHrdNotif->SetActive(false); }

// A free reward alone is not enough: the button stays away until the packs are unlocked.
void HUD::RefreshFreeStoreNotif() {
  buttonStoreFree->SetActive(game->dailyRewardManager->HasFreeReward() &&
                             game->featureManager->IsFeatureUnlocked(Feature::IapPack));
}

// Gems can nearly always buy something there: that is no news.
void HUD::RefreshPermanentBoosterNotif() { buttonPermanentBoosterFreeNotif->SetActive(false); }

void HUD::ToggleResearchNotif() {
  // A finished expedition shows the badge even while research is locked. Available research counts
  // only once its feature is unlocked, and is not asked for before.
  buttonExplorationResearchNotif->SetActive(
      game->explorationManager->HasFinishedExploration() ||
      (game->featureManager->IsFeatureUnlocked(Feature::Research) && game->researchManager->anyResearchAvailable()));
}

void HUD::ShowEventResearchNotif(bool isActive) {
  if (game->IS_IN_EVENT_WORLD) buttonEventResearchNotif->SetActive(isActive);
}

void HUD::ShowInventoryAlert(int count) {
  // The number is written for zero too, but the alert around it is then hidden.
  buttonInventory->SetIndicatorIndex(std::to_string(count));
  buttonInventory->ShowAlert(count > 0);
  buttonInventory->SetImageRootColor(game->inventoryManager->hasNewInventory ? ColorConfig::NOTIFICATION_RED
                                                                             : ColorConfig::NOTIFICATION_GREEN);
  // Set to 1 and not raised: it records that the button appeared, however often the count is
  // refreshed.
  if (count > 0) UsageCounts::Of(*game, &TrackingDataGamePlay::user_inventory_appear) = 1;
}

void HUD::ShowInboxAlert(int count) {
  buttonInbox->SetIndicatorIndex(std::to_string(count));
  buttonInbox->ShowAlert(count > 0);
}

void HUD::ToggleButtonSetting(bool show) { buttonSetting->SetActive(show); }
void HUD::HideButtonMission() { buttonMission->ShowNotification(false); }

void HUD::ShowButtonMapNotifRed() {
  // Only one of the two badges may show, so red always takes yellow away.
  buttonMapNotifRed->SetActive(true);
  buttonMapNotifYellow->SetActive(false);
}

void HUD::HideButtonMapNotifRed() {
  // Red has to be off first, because the refresh returns at once while red is active.
  buttonMapNotifRed->SetActive(false);
  RefreshButtonMapYellowNotif();
}

void HUD::RefreshButtonMapYellowNotif() {
  // While the button is hidden or red shows, yellow is not touched and no timer is set; another
  // refresh has to follow later.
  if (!buttonMap->IsActive() || buttonMapNotifRed->IsActive()) return;
  const bool isReady = game->worldManager->IsProgressCompleteOnAnotherWorld();
  buttonMapNotifYellow->SetActive(isReady);
  // If something is ready already there is nothing to wait for, so the timer is left as it is.
  if (!isReady) WaitForAnotherWorld();
}

// Until the next build ends there.
void HUD::WaitForAnotherWorld() {
  // Zero stands for "none found yet", which is why the comparison below tests it first. With 5000,
  // 0 and 3000 ms left in three worlds, wait becomes 5000, stays, then falls to 3000.
  int64_t wait = 0;  // ms
  for (auto& world : game->userData->gameplayData->worldData) {
    const bool isHere = world->id == game->worldManager->GetCurrentActiveWorld();
    // Locked worlds, the one the player is in and the event world do not count for the map badge.
    if (!world->unlocked || isHere || world->IsEventWorld()) continue;
    const int64_t left = game->GetNearestProgressCompleteTimeOnWorld(world->id);
    if (left > 0 && (!wait || left < wait)) wait = left;
  }
  // Done before the test for zero, so that an outdated timer goes even when no new one follows.
  game->scheduleManager->UnregisterTimer(readyElsewhere);
  if (!wait) return;
  readyElsewhere = std::make_shared<Timer>(wait, *game->timeManager);
  // The refresh inside may find nothing ready and arm the next timer, so the waiting goes on from
  // build to build. The map window has badges of its own and is told too.
  game->scheduleManager->RegisterTimer(readyElsewhere, [this] {
    RefreshButtonMapYellowNotif();
    uiManager->popupMap->RefreshAllItemNotifs();
  });
}

// ---- expeditions

// Before there are any, the notice speaks of the tower that is to be built.
void HUD::CheckButtonExplorationNotifActive() {
  constexpr float kPause = 1;  // s
  // The banner goes in every case, also if the feature is locked; what comes back is decided
  // afterwards.
  HideButtonExplorationNotif();
  if (!game->featureManager->IsFeatureUnlocked(Feature::Exploration)) return;
  // With a current exploration the notice is withdrawn and no later look is planned.
  if (game->explorationManager->GetCurrentExploration()) return ShowExpeditionReadyNotification(false);
  // Several checks within a second thus lead to one look, a second after the last.
  expeditionState.Kill();
  expeditionState = GetEngine().tweens.Call(kPause, {this, &HUD::ShowExpeditionState});
}

// Reads the state after the pause, not when the check was asked for. A finished expedition comes
// before one that could be started, so the banner and the notice are not both called up here.
void HUD::ShowExpeditionState() {
  if (game->explorationManager->HasFinishedExploration())
    ShowButtonExplorationNotif();
  else if (game->explorationManager->IsExplorationReady())
    ShowExpeditionReadyNotification(true);
}

// It slides in, and after a moment aside.
void HUD::ShowButtonExplorationNotif() {
  constexpr float kStay = 1.3f;  // s
  if (game->IS_IN_EVENT_WORLD) return;
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_explorationFinish_getFromHUD);
  // Clears the pending "out" of an earlier showing. If the banner were shown again after 1 s, the
  // old one would otherwise send it aside only 0.3 s into its new stay of 1.3 s.
  HideButtonExplorationNotif();
  buttonExplorationNotif->SetActive(true);
  buttonExplorationNotifAnim->SetTrigger("show");
  // Tied to the button and not kept in a handle, so HideButtonExplorationNotif can stop it. The
  // button stays active after "out", and LetNoticesWait relies on that to bring the banner back.
  GetEngine().tweens.Start(*buttonExplorationNotif).Wait(kStay).OnEnd([this] {
    buttonExplorationNotifAnim->SetTrigger("out");
  });
  game->soundManager->playSFX(SoundManager::SFX::ExplorationNotif);
}

void HUD::HideButtonExplorationNotif() {
  // Without this, the trigger "out" could still reach the banner after it is hidden or shown anew.
  GetEngine().tweens.KillAll(*buttonExplorationNotif);
  buttonExplorationNotif->SetActive(false);
}

// ---- notices at the side

using AnimationConfig::TUTORIAL_CAM_SPEED_LONG;
using AnimationConfig::TUTORIAL_CAM_SPEED_MEDIUM;

// Takes the first match in the station's own order. If no active rocket waits for activation the
// result is 0, so the caller gets a number in any case.
static int FirstRocketWithParts(const GameManager& game) {
  const auto& rockets = game.rocketStationManager->rocketStation->rocketItems;
  const auto found = std::ranges::find_if(
      rockets, [](auto& rocket) { return rocket->isActive && rocket->buildState == BuildState::WaitingActivation; });
  return found == rockets.end() ? 0 : (*found)->id;
}

std::array<HUD::SideNotice, 8> HUD::SideNotices() const {
  using Camera = CameraController;
  using Counts = TrackingDataGamePlay;
  // Where the fourth value is left out, tapped stays null and the tap is not counted. The two
  // spare part notices share one count, so it does not tell train from rocket.
  return {{
      {trainNotification, &Camera::FocusOnTrainStation, TUTORIAL_CAM_SPEED_LONG, &Counts::uiTapTrainFromHUD},
      {cashTruckNotification, &Camera::FocusOnCashTruck, TUTORIAL_CAM_SPEED_LONG},
      {expeditionNotification, &Camera::FocusOnExpeditionStation, TUTORIAL_CAM_SPEED_MEDIUM},
      {sparePartTrainNotification, &Camera::FocusOnTrainCounterStation, TUTORIAL_CAM_SPEED_MEDIUM,
       &Counts::user_ui_tapDeliveryFromHUD},
      {sparePartRocketNotification,
       [this](Camera& view, float seconds, Callback<> done) {
         // The rocket is looked up at the tap and not when the table is built, as another one may
         // be waiting by then.
         view.FocusOnRocketStation(FirstRocketWithParts(*game), seconds, std::move(done));
       },
       TUTORIAL_CAM_SPEED_MEDIUM, &Counts::user_ui_tapDeliveryFromHUD},
      {collectCandyNotification, &Camera::FocusOnCandyGenerator, TUTORIAL_CAM_SPEED_MEDIUM},
      {hrNotification, &Camera::FocusOnHRStation, TUTORIAL_CAM_SPEED_LONG},
      {researchNotification, &Camera::FocusOnResearchBuilding, TUTORIAL_CAM_SPEED_LONG},
  }};
}

void HUD::LeadTo(const SideNotice& side) {
  // side is captured by value: callers pass temporaries that are gone when the tap comes.
  side.notice->Init([this, side] {
    if (game->tutorialManager->running) return;  // the guide has the view
    // Comes after the test for the guide, so a tap that is ignored is not counted either.
    if (side.tapped) ++UsageCounts::Of(*game, side.tapped);
    // The empty callback means that nothing follows when the view arrives.
    side.focus(*game->camController, side.seconds, {});
  });
}

void HUD::ShowSide(OverlayNotification& notice, bool show, Count appeared) {
  // Must stand before the call to the queue, since afterwards the notice may already be shown and
  // the appearance would be missed. Repeated calls for a notice that is shown add nothing.
  if (show && appeared && !notice.IsNotificationShown()) ++UsageCounts::Of(*game, appeared);
  show ? hudNotifQueue->ShowNotification(notice) : hudNotifQueue->HideNotification(notice);
}

void HUD::ShowTrainNotification(bool show) {
  ShowSide(*trainNotification, show, &TrackingDataGamePlay::uiAppearTrainFromHUD);
}
void HUD::ShowCashTruckNotification(bool show) {
  // Logs only when the state is to change, so repeated calls with the same value do not fill the
  // log.
  if (show != cashTruckNotification->IsNotificationShown())
    Log::Message(Format("ShowCashTruckNotification {0}", show ? "TRUE" : "FALSE"));
  ShowSide(*cashTruckNotification, show);
}
void HUD::ShowHRBuildReadyNotification(bool show) { ShowSide(*hrNotification, show); }
void HUD::ShowResearchBuildReadyNotification(bool show) { ShowSide(*researchNotification, show); }
void HUD::ShowButtonVIP() { ShowSide(*vipNotification, true); }
void HUD::HideButtonVIP() { ShowSide(*vipNotification, false); }
void HUD::SetButtonNotifCollectCandy(bool show) { ShowSide(*collectCandyNotification, show); }
void HUD::ShowSparePartTrainNotification(bool show) {
  // The same count as for the rocket's parts below, just as both share one for taps.
  ShowSide(*sparePartTrainNotification, show, &TrackingDataGamePlay::user_ui_appearDeliveryFromHUD);
}
void HUD::ShowSparePartRocketNotification(bool show) {
  ShowSide(*sparePartRocketNotification, show, &TrackingDataGamePlay::user_ui_appearDeliveryFromHUD);
}

void HUD::ShowExpeditionReadyNotification(bool show, bool isBuildNotif) {
  // Stops hiding as well as showing, so the notice keeps its state while the player is in the
  // event world.
  if (game->IS_IN_EVENT_WORLD) return;
  // The text changes only on showing, so a notice on its way out keeps its words.
  if (show)
    expeditionNotificationText->SetText(
        Say(isBuildNotif ? CopyEnum::HUD_EXPEDITION_BUILD : CopyEnum::HUD_EXPEDITION_READY));
  ShowSide(*expeditionNotification, show);
}

void HUD::ButtonVIPPressed() {
  // The car may have gone since the notice came up, so this is checked at the tap. As in LeadTo,
  // the guide keeps the view to itself.
  if (game->vipManager->vipCar->isAvailable && !game->tutorialManager->running)
    game->camController->FocusOnVIPCar(TUTORIAL_CAM_SPEED_LONG);
}

OverlayNotification& HUD::Numbered(std::map<int, OverlayNotification*>& made, const OverlayNotification& model,
                                   int index) {
  // Indexing adds an empty entry for an unknown index, and the reference lets the assignment below
  // fill that same entry.
  OverlayNotification*& notice = made[index];
  if (notice) return *notice;
  notice = model.object->Copy().Get<OverlayNotification>();
  // Players count from one: index 0 shows "1".
  notice->SetIndicatorIndex(std::to_string(index + 1));
  // A copy starts hidden whatever its template shows, so that ShowSide can count its first
  // appearance.
  notice->ShowNotification(false);
  return *notice;
}

void HUD::ShowCounterNotifAt(int index, bool show) {
  // Must be asked before Numbered, which adds the index to the map. The tap action is set once,
  // for a new notice: indexes below kSmallHall lead to the first counter, the others to the
  // counters on the right.
  const bool isNew = !counterNotifs.contains(index);
  OverlayNotification& notice = Numbered(counterNotifs, *counterNotificationTemplate, index);
  if (isNew)
    LeadTo({&notice,
            index < CounterStation::kSmallHall ? &CameraController::FocusOnFirstCounter
                                               : &CameraController::FocusOnRightCounters,
            TUTORIAL_CAM_SPEED_LONG, &TrackingDataGamePlay::uiTapGateFromHUD});
  ShowSide(notice, show, &TrackingDataGamePlay::uiAppearGateFromHUD);
}

// Those of the rockets stand behind that of the train, in the order in which they were first needed.
void HUD::ShowRocketNotifAt(int index, bool show) {
  // Asked before Numbered for the same reason as with the counters.
  const bool isNew = !rocketNotifs.contains(index);
  OverlayNotification& notice = Numbered(rocketNotifs, *rocketNotificationTemplate, index);
  if (isNew) {
    LeadTo({&notice,
            [index](CameraController& view, float seconds, Callback<> done) {
              // The index is fixed when the notice is made, so each one leads to its own rocket,
              // unlike the notice for spare parts, which searches at the tap.
              view.FocusOnRocketStation(index, seconds, std::move(done));
            },
            TUTORIAL_CAM_SPEED_LONG, &TrackingDataGamePlay::uiTapRocketFromHUD});
    // The map already holds the new notice, so its size is at least 1. With the train at place 4,
    // the first rocket goes to 5 and the second to 6, whatever their indexes are.
    notice.object->SetSiblingIndex(trainNotification->object->SiblingIndex() + int(rocketNotifs.size()));
  }
  ShowSide(notice, show, &TrackingDataGamePlay::uiAppearRocketFromHUD);
}

// The banner of an expedition slides in again.
void HUD::LetNoticesWait(bool wait) {
  // Runs before the early return below, because the banner also depends on whether a window is
  // open, which can change while wait does not.
  uiManager->hudNotifPlanetProgress->Wait(wait || game->IS_ON_UI());  // it would lie over the windows
  // The groups are active exactly when nothing waits. If the first one is already in the wanted
  // state, the call ends here, so repeated calls do not play the banner again.
  if (notices[0]->IsActive() != wait) return;
  for (Widget* group : notices) group->SetActive(!wait);
  // Panels of the event would stay open beside the hidden notices, so they are closed too. On
  // return, a banner that is still active is shown from the start, with its sound and its count.
  if (wait)
    hudEvent->HideEventDetail();
  else if (buttonExplorationNotif->IsActive())
    ShowButtonExplorationNotif();
}

void HUD::HideAllNotification() {
  // The queue does not cover the booster icons here, so they are hidden one by one; their entries
  // stay in the map.
  hudNotifQueue->ResetQueue();
  for (auto& [id, icon] : boosterNotifs) icon->ShowNotification(false);
}
