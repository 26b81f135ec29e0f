/*
 * Follows on from the start of the train upgrade and points out the button that goes with the
 * waiting time. It needs the upgrade still building and its popup uncovered, and it ends with a
 * tap on that button.
 */
#include "tutorial/TutorialSteps.h"

#include "core/startup/GameManager.h"
#include "departures/train/TransportStationItem.h"
#include "departures/train/TransportStationManager.h"
#include "engine/screen/Button.h"
#include "framework/copy/CopyEnum.h"
#include "framework/copy/Say.h"
#include "ui/frame/UIManager.h"
#include "ui/panels/UpgradeTransportPopupNew.h"

using enum TutorialUI::GuideAction;

// Level 2 or more means the first upgrade is over, so there is no waiting left to explain.
bool TUT_FirstUpgradeTrainWaiting::SkipCondition(const GameManager& game) const { return TrainLine(game).level > 1; }

bool TUT_FirstUpgradeTrainWaiting::Fulfilled(const GameManager& game) const {
  return TrainLine(game).buildState == BuildState::Building &&
         game.IsUncovered(*game.uiManager->popupUpgradeTransportNew);
}

Routine TUT_FirstUpgradeTrainWaiting::Run(GameManager& game) {
  TutorialUI& overlay = *game.uiManager->tutorialUI;
  overlay.ShowBlockOverlay(true);
  co_await Wait{0.5f};
  // Character and chat are placed by hand, at a spot suited to the open popup.
  overlay.ShowGuideCharacter(TutorialUI::GuidePosition::MiddleRight, booster);
  overlay.SetTutorialChat({-60, 900}, false, Say(CopyEnum::TUTORIAL_UPGRADE_TRAIN_DESC));
  Routine tap = Tap(game, *game.uiManager->popupUpgradeTransportNew->buttonActivateUpgrade);
  co_await tap;
}
