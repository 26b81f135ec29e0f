/*
 * Shows the candy machine of the port and passes clicks on to the generator manager, which owns
 * the jar. The count, the claim button and the fill animation are all worked out in
 * UpdateCandyCount from the manager's present numbers, so they change only when it is called. Init
 * must come first, since the other handlers reach the managers through game.
 */
#include "progression/event/CandyGeneratorStation.h"

#include "core/startup/GameManager.h"
#include "engine/base/Format.h"
#include "engine/motion/Effect.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "popups/missions/PopupCandyMachine.h"
#include "progression/event/CandyGeneratorManager.h"
#include "progression/event/CandyType.h"
#include "services/analytics/TrackingHandler.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"

BIND(CandyGeneratorStation, Component, totalCandytext, claimButton, candyAnimator, jarAnimator, particleRedCandy,
     particleGreenCandy, particleBlueCandy, particleSpeed)

void CandyGeneratorStation::Init(GameManager& newGame) {
  game = &newGame;
  claimButton->onClick.Set({this, &CandyGeneratorStation::OnClaim});
  claimButton->SetActive(false);
}

void CandyGeneratorStation::UpdateCandyCount() {
  const CandyGeneratorManager& generator = *game->candyGeneratorManager;
  const int count = generator.GetTotalProducedCandies(), capacity = generator.GetMaxCapacity();
  totalCandytext->SetText(Format("{0} / {1}", count, capacity));
  // The half is an integer division: a jar of 5 offers the button from 3 candies on, a jar of 10
  // from 6.
  claimButton->SetActive(count > capacity / 2 && game->tutorialManager->IsDone(TutorialEvent::EventResearch));
  // The animator takes the filled share, 0 to 1 up to a full jar; a capacity of 0 would otherwise
  // divide by zero.
  candyAnimator->SetFloat("CandyValue", capacity > 0 ? float(count) / float(capacity) : 0);
}

void CandyGeneratorStation::ShowBoosters(bool isFast, bool isLarge) {
  for (Effect* effect : particleSpeed) isFast ? effect->Play() : effect->Stop();
  jarAnimator->SetBool("IsLarge", isLarge);
}

void CandyGeneratorStation::OnPointerClick(const Touch&) {
  ++GamePlayData(*game).user_ui_event_candyGenerator;
  game->uiManager->popupCandyMachine->ShowPopup();
}

void CandyGeneratorStation::OnClaim() {
  constexpr float kShower = 1;  // s
  CandyGeneratorManager& generator = *game->candyGeneratorManager;
  const std::pair<CandyType, Effect*> effects[] = {
      {CandyType::Red, particleRedCandy}, {CandyType::Green, particleGreenCandy}, {CandyType::Blue, particleBlueCandy}};
  // The showers are chosen before ClaimCandies, because the colours are read from the jar that it
  // empties.
  for (const auto& [colour, effect] : effects) {
    if (!generator.IsClaimCandyType(colour)) continue;
    effect->Play();
    // The lambda keeps its own copy of the pointer, as the loop variable is gone when the call
    // comes.
    GetEngine().tweens.Call(kShower, [effect = effect] { effect->Stop(); });
  }
  generator.ClaimCandies();
}
