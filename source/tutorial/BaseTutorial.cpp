/*
 * Holds the building blocks of the tutorial steps: waiting for something, speaking, and pointing
 * at a thing. The routines wait on a condition, and where the news comes as a callback, a Signal
 * turns it into one. They all draw on the same overlay, so a spotlight, arrow or block set by one
 * call stays until another call changes it. Lead joins the pieces into a whole errand that starts
 * over if the player turns away.
 */
#include "tutorial/BaseTutorial.h"

#include <algorithm>
#include <functional>

#include "core/startup/GameManager.h"
#include "departures/train/TransportStationManager.h"
#include "engine/scene/TapBox.h"
#include "engine/screen/Button.h"
#include "framework/copy/Say.h"
#include "ground/camera/CameraController.h"
#include "ground/hall/CounterManager.h"
#include "progression/managers/GachaManager.h"
#include "progression/managers/StaffManager.h"
#include "ui/frame/UIManager.h"
#include "ui/panels/CounterRow.h"
#include "ui/panels/UpgradeCounterPopupNew.h"

// Gates count from 0.
const CounterItem& BaseTutorial::SecondGate(const GameManager& game) { return game.counterManager->GetCounterItem(1); }

const StaffData& BaseTutorial::FirstManager(const GameManager& game) {
  return *game.staffManager->GetStaffData(GachaManager::kFirstManagers[0]);
}

const TransportStationItem& BaseTutorial::TrainLine(const GameManager& game) {
  return *game.transportStationManager->transportStation;
}

// While a port needs the player's hand, each step leaves him where the next thing is to be tapped.
Routine BaseTutorial::Look(GameManager& game, Focus focus, float seconds) {
  if (game.IsSystemComplete()) game.camController->Lend();
  game.uiManager->tutorialUI->ShowBlockOverlay(true);
  Signal arrived;
  // Passing `arrived` as a callback copies its shared flag, so the camera can still call it after
  // this routine has gone.
  std::invoke(focus, game.camController, seconds, arrived);
  co_await arrived;
}

Routine BaseTutorial::Tap(GameManager& game, float delay) {
  Signal tap;
  game.uiManager->tutorialUI->SetOnCoverClick(tap, delay);
  co_await tap;
}

Routine BaseTutorial::Tap(GameManager& game, Object& named, float delay) {
  game.uiManager->tutorialUI->LetTouch(named);
  // Without a co_await this is a plain function: the touch is allowed at the call, and the
  // returned routine does the waiting.
  return Tap(game, delay);
}

Routine BaseTutorial::Opened(GameManager& game, const Popup& window) {
  // Holds the window by reference, so the window has to outlive the wait.
  Until opened{[&window] { return window.isShowing; }};
  co_await opened;
  game.uiManager->tutorialUI->ComeToFront();
}

void BaseTutorial::Speak(GameManager& game, TutorialUI::GuideAction mood, CopyEnum text) {
  TutorialUI& overlay = *game.uiManager->tutorialUI;
  overlay.ShowGuideCharacter(TutorialUI::GuidePosition::BottomLeft, mood);
  overlay.SetTutorialChat({100, 150}, true, Say(text));
}

void BaseTutorial::PointAt(GameManager& game, Widget& thing) {
  TutorialUI& overlay = *game.uiManager->tutorialUI;
  const auto buttons = thing.GetAll<Button>();
  // A hidden button is passed over, so that the arrow points at one the player can see; with none,
  // it points at the thing itself. The spotlight takes in the whole thing either way.
  const auto shown = std::ranges::find_if(buttons, &Button::IsActiveInTree);
  overlay.ShowSpotlight(thing);
  overlay.ShowHintArrow(TutorialUI::ArrowDirection::Down, shown == buttons.end() ? thing : **shown);
}

void BaseTutorial::Explain(GameManager& game, int gate, CopyEnum text) {
  game.uiManager->tutorialUI->ShowSpotlight(
      *game.uiManager->popupUpgradeCounterNew->GetCounterRow(gate)->rectTransform);
  Speak(game, TutorialUI::GuideAction::look_up, text);
  // An arrow may be left from the step before, and here there is nothing to tap.
  game.uiManager->tutorialUI->HideHintArrow();
}

void BaseTutorial::PointInPort(GameManager& game, Object& thing) {
  TutorialUI& overlay = *game.uiManager->tutorialUI;
  overlay.ShowSpotlight(thing);
  overlay.ShowHintArrow(TutorialUI::ArrowDirection::Down, thing);
  // The object that answers a tap may be another than the one pointed at, so it is the receiver
  // that is let through.
  if (auto* box = thing.Get<TapBox>()) overlay.LetTouch(*box->receiver->object);
}

// Takes the errand by value: the conditions below refer to it across the waits, so it has to live
// in the routine itself. Closing the panel with the task undone ends the second wait and leads
// round the loop again, back to the station.
Routine BaseTutorial::Lead(GameManager& game, Errand errand) {
  TutorialUI& overlay = *game.uiManager->tutorialUI;
  while (!errand.isDone()) {
    Speak(game, errand.mood, errand.text);
    PointInPort(game, *errand.station);
    // The task may also get done without the panel, and waiting for the panel alone would then not
    // end.
    Until opened{[&errand] { return errand.panel->isShowing || errand.isDone(); }};
    co_await opened;
    if (errand.isDone()) break;

    overlay.ComeToFront();
    overlay.HideGuide();
    PointAt(game, *errand.inPanel());
    Until left{[&errand, &game] {
      // Runs whenever the condition is checked, which holds the list at 0 so that the spot pointed
      // at does not scroll away.
      game.uiManager->popupUpgradeCounterNew->SnapTo(0);
      return errand.isDone() || !errand.panel->isShowing;
    }};
    co_await left;
  }
  overlay.HideSpotlight();  // where the light was, another button may have come
  overlay.HideHintArrow();
  overlay.ShowBlockOverlay(true);
  game.camController->Stay();  // at what he has bought
}
