/*
 * Presents the free gems once the second counter is open, with a text and a single tap. The tap
 * sets off sound and particles and brings up the store kiosk; the gem count in the HUD follows in
 * OnFinished.
 */
#include "tutorial/TutorialSteps.h"

#include "core/data/SoundManager.h"
#include "core/startup/GameManager.h"
#include "framework/copy/CopyEnum.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"
#include "ground/scene/AirportStation.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

using enum TutorialUI::GuideAction;

bool TUT_FreeGems::Fulfilled(const GameManager& game) const {
  return game.tutorialManager->IsDone(TutorialEvent::NewConstructCounter) &&
         game.counterManager->GetCounterItem(1).isActive && !game.IS_ON_UI();
}

Routine TUT_FreeGems::Run(GameManager& game) {
  Speak(game, gem, CopyEnum::TUTORIAL_FREE_GEMS_1);
  Routine tap = Tap(game);
  co_await tap;
  game.soundManager->playSFX(SoundManager::SFX::GetCrystal);
  // The particles start from the guide's hand, so its position is read before the panel is closed.
  game.uiManager->ShowGetCrystalParticle(game.uiManager->tutorialUI->GetHandPosition());
  game.airportStation->ShowStoreKiosk(true);
  game.tutorialManager->ClosePanel();
}

void TUT_FreeGems::OnFinished(GameManager& game) {
  game.uiManager->RefreshFeature();
  game.uiManager->hud->ShowTutorialGemsCount();
}
