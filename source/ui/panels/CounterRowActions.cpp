// What the player does with a gate from its card.
#include "core/data/AssetManager.h"
#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/Util.h"
#include "engine/base/Format.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Engine.h"
#include "framework/copy/Say.h"
#include "ground/hall/Counter.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"
#include "ground/hall/CounterMilestone.h"
#include "popups/managers/PopupStaffPicker.h"
#include "progression/missions/MissionManager.h"
#include "services/analytics/UsageCounts.h"
#include "ui/frame/TweenUtil.h"
#include "ui/frame/UIManager.h"
#include "ui/panels/CounterRow.h"
#include "ui/panels/InstantUpgradeInfoPopup.h"
#include "ui/panels/MilestoneText.h"
#include "ui/panels/PopupLevelUp.h"
#include "ui/panels/UpgradeCounterPopupNew.h"

using SFX = SoundManager::SFX;

// Ids count from 0, so the gate with id 0 is named Gate 1.
static std::string Named(const CounterItem& counter) { return Format("Gate {0}", counter.id + 1); }

// Pays for a new gate or for the next level of an open one. A tap that does not suit the stage is
// dropped, such as one on buttonNew after building has begun, which would pay a second time.
void CounterRow::OnClickUpgradeButton(bool isNew) {
  const bool isWanted = isNew ? !counter->isActive && counter->buildState == BuildState::None : counter->isActive;
  if (!IsPanelShown() || !isWanted) return;
  const Cost cost = counter->GetUpgradeCost();
  // Payment is tried first. If it fails, a free gate still goes on, and for others the offer in
  // gems takes over. This has to stand before the next statement, because IsFree reads
  // isFreeMoney.
  if (!game->activityManager->BuyWithOres("Gate", Named(*counter), cost) && !IsFree()) return OfferGems(cost, isNew);

  game->activityManager->isFreeMoney = false;
  // An offer still open was made for a shortage that is now settled, and accepting it would buy
  // once more.
  uiManager->popupInstantUpgrade->Withdraw();
  if (isNew)
    game->counterManager->StartBuildCounter(*counter);
  else
    UpgradeStation();
  Refresh();
  game->soundManager->playSFX(SFX::BuyHit);
  uiManager->ShowLostCoinParticle((isNew ? buttonNew : buttonUpgrade)->ScreenPosition());
}

// Hands over the whole cost, the missing part and the building time. That time is divided by
// secondMS here, and the popup multiplies it again for display. An upgrade passes 0, which leaves
// the time out of the popup's text.
void CounterRow::OfferGems(const Cost& cost, bool isNew) {
  GetEngine().pointer.Drop(*object);  // a finger that is still down would ask again and again
  uiManager->popupInstantUpgrade->ShowPopup(isNew ? *buttonNew : *buttonUpgradeAnchor, cost,
                                            game->activityManager->GetRequiredCost(cost),
                                            isNew ? counter->buildTime / TimeUtil::secondMS : 0,
                                            {this, &CounterRow::BuyForGems, isNew}, "Gate", Named(*counter));
}

// AcceptOffer calls this after the gems are paid and the cost is settled, so nothing is charged
// here. The building time was part of the price, hence the AutoFinish call for a new gate.
void CounterRow::BuyForGems(bool isNew) {
  if (isNew)
    game->counterManager->StartBuildCounterAutoFinish(*counter);
  else
    UpgradeStation();
  Refresh();
  game->soundManager->playSFX(SFX::BuyHit);
}

// Raises the gate by a level; opening a finished gate comes through here too. Milestone and
// figures are read before and after UpgradeCounter, and the differences decide what is celebrated
// and which figures punch.
void CounterRow::UpgradeStation() {
  // Times 600 and rounded to a whole number, this compares tenths of a passenger per minute: 0.125
  // per second gives 75, which stands for 7.5. A change too small to alter that causes no punch.
  const auto perMinute = [this] { return Util::Round(double(counter->GetPassengerPerSec(true)) * 600, 0); };
  const auto* before = game->counterManager->GetCurrentMilestone(*counter);
  const double pax = perMinute(), ticket = counter->GetTicketPrice(true);
  game->activityManager->isFreeMoney = false;
  game->counterManager->UpgradeCounter(*counter);
  counter->buildState = BuildState::None;

  const auto* milestone = game->counterManager->GetCurrentMilestone(*counter);
  // Null means no milestone yet. The pointers are compared, so the lookup must return the same
  // address for as long as the milestone stays the same.
  if (milestone && milestone != before)
    CelebrateMilestone(*milestone);
  else
    uiManager->popupUpgradeCounterNew->CheckSpaceportProgress();
  uiManager->popupUpgradeCounterNew->OnGateRaised();
  TweenUtil::PopPunch(*levelText, 1.1f);
  const auto punch = [](Widget& figure) { TweenUtil::PopPunch(figure, 1.05f).SetSpeed(2); };
  if (perMinute() != pax) punch(*paxLayout);
  if (counter->GetTicketPrice(true) != ticket) punch(*ticketLayout);
}

void CounterRow::CelebrateMilestone(const CounterMilestone& milestone) {
  const RewardType reward = milestone.rewardType;
  // With the level-up popup, the port check waits until the player claims the reward, so the two
  // don't overlap. In the other branch it runs at once.
  const Callback<> checkPort(uiManager->popupUpgradeCounterNew, &StationPanel::CheckSpaceportProgress);
  if (milestone.visualProgressLevel == 1) {
    const int looks = game->counterManager->GetVisualProgressLevel(*counter);
    const auto icon = [&](int level) { return game->assetManager->GetCounterMilestoneIcon(true, level, reward); };
    uiManager->popupLevelUp->Show(
        {.level = counter->level,
         .title = Say(CopyEnum::CHECKIN_MILESTONESUCCESS_HEADER, counter->name),
         .icon = icon(looks + 1),
         .oldIcon = icon(looks),
         .rewardType = reward,
         .rewardValue = milestone.rewardValue,
         .buffReward = reward == RewardType::None
                           ? MilestoneText::Bonus(milestone, "icon_reward_price_new", "icon_reward_time_new")
                           : std::string(),
         .onClaim = checkPort});
    game->soundManager->playSFX(SFX::VisualUpgrade);
  } else {
    const vec2 at = buttonUpgrade->ScreenPosition();
    if (reward == RewardType::Gems) uiManager->ShowGetCrystalParticle(at);
    // The stone is found by its distance from RedElement, so both enumerations must list the
    // stones in the same order without gaps, and ExplorationElement must begin with red at 0.
    if (reward >= RewardType::RedElement && reward <= RewardType::YellowElement)
      uiManager->ShowGetElementParticle(at, ExplorationElement(int(reward) - int(RewardType::RedElement)));
    uiManager->ShowToastHitCounterMilestone(counter->planetID);
    checkPort();
  }
  game->soundManager->playSFX(SFX::BuyMilestone);
  game->soundManager->playSFX(SFX::FinishUpgradeTrainOrRocket);
}

// UpgradeStation sets buildState back to None, so a second tap fails the test and cannot raise the
// gate again.
void CounterRow::OnClickOpen() {
  if (!IsPanelShown() || counter->isActive || counter->buildState != BuildState::WaitingActivation) return;
  UpgradeStation();
  uiManager->ShowNewCheckInPopup(*counter,
                                 {&game->counterManager->GetCounterObject(counter->id), &Counter::UnboxCounter});
}

void CounterRow::OnClickBuyAuto() {
  // Buy stands last in the chain, so money is taken only once the other tests have passed.
  if (!IsPanelShown() || counter->isAuto || !game->activityManager->Buy(counter->managerPrice)) return;
  game->counterManager->AssignAutoCollect(*counter);
  // Read before Refresh, which hides this button now that the gate is automatic.
  const vec2 at = buttonBuyAuto->ScreenPosition();
  Refresh();
  game->soundManager->playSFX(SFX::GetAutoCollect);
  uiManager->ShowLostCoinParticle(at);
  game->missionManager->UpdateMissionRequirement(MissionRequirementType::BuyStationAuto);
}

void CounterRow::OnClickManage() {
  if (!IsPanelShown()) return;
  game->soundManager->play3dSFX(*object, SFX::TapCheckIn);
  game->counterManager->GetCounterObject(counter->id).ProcessPassenger();
  // Hides the button right away, without waiting for the next regular update.
  UpdateCooldown(true);
  if (!counter->isAuto) ++UsageCounts::Of(*game, &TrackingDataGamePlay::uiTapGateFromPanel);
}

void CounterRow::OnClickHire() {
  if (!IsPanelShown()) return;
  uiManager->popupStaffPicker->ShowTicketingStaffPicker(counter->id);
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_hireManagerGatePanel);
}

void CounterRow::OnClickSkip() {
  if (!IsPanelShown()) return;
  // Taken now and copied into the callback, because the button may be gone from the card by the
  // time that runs.
  const vec2 at = buttonSkipOpen->ScreenPosition();
  game->counterManager->SkipWaitingConstruction(*counter, [this, at] { uiManager->ShowLostCrystalParticle(at); });
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_popup_buy_gateInstantFinish);
}
