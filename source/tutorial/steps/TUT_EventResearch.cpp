/*
 * Walks the player through candy and research in an event's world: open the machine, claim the
 * candy, open the research, tap its page. Each stage points at one thing, changes the guide's
 * words and then waits for the player. The overlay is shared by all stages, so hole and arrow are
 * taken away before the camera moves on.
 */
#include <numeric>

#include "core/data/AnimationConfig.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "engine/screen/Button.h"
#include "framework/copy/Say.h"
#include "ground/camera/CameraController.h"
#include "ground/scene/AirportStation.h"
#include "popups/missions/PopupCandyMachine.h"
#include "popups/research/EventResearchPage.h"
#include "popups/research/PopupEventResearch.h"
#include "progression/event/CandyGeneratorManager.h"
#include "progression/event/CandyGeneratorStation.h"
#include "progression/event/CandyType.h"
#include "progression/event/EventWorldManager.h"
#include "progression/event/ResearchCandyStation.h"
#include "tutorial/TutorialSteps.h"
#include "ui/frame/UIManager.h"

using enum TutorialUI::GuideAction;

// IS_IN_EVENT_WORLD comes first, so the event's manager is asked only while the player is in such
// a world.
bool TUT_EventResearch::Fulfilled(const GameManager& game) const {
  return game.IS_IN_EVENT_WORLD && game.eventWorldManager->IsSystemComplete() && !game.IS_ON_UI();
}

// Adds up the counts of all kinds: 1, 0, 0 gives 1 and is not empty; only a total of 0 is.
static bool IsJarEmpty(const GameManager& game) {
  const auto& jar =
      game.userData->gameplayData->currentWorldData->eventData->candyGeneratorData->candyGeneratorContainer;
  return std::accumulate(std::begin(jar), std::end(jar), 0) == 0;
}

Routine TUT_EventResearch::Run(GameManager& game) {
  using AnimationConfig::TUTORIAL_CAM_SPEED_MEDIUM;
  TutorialUI& overlay = *game.uiManager->tutorialUI;
  PopupCandyMachine& machine = *game.uiManager->popupCandyMachine;
  // Changes the pose and the words of a guide who is already there, so ShowGuideCharacter has to
  // come before the first use.
  const auto say = [&overlay](TutorialUI::GuideAction mood, CopyEnum text) {
    overlay.ChangeGuideAction(mood);
    overlay.ChangeTutorialChatText(Say(text));
  };

  // With an empty jar the wait for the claim below would be over at once.
  game.candyGeneratorManager->ProduceCandy(CandyType::Red);  // so that there is something to claim
  Routine toMachine = Look(game, &CameraController::FocusOnCandyGenerator, TUTORIAL_CAM_SPEED_MEDIUM);
  co_await toMachine;
  overlay.ShowGuideCharacter(TutorialUI::GuidePosition::BottomLeft, booster);
  // The bubble appears when the guide has swung in, after 0.3 + 0.1 s, so its text is set in time.
  // On a canvas of 1200 by 1920 the place {100, 200} becomes {40, 200}.
  overlay.SetTutorialChat({100, 200}, true, Say(CopyEnum::TUTORIAL_EVENT_RESEARCH_1));
  PointInPort(game, *game.airportStation->candyGeneratorStation->object);
  Routine opened = Opened(game, machine);
  co_await opened;

  PointAt(game, *machine.claimButton);
  say(look_up, CopyEnum::TUTORIAL_EVENT_RESEARCH_2);
  // Waits for the jar itself, not for a tap on the button, so the step goes on only once the candy
  // is really out.
  Until claimed{[&game] { return IsJarEmpty(game); }};
  co_await claimed;
  machine.ClosePopup(true);

  // Lets go of the claim button, whose window has just been closed; otherwise the hole would go on
  // following it during the camera's move.
  overlay.HideSpotlight();
  overlay.HideHintArrow();
  Routine toResearch = Look(game, &CameraController::FocusOnCandyResearch, TUTORIAL_CAM_SPEED_MEDIUM);
  co_await toResearch;
  PointInPort(game, *game.airportStation->researchCandyStation->object);
  say(look_up, CopyEnum::TUTORIAL_EVENT_RESEARCH_3);
  Routine entered = Opened(game, *game.uiManager->popupEventResearch);
  co_await entered;

  overlay.HideSpotlight();
  overlay.HideHintArrow();
  // Only the words change here; the guide keeps the look_up pose of the stage before.
  overlay.ChangeTutorialChatText(Say(CopyEnum::TUTORIAL_EVENT_RESEARCH_4));
  Routine tap = Tap(game, *game.uiManager->popupEventResearch->researchPage->object, 0.3f);
  co_await tap;
}
