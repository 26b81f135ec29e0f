/*
 * Shows how far the event's passenger goal has come and hands out the prizes along the way.
 * ShowPopup draws what stays fixed while the popup is open, and DoUpdate redraws progress, prize
 * states, the countdown and the close button. Prizes are addressed by slot number: the first six
 * have a panel with picture and details, the last one has its own popup. Once the event is
 * finished, the close button stays hidden until the prizes are claimed, and closing then leaves
 * the event.
 */
#include "popups/missions/PopupEventMilestone.h"

#include <ctime>

#include "core/data/AssetManager.h"
#include "core/data/GameConfig.h"
#include "core/data/SoundManager.h"
#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
#include "core/time/TimeUtil.h"
#include "core/time/Timer.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "progression/event/CandyType.h"
#include "progression/event/EventMilestoneManager.h"
#include "progression/event/EventWorldManager.h"
#include "services/analytics/TrackingHandler.h"
#include "ui/frame/Toast.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"
#include "ui/hud/HUDEvent.h"

BIND(PopupEventMilestone, Popup, textMilestoneStamps, textMilestoneStampRewardAmounts, textRewardDetails,
     textEventDetail, textEventDate, textEventDeadline, textEventProgress, textEventCharacterBubble,
     textCurrentPassengersSent, buttonClaimRewards, buttonRewards, buttonClose, buttonShowMilestoneDetail,
     buttonHideMilestoneDetail, animRewardDetail, imageReward, eventChar, spriteRewardPanel, spriteEventChar,
     objRewardClaimed, imageRewardAmount, objCompleteRibbon, objCharacterEvent, objCharacterBubble, objMilestoneDetail,
     objOverlay, sliderProgress)

static constexpr int kGrandPrize = 6;  // the last slot

void PopupEventMilestone::Init(UIManager& root) {
  Popup::Init(root);
  buttonClose->onClick.Set({this, &PopupEventMilestone::ButtonCloseOnClick});
  buttonShowMilestoneDetail->onClick.Set({this, &PopupEventMilestone::ShowMilestoneDetail});
  buttonHideMilestoneDetail->onClick.Set({this, &PopupEventMilestone::HideMilestoneDetail});
  // The last slot has a claim button but no panel to tap, hence <= here and < in the next loop.
  // The slot number is bound to each handler as its index.
  for (int i = 0; i <= kGrandPrize; ++i)
    buttonClaimRewards[i]->onClick.Set({this, &PopupEventMilestone::ButtonClaimRewardOnClick, i});
  for (int i = 0; i < kGrandPrize; ++i)
    buttonRewards[i]->onClick.Set({this, &PopupEventMilestone::ButtonRewardOnClick, i});
}

bool PopupEventMilestone::IsFinished() const { return game->eventWorldManager->state == EventWorldState::Finish; }

void PopupEventMilestone::ShowPopup() {
  // Each opening starts with the details closed and the speech bubble visible.
  HideMilestoneDetail();
  // Must come before DoUpdate: it writes the mission gems into textEventDeadline, which DoUpdate
  // replaces with the countdown while the event runs.
  ShowEvent();
  ShowMilestones();
  ShowEventCharacterText();
  Popup::ShowPopup();
  DoUpdate(0);
}

void PopupEventMilestone::DoUpdate(float) {
  if (!isShowing) return;
  UpdateProgress();
  UpdateReward();
  const int64_t left = game->eventWorldManager->eventTimer->remaining;
  // After the end the text set by ShowEvent is left alone.
  if (!IsFinished())
    textEventDeadline->SetText(Say(CopyEnum::MILESTONE_TIMER, TimeUtil::TimeToString(left, TimeUtil::kWordsApart)));
  // Hidden in one case: the event is finished and a won prize is still unclaimed. Claiming the
  // last one brings it back at the next update.
  buttonClose->SetActive(!IsFinished() || !game->eventMilestoneManager->isRewardUnclaimed());
}

// ---- what it shows

void PopupEventMilestone::HideCharacter() { objCharacterEvent->SetActive(false); }

// Turns a timestamp into a date in UTC, so the player's time zone does not shift the day; 0 gives
// "January 1, 1970". The dash in %-d, an extension of the C library, drops the leading zero. The
// longest month name still fits the buffer easily.
static std::string LongDate(int64_t time) {
  const std::time_t seconds = time / TimeUtil::secondMS;
  char text[32];
  std::strftime(text, sizeof text, "%B %-d, %Y", std::gmtime(&seconds));
  return text;
}

void PopupEventMilestone::ShowEvent() {
  const EventWorldConfig& config = game->main->gameConfig->eventWorldConfig;
  const bool isPast = game->eventWorldManager->eventID != config.eventID;  // those dates are the next one's
  // The end date is exclusive, so the last day is taken one step before it: an end at midnight on
  // March 8 is shown as March 7.
  const int64_t start = Util::ToTimeStamp(config.startDate), last = Util::ToTimeStamp(config.endDate) - 1;
  textEventDate->SetText(isPast ? Say(CopyEnum::MILESTONE_DATE_END)
                                : Say(CopyEnum::MILESTONE_DATE, LongDate(start), LongDate(last)));
  textEventDetail->SetText(
      IsFinished() ? Say(CopyEnum::MILESTONE_SUBTITLE_ENDS)
                   : Say(CopyEnum::MILESTONE_SUBTITLE,
                         Util::CountToString(game->eventMilestoneManager->GetTargetTransportedPassenger())));
  const int gems = game->eventWorldManager->GetMissionGems();  // stand there when no time is left
  // Visible while the event runs, since it then carries the countdown. After the end it stays for
  // the gems, and goes if there are none.
  textEventDeadline->SetActive(!IsFinished() || gems > 0);
  textEventDeadline->SetText(Say(CopyEnum::MISSION_TITLE) + " " + TextUtil::GemFormatter(gems));
  buttonShowMilestoneDetail->SetActive(!IsFinished());
}

// Fills the slots in the order the manager lists the milestones. The last slot gets just its
// requirement and amount.
void PopupEventMilestone::ShowMilestones() {
  int i = 0;
  for (auto& milestone : game->eventMilestoneManager->GetAllMilestoneData()) {
    const EventRewardItem& prize = milestone.configData;
    textMilestoneStamps[i]->SetText(Util::CountToString(prize.requirement));
    if (prize.isCurrency) textMilestoneStampRewardAmounts[i]->SetText(Util::CountToString(prize.value));
    // The picture and detail arrays have six entries, so the last slot must leave before they are
    // indexed.
    if (i == kGrandPrize) return;
    imageReward[i]->SetPicture(game->assetManager->GetEventBoosterImage(prize.rewardType));
    // Prizes that are not a currency have their amount hidden, so the text left unset above does
    // not matter.
    imageRewardAmount[i]->SetActive(prize.isCurrency);
    textRewardDetails[i]->SetText(EventMilestoneManager::GetRewardDetail(prize.rewardType));
    ++i;
  }
}

void PopupEventMilestone::ShowEventCharacterText() {
  // No active milestone left means that all have been reached.
  const bool isWon = !game->eventMilestoneManager->GetCurrentActiveMilestone();
  objCharacterEvent->SetActive(true);
  objCompleteRibbon->SetActive(isWon);
  // Index 0 holds the usual picture, index 1 the one for a completed goal.
  eventChar->SetPicture(spriteEventChar[isWon]);
  textEventCharacterBubble->SetText(Say(GetAdvice(isWon)));
}

// The order is a ranking: a finished event comes before its last days, and those come before a
// completed goal. A player who has won therefore still gets the last-days text near the end.
CopyEnum PopupEventMilestone::GetAdvice(bool isWon) const {
  if (IsFinished()) return CopyEnum::MILESTONE_INFO_BUBBLE_END;
  if (HUDEvent::IsNear(*game->eventWorldManager->eventTimer)) return CopyEnum::MILESTONE_BUBBLE_LAST_DAYS;
  return isWon ? CopyEnum::MILESTONE_BUBBLE_WIN : CopyEnum::MILESTONE_INFO_BUBBLE;
}

void PopupEventMilestone::UpdateProgress() {
  const float progress = game->eventWorldManager->GetVisualMilestoneProgress();
  sliderProgress->SetValue(progress);
  textEventProgress->SetText(HUDEvent::Percent(progress));
  // The passenger count goes away once the bar is full.
  textCurrentPassengersSent->SetActive(progress < 1);
  textCurrentPassengersSent->SetText(Util::CountToString(game->eventWorldManager->GetTotalTransportedPassenger()));
}

void PopupEventMilestone::UpdateReward() {
  int i = 0;
  for (auto& milestone : game->eventMilestoneManager->GetAllMilestoneData()) {
    // Binds the saved fields by position, so their order in the struct matters; id is not used.
    const auto& [id, isUnlocked, isClaimed] = *milestone.saveData;
    // The claim button shows between unlocking and claiming; after that the claimed mark takes its
    // place.
    buttonClaimRewards[i]->SetActive(isUnlocked && !isClaimed);
    objRewardClaimed[i]->SetActive(isClaimed);
    // Panels exist for the first six slots, so the last one stops here.
    if (i == kGrandPrize) return;
    buttonRewards[i]->SetPicture(spriteRewardPanel[isUnlocked]);
    ++i;
  }
}

void PopupEventMilestone::ShowMilestoneDetail() {
  ++GamePlayData(*game).user_ui_event_rewardInfo;
  objOverlay->SetActive(true);
  objMilestoneDetail->SetActive(true);
  objCharacterBubble->SetActive(false);
}

void PopupEventMilestone::HideMilestoneDetail() {
  objOverlay->SetActive(false);
  objMilestoneDetail->SetActive(false);
  objCharacterBubble->SetActive(true);
}

void PopupEventMilestone::OnBackButton() {
  // The first press closes open details, the next one the popup. Going through ButtonCloseOnClick
  // keeps the rule about unclaimed prizes in force for the back button too.
  objMilestoneDetail->IsActive() ? HideMilestoneDetail() : ButtonCloseOnClick();
}

// ---- prizes

void PopupEventMilestone::ButtonRewardOnClick(int index) {
  Animator& detail = *animRewardDetail[index];
  // A tap while the details are already showing does not set the trigger again.
  if (!detail.IsInState("Show")) detail.SetTrigger("Show");
}

void PopupEventMilestone::ButtonClaimRewardOnClick(int index) {
  const EventMilestoneData* milestone = game->eventMilestoneManager->GetMilestone(index);
  // The position is taken while the button is still shown; UpdateReward hides it after the claim.
  const vec2 position = buttonClaimRewards[index]->ScreenPosition();
  if (!milestone || !game->eventMilestoneManager->ClaimMilestone(*milestone)) return;
  UpdateReward();
  const EventRewardItem& prize = milestone->configData;
  // The grand prize has to return here, because textRewardDetails has no entry for index 6.
  if (index == kGrandPrize) return uiManager->ShowPopupGrandPrize(prize.value);
  ShowRewardFeedback(prize.rewardType, position);
  uiManager->ShowToast(textRewardDetails[index]->GetText() + " claimed!", Toast::GREEN);
}

// Gives each kind of prize its sign: a sound for price cuts, train and ticket prizes and booster
// packages, flying crystals for gems, and one flight per colour for candy. The rocket and
// generator multipliers get none, so their toast is the sole feedback.
void PopupEventMilestone::ShowRewardFeedback(EventRewardType rewardType, vec2 position) {
  switch (rewardType) {
    using enum EventRewardType;
    case ReduceAllUpgradePrice:
    case MultiplyTrainCap:
    case IncreaseAllTicketPrice:
    case StandardBoosterPackage:
    case GeneratorBoosterPackage:
      return game->soundManager->playSFX(SoundManager::SFX::GetCandy);
    case Gems:
      return uiManager->ShowGetCrystalParticle(position);
    case Candy:
      for (CandyType candy : {CandyType::Red, CandyType::Green, CandyType::Blue})
        uiManager->ShowGetCandy(position, candy);
      return;
    case MultiplyRocketCap:
    case MultiplyGeneratorCapacity:
    case MultiplyGeneratorSpeed:
      return;
  }
}

// ---- the way out

void PopupEventMilestone::ButtonCloseOnClick() {
  // The back button also ends up here, so a hidden close button must block the way out as well.
  if (!isShowing || !buttonClose->IsActive()) return;
  ClosePopup(true);
  if (!IsFinished()) return;
  // The player is taken back from the event world before the event itself is exited.
  if (game->IS_IN_EVENT_WORLD) uiManager->hud->hudEvent->ButtonGoToEarthOnClick();
  game->eventWorldManager->ExitFromEvent();
}
