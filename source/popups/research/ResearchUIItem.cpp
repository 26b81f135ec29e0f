#include "popups/research/ResearchUIItem.h"

#include "core/data/AssetManager.h"
#include "core/data/SoundManager.h"
#include "core/startup/GameManager.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"
#include "progression/research/ResearchItem.h"
#include "progression/research/ResearchManager.h"

BIND(ResearchUIItem, Component, buffIcon, targetIcon, buttonAnimator, purchaseButton, itemButton, indexNumberLabel,
     buffPowerLabel, redStoneLabel, greenStoneLabel, blueStoneLabel, purpleStoneLabel, activatedStateObject,
     selectedStateObject, buyableStateObject, redStone, greenStone, blueStone, purpleStone, redCandy, greenCandy,
     blueCandy, yellowColor)

void ResearchUIItem::Init(GameManager& newGame, const std::shared_ptr<ResearchItem>& item, Callback<> onClick,
                          Callback<> onPurchaseClick) {
  game = &newGame;
  itemData = item;
  const ResearchData& research = item->baseData;
  buffIcon->SetPicture(game->assetManager->GetBuffIconSprite(research.GetBuff().effect));
  buffPowerLabel->SetText(research.GetEffectString());
  ShowTarget(research);
  GetShowCurrency(research);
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
  const int number = research.buffSubTarget;
  const bool isRocket = buff.target == Buff::Target::Rocket,
             isGate = buff.target == Buff::Target::Counter && number > 0;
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

void ResearchUIItem::GetShowCurrency(const ResearchData& research) {
  const bool forCandy = game->IS_IN_EVENT_WORLD;
  for (Widget* stone : {redStone, greenStone, blueStone, purpleStone}) stone->SetActive(!forCandy);
  for (Widget* candy : {redCandy, greenCandy, blueCandy}) candy->SetActive(forCandy);
  for (auto [label, price] : {std::pair(redStoneLabel, research.redStoneReq),
                              {greenStoneLabel, research.greenStoneReq},
                              {blueStoneLabel, research.blueStoneReq},
                              {purpleStoneLabel, research.yellowStoneReq}}) {
    label->SetText(std::to_string(price));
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
  const bool isBought = itemData->progress->unlocked, isBuyable = research.isResearchBuyable(*itemData);
  buyableStateObject->SetActive(isBuyable);
  purchaseButton->SetActive(!isBought);
  purchaseButton->SetInteractable(research.isResearchUnlockable(*itemData));
  buttonAnimator->SetEnabled(isBuyable);
}

void ResearchUIItem::SetSelected(bool isSelected) { selectedStateObject->SetActive(isSelected); }

void ResearchUIItem::Bounce() {
  game->soundManager->playSFX(SoundManager::SFX::UpgradeUnlock);
  RefreshActiveState();
  activatedStateObject->SetScale(vec2(0));
  GetEngine()
      .tweens.Start(*activatedStateObject)
      .ScaleTo(1.2f, 0.25f, Easing::InOutQuad)
      .ScaleTo(1, 0.125f, Easing::InOutQuad);
}
