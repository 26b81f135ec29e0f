/*
 * Shows the waiting trucks in up to four bays and reuses those that have left. Init clears the
 * bays, AddItem puts a truck into the first free one, and Claim sends it off with the money text
 * and coins. Trucks move between showedItem and flyingObjectList, so each is either in a bay or
 * free for reuse. The bay's index is the truck's id and also picks its texts and effects.
 */
#include "departures/attractions/FlyingItemStation.h"

#include <algorithm>

#include "core/startup/GameManager.h"
#include "core/util/Util.h"
#include "departures/attractions/FlyingItem.h"
#include "departures/attractions/FlyingItemManager.h"
#include "engine/motion/Effect.h"
#include "engine/scene/SceneObject.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "ui/frame/TweenUtil.h"

BIND(FlyingItemStation, Component, spawnPosition, moneyTexts, permanentBoosterTexts, coinParticles, flyingItemPrefabs,
     arrowTutorial)

void FlyingItemStation::Init(GameManager& newGame, int maxCap) {
  game = &newGame;
  // The arrays hold kBays entries, so a larger limit from the config is cut: 6 gives 4 bays.
  bays = std::clamp(maxCap, 0, kBays);
  PutAllShownCashTruck();
  for (auto* texts : {&moneyTexts, &permanentBoosterTexts})
    for (Text* text : *texts) text->SetActive(false);
  for (Effect* coins : coinParticles) coins->set = game->IS_IN_EVENT_WORLD ? "fx event coins" : "fx coins";
  arrowTutorial->SetActive(false);
}

void FlyingItemStation::PutAllShownCashTruck() {
  // Goes through all places, not just the bays now in use, since an earlier Init may have used
  // more.
  for (FlyingItem*& truck : showedItem)
    if (truck) PutItem(*std::exchange(truck, nullptr), true);
}

FlyingItem& FlyingItemStation::GetFreeItem() {
  // A new copy is made only when no truck is free. Otherwise the one put away longest ago is
  // taken, which has had the most time to drive off.
  if (flyingObjectList.empty()) return *flyingItemPrefabs->object->Copy(object).Get<FlyingItem>();
  FlyingItem& first = *flyingObjectList.front();
  flyingObjectList.erase(flyingObjectList.begin());
  return first;
}

void FlyingItemStation::AddItem() {
  FlyingItem** free = std::find(showedItem, showedItem + bays, nullptr);
  // With every bay in use taken, the call does nothing.
  if (free == showedItem + bays) return;
  *free = &GetFreeItem();
  const int bay = int(free - showedItem);
  showedItem[bay]->Init(*game, bay, *spawnPosition[bay]);
  game->flyingItemManager->RefreshCashTruckNotif();
}

void FlyingItemStation::PutItem(FlyingItem& item, bool useAnimate) {
  // The truck is free for reuse at once, even while it still drives off; FlyingItem::Init copes
  // with that by restarting it.
  flyingObjectList.push_back(&item);
  useAnimate ? item.Hide() : item.Inactive();
  game->flyingItemManager->RefreshCashTruckNotif();
}

void FlyingItemStation::Claim(int id, double value, float permanentBoosterVal) {
  constexpr float kStay = 0.6f;  // s
  // The place is emptied before the truck goes back, so the bay can take the next one straight
  // away.
  if (showedItem[id]) PutItem(*std::exchange(showedItem[id], nullptr), true);
  moneyTexts[id]->SetText("+" + Util::CurrencyToString(value));
  TweenUtil::PopInFlyOut(*moneyTexts[id], true, kStay);
  // Without a permanent bonus the second text stays hidden.
  if (permanentBoosterVal > 0) {
    permanentBoosterTexts[id]->SetText(Say(CopyEnum::PERMANENTUPGRADE_EFFECT_BONUS, permanentBoosterVal));
    TweenUtil::PopInFlyOut(*permanentBoosterTexts[id], true, kStay);
  }
  coinParticles[id]->Play();
  arrowTutorial->SetActive(false);
}
