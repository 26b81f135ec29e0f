/*
 * Fills the train's panel and turns its buttons into calls on the game's managers. The methods
 * read the train's state through Line() when they run, so after a change RefreshAll is enough to
 * bring an open panel up to date. An order for parts moves through three build states: nothing
 * ordered, on the way, and arrived but not yet installed. OnClickUpgradeButton starts it,
 * OnClickSkipBuild asks to cut the wait short, and OnClickInstall ends it. Init must run first,
 * because it creates the parts block that the per-frame countdown uses.
 */
#include "ui/panels/UpgradeTransportPopupNew.h"

#include <algorithm>

#include "core/data/AssetManager.h"
#include "core/data/SoundManager.h"
#include "core/data/TextConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/AirportLevelData.h"
#include "core/economy/AirportLevelManager.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "departures/train/StationMilestone.h"
#include "departures/train/TransportStationItem.h"
#include "departures/train/TransportStationManager.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "popups/managers/PopupStaffPicker.h"
#include "progression/MilestoneManager.h"
#include "progression/managers/StaffManager.h"
#include "progression/missions/MissionManager.h"
#include "progression/modifiers/BoosterManager.h"
#include "services/analytics/UsageCounts.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/TweenUtil.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"
#include "ui/panels/InstantUpgradeInfoPopup.h"
#include "ui/panels/PopupLevelUp.h"
#include "ui/panels/PriceTag.h"
#include "ui/panels/TransportMilestoneUI.h"

// The members that binding fills: widgets, colours, the small display blocks and the whole
// trainBodyImage array under one name. A widget pointer added to the header but not here would
// stay null, and the code below dereferences them without checking. parts is absent because Init
// builds it.
BIND(UpgradeTransportPopupNew, StationPanel, alert, trip, managerSlot, boosts, upgradeProcessTitleText,
     upgradeProcessDescText, upgradeLockedText, servedPaxCountText, trainNameText, levelText, priceText, oresPriceText,
     priceBuyAutoText, upgradeCountdownText, upgradeSkipCostText, upgradeProcessTimeText, passengerPerMinCountText,
     nextPassengerPerMinText, transportTimeText, nextTransportTimeText, transportCapacityText,
     nextTransportCapacityText, buttonActivateUpgrade, buttonSkipUpgrade, buttonUpgrade, buttonBuyAuto, buttonDepart,
     trainHeadImage, trainBodyImage, trainTailImage, upgradeProcessDescBG, upgradeCountdownSlider, sparepartFinishIcon,
     sparepartContent, levelMaxObject, paxPerMinLayout, CapacityLayout, upgradeButtonLayout, objAutoCollect,
     indicatorCap1, indicatorCap2, transportMilestoneUI, sparepartOrderColor, sparepartOrderedColor,
     sparepartArrivedColor)

using SFX = SoundManager::SFX;

void UpgradeTransportPopupNew::Init(UIManager& root) {
  StationPanel::Init(root);
  alert.Init();
  // From here on bound widgets are dereferenced, so binding must be complete by this point.
  trip.Init(*buttonDepart);
  managerSlot.Init(*game, StationName::TrainOperator, {this, &UpgradeTransportPopupNew::OnClickAssignStaff});
  boosts.Init(*game, StationName::TrainOperator, *indicatorCap1, *indicatorCap2);
  // Built here and not in the constructor because it is given the widgets themselves.
  // SetUpgradeButton and UpdateBuildCountdownTimer use parts without testing it, so neither may
  // run before this.
  parts.emplace(OrderBlock::Widgets{*buttonUpgrade, *buttonSkipUpgrade, *buttonActivateUpgrade,
                                    *upgradeProcessTitleText, *upgradeProcessDescText, *upgradeProcessTimeText,
                                    *upgradeCountdownText, *upgradeSkipCostText, *upgradeProcessDescBG,
                                    *upgradeCountdownSlider, *sparepartFinishIcon});
  buttonUpgrade->onClick.Set({this, &UpgradeTransportPopupNew::OnClickUpgradeButton});
  buttonSkipUpgrade->onClick.Set({this, &UpgradeTransportPopupNew::OnClickSkipBuild});
  buttonActivateUpgrade->onClick.Set({this, &UpgradeTransportPopupNew::OnClickInstall});
  buttonBuyAuto->onClick.Set({this, &UpgradeTransportPopupNew::OnClickBuyAuto});
  buttonDepart->onClick.Set({this, &UpgradeTransportPopupNew::OnClickDepart});
  ResetTrack();
}

// Looked up on each call and not stored, so after a world change the panel reads the train the
// manager holds then.
TransportStationItem& UpgradeTransportPopupNew::Line() const {
  return *game->transportStationManager->transportStation;
}

// Asks with the level the train has now, whereas the requirement text in RefreshPrices asks about
// level + 1.
bool UpgradeTransportPopupNew::IsLocked() const {
  return game->airportLevelManager->IsTrainStationLocked(Line().level);
}

// Lays the milestone track out anew for the current level and the highest one. This is done at
// Init and on a world change; ordinary refreshes only update the existing track through
// RefreshMilestone.
void UpgradeTransportPopupNew::ResetTrack() {
  transportMilestoneUI->Reset(*game, Line().level, game->airportLevelManager->GetTrainMaxLevel(),
                              game->milestoneManager->GetStationMilestoneList());
}

// Uses >= so that a level beyond the maximum also counts as the top.
bool UpgradeTransportPopupNew::IsTop() const { return Line().level >= game->airportLevelManager->GetTrainMaxLevel(); }

// The base call comes first because RefreshAll does nothing unless isShowing is set. The track is
// then snapped to the current level, after its milestones have been refreshed.
void UpgradeTransportPopupNew::ShowPopup() {
  StationPanel::ShowPopup();
  RefreshAll();
  transportMilestoneUI->SnapToMilestone(Line().level);
  CountOpening();
}

// Sliding in is a full opening: it refreshes, snaps the track and is counted like one.
void UpgradeTransportPopupNew::OnSlidIn() { ShowPopup(); }

// The track is reset even when the panel is hidden, since RefreshAll returns early then and would
// not do it.
void UpgradeTransportPopupNew::OnWorldChange() {
  ResetTrack();
  RefreshAll();
  Popup::OnWorldChange();
}

// Runs on every frame, and also from SetUpgradeButton so that a new state shows its countdown at
// once. buildTimer is dereferenced in every build state, so the train must have one even when
// nothing is on order.
void UpgradeTransportPopupNew::UpdateBuildCountdownTimer() {
  parts->UpdateCountdown(*game, *Line().buildTimer, CopyEnum::ROCKET_UPGRADE_ARRIVED);
}

// ---- what it shows

void UpgradeTransportPopupNew::RefreshAll() {
  // A hidden panel may go stale, because ShowPopup refreshes it on opening.
  if (!isShowing) return;
  RefreshText();
  RefreshButton();
  RefreshHead();
  transportMilestoneUI->RefreshMilestone(Line().level);
}

void UpgradeTransportPopupNew::RefreshText() {
  RefreshFigures();
  RefreshTrain();
  RefreshPrices();
  // The boosts are told whether no order is open, so they have to be refreshed whenever the build
  // state changes.
  boosts.Refresh(0, Line().buildState == BuildState::None);
  managerSlot.Refresh(0, Line().isAuto);
}

void UpgradeTransportPopupNew::RefreshFigures() {
  const TransportStationItem& line = Line();
  // Per second to per minute, rounded to one decimal: 0.33 a second gives 19.8. Both passenger
  // texts use this one rounded value and so cannot disagree.
  const double perMinute = Util::Round(game->transportStationManager->GetPassengerTransportedPerSec(true) * 60.0, 1);
  // Milliseconds to seconds with one decimal: 12340 gives 12.3s.
  const auto seconds = [](double ms) { return Format("{0}s", Util::Round(ms / 1000, 1)); };
  levelText->SetText(Format("LVL {0}", line.level));
  servedPaxCountText->SetText(TextUtil::PaxFormatter(perMinute));
  passengerPerMinCountText->SetText(Format("{0}", perMinute));
  transportCapacityText->SetText(std::to_string(line.GetTransportCapacity(true)));
  transportTimeText->SetText(seconds(double(line.GetTotalTime(true))));

  const bool isTop = IsTop();
  const int next = line.level + 1, capacity = line.GetTransportCapacity(next, true);
  // A whole round trip at the next level. Only the waiting time is asked for that level;
  // preparing, loading and transport are taken as they are now.
  const double time = double(line.GetWaitingTime(next, true) + line.GetPrepareTime(true) + line.GetLoadingTime(true) +
                             line.GetTransportTime(true));
  // The next rate is worked out here from capacity and time in milliseconds: 45 passengers in
  // 40000 ms make 67.5 a minute. time is a double, which keeps the division from being cut to a
  // whole number. isTop is passed along because a train at the top has no next level to show.
  PriceTag::ShowNext(*nextPassengerPerMinText, *passengerPerMinCountText,
                     Format("{0}", Util::Round(capacity / time * 60000, 1)), isTop);
  PriceTag::ShowNext(*nextTransportCapacityText, *transportCapacityText, std::to_string(capacity), isTop);
  PriceTag::ShowNext(*nextTransportTimeText, *transportTimeText, seconds(time), isTop);
}

void UpgradeTransportPopupNew::RefreshTrain() {
  constexpr int kLastLooks = 8;
  const TransportStationManager& trains = *game->transportStationManager;
  const AssetManager& pictures = *game->assetManager;
  const bool isTop = trains.IsLevelMaxed();
  // Picture numbers run one ahead of the stage, so stage 0 uses looks 1. A train at the maximum
  // level uses the last looks whatever its stage.
  const int stage = trains.GetVisualProgressLevel(Line().level), looks = isTop ? kLastLooks : stage + 1;
  // At the maximum level all the body images are shown. Otherwise a length of 3 shows cars 0 to 2
  // and the loop below hides 3 to 5.
  const int cars = isTop ? int(std::size(trainBodyImage)) : trains.GetVisualTrainLength();
  trainHeadImage->SetPicture(pictures.GetTrainHeadImage(looks));
  trainTailImage->SetPicture(pictures.GetTrainTailImage(looks));
  for (int i = 0; i < int(std::size(trainBodyImage)); ++i) {
    trainBodyImage[i]->SetPicture(pictures.GetTrainBodyImage(looks));
    trainBodyImage[i]->SetActive(i < cars);
  }
  const int last = int(std::size(TextConfig::TRAIN_NAME)) - 1;
  // The stage is capped at the last entry so that it cannot index past the table: with five names,
  // stage 6 would still give entry 4.
  trainNameText->SetText(TextConfig::TRAIN_NAME[isTop ? last : std::min(stage, last)]);
}

void UpgradeTransportPopupNew::RefreshPrices() {
  const TransportStationItem& line = Line();
  const Cost cost = line.GetUpgradeCost();
  const std::string stones = PriceTag::Stones(*game, cost);
  priceText->SetText(PriceTag::Money(*game, cost.moneyCost));
  oresPriceText->SetText(stones);
  // With no ore text to show, the label is switched off and not left blank.
  oresPriceText->SetActive(!stones.empty());
  upgradeProcessTimeText->SetText(
      Say(CopyEnum::ROCKET_UPGRADE_DELIVERYTIME,
          TimeUtil::TimeToString(game->transportStationManager->GetBuildTime(), TimeUtil::kLettersNoDays)));
  // The port level needed for the next train level: at level 9 this asks about level 10.
  upgradeLockedText->SetText(
      PriceTag::PortLevel(*game, game->airportLevelManager->GetAirportLevelRequiredForTrainUpgrade(line.level + 1)));
  // The buy button and the automatic sign are opposites, so exactly one of them is active.
  buttonBuyAuto->SetActive(!line.isAuto);
  objAutoCollect->SetActive(line.isAuto);
  priceBuyAutoText->SetText(
      TextUtil::Coin2Formatter(Util::CurrencyToString(line.managerPrice), game->IS_IN_EVENT_WORLD));
}

void UpgradeTransportPopupNew::RefreshButton() {
  // Goes first because the parts block was also given buttonUpgrade; the colour and interactable
  // state set below then have the last word.
  SetUpgradeButton();
  const TransportStationItem& line = Line();
  const Cost cost = line.GetUpgradeCost();
  const bool canPay = game->activityManager->CanAfford(cost), isLocked = IsLocked();
  PriceTag::Paint(*buttonUpgrade, canPay, PriceTag::Shape::Wide);
  // A player who cannot pay may still press the button when an offer applies, since the click then
  // opens the instant upgrade popup. The paint above follows canPay alone, so a button can look
  // unaffordable and still respond. A locked train blocks it in both cases.
  buttonUpgrade->SetInteractable(
      !isLocked && (canPay || PriceTag::IsOffered(*game, cost, game->transportStationManager->GetBuildTime())));
  buttonBuyAuto->SetInteractable(!line.isAuto && game->activityManager->IsMoneySufficient(line.managerPrice));
  alert.Show(game->transportStationManager->isMax());
  upgradeButtonLayout->SetActive(!isLocked);

  levelMaxObject->SetActive(IsTop());
  sparepartContent->SetActive(!IsTop());
}

// Has no isShowing check, so a call from outside also updates the HUD notification while the panel
// is hidden.
void UpgradeTransportPopupNew::SetUpgradeButton() {
  const BuildState state = Line().buildState;
  // True when the port is at its highest level or the train is locked; it only selects which
  // description goes with an empty order.
  const bool isLast =
      game->airportLevelManager->CurrentAirportLevelData->level >= game->airportLevelManager->AirportLevelMax() ||
      IsLocked();
  // Indexed by the numeric value of BuildState, so the rows must keep the enum's order: nothing
  // ordered, on the way, arrived. A new state needs a row here, or the lookup would read past the
  // end.
  const OrderBlock::Look looks[] = {
      {CopyEnum::TRAIN_UPGRADE_HEADER, isLast ? CopyEnum::TRAIN_UPGRADE_DESC : CopyEnum::TRAIN_UPGRADE_DESC_2,
       sparepartOrderColor},
      {CopyEnum::TRAIN_UPGRADE_HEADER_ACTIVE, CopyEnum::TRAIN_UPGRADE_DESC_ACTIVE, sparepartOrderedColor},
      {CopyEnum::TRAIN_UPGRADE_HEADER_ARRIVED, CopyEnum::TRAIN_UPGRADE_DELIVERYTIME_ARRIVED, sparepartArrivedColor}};
  parts->Show(state, looks[int(state)]);
  UpdateBuildCountdownTimer();
  // Raised while parts wait to be installed and withdrawn in the other states.
  uiManager->hud->ShowSparePartTrainNotification(state == BuildState::WaitingActivation);
}

// timer may be null, in which case the train's own timer is used and must exist.
void UpgradeTransportPopupNew::UpdateCooldown(const std::shared_ptr<Timer>& timer) {
  if (!isShowing) return;
  using Phase = TripDisplay::Phase;
  const TransportStationItem& line = Line();
  // Until the first launch tutorial is done the phase stays Preparing, whatever the train is
  // doing. After that Loading is tested first, and any other state but Standby counts as Away. A
  // train on standby is Ready only without an operator; an automatic one keeps showing Preparing.
  Phase phase = Phase::Preparing;
  if (game->tutorialManager->IsDone(TutorialEvent::FirstLaunchTrain))
    phase = line.state == TrainState::Loading   ? Phase::Loading
            : line.state != TrainState::Standby ? Phase::Away
            : line.isAuto                       ? Phase::Preparing
                                                : Phase::Ready;
  trip.Show(phase, timer ? *timer : *line.timer, Say(CopyEnum::TRAIN_DEPARTED),
            Say(CopyEnum::TRAIN_NEXT, TextUtil::GreenText(game->transportStationManager->GetRemainingTime(false))));
}

// ---- what the player does

void UpgradeTransportPopupNew::OnClickUpgradeButton() {
  TransportStationManager& trains = *game->transportStationManager;
  // The build state is checked as well, so that a second click cannot pay for another order while
  // one is open.
  if (!isShowing || IsLocked() || Line().buildState != BuildState::None) return;
  const Cost cost = Line().GetUpgradeCost();
  // A failed payment leads to the instant upgrade popup, which gets the full cost, the cost still
  // required, the build time in seconds and the manager call that starts a build finishing by
  // itself. Nothing further happens here in that case.
  if (!game->activityManager->BuyWithOres("Train", "Train", cost))
    return uiManager->popupInstantUpgrade->ShowPopup(
        *buttonUpgrade, cost, game->activityManager->GetRequiredCost(cost), trains.GetBuildTime() / TimeUtil::secondMS,
        {&trains, &TransportStationManager::StartBuildTrainAutoFinish}, "Train", "Train");
  // The cost has been paid by now, so nothing between here and StartBuildTrain may return early.
  uiManager->popupInstantUpgrade->Withdraw();
  uiManager->ShowLostCoinParticle(buttonUpgrade->ScreenPosition());
  trains.StartBuildTrain();
  RefreshAll();
  game->soundManager->playSFX(SFX::BuyHit);
}

void UpgradeTransportPopupNew::OnClickSkipBuild() {
  // The position is taken now and copied into the callback, so the particles start where the
  // button was at the click. The callback also holds this, so the panel must outlive it.
  const vec2 at = buttonSkipUpgrade->ScreenPosition();
  game->transportStationManager->SkipWaitingUpgrade([this, at] { uiManager->ShowLostCrystalParticle(at); });
  // Outside the callback, so it counts clicks and not completed skips.
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_popup_buy_trainInstantFinish);
}

// Installing is possible only once the parts have arrived. The manager's UpgradeStation is called
// here, not this panel's method of the same name, which only shows the result.
void UpgradeTransportPopupNew::OnClickInstall() {
  if (Line().buildState == BuildState::WaitingActivation) game->transportStationManager->UpgradeStation();
}

// Expects the level to have been raised already, since it reads the new one from Line(). It does
// not check isShowing, so the popup, toast and progress check happen even when RefreshAll skips a
// hidden panel.
void UpgradeTransportPopupNew::UpgradeStation() {
  const int level = Line().level;
  // level is copied into the callback, so the scroll goes to this milestone even if the train
  // rises again meanwhile.
  transportMilestoneUI->UpgradeMilestone(level,
                                         [this, level] { transportMilestoneUI->AnimateScrollToMilestone(level); });
  RefreshAll();
  TweenUtil::PopPunch(*levelText, 1.1f);

  const StationMilestone* milestone = game->transportStationManager->GetCurrentMilestone();
  // There may be no milestone at this level. Only one whose visualProgressLevel is 1 brings the
  // level-up popup with old and new pictures; the rest get a toast.
  if (milestone && milestone->visualProgressLevel == 1) {
    const AssetManager& pictures = *game->assetManager;
    const int looks = game->transportStationManager->GetVisualProgressLevel(Line().level);
    // Pictures use the numbering from RefreshTrain, one ahead of the stage: at stage 2 the new
    // train is picture 3 and the old one picture 2. The spaceport progress check is handed over as
    // onClaim, so it waits until the reward is claimed.
    uiManager->popupLevelUp->Show({.level = Line().level,
                                   .title = Say(CopyEnum::TRAIN_MILESTONESUCCESS_HEADER),
                                   .icon = pictures.GetTrainHeadImage(looks + 1),
                                   .secondIcon = pictures.GetTrainBodyImage(looks + 1),
                                   .oldIcon = pictures.GetTrainHeadImage(looks),
                                   .secondOldIcon = pictures.GetTrainBodyImage(looks),
                                   .rewardType = milestone->rewardType,
                                   .rewardValue = milestone->rewardValue,
                                   .onClaim = {this, &StationPanel::CheckSpaceportProgress}});
    game->soundManager->playSFX(SFX::VisualUpgrade);
  } else {
    uiManager->ShowToastUpgradeTrainComplete();
    // No reward to claim on this path, so the check runs at once.
    CheckSpaceportProgress();
  }
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_upgradeNonGemsTrain);
  game->soundManager->playSFX(SFX::FinishUpgradeTrainOrRocket);
}

void UpgradeTransportPopupNew::AnimatePunchLayouts(bool capacity, bool paxPerMin) {
  if (!isShowing) return;
  if (capacity) TweenUtil::PopPunch(*CapacityLayout, 1.05f);
  if (paxPerMin) TweenUtil::PopPunch(*paxPerMinLayout, 1.05f);
}

void UpgradeTransportPopupNew::OnClickBuyAuto() {
  // Buy must stay last: the earlier tests stop the evaluation before money is taken for a hidden
  // panel or a train that already has its operator.
  if (!isShowing || Line().isAuto || !game->activityManager->Buy(Line().managerPrice)) return;
  // Read before RefreshAll, which hides this button once the train is automatic.
  const vec2 at = buttonBuyAuto->ScreenPosition();
  game->transportStationManager->AssignManager();
  RefreshAll();
  game->soundManager->playSFX(SFX::GetAutoCollect);
  uiManager->ShowLostCoinParticle(at);
  game->missionManager->UpdateMissionRequirement(MissionRequirementType::BuyStationAuto);
}

void UpgradeTransportPopupNew::OnClickDepart() {
  if (!isShowing) return;
  game->soundManager->play3dSFX(*object, SFX::TapCheckIn);
  game->transportStationManager->LoadPassenger();
  trip.Depart();
  // Only departures of a train without an operator are counted.
  if (!Line().isAuto) ++UsageCounts::Of(*game, &TrackingDataGamePlay::uiTapTrainFromPanel);
}

// Opens the picker and counts the click; no one is assigned here.
void UpgradeTransportPopupNew::OnClickAssignStaff() {
  if (!isShowing) return;
  uiManager->popupStaffPicker->ShowTrainStaffPicker();
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_hireManagerTrainPanel);
}
