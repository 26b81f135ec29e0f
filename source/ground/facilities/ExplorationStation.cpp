/*
 * Joins the shared building logic with a rocket whose animation follows the expedition. Init hands
 * the base its objects and hooks up the tap, which opens the exploration research. Each frame the
 * screen's texts are worked out afresh from the save and the animator, and then the base has its
 * turn. Frames and enabling before Init do nothing, as there is no game to ask yet.
 */
#include "ground/facilities/ExplorationStation.h"

#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeManager.h"
#include "engine/base/Enum.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/CopyEnum.h"
#include "framework/copy/Say.h"
#include "ground/camera/WorldObjectClick.h"
#include "progression/research/ExplorationManager.h"
#include "services/analytics/UsageCounts.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"

BIND(ExplorationStation, FacilityBuilding, explorationBuilding, explorationConstruction, explorationEmptyClick,
     explorationClick, explorationAnimator, textLanded, waitingTimerText, idleText)

void ExplorationStation::Init(GameManager& newGame) {
  FacilityBuilding::Init(newGame, {FacilityType::Exploration, explorationBuilding, explorationConstruction,
                                   explorationEmptyClick, CopyEnum::FACILITY_EXP_BUILD_USE_GEMS});
  explorationClick->SetOnClick({this, &ExplorationStation::OnClickExplorationBuilding});
}

void ExplorationStation::Reset() { explorationAnimator->Rebind(); }

void ExplorationStation::SetExplorationState(ExplorationState state) {
  // The state's name is the trigger's name, so renaming an enum value breaks its animation unless
  // the animator follows.
  explorationAnimator->SetTrigger(Enum::Name(state));
}

// A player who comes back from the event finds the rocket where it is.
void ExplorationStation::OnEnable() {
  // Enabling can come before Init, hence the test for the game.
  if (game && game->explorationManager->GetCurrentExploration()) SetExplorationState(ExplorationState::Waiting);
}

void ExplorationStation::OnClickExplorationBuilding() {
  const TutorialManager& tutorial = *game->tutorialManager;
  // While a tutorial runs, taps count for nothing except at the first exploration;
  // ExplorationClick has no such check.
  if (tutorial.running && tutorial.currTutorial != TutorialEvent::FirstExploration) return;
  game->uiManager->ShowExplorationResearch(false);
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_scBuilding_overall_tap);
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_scBuilding_exploration_tap);
}

void ExplorationStation::OnFrame() {
  if (!game) return;
  ShowTexts();
  FacilityBuilding::OnFrame();
}

// Its screen: whether the rocket is there, or how long it is still away.
void ExplorationStation::ShowTexts() {
  const ExplorationItem& expeditions = *game->userData->gameplayData->explorationItem;
  const bool isUnderWay = expeditions.currentExploration->Initialized;
  // The finished flag counts only together with an expedition, so without one the rocket reads as
  // ready.
  const bool hasLanded = isUnderWay && expeditions.explorationFinished;
  // Whether the rocket is there is read from the animation, not the save: when the expedition has
  // finished but the idle state is not reached yet, all three texts stay hidden.
  const bool isSeen = explorationBuilding->IsActive(), isThere = explorationAnimator->IsInState("RocketExpeditionIdle");
  idleText->SetActive(isSeen && isThere);
  textLanded->SetActive(isSeen && isThere && hasLanded);
  waitingTimerText->SetActive(isSeen && !isThere && isUnderWay && !hasLanded);
  if (idleText->IsActive())
    idleText->SetText(
        Say(hasLanded ? CopyEnum::EXPLORATION_IDLE_STATUS_LANDED : CopyEnum::EXPLORATION_IDLE_STATUS_READY));
  // Asking the text itself skips making the string while it is hidden, and reads the timer only
  // with an expedition under way.
  if (waitingTimerText->IsActive())
    waitingTimerText->SetText(expeditions.currentExploration->timer->GetShortDigitalString(true, 3));
}
