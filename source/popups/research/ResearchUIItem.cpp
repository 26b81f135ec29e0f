/*
 * Draws one research node and keeps it in step with the research data: effect, target, price, and
 * whether it is bought, next or buyable. Init stores the data and wires both buttons to the
 * callbacks it is given, so the node itself decides nothing about buying. RefreshActiveState
 * covers what changes with a purchase and ends in RefreshBuyableState, which can also run alone
 * when only the stock of stones has changed. Bounce runs the full refresh and adds the animation.
 */
#include "popups/research/ResearchUIItem.h"

#include <tuple>

#include "core/data/AssetManager.h"
#include "core/data/SoundManager.h"
#include "core/startup/GameManager.h"
#include "core/util/TextUtil.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"
#include "progression/research/ResearchItem.h"
#include "progression/research/ResearchManager.h"
#include "ui/panels/PriceTag.h"

BIND(ResearchUIItem, Component, buffIcon, targetIcon, buttonAnimator, purchaseButton, itemButton, indexNumberLabel,
     buffPowerLabel, redStoneLabel, greenStoneLabel, blueStoneLabel, purpleStoneLabel, activatedStateObject,
     selectedStateObject, buyableStateObject, redStone, greenStone, blueStone, purpleStone, redCandy, greenCandy,
     blueCandy, yellowColor)

void ResearchUIItem::Init(GameManager& newGame, const std::shared_ptr<ResearchItem>& item, Callback<> onClick,
                          Callback<> onPurchaseClick) {
  // The game and the item are stored first, because ShowTarget and the refreshes further down read
  // both.
  game = &newGame;
  itemData = item;
  const ResearchData& research = item->baseData;
  buffIcon->SetPicture(game->assetManager->GetBuffIconSprite(research.GetBuff().effect));
  buffPowerLabel->SetText(research.GetEffectString());
  ShowTarget(research);
  itemButton->onClick.Set([this, onClick] {
    game->soundManager->playSFX(SoundManager::SFX::SkillInfo);
    onClick();
  });
  purchaseButton->onClick.Set(std::move(onPurchaseClick));
  RefreshActiveState();
  SetSelected(false);
}

// A single gate shows its planet, the others what they are: dark on yellow.
void ResearchUIItem::ShowTarget(const ResearchData& research) {
  constexpr Color kWhite, kBlack{0, 0, 0};
  const Buff buff = research.GetBuff();
  // Counts from 1, and 0 means no single gate or rocket. A gate number of 3 therefore looks up
  // counter item 2, and the test for more than 0 keeps the index from becoming -1.
  const int number = research.buffSubTarget;
  const bool isRocket = buff.target == Buff::Target::Rocket,
             isGate = buff.target == Buff::Target::Counter && number > 0;
  // The cast is not checked, so the parent of targetIcon has to be an Image in the layout. Hiding
  // this frame for train research hides the icon in it as well.
  auto& frame = *static_cast<Image*>(targetIcon->Parent());
  frame.SetActive(buff.target != Buff::Target::Train);
  frame.SetColor(isGate ? kBlack : yellowColor);
  targetIcon->SetColor(isGate ? kWhite : kBlack);
  targetIcon->SetPicture(
      isGate ? game->assetManager->GetPlanetIcon(game->counterManager->GetCounterItem(number - 1).planetID)
             : game->assetManager->GetBuffIconSprite(buff.target));
  indexNumberLabel->SetActive(isRocket && number > 0);
  indexNumberLabel->SetText(std::to_string(number));
  indexNumberLabel->SetColor(yellowColor);
}

// What is missing is red, once the research is next.
void ResearchUIItem::ShowPrice(bool isNext) {
  const bool forCandy = game->IS_IN_EVENT_WORLD;
  for (Widget* stone : {redStone, greenStone, blueStone, purpleStone}) stone->SetActive(!forCandy);
  for (Widget* candy : {redCandy, greenCandy, blueCandy}) candy->SetActive(forCandy);
  const ResearchData& research = itemData->baseData;
  // Looked up once for all colours. With a price of 30 and 10 of them missing, the label turns red
  // if the research is next; further down the chain it stays white, since the player cannot buy it
  // yet anyway.
  const ElementCounts missing = game->researchManager->GetMissing(research);
  const std::tuple<Text*, int, ExplorationElement> prices[] = {
      {redStoneLabel, research.redStoneReq, ExplorationElement::Red},
      {greenStoneLabel, research.greenStoneReq, ExplorationElement::Green},
      {blueStoneLabel, research.blueStoneReq, ExplorationElement::Blue},
      {purpleStoneLabel, research.yellowStoneReq, ExplorationElement::Yellow}};
  for (auto [label, price, colour] : prices) {
    label->SetText(TextUtil::CurrencyColorFormatter(price, missing[colour] == 0 || !isNext, true, "#FFFFFF"));
    // A colour that costs nothing disappears together with the parent of its label, so the row
    // shows just what has to be paid.
    label->Parent()->SetActive(price > 0);
  }
}

void ResearchUIItem::RefreshActiveState() {
  constexpr float kPale = 0.6f;
  const bool isBought = itemData->progress->unlocked;
  activatedStateObject->SetActive(isBought);
  buffIcon->SetAlpha(isBought ? 1 : kPale);
  buffPowerLabel->SetAlpha(isBought ? 1 : kPale);
  RefreshBuyableState();
}

void ResearchUIItem::RefreshBuyableState() {
  const ResearchManager& research = *game->researchManager;
  // These two differ when the research is next but stones are missing. The button then takes taps
  // but is painted as not buyable and does not animate, which lets ResearchPage answer the tap
  // with OnNotEnough.
  const bool isBuyable = research.isResearchBuyable(*itemData), isNext = research.isResearchUnlockable(*itemData);
  ShowPrice(isNext);
  buyableStateObject->SetActive(isBuyable);
  purchaseButton->SetActive(!itemData->progress->unlocked);
  purchaseButton->SetInteractable(isNext);
  PriceTag::Paint(*purchaseButton, isBuyable, PriceTag::Shape::Wide);
  buttonAnimator->SetEnabled(isBuyable);
}

void ResearchUIItem::SetSelected(bool isSelected) { selectedStateObject->SetActive(isSelected); }

void ResearchUIItem::Bounce() {
  game->soundManager->playSFX(SoundManager::SFX::UpgradeUnlock);
  // The refresh comes first because it switches activatedStateObject on. Only then is it scaled to
  // 0, from where it grows to 1.2 in 0.25 s and settles at 1 in another 0.125 s.
  RefreshActiveState();
  activatedStateObject->SetScale(vec2(0));
  GetEngine()
      .tweens.Start(*activatedStateObject)
      .ScaleTo(1.2f, 0.25f, Easing::InOutQuad)
      .ScaleTo(1, 0.125f, Easing::InOutQuad);
}
