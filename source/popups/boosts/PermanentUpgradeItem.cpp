/*
 * Shows one permanent upgrade as a row and buys its next level. Initialize stores the game, the
 * type and the particle container, sets the texts that do not change and calls RefreshLayout for
 * the rest. A click starts a purchase, and only its success callback refreshes the row and plays
 * the effects. The level is read from the manager on each refresh and is not kept here.
 */
#include "popups/boosts/PermanentUpgradeItem.h"

#include "core/data/AssetManager.h"
#include "core/data/SoundManager.h"
#include "core/economy/FeatureData.h"
#include "core/economy/FeatureManager.h"
#include "core/startup/GameManager.h"
#include "core/util/TextUtil.h"
#include "engine/screen/Button.h"
#include "engine/screen/Careful.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "progression/modifiers/PermanentBoosterData.h"
#include "progression/modifiers/PermanentBoosterManager.h"
#include "progression/modifiers/PermanentBoosterSaveData.h"
#include "ui/frame/EffectParticle.h"
#include "ui/frame/TweenUtil.h"
#include "ui/frame/UIManager.h"

BIND(PermanentUpgradeItem, Component, title, levelText, currentValueText, nextValueText, gemPriceText, lockedText,
     maxedText, upgradeText, boosterIcon, levelProgressFill, effectRoot, valueArrow, stateLocked, stateActive, stateMax,
     buttonUpgrade, upgradeEffectParticle)

void PermanentUpgradeItem::Initialize(GameManager& newGame, PermanentBoosterType newType, Widget& particleContainer) {
  // These three come first, because the calls below and every later refresh depend on them.
  game = &newGame;
  type = newType;
  particles = &particleContainer;
  maxedText->SetText(Say(CopyEnum::PERMANENTUPGRADE_MAX_BUTTON));
  upgradeText->SetText(Say(CopyEnum::PERMANENTUPGRADE_UPGRADE_BUTTON));
  title->SetText(PermanentBoosterManager::GetPermanentBoosterNameString(type));
  boosterIcon->SetPicture(game->assetManager->GetPermanentBoosterIcon(type));
  buttonUpgrade->onClick.Set({this, &PermanentUpgradeItem::OnButtonUpgradePressed});
  RefreshLayout();
}

// Expeditions get shorter.
std::string PermanentUpgradeItem::Percent(float power) const {
  // The sign is the second argument but is written first. Only the expedition time gets a minus,
  // and only above zero, so that a row without a level does not show "-0%".
  return Format("{1}{0}%", power, type == PermanentBoosterType::ExplorationTime && power > 0 ? "-" : "");
}

// Safe to repeat: it sets the row from the manager's state alone, both at the start and after a
// purchase.
void PermanentUpgradeItem::RefreshLayout() {
  const PermanentBoosterManager& upgrades = *game->permanentBoosterManager;
  const int level = upgrades.GetPermanentBoosterSaveData(type).level;
  // Null at the highest level; every test of next below stands for "there is something left to
  // buy".
  const PermanentBoosterData* next = upgrades.GetNextLevel(type);
  levelText->SetText(Format("LVL {0}", level));
  // Both numbers are made floats, as a division of integers would give 0 until the last level.
  // Level 3 of 10 fills 0.3 of the bar. The list for the type must not be empty.
  levelProgressFill->SetValue(float(level) / float(upgrades.GetPermanentBoosterDbDataListPerType(type).size()));
  UpdateLayoutState(next);

  // With a next level the row shows the current value, an arrow and the next value. At the highest
  // level the first two are hidden, and the field for the next value carries the current power
  // instead.
  currentValueText->SetText(Percent(upgrades.GetPower(type)));
  currentValueText->SetActive(next);
  valueArrow->SetActive(next);
  nextValueText->SetText(Percent(next ? next->power : upgrades.GetPower(type)));
  buttonUpgrade->SetInteractable(next);
  Careful::Restart(*buttonUpgrade);
  upgradeEffectParticle->Show(false);  // it would burst anew whenever the window opens
  // Without a next level there is no price to read, so the text is left as it was.
  if (next) gemPriceText->SetText(TextUtil::GemFormatter(next->price));
}

void PermanentUpgradeItem::UpdateLayoutState(bool hasNext) {
  // Exactly one of the three states is shown. Being locked outranks the others, so a locked
  // upgrade never appears as active or maxed.
  const bool isLocked = game->permanentBoosterManager->IsPermanentBoosterItemLocked(type);
  if (isLocked) lockedText->SetText(GetLockedText());
  stateLocked->SetActive(isLocked);
  stateActive->SetActive(!isLocked && hasNext);
  stateMax->SetActive(!isLocked && !hasNext);
  effectRoot->SetActive(!isLocked);
}

std::string PermanentUpgradeItem::GetLockedText() const {
  if (type == PermanentBoosterType::VipReward) return Say(CopyEnum::PERMANENTUPGRADE_LOCKED_VIP_DESC);
  // After the VIP and cash truck cases, all remaining types share the text about expeditions.
  if (type != PermanentBoosterType::CashTruckReward) return Say(CopyEnum::PERMANENTUPGRADE_LOCKED_EXPED_DESC);
  const FeatureData* trucks = game->featureManager->GetFeature(Feature::CashTruck);
  // The text for cash trucks takes the feature's value as its number, or 0 if the feature is not
  // found.
  return Say(CopyEnum::PERMANENTUPGRADE_LOCKED_CASH_TRUCK_DESC, trucks ? trucks->value : 0);
}

// ---- buying

void PermanentUpgradeItem::OnButtonUpgradePressed() {
  // Nothing on the row changes here; if the purchase does not succeed, the old level and price
  // remain.
  game->permanentBoosterManager->PurchasePermanentBooster(type, {this, &PermanentUpgradeItem::OnUpgradeSuccess});
}

void PermanentUpgradeItem::OnUpgradeSuccess() {
  // Must come before the animation: it hides the upgrade particle, and would cut off the burst if
  // it ran afterwards.
  RefreshLayout();
  game->uiManager->ShowLostCrystalParticle(buttonUpgrade->ScreenPosition());
  PlayUpgradeSuccessAnimator();
  game->soundManager->playSFX(SoundManager::SFX::UseBooster);
}

void PermanentUpgradeItem::PlayUpgradeSuccessAnimator() {
  // The burst moves to the shared container to lie over neighbouring rows. It is placed after the
  // change of parent, at the icon's position on the screen, since the container has a different
  // origin from the row.
  upgradeEffectParticle->object->SetParent(*particles);
  upgradeEffectParticle->MoveTo(boosterIcon->ScreenPosition());
  upgradeEffectParticle->Show(true);
  TweenUtil::PopPunch(*boosterIcon, 1.1f);
}
