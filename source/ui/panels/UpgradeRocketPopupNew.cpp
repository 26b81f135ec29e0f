/*
 * Shows one chosen rocket with its figures, prices, construction state and trip, next to a row of
 * selectors for the others. rocketIndex is the shared state: SetRocketItem changes it and rebuilds
 * the milestone track, and RefreshAll redraws everything from the rocket it points to. An inactive
 * rocket gets the build block and an active one the upgrade block, both driven by the same build
 * state and timer. The trip display is fed separately through UpdateCooldown. The button handlers
 * bound in Init change the game first and then refresh.
 */
#include "ui/panels/UpgradeRocketPopupNew.h"

#include <algorithm>

#include "core/data/AssetManager.h"
#include "core/data/TextConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/AirportLevelData.h"
#include "core/economy/AirportLevelManager.h"
#include "core/economy/GemSkip.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "core/worlds/World.h"
#include "departures/rockets/RocketMilestone.h"
#include "departures/rockets/RocketStationItem.h"
#include "departures/rockets/RocketStationManager.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "progression/managers/StaffManager.h"
#include "progression/modifiers/BoosterManager.h"
#include "ui/frame/SwipeReceiver.h"
#include "ui/frame/UIManager.h"
#include "ui/panels/HorizontalRocketLayout.h"
#include "ui/panels/HorizontalRocketSelector.h"
#include "ui/panels/InstantUpgradeInfoPopup.h"
#include "ui/panels/PopupLevelUp.h"
#include "ui/panels/PriceTag.h"
#include "ui/panels/RocketMilestoneUI.h"

BIND(UpgradeRocketPopupNew, StationPanel, alert, trip, managerSlot, boosts, totalPaxCount, rocketCount, rocketNameText,
     levelText, requirementText, buildDesc, buildPriceText, buildOrePriceText, buildButtonTimeText, skipBuildPrice,
     buildTimerText, passengerPerMinText, nextPassengerPerMinText, processTimeText, nextProcessTimeText,
     capacityCountText, nextCapacityText, buttonBuyAutoPrice, levelMaxedText, upgradeButtonPrice, upgradeButtonOrePrice,
     upgradeTimerText, upgradeSkipCostText, upgradeButtonTimeText, upgradeDescText, upgradeLockedText,
     upgradeBlockTitle, leftButton, rightButton, launchButton, buildButton, skipBuildButton, openButton, buttonBuyAuto,
     upgradeButton, activateUpgradeButton, skipUpgradeButton, upgradeDescBackground, buildTimerBar, upgradeTimerSlider,
     autoDepartIndicator, locked, unlocked, requirementBlock, buildBlock, upgradeBlockContent, upgradeButtonLayout,
     upgradeFinishMarker, capacityLayout, paxPerMinLayout, indicatorCap1, indicatorCap2, indicatorLowerHighlight,
     layout, selectors, swipeReceiver, milestoneUi, lockedTextColor, unlockedTextColor, sparepartOrderColor,
     sparepartOrderedColor, sparepartArrivedColor)

void UpgradeRocketPopupNew::Init(UIManager& root) {
  // The base comes first, then the parts that take bound widgets by reference, so binding has to
  // be complete before this runs.
  StationPanel::Init(root);
  alert.Init();
  trip.Init(*launchButton);
  managerSlot.Init(*game, StationName::AirTrafficOperator, {this, &UpgradeRocketPopupNew::OnClickHire});
  boosts.Init(*game, StationName::AirTrafficOperator, *indicatorCap1, *indicatorCap2);
  parts.emplace(OrderBlock::Widgets{*upgradeButton, *skipUpgradeButton, *activateUpgradeButton, *upgradeBlockTitle,
                                    *upgradeDescText, *upgradeButtonTimeText, *upgradeTimerText, *upgradeSkipCostText,
                                    *upgradeDescBackground, *upgradeTimerSlider, *upgradeFinishMarker});
  // Stepping past either end needs no check here, because SetRocketItem ignores an index outside
  // the range.
  leftButton->onClick.Set([this] { SetRocketItem(rocketIndex - 1); });
  rightButton->onClick.Set([this] { SetRocketItem(rocketIndex + 1); });
  buildButton->onClick.Set({this, &UpgradeRocketPopupNew::OnClickUpgradeButton, true});
  upgradeButton->onClick.Set({this, &UpgradeRocketPopupNew::OnClickUpgradeButton, false});
  skipBuildButton->onClick.Set({this, &UpgradeRocketPopupNew::OnClickSkipBuild, true});
  skipUpgradeButton->onClick.Set({this, &UpgradeRocketPopupNew::OnClickSkipBuild, false});
  openButton->onClick.Set({this, &UpgradeRocketPopupNew::OnClickInstall});
  activateUpgradeButton->onClick.Set({this, &UpgradeRocketPopupNew::OnClickInstall});
  buttonBuyAuto->onClick.Set({this, &UpgradeRocketPopupNew::OnClickBuyAuto});
  launchButton->onClick.Set({this, &UpgradeRocketPopupNew::OnClickManage});
  swipeReceiver->Init({this, &UpgradeRocketPopupNew::OnSwipeStart}, {this, &UpgradeRocketPopupNew::OnSwipeFinish});
  // Each selector learns its own place, which must equal the index of the rocket it stands for.
  for (int i = 0; i < int(std::size(selectors)); ++i) selectors[i]->Init(*this, i);
}

// Looked up afresh on each call, so it follows rocketIndex and the current world. The index must
// be in range, which SetRocketItem and OnWorldChange see to.
RocketItem& UpgradeRocketPopupNew::Rocket() const { return game->rocketStationManager->GetRocket(rocketIndex); }

int UpgradeRocketPopupNew::RocketCount() const {
  // Capped by the places in the layout, as there is one selector for each rocket shown.
  return std::min(int(game->rocketStationManager->rocketStation->rocketItems.size()), HorizontalRocketLayout::kPlaces);
}

bool UpgradeRocketPopupNew::IsFree() const {
  // Free money covers just the first rocket on Earth. This affects the price shown and the look of
  // the buttons; the payment itself goes through the activity manager.
  return game->activityManager->isFreeMoney && rocketIndex == 0 && game->IsIn(World::Earth);
}

bool UpgradeRocketPopupNew::IsLocked(const RocketItem& rocket) const {
  // A rocket that is not built yet is checked as level 0, whatever its level field holds.
  return game->airportLevelManager->IsRocketStationLocked(rocket.id, rocket.isActive ? rocket.level : 0);
}

bool UpgradeRocketPopupNew::IsTop(const RocketItem& rocket) const {
  return rocket.level >= game->airportLevelManager->GetRocketMaxLevel()[rocket.id];
}

// Used for the notification on the selectors. Unlike the buttons in RefreshButton, it counts
// neither free money nor the gem offer.
bool UpgradeRocketPopupNew::CanBuy(const RocketItem& rocket) const {
  return !IsLocked(rocket) && rocket.buildState == BuildState::None &&
         game->activityManager->CanAfford(rocket.GetUpgradeCost());
}

// The popup must be showing before SetRocketItem, since RefreshAll does nothing while it is
// hidden. The opening is counted last, because the count reads the research button that the
// refresh has set.
void UpgradeRocketPopupNew::ShowPopupAt(int index, bool useDefaultAnim) {
  if (useDefaultAnim) ShowPopup();
  SetRocketItem(index);
  CountOpening();
}

void UpgradeRocketPopupNew::OnSlidIn() { ShowPopupAt(0, false); }

void UpgradeRocketPopupNew::OnWorldChange() {
  Popup::OnWorldChange();
  // The new world may have fewer rockets, so the index is corrected before anything looks up a
  // rocket by it.
  if (rocketIndex >= RocketCount()) rocketIndex = 0;
  RefreshAll();
}

void UpgradeRocketPopupNew::SetRocketItem(int index) {
  if (index < 0 || index >= RocketCount()) return;
  // The gem offer buys whichever rocket is chosen at that moment, so it must not outlive a change
  // of rocket.
  if (index != rocketIndex) uiManager->popupInstantUpgrade->Withdraw();
  rocketIndex = index;
  // The track is rebuilt even for the same index, which brings it up to date with the current
  // level and top level on each opening. The snap comes after the refresh and puts the current
  // stop in view.
  milestoneUi->Reset(*game, Rocket().level, game->airportLevelManager->GetRocketMaxLevel()[index],
                     game->rocketStationManager->GetMilestonelist(index));
  RefreshAll();
  milestoneUi->SnapToMilestone(Rocket().level);
}

void UpgradeRocketPopupNew::OnSwipeFinish(vec2 at) {
  // Only the horizontal ends of the swipe count. From 400 to 250 the finger went left, which
  // brings the next rocket; an equal x changes nothing.
  if (at.x != swipeStart.x) SetRocketItem(rocketIndex + (at.x < swipeStart.x ? 1 : -1));
}

// ---- what it shows

void UpgradeRocketPopupNew::RefreshAll() {
  if (!isShowing) return;
  UpdateHorizontalSelectors();
  RefreshText();
  RefreshFigures();
  RefreshPrices();
  RefreshButton();
  // Decides between the two blocks and ends with the countdown, so timer texts are current after
  // each refresh.
  SetUpgradeButton(!Rocket().isActive);
  RefreshIndicators();
  managerSlot.Refresh(rocketIndex, Rocket().isAuto);
  if (!uiManager->popupLevelUp->isShowing) milestoneUi->RefreshMilestone(Rocket().level);  // it moves on with the claim
  RefreshHead();
}

void UpgradeRocketPopupNew::UpdateHorizontalSelectors() {
  constexpr int kLastLooks = 7;
  const RocketStationManager& rockets = *game->rocketStationManager;
  layout->SetRocketCount(RocketCount());
  for (int i = 0; i < RocketCount(); ++i) {
    const RocketItem& rocket = rockets.GetRocket(i);
    // Capped so that image 8 is the highest one asked for: looks 3 gives image 4, looks 9 gives
    // image 8.
    const int looks = std::min(rockets.GetVisualRocketProgressLevel(rocket.level, i), kLastLooks);
    selectors[i]->UpdateRocket(game->assetManager->GetRocketImage(looks + 1), rocket.isActive);
    // The chosen rocket gets no mark, as its own button is already on the panel.
    selectors[i]->UpdateNotification(i != rocketIndex && CanBuy(rocket));
  }
  leftButton->SetActive(rocketIndex > 0);
  rightButton->SetActive(rocketIndex < RocketCount() - 1);
  layout->SetSelectedRocket(rocketIndex, true);
}

static double PerMinute(const RocketItem& rocket, int level) {
  // A rate of 0.256 a second becomes 15.36 and then 15.4 a minute.
  return Util::Round(rocket.GetPassengerPerSec(level, true) * 60, 1);
}

void UpgradeRocketPopupNew::RefreshText() {
  int built = 0;
  double perMinute = 0;
  for (auto& rocket : game->rocketStationManager->rocketStation->rocketItems) {
    // Rockets that are not built add neither to the count nor to the total. The total sums rates
    // already rounded by PerMinute, so it agrees with the figures shown for the single rockets.
    if (!rocket->isActive) continue;
    ++built;
    perMinute += PerMinute(*rocket, rocket->level);
  }
  rocketCount->SetText(Format("{0}/{1}", built, RocketCount()));
  totalPaxCount->SetText(TextUtil::PaxFormatter(Util::Round(perMinute, 1)));
  alert.Show(game->rocketStationManager->isMax());
  autoDepartIndicator->SetActive(Rocket().isAuto);

  const int last = int(std::size(TextConfig::ROCKET_NAME)) - 1;
  const int looks = game->rocketStationManager->GetVisualRocketProgressLevel(Rocket().level, rocketIndex);
  // The name follows the looks, and looks beyond the table keep its last name. The text key counts
  // from 1, so index 0 reads ROCKET_1.
  rocketNameText->SetText(
      Say("ROCKET_" + std::to_string(rocketIndex + 1), TextConfig::ROCKET_NAME[std::min(looks, last)]));
}

void UpgradeRocketPopupNew::RefreshFigures() {
  const RocketItem& rocket = Rocket();
  const int next = rocket.level + 1;
  const bool isTop = IsTop(rocket);
  const double time = double(rocket.GetWaitingTime(true) + rocket.GetLoadingTime(true));
  // Only the waiting time is asked for the next level; the loading time enters both sums
  // unchanged.
  const double nextTime = double(rocket.GetWaitingTime(next, true) + rocket.GetLoadingTime(true));
  // Times come in milliseconds: 4320 turns into 4.32 and is shown as 4.3s.
  const auto seconds = [](double ms) { return Format("{0}s", Util::Round(ms / 1000, 1)); };
  passengerPerMinText->SetText(Format("{0}", PerMinute(rocket, rocket.level)));
  processTimeText->SetText(seconds(time));
  capacityCountText->SetText(std::to_string(rocket.GetTransportCapacity(true)));
  // isTop is passed along because a rocket at its top level has no next value to compare with.
  PriceTag::ShowNext(*nextPassengerPerMinText, *passengerPerMinText, Format("{0}", PerMinute(rocket, next)), isTop);
  PriceTag::ShowNext(*nextProcessTimeText, *processTimeText, seconds(nextTime), isTop);
  PriceTag::ShowNext(*nextCapacityText, *capacityCountText, std::to_string(rocket.GetTransportCapacity(next, true)),
                     isTop);
}

void UpgradeRocketPopupNew::RefreshPrices() {
  const RocketItem& rocket = Rocket();
  const Cost cost = rocket.GetUpgradeCost();
  const std::string price = PriceTag::Money(*game, cost.moneyCost, IsFree()), stones = PriceTag::Stones(*game, cost);
  // Both blocks get the same texts, since SetUpgradeButton shows only one of them, and which one
  // can change with the next refresh.
  for (Text* text : {upgradeButtonPrice, buildPriceText}) text->SetText(price);
  for (Text* text : {upgradeButtonOrePrice, buildOrePriceText}) {
    text->SetText(stones);
    // A cost without stones gives an empty text, and its widget is hidden along with it.
    text->SetActive(!stones.empty());
  }
  const std::string time = TimeUtil::TimeToString(rocket.GetBuildTime(), TimeUtil::kLettersNoDays);
  buildButtonTimeText->SetText(Say(CopyEnum::ROCKET_BUTTON_BUILDTIME, time));
  upgradeButtonTimeText->SetText(Say(CopyEnum::ROCKET_UPGRADE_DELIVERYTIME, time));
  buttonBuyAuto->SetActive(!rocket.isAuto);
  buttonBuyAutoPrice->SetText(
      TextUtil::Coin2Formatter(Util::CurrencyToString(rocket.managerPrice), game->IS_IN_EVENT_WORLD));

  const AirportLevelManager& port = *game->airportLevelManager;
  // The upgrade asks for the port level needed by the next rocket level, while the requirement of
  // the build block asks for the rocket's present one. For a rocket at level 4 the first line asks
  // about 5.
  upgradeLockedText->SetText(
      PriceTag::PortLevel(*game, port.GetAirportLevelRequiredForRocketUpgrade(rocket.id, rocket.level + 1)));
  requirementText->SetText(
      PriceTag::PortLevel(*game, port.GetAirportLevelRequiredForRocketUpgrade(rocket.id, rocket.level)));
}

void UpgradeRocketPopupNew::RefreshButton() {
  const RocketItem& rocket = Rocket();
  const Cost cost = rocket.GetUpgradeCost();
  const bool canPay = game->activityManager->CanAfford(cost) || IsFree(), isLocked = IsLocked(rocket);
  // A button can be tapped without enough money as long as the gem offer is available. It is then
  // painted as not payable, and the tap leads to the offer in OnClickUpgradeButton. A locked
  // rocket stays untappable in either case.
  const bool canBuy = !isLocked && (canPay || PriceTag::IsOffered(*game, cost, rocket.GetBuildTime()));
  PriceTag::Paint(*upgradeButton, canPay, PriceTag::Shape::Wide);
  PriceTag::Paint(*buildButton, canPay, PriceTag::Shape::Framed);
  upgradeButton->SetInteractable(canBuy);
  buildButton->SetInteractable(canBuy);
  buttonBuyAuto->SetInteractable(rocket.isActive && !rocket.isAuto &&
                                 game->activityManager->IsMoneySufficient(rocket.managerPrice));
  upgradeButtonLayout->SetActive(!isLocked);
  // The order part and the notice that the top level is reached exclude each other, so exactly one
  // of them shows.
  upgradeBlockContent->SetActive(!IsTop(rocket));
  levelMaxedText->SetActive(IsTop(rocket));
}

void UpgradeRocketPopupNew::RefreshIndicators() {
  boosts.Refresh(rocketIndex, Rocket().buildState == BuildState::None);
  indicatorLowerHighlight->SetActive(
      game->staffManager->IsBoosting(StationName::AirTrafficOperator, rocketIndex, Buff::Effect::ReduceProcessTime));
}

// ---- built or not, ordered or not

void UpgradeRocketPopupNew::SetUpgradeButton(bool isPurchase) {
  locked->SetActive(isPurchase);
  unlocked->SetActive(!isPurchase);
  isPurchase ? ShowBuildBlock() : ShowUpgradeBlock();
  // Must come last: it picks the countdown by whether the build bar is visible in the tree, which
  // depends on the block and on the bar set just before.
  UpdateBuildCountdownTimer();
}

void UpgradeRocketPopupNew::ShowUpgradeBlock() {
  const RocketItem& rocket = Rocket();
  levelText->SetText(Say(CopyEnum::ROCKET_LEVEL_DESC, rocket.level));
  levelText->SetColor(unlockedTextColor);
  const bool needsStones = rocket.GetUpgradeCost().HasStones();
  // Indexed by the build state, so the entries must keep the order none, building, waiting for
  // activation. The first description depends on whether the upgrade also costs stones.
  const OrderBlock::Look looks[] = {
      {CopyEnum::ROCKET_UPGRADE_HEADER, needsStones ? CopyEnum::ROCKET_UPGRADE_DESC : CopyEnum::ROCKET_UPGRADE_DESC_2,
       sparepartOrderColor},
      {CopyEnum::ROCKET_UPGRADE_HEADER_ACTIVE, CopyEnum::ROCKET_UPGRADE_DESC_ACTIVE, sparepartOrderedColor},
      {CopyEnum::ROCKET_UPGRADE_HEADER_ARRIVED, CopyEnum::ROCKET_UPGRADE_DESC_ARRIVED, sparepartArrivedColor}};
  parts->Show(rocket.buildState, looks[int(rocket.buildState)]);
}

void UpgradeRocketPopupNew::ShowBuildBlock() {
  constexpr CopyEnum kOrdinals[] = {CopyEnum::FIRST, CopyEnum::SECOND, CopyEnum::THIRD, CopyEnum::FOURTH};
  const BuildState state = Rocket().buildState;
  // The lock matters only before an order. A rocket under construction or ready to open shows its
  // progress even if the port level would lock it.
  const bool isLocked = state == BuildState::None && IsLocked(Rocket());
  // In the order of the build states, like the looks of the upgrade block.
  constexpr CopyEnum kStates[] = {CopyEnum::ROCKET_UNLOCKED_DESC_1, CopyEnum::BUILD_PROGRESS_TITLE,
                                  CopyEnum::HUD_EXPEDITION_READY};
  levelText->SetText(Say(isLocked ? CopyEnum::ROCKET_LOCKED : kStates[int(state)]));
  levelText->SetColor(isLocked ? lockedTextColor : unlockedTextColor);
  requirementBlock->SetActive(isLocked);
  buildBlock->SetActive(!isLocked);
  // Exactly one of the three buttons is active: build, skip or open, one for each build state. The
  // bar goes together with skip.
  buildButton->SetActive(state == BuildState::None);
  buildTimerBar->SetActive(state == BuildState::Building);
  skipBuildButton->SetActive(state == BuildState::Building);
  openButton->SetActive(state == BuildState::WaitingActivation);
  // The final text names the rocket by an ordinal from a table of four, so the layout must not
  // offer more places than that without adding words to it.
  buildDesc->SetText(state == BuildState::None ? Say(CopyEnum::ROCKET_UNLOCKED_DESC_2)
                     : state == BuildState::Building
                         ? Say(CopyEnum::ROCKET_UNDER_CONSTRUCTION)
                         : Say(CopyEnum::ROCKET_CONSTRUCTION_DONE, Say(kOrdinals[rocketIndex])));
}

void UpgradeRocketPopupNew::UpdateBuildCountdownTimer() {
  // A visible bar means a rocket being built for the first time; in any other case the timer
  // belongs to the order of an upgrade.
  if (buildTimerBar->IsActiveInTree())
    UpdateConstruction();
  else
    parts->UpdateCountdown(*game, *Rocket().buildTimer, CopyEnum::ROCKET_UPGRADE_DELIVERYTIME_ARRIVED);
}

void UpgradeRocketPopupNew::UpdateConstruction() {
  Timer& timer = *Rocket().buildTimer;
  // Refreshed before the text, the bar and the gem price, which all read this timer.
  const bool isDone = timer.Refresh(*game->timeManager);
  buildTimerText->SetText(isDone ? "Ready" : timer.GetString());
  // The bar shows the share that is left and drains towards 0: 15 of 60 seconds remaining gives
  // 0.25. A timer without duration shows 0 instead of dividing by it.
  buildTimerBar->SetValue(timer.duration > 0 ? float(timer.remaining) / float(timer.duration) : 0);
  skipBuildPrice->SetText(TextUtil::Gem2Formatter(GemSkip::GetPrice(*game, timer)));
}

void UpgradeRocketPopupNew::UpdateCooldown(const std::shared_ptr<Timer>& timer) {
  if (!isShowing) return;
  using Phase = TripDisplay::Phase;
  const RocketItem& rocket = Rocket();
  // Flying and waiting both count as away. The launch button needs a rocket on standby that is
  // active and does not depart by itself; all other cases, such as an automatic rocket on standby,
  // fall through to preparing, which hides it.
  const Phase phase =
      rocket.state == RocketItemState::Loading                                                    ? Phase::Loading
      : rocket.state == RocketItemState::Transporting || rocket.state == RocketItemState::Waiting ? Phase::Away
      : rocket.state == RocketItemState::Standby && rocket.isActive && !rocket.isAuto             ? Phase::Ready
                                                                                                  : Phase::Preparing;
  // Without a timer from the caller, the rocket's own one is shown.
  trip.Show(phase, timer ? *timer : *rocket.timer, Say(CopyEnum::ROCKET_DEPARTED),
            Say(CopyEnum::ROCKET_NEXT,
                TextUtil::GreenText(game->rocketStationManager->GetRemainingTime(rocketIndex, false))));
}
