/*
 * Greets the player with one text and a tap, and switches off the settings button, which
 * TUT_FirstBuyCounter switches on again.
 */
#include "tutorial/TutorialSteps.h"

#include "core/startup/GameManager.h"
#include "framework/copy/CopyEnum.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

using enum TutorialUI::GuideAction;

bool TUT_Intro::Fulfilled(const GameManager& game) const { return !game.IS_ON_UI(); }

Routine TUT_Intro::Run(GameManager& game) {
  game.uiManager->hud->ToggleButtonSetting(false);
  Speak(game, normal, CopyEnum::TUTORIAL_INTRO_2);
  Routine tap = Tap(game, 0.3f);
  co_await tap;
}
