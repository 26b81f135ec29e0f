/*
 * Builds the pages that skip, show or close tutorial steps and unlock features. Skipping and
 * closing share one order: StopTutorial halts what is running, the tutorial manager then settles
 * the steps, and WakePort restarts the parts of the port that were waiting. The feature page goes
 * through the same methods where a feature is tied to a step.
 */
#include "core/economy/FeatureManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "debug/DebugHandler.h"
#include "debug/overlay/DebugTab.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStationManager.h"
#include "ground/crowd/PassengerManager.h"
#include "ground/hall/CounterManager.h"
#include "progression/event/EventWorldManager.h"
#include "progression/managers/GachaManager.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

// What the running step has locked is free again.
void DebugHandler::StopTutorial() {
  // The coroutine is halted before the reset, so that it can't go on working on fresh state. The
  // event's intro belongs to another manager and has to be stopped separately.
  game->tutorialManager->StopCoroutine();
  game->tutorialManager->Reset();
  game->eventWorldManager->StopIntro();
}

// What has waited for a step goes on without it, as after a new start.
void DebugHandler::WakePort() {
  // Taken from the saved step and not simply set, so the counter stays closed as long as the intro
  // isn't done.
  game->counterManager->isCounterReady = game->tutorialManager->IsDone(TutorialEvent::Intro);
  game->uiManager->hud->Reset();
  game->passengerManager->UpdateInfo();
  game->gachaManager->InitializeFreeGachaTimer();
  const TransportStationItem& line = *game->transportStationManager->transportStation;
  // A train that has left standby and whose time is up has nothing more to wait for and is
  // prepared here. One with time remaining is left to its timer.
  if (line.state != TrainState::Standby && line.timer->remaining <= 0)
    game->transportStationManager->PrepareTransport(line.isAuto, false);
  // The same for each rocket, except that inactive ones are passed over.
  for (auto& rocket : game->rocketStationManager->rocketStation->rocketItems)
    if (rocket->isActive && rocket->state != RocketItemState::Standby && rocket->timer->remaining <= 0)
      game->rocketStationManager->PrepareRocket(rocket->id, rocket->isAuto, false);
}

void DebugHandler::SkipTutorial() {
  StopTutorial();
  game->tutorialManager->SkipAllTutorial();
  // Comes last because it asks which steps are done.
  WakePort();
}

// No other step begins before this one has left.
void DebugHandler::FinishTutorial(TutorialEvent step) {
  StopTutorial();
  // Raised after the stop, which resets the same manager, and before the routine starts, so there
  // is no gap in which another step could begin.
  game->tutorialManager->running = true;
  game->StartRoutine(game->tutorialManager->FinishTutorial(step));
  WakePort();
}

void DebugHandler::InitTutorial() {
  Tab("TUTORIAL")
      .Dropdown<TutorialEvent>("Tutorial", _chosenTutorial)
      .Button("Reset Tutorial",
              [this] {
                const auto step = TutorialEvent(_chosenTutorial);
                // A step that isn't done keeps its flags. The saved entries are indexed by the
                // step's enum value.
                if (game->tutorialManager->IsDone(step))
                  game->userData->gameplayData->tutorialDatas[size_t(step)].flags = 0;
              })
      .Button("Show Tutorial",
              [this] {
                // Values from the count upward name no step. The test comes before StopTutorial,
                // so such a choice doesn't disturb a running one.
                if (_chosenTutorial >= int(TutorialEvent::TutorialEvent_Count)) return;
                StopTutorial();
                game->tutorialManager->ShowTutorial(TutorialEvent(_chosenTutorial));
              })
      .Button("Close Tutorial", [this] { FinishTutorial(game->tutorialManager->currTutorial); })
      .Button("Skip All Tutorial", {this, &DebugHandler::SkipTutorial});
}

void DebugHandler::InitFeature() {
  Tab("FEATURE")
      .Button("Unlock All Feature", [this] { game->featureManager->UnlockAllFeature(); })
      .Button("Unlock All Feature & Skip Tutorial",
              [this] {
                SkipTutorial();
                FinishTutorial(game->tutorialManager->currTutorial);
                game->featureManager->UnlockAllFeature();
              })
      .Dropdown<Feature::Type>("Feature", _chosenFeature)
      .Button("Unlock Feature", [this] {
        const auto feature = Feature::Type(_chosenFeature);
        // Leaves before the store's case below, so an unlocked store doesn't finish its step a
        // second time.
        if (game->featureManager->IsFeatureUnlocked(feature)) return;
        // The store is tied to the free gems step, which is finished before the feature opens.
        if (feature == Feature::Store) FinishTutorial(TutorialEvent::FreeGems);
        game->featureManager->UnlockFeature(feature);
      });
}
