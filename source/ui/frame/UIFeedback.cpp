// Toasts and bursts of the interface root.
#include <algorithm>
#include <span>

#include "core/data/AssetManager.h"
#include "core/startup/GameManager.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "engine/motion/Animator.h"
#include "engine/tree/Engine.h"
#include "framework/copy/Say.h"
#include "progression/offers/GoldenPassTarget.h"
#include "ui/frame/EffectParticle.h"
#include "ui/frame/Toast.h"
#include "ui/frame/UIManager.h"

// Each overload fills in one more default, colour, size, then place, and all end in the last one,
// which hands them to the toast.
void UIManager::ShowToast(const std::string& message) { ShowToast(message, Toast::BLACK); }
void UIManager::ShowToast(const std::string& message, Color color) { ShowToast(message, Toast::DEFAULT, color); }
void UIManager::ShowToast(const std::string& message, float size, Color color) {
  ShowToast(message, size, color, toast->DefaultPlace());
}
void UIManager::ShowToast(const std::string& message, float size, Color color, vec2 targetPosition,
                          const std::string& sprite, bool useParticle, float permanentBoosterValue) {
  toast->Show(message, {size, color, sprite, useParticle, permanentBoosterValue}, targetPosition);
}

// The common look of gains: big and green, without picture or particle; a booster value of 0
// leaves the bonus line out.
void UIManager::ShowGain(const std::string& amount, vec2 position, float permanentBoosterEffect) {
  ShowToast(amount, Toast::BIGGER, Toast::GREEN, position, {}, false, permanentBoosterEffect);
}

void UIManager::ShowToastCash(double cashValue, vec2 position, float permanentBoosterEffect) {
  ShowGain("+" + Util::CurrencyToString(cashValue), position, permanentBoosterEffect);
  ShowGetCoinParticle(position);
}

// The two bursts need two effects: Take gives the second call another one as long as the first
// already reports isShowing().
void UIManager::ShowToastCrystal(int crystalValue, vec2 position, float permanentBoosterEffect) {
  ShowGetCrystalParticle(position);
  ShowGain("+" + std::to_string(crystalValue), position, permanentBoosterEffect);
  ShowGetCrystalParticle(position);  // two bursts at once
}

void UIManager::ShowToastElement(ExplorationElement type, int stoneVal, vec2 position, float permanentBoosterEffect) {
  ShowGain(TextUtil::ElementFormatter(type, stoneVal), position, permanentBoosterEffect);
  ShowGetElementParticle(position, type);
}

// One toast carries the text for all counts, but a burst comes for each element above 0: counts of
// 3, 0 and 2 give two bursts.
void UIManager::ShowToastElements(const ElementCounts& stones, vec2 position) {
  ShowGain(TextUtil::ElementCostFormatter(stones), position, 0);
  for (auto element : ElementCounts::kAll)
    if (stones[element] > 0) ShowGetElementParticle(position, element);
}

void UIManager::ShowToastCandy(CandyType type, int candyVal, vec2 position, float permanentBoosterEffect) {
  ShowGain("+" + std::to_string(candyVal), position, permanentBoosterEffect);
  ShowGetCandy(position, type);
}

void UIManager::ShowSuccess(CopyEnum text, const std::string& sprite) {
  // Positions are pixels of the screen, so half of 1080 by 1920 puts the toast at 540, 960.
  ShowToast(Say(text), Toast::BIGGEST, Toast::GREEN, vec2(GetEngine().device.pixels) * 0.5f, sprite, true);
}

void UIManager::ShowToastHitCounterMilestone(const std::string& planetID) {
  ShowSuccess(CopyEnum::MILESTONE_ACHIEVED, game->assetManager->GetPlanetIcon(planetID));
}
void UIManager::ShowToastUpgradeTrainComplete() { ShowSuccess(CopyEnum::TRAIN_LEVEL_UP); }
void UIManager::ShowToastUpgradeRocketComplete() { ShowSuccess(CopyEnum::ROCKET_LEVEL_UP); }
// Goes past ShowToast, as the milestone has its own group and tween and does not replace a running
// message.
void UIManager::ShowToastEvent(const std::string& milestone) { toast->ShowToastEvent(milestone); }

// ---- bursts

static EffectParticle* Make(const EffectParticle& model) {
  auto* made = model.object->Copy().Get<EffectParticle>();
  // Inactive, so that a copy shows nothing before its first burst.
  made->object->SetActive(false);
  return made;
}

// One that rests, or a new one; when all are busy, the first begins anew.
static EffectParticle& Take(std::span<EffectParticle*> pool, const EffectParticle& model, vec2 position) {
  // An empty slot counts as free, so the pool fills as bursts overlap: with the first effect busy
  // and the second slot null, the second is made.
  auto found = std::ranges::find_if(pool, [](auto* effect) { return !effect || !effect->isShowing(); });
  // The pool never grows, and it needs at least one slot, as begin() is used unchecked.
  if (found == pool.end()) found = pool.begin();
  if (!*found) *found = Make(model);
  (*found)->MoveTo(position);
  return **found;
}

EffectParticle& UIManager::TakeCoin(vec2 position) {
  // The model matters just for a slot that is still empty; OnWorldChange clears the slots when a
  // change concerns the event world.
  return Take(effectCoins, game->IS_IN_EVENT_WORLD ? *effectCoinEvent : *effectCoin, position);
}

void UIManager::ShowGetCoinParticle(vec2 position, bool alot) { TakeCoin(position).ShowGet(alot); }
void UIManager::ShowLostCoinParticle(vec2 position) { TakeCoin(position).ShowLost(); }
void UIManager::ShowGetCrystalParticle(vec2 position) { Take(effectCrystals, *effectGem, position).ShowGet(); }
void UIManager::ShowLostCrystalParticle(vec2 position) { Take(effectCrystals, *effectGem, position).ShowLost(); }
void UIManager::ShowGetElementParticle(vec2 position, ExplorationElement type) {
  Take(effectElements, *effectElement, position).ShowGetElement(Enum::Name(type));
}
void UIManager::ShowGetCandy(vec2 position, CandyType type) {
  Take(effectCandies, *effectCandy, position).ShowGetCandy(Enum::Name(type));
}

void UIManager::ShowUseGoldenTicket(GoldenPassTarget target) {
  const bool isTrain = target == GoldenPassTarget::Train;
  // A reference to the slot, so the copy made below is kept and later calls only trigger it again.
  EffectParticle*& ticket = effectTickets[isTrain ? 0 : 1];
  if (!ticket)
    ticket = isTrain ? effectTicketTrain->object->Copy().Get<EffectParticle>()
                     : effectTicketRocket->object->Copy().Get<EffectParticle>();
  ticket->animator->SetTrigger("Play");
}
