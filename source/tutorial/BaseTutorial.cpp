#include "tutorial/BaseTutorial.h"

#include <functional>

#include "core/startup/GameManager.h"
#include "departures/train/TransportStationManager.h"
#include "engine/screen/Canvas.h"
#include "engine/tree/Engine.h"
#include "framework/copy/Say.h"
#include "ground/camera/CameraController.h"
#include "ground/hall/CounterManager.h"
#include "progression/managers/GachaManager.h"
#include "progression/managers/StaffManager.h"
#include "ui/frame/UIManager.h"
#include "ui/panels/UpgradeCounterPopupNew.h"

const CounterItem& BaseTutorial::SecondGate(const GameManager& game) { return game.counterManager->GetCounterItem(1); }

const StaffData& BaseTutorial::FirstManager(const GameManager& game) {
  return *game.staffManager->GetStaffData(GachaManager::kFirstManagers[0]);
}

const TransportStationItem& BaseTutorial::TrainLine(const GameManager& game) {
  return *game.transportStationManager->transportStation;
}

Routine BaseTutorial::Look(GameManager& game, Focus focus, float seconds) {
  game.uiManager->tutorialUI->ShowBlockOverlay(true);
  Signal arrived;
  std::invoke(focus, game.camController, seconds, arrived);
  co_await arrived;
}

Routine BaseTutorial::Tap(GameManager& game, float delay) {
  Signal tap;
  game.uiManager->tutorialUI->SetOnCoverClick(tap, delay);
  co_await tap;
}

Routine BaseTutorial::Opened(GameManager& game, const Popup& window) {
  Until opened{[&window] { return window.isShowing; }};
  co_await opened;
  game.uiManager->tutorialUI->ComeToFront();
}

void BaseTutorial::Speak(GameManager& game, TutorialUI::GuideAction mood, CopyEnum text) {
  TutorialUI& overlay = *game.uiManager->tutorialUI;
  overlay.ShowGuideCharacter(TutorialUI::GuidePosition::BottomLeft, mood);
  overlay.SetTutorialChat({100, 150}, true, Say(text));
}

void BaseTutorial::PointInPanel(GameManager& game, const Component& panel, const Target& target) {
  TutorialUI& overlay = *game.uiManager->tutorialUI;
  overlay.ShowSpotlight(*panel.object, target.size, target.at);
  overlay.ShowHintArrow(TutorialUI::ArrowDirection::Down, target.arrow);
}

void BaseTutorial::Explain(GameManager& game, const Target& gate, CopyEnum text) {
  game.uiManager->tutorialUI->ShowSpotlight(*game.uiManager->popupUpgradeCounterNew->object, gate.size, gate.at);
  Speak(game, TutorialUI::GuideAction::look_up, text);
  game.uiManager->tutorialUI->HideHintArrow();
}

// On screens of all shapes the port has the same size in canvas units.
void BaseTutorial::PointInPort(GameManager& game, const Component& thing, const Target& target) {
  const vec2 aside(game.camController->FromMiddle() / game.GetEngine().Screens().toScreen[0][0], 0);
  PointInPanel(game, thing, {target.size, target.at + aside, target.arrow + aside});
}

Routine BaseTutorial::Lead(GameManager& game, Errand errand) {
  TutorialUI& overlay = *game.uiManager->tutorialUI;
  while (!errand.isDone()) {
    Speak(game, errand.mood, errand.text);
    PointInPort(game, *errand.station, errand.inPort);
    Until opened{[&errand] { return errand.panel->isShowing || errand.isDone(); }};
    co_await opened;
    if (errand.isDone()) break;

    overlay.ComeToFront();
    overlay.HideGuide();
    PointInPanel(game, *errand.panel, errand.inPanel);
    Until left{[&errand, &game] {
      game.uiManager->popupUpgradeCounterNew->SnapTo(0);
      return errand.isDone() || !errand.panel->isShowing;
    }};
    co_await left;
  }
}
