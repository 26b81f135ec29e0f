/*
 * Fills the card of one gate and keeps it in step with the gate's state. Init wires the parts,
 * Setup picks the gate, and Refresh rewrites the texts and then the buttons. Which layout is
 * visible depends on the Stage, made of isActive and buildState: SetUpgradeButton compares it with
 * the one last shown and has ShowStage change the card. UpdateCountdown polls for stages that
 * changed elsewhere, and UpdateCooldown runs the check-in ring. The refreshing methods dereference
 * counter, so Setup has to come before them.
 */
#include "ui/panels/CounterRow.h"

#include "core/data/AssetManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/AirportLevelManager.h"
#include "core/economy/EarningMultiplierManager.h"
#include "core/economy/GemSkip.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "core/worlds/World.h"
#include "core/worlds/WorldsManager.h"
#include "engine/screen/Button.h"
#include "engine/screen/Scroll.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"
#include "progression/managers/StaffManager.h"
#include "progression/modifiers/BoosterManager.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/EffectParticle.h"
#include "ui/frame/TweenUtil.h"
#include "ui/frame/UIManager.h"
#include "ui/panels/CounterMilestoneItemUI.h"
#include "ui/panels/PriceTag.h"
#include "ui/panels/UpgradeCounterPopupNew.h"

BIND(CounterRow, BaseUI, managerSlot, boosts, levelText, indexText, nameText, ticketText, nextTicketText, paxText,
     nextPaxText, timeText, nextTimeText, upgradePriceText, upgradeOresText, lockedPriceText, autoPriceText,
     newPriceText, newOresText, newTimeText, readyText, countdownText, skipPriceText, buyLockedText, upgradeLockedText,
     cooldownText, planetIcon, transitionImage, cooldownImage, countdownBar, buttonUpgrade, buttonNew, buttonBuyAuto,
     buttonManage, buttonActivateOpen, buttonSkipOpen, buttonUpgradeAnchor, objBuild, objBuildFinish,
     buyLockedContainer, buyAvailableContainer, upgradeLockedContainer, objAutoCollect, objUnlocked, objLocked,
     cooldownLayout, ticketLayout, paxLayout, milestoneContainer, indicatorTicket1, indicatorTicket2, milestoneTemplate,
     buildSmoke, buildSparkle)

void CounterRow::Init(UIManager& root) {
  // Runs first, as the calls below already dereference game.
  BaseUI::Init(root);
  strip.Init(*game, *milestoneContainer, *milestoneTemplate);
  managerSlot.Init(*game, StationName::GateKeeper, {this, &CounterRow::OnClickHire});
  boosts.Init(*game, StationName::GateKeeper, *indicatorTicket1, *indicatorTicket2);
  // Both buttons share one handler; the bound flag tells building a new gate from raising an open
  // one.
  buttonNew->onClick.Set({this, &CounterRow::OnClickUpgradeButton, true});
  buttonUpgrade->onClick.Set({this, &CounterRow::OnClickUpgradeButton, false});
  buttonBuyAuto->onClick.Set({this, &CounterRow::OnClickBuyAuto});
  buttonManage->onClick.Set({this, &CounterRow::OnClickManage});
  buttonActivateOpen->onClick.Set({this, &CounterRow::OnClickOpen});
  buttonSkipOpen->onClick.Set({this, &CounterRow::OnClickSkip});
}

// Writes what stays the same while the card shows this gate, such as name, number and planet.
// Figures, prices and buttons wait for Refresh.
void CounterRow::Setup(const std::shared_ptr<CounterItem>& gate) {
  if (gate == counter) return;
  counter = gate;
  // With isShown cleared, the next SetUpgradeButton changes the card at once, without a fade from
  // the previous gate's stage.
  isShown = isAnimatingOut = false;
  unlockedLevel = game->airportLevelManager->GetAirportLevelRequiredToBuyCounter(gate->id, 0);
  maxLevel = game->airportLevelManager->GetCounterMaxLevel()[gate->id];

  for (Text* text : indexText) text->SetText(std::to_string(gate->id + 1));
  for (Text* text : nameText) text->SetText(gate->name);
  for (Image* icon : planetIcon) icon->SetPicture(game->assetManager->GetPlanetIcon(gate->planetID));
  readyText->SetText(Say(CopyEnum::CHECKIN_CONSTRUCTIONREADY, gate->name));
  strip.Show(*gate);
}

bool CounterRow::IsPanelShown() const { return uiManager->popupUpgradeCounterNew->isShowing; }

// Gate 0 on Earth is free until it is open, and later again while isFreeMoney is set.
// OnClickUpgradeButton and UpgradeStation clear that flag, so one purchase uses it up.
bool CounterRow::IsFree() const {
  return game->IsIn(World::Earth) && counter->id == 0 && (game->activityManager->isFreeMoney || !counter->isActive);
}

// A gate that is not open is asked about as level 0, whatever its level field holds. Setup asks
// for unlockedLevel with the same 0.
bool CounterRow::IsLocked() const {
  return game->airportLevelManager->IsCounterStationLocked(counter->id, counter->isActive ? counter->level : 0);
}

void CounterRow::Refresh() {
  RefreshText();
  RefreshButton();
}

// ---- texts

void CounterRow::RefreshText() {
  RefreshFigures();
  RefreshPrices();
  boosts.Refresh(counter->id, !IsLocked());
  managerSlot.Refresh(counter->id, counter->isAuto);
  strip.Refresh(*counter);
  // A gate that is at work or runs by itself counts as loading, which hides the button for
  // checking in by hand.
  UpdateCooldown(counter->state == CounterState::Processing || counter->isAuto);
}

void CounterRow::RefreshFigures() {
  const double multiplier = game->earningMultiplierManager->currentMultiplier;
  // Turns seconds per passenger into passengers per minute with one decimal: 8 s gives 7.5.
  const auto perMinute = [](double seconds) { return Format("{0}", Util::Round(60 / seconds, 1)); };
  const auto time = [](double seconds) { return Format("{0}s", Util::Round(seconds, 1)); };

  levelText->SetText(Format("LVL {0}", counter->level));
  // The multiplier goes into the current and the next ticket price alike, so that the two can be
  // compared.
  ticketText->SetText(Util::CurrencyToString(counter->GetTicketPrice(true) * multiplier));
  paxText->SetText(perMinute(counter->GetProcessTime(true)));
  timeText->SetText(time(counter->GetProcessTime(true)));

  const bool isTop = counter->level >= maxLevel;
  const float next = counter->GetNextProcessTime();
  PriceTag::ShowNext(*nextTicketText, *ticketText,
                     Util::CurrencyToString(counter->GetNextTicketPrice(true) * multiplier), isTop);
  PriceTag::ShowNext(*nextPaxText, *paxText, perMinute(next), isTop);
  PriceTag::ShowNext(*nextTimeText, *timeText, time(next), isTop);
}

void CounterRow::RefreshPrices() {
  const Cost cost = counter->GetUpgradeCost();
  const std::string price = PriceTag::Money(*game, cost.moneyCost, IsFree()), stones = PriceTag::Stones(*game, cost);
  // One cost serves the upgrade button, its locked form and the button for a new gate, so none of
  // them can be out of date when the stage changes.
  for (Text* text : {upgradePriceText, lockedPriceText, newPriceText}) text->SetText(price);
  for (Text* text : {upgradeOresText, newOresText}) {
    text->SetText(stones);
    text->SetActive(!stones.empty());
  }
  newTimeText->SetText(
      Say(CopyEnum::CHECKIN_BUILDTIME, TimeUtil::TimeToString(counter->buildTime, TimeUtil::kLettersNoDays)));
  autoPriceText->SetText(
      TextUtil::Coin2Formatter(Util::CurrencyToString(counter->managerPrice), game->IS_IN_EVENT_WORLD));
  buttonBuyAuto->SetActive(!counter->isAuto);
  objAutoCollect->SetActive(counter->isAuto);

  const bool isLocked = IsLocked();
  // This level is the one needed for the gate's next step, while unlockedLevel below is the one
  // needed to buy the gate at all.
  if (isLocked)
    upgradeLockedText->SetText(PriceTag::PortLevel(
        *game, game->airportLevelManager->GetAirportLevelRequiredToBuyCounter(counter->id, counter->level)));
  buyLockedText->SetText(PriceTag::PortLevel(*game, unlockedLevel));
  buyLockedText->SetActive(isLocked && game->tutorialManager->IsDone(TutorialEvent::SystemComplete));
  buyLockedContainer->SetActive(isLocked);
  buyAvailableContainer->SetActive(!isLocked);
}

// ---- buttons

void CounterRow::RefreshButton() {
  SetUpgradeButton();
  const Cost cost = counter->GetUpgradeCost();
  // canPay decides how the buttons are painted, canBuy whether they react. They differ when money
  // is short but an offer is possible: the button is painted as too dear, yet still takes the tap
  // that leads to OfferGems.
  const bool isLocked = IsLocked(), canPay = game->activityManager->CanAfford(cost) || IsFree();
  // An open gate passes 0, because raising its level takes no building time; OfferGems does the
  // same.
  const bool canBuy =
      !isLocked && (canPay || PriceTag::IsOffered(*game, cost, counter->isActive ? 0 : counter->buildTime));
  PriceTag::Paint(*buttonUpgrade, canPay, PriceTag::Shape::Wide);
  PriceTag::Paint(*buttonNew, canPay, PriceTag::Shape::Framed);
  buttonUpgrade->SetInteractable(canBuy);
  buttonNew->SetInteractable(canBuy);
  buttonBuyAuto->SetInteractable(counter->isActive && !counter->isAuto &&
                                 game->activityManager->IsMoneySufficient(counter->managerPrice));
  buttonUpgrade->SetActive(counter->level < maxLevel);
  upgradeLockedContainer->SetActive(counter->level < maxLevel && isLocked);
}

CounterRow::Stage CounterRow::GetStage() const { return {counter->isActive, counter->buildState}; }

// While the player looks on, the card changes behind a short fade.
void CounterRow::SetUpgradeButton() {
  const Stage stage = GetStage();
  // Each Refresh comes through here, and an unchanged stage must not start another fade.
  if (isShown && stage == shown) return;
  const bool isSeen = isShown && IsPanelShown() && object->IsActiveInTree();
  // Recorded before the fade has ended; otherwise UpdateCountdown would find a difference in every
  // frame and start the change again.
  shown = stage;
  isShown = true;
  const Callback<> change(this, &CounterRow::ShowStage);
  // ShowStage reads the gate when it runs, not when the fade begins, so a stage that changes
  // meanwhile is drawn as it is by then. If no fade is playing, the card changes at once.
  if (!isSeen || !TweenUtil::PunchFadeInOut(*transitionImage, 0.4f, change, change).IsPlaying()) ShowStage();
}

// An open gate shows objUnlocked. Otherwise objLocked is up, with the building site on it while
// the gate is being built or waits to be opened, and with buttonNew in the remaining case.
void CounterRow::ShowStage() {
  const bool isBuilt = counter->isActive;
  const bool isBuilding = !isBuilt && counter->buildState == BuildState::Building;
  const bool isDelivered = !isBuilt && counter->buildState == BuildState::WaitingActivation;
  objUnlocked->SetActive(isBuilt);
  objLocked->SetActive(!isBuilt);
  objBuild->SetActive(isBuilding || isDelivered);
  objBuildFinish->SetActive(isDelivered);
  buttonNew->SetActive(!isBuilding && !isDelivered);
  // Gate 0 gets no skip button on Earth, but does in other worlds.
  buttonSkipOpen->SetActive(isBuilding &&
                            (counter->id != 0 || game->worldManager->GetCurrentActiveWorld() != int(World::Earth)));
  // Show is called on a change alone, so an effect that already runs is left as it is when the
  // stage is drawn again.
  if (buildSmoke->isShowing() != isBuilding) buildSmoke->Show(isBuilding);
  if (buildSparkle->isShowing() != isDelivered) buildSparkle->Show(isDelivered);
  ShowCountdown();
}

// Refresh stores the new stage in shown, so a change found here is handled once and not in each
// following frame.
void CounterRow::UpdateCountdown() {
  if (!(GetStage() == shown)) Refresh();  // it was delivered or opened meanwhile
  if (objBuild->IsActiveInTree()) ShowCountdown();
}

void CounterRow::ShowCountdown() {
  Timer& timer = *counter->buildTimer;
  const bool isDone = timer.Refresh(*game->timeManager);
  countdownText->SetText(isDone ? "Ready" : timer.GetString());
  // The bar empties as time runs out: 30 left of 120 gives 0.25. A duration of 0 gives an empty
  // bar instead of a division by zero.
  countdownBar->SetValue(timer.duration > 0 ? float(timer.remaining) / float(timer.duration) : 0);
  skipPriceText->SetText(game->counterManager->IsFreeToSkip(*counter)
                             ? Say(CopyEnum::FREE)
                             : TextUtil::Gem2Formatter(GemSkip::GetPrice(*game, timer)));
}

// isLoading touches just the button for checking in by hand. The ring and its layout follow the
// queue and the timer.
void CounterRow::UpdateCooldown(bool isLoading) {
  const bool hasQueue = game->counterManager->HasQueue(counter->id);
  buttonManage->SetActive(hasQueue && !isLoading);
  // While the finished ring pops out, the timer may already count for the next passenger, so the
  // ring is held full and the text at zero.
  cooldownImage->SetValue(isAnimatingOut ? 1 : counter->timer->completion);
  cooldownText->SetText(isAnimatingOut ? "00:00:00" : counter->timer->GetString());
  // A pop that is under way is left to end; a later call picks up what has changed by then.
  if (TweenUtil::isAnimating(*cooldownLayout)) return;

  const bool isUp = cooldownLayout->IsActive();
  if (hasQueue && !isUp)
    TweenUtil::PopIn(*cooldownLayout);
  else if (!hasQueue && isUp)
    TweenUtil::PopOut(*cooldownLayout);
  else if (hasQueue && counter->isAuto && counter->timer->IsDone()) {
    // Set before the pop and cleared by its callback, so the ring stays full for as long as it is
    // leaving.
    isAnimatingOut = true;
    TweenUtil::PopOut(*cooldownLayout, 0, [this] { isAnimatingOut = false; });  // and in again for the next one
  }
}
