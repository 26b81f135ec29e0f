/*
 * Runs the crowd at a station and the golden ticket offered there. Passengers are taken from the
 * passenger manager, queue or wait in the lounge, and are sent on board one after another; the
 * lounge is only a pair of counts, and its people get a figure when they are called. The ticket
 * and its dialogue each have a flag that lets an animation trigger fire once per change, and the
 * ticket's flag also sets the mood of the emojis. Init must come first, since it sets the game
 * that the rest relies on.
 */
#include "departures/PassengerStation.h"

#include <algorithm>

#include "core/data/AnimationConfig.h"
#include "core/startup/GameManager.h"
#include "core/time/ScheduleManager.h"
#include "core/time/TimeManager.h"
#include "core/time/Timer.h"
#include "core/util/TextUtil.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "framework/copy/Say.h"
#include "ground/crowd/EmojiType.h"
#include "ground/crowd/Passenger.h"
#include "ground/crowd/PassengerManager.h"
#include "progression/offers/GoldenPassManager.h"
#include "progression/offers/GoldenPassTarget.h"
#include "ui/frame/UIManager.h"

BIND_PART(PassengerStation, upgradeIcon, upgradeDiscountIcon, passengerCountText, passengerIcon, defaultColor,
          crowdedColor, GP_DialogueBox, GP_Root, GP_TimerFillBar, GP_BubbleButton, GP_CloseDialogueButton,
          GP_WatchAdButton, GP_GemsButton, GP_DialogueTitle, GP_DialogueText, GP_DialogueButtonText, GP_GemsPriceText)

PassengerStation::PassengerStation() : emojiTimer(std::make_shared<Timer>()) {}

void PassengerStation::Init(GameManager& newGame, GoldenPassTarget newTarget) {
  game = &newGame;
  target = newTarget;
  listPassenger.clear();
  passengerInLounge = passengerToLounge = 0;
  GP_BubbleButton->onClick.Set({this, &PassengerStation::OnClickGoldenPass});
  // The bound true marks a close by the player, which gives up the offer; the closes from within
  // this class pass false.
  GP_CloseDialogueButton->onClick.Set({this, &PassengerStation::CloseGoldenPassDialogue, true});
  GP_WatchAdButton->onClick.Set({this, &PassengerStation::OnClickWatchAd});
  GP_GemsButton->onClick.Set({this, &PassengerStation::OnClickGemsButton});
  GP_DialogueTitle->SetText(Say(CopyEnum::GOLDEN_POPUP_TITLE));
  GP_DialogueText->SetText(Say(CopyEnum::GOLDEN_POPUP_DESC));
  GP_DialogueButtonText->SetText(Say(CopyEnum::GOLDEN_POPUP_BUTTON));
}

// ---- the crowd

void PassengerStation::ShowCrowd(int waiting, bool isCrowded) {
  passengerCountText->SetText(std::to_string(waiting));
  passengerCountText->SetColor(isCrowded ? crowdedColor : defaultColor);
  passengerIcon->SetColor(isCrowded ? crowdedColor : defaultColor);
}

void PassengerStation::ComeToLounge(int count) {
  passengerInLounge += count;
  // Held at 0, since more people may arrive than were noted as missing.
  passengerToLounge = std::max(passengerToLounge - count, 0);
}

void PassengerStation::TakeFromLounge(int count) {
  // Must come before the subtraction. With 3 in the lounge and 5 called, 2 are noted as still to
  // come and the lounge falls to -2; ComeToLounge(2) then brings both to 0. A lounge already below
  // 0 counts as empty, and count must not be negative.
  passengerToLounge += count - std::clamp(passengerInLounge, 0, count);
  passengerInLounge -= count;
}

void PassengerStation::StandInQueue(LineWayPoints& queue) {
  Passenger& passenger = game->passengerManager->GetFreePassenger();
  const int last = int(queue.waypoints.size()) - 1;
  // When there are more customers than waypoints, the newcomer starts at the last one. The queue
  // needs at least one waypoint. The place is set before Show, so that nobody appears elsewhere
  // first.
  passenger.Body().SetWorldPosition(queue.waypoints[std::min(queue.GetCustomerCountInWaypoint(), last)]);
  passenger.Show();
  passenger.WalkOn(queue);
  listPassenger.push_back(&passenger);
}

// All at once they would run through each other.
static void EachInTurn(const std::vector<Passenger*>& people, int64_t loadingTime, const auto& board) {
  constexpr float kShare = 0.35f;  // of the loading time; the last ones need the rest for their way
  float delay = 0;
  for (Passenger* passenger : people) {
    // The callback runs later, so it keeps its own copy of board.
    passenger->After(delay, [board, passenger] { board(*passenger); });
    // With 10000 ms and 7 people the gap is 0.5 s, and the last one starts after 3 s. An empty
    // list never gets to the division.
    delay += kShare * float(loadingTime) / 1000 / float(people.size());
  }
}

int PassengerStation::CallOnBoard(std::vector<Passenger*>& waiting, int seats, int64_t loadingTime,
                                  const Board& board) {
  const auto last = waiting.begin() + std::min(seats, int(waiting.size()));
  // Copied before the erase, which would leave the iterators useless.
  const std::vector<Passenger*> boarding(waiting.begin(), last);
  // They leave the line at once, though some start later, so a second call cannot pick them again.
  waiting.erase(waiting.begin(), last);
  EachInTurn(boarding, loadingTime, board);
  return int(boarding.size());
}

void PassengerStation::CallFromLounge(int count, int64_t loadingTime, const Board& board) {
  constexpr int kMost = 100;  // that are seen
  // The whole count leaves the lounge even if fewer are seen: of 250 people, 100 walk.
  TakeFromLounge(count);
  std::vector<Passenger*> boarding(std::min(count, kMost));
  for (Passenger*& passenger : boarding) passenger = &game->passengerManager->GetFreePassenger();
  EachInTurn(boarding, loadingTime, board);
}

Passenger* PassengerStation::GetRandomPassenger() const {
  // The list must not be empty.
  return listPassenger[GetEngine().random.Below(int(listPassenger.size()))];
}

void PassengerStation::ShowPassengerEmoji(bool isShow, bool isDebug) {
  if (!isShow) {
    game->scheduleManager->UnregisterTimer(emojiTimer);
    *emojiTimer = {};  // the next crowd does not wait for it
    return;
  }
  // The timer is refreshed even for a debug call, which then goes ahead whatever the answer.
  if (!emojiTimer->Refresh(*game->timeManager) && !isDebug) return;
  const bool isHappy = game->goldenPassManager->IsGoldenPassActive(target);
  // An active pass outweighs an offered ticket, and the ticket outweighs anger.
  const EmojiType mood = isHappy ? EmojiType::Happy : GP_IsShowing ? EmojiType::Ticket : EmojiType::Mad;
  // Gives 10 to 14 happy emojis, or 3 to 7 of the others.
  const int wanted = isHappy ? 10 + GetEngine().random.Below(5) : 3 + GetEngine().random.Below(5);
  // Limited by the crowd, so an empty list never reaches GetRandomPassenger. The same passenger
  // may be picked twice.
  for (int i = std::min(wanted, int(listPassenger.size())); i > 0; --i) {
    GetRandomPassenger()->ShowEmoji(mood);
    CountAngry();
  }
  game->scheduleManager->StartTimer(emojiTimer,
                                    isHappy ? AnimationConfig::HAPPY_EMOJI_DURATION : AnimationConfig::EMOJI_DURATION,
                                    {this, &PassengerStation::EndEmojiRound});
}

// ---- the golden ticket

void PassengerStation::ShowGoldenTicket(bool useGems, int gemsPrice) {
  GP_WatchAdButton->SetActive(!useGems);
  GP_GemsButton->SetActive(useGems);
  GP_GemsPriceText->SetText(TextUtil::GemFormatter(gemsPrice));
  // A repeated call still updates the buttons and the price above, but does not start the
  // animation again.
  if (std::exchange(GP_IsShowing, true)) return;
  GP_Root->SetTrigger("Show");
  // Takes off all the time that remains, so the next emoji round need not wait to show the ticket.
  emojiTimer->ReduceDuration(emojiTimer->remaining, *game->timeManager);
}

void PassengerStation::HideGoldenTicket() {
  if (!std::exchange(GP_IsShowing, false)) return;
  // Closed with false, because hiding the ticket must not reset the offer.
  CloseGoldenPassDialogue(false);
  GP_Root->SetTrigger("Hide");
}

void PassengerStation::UpdateGoldenTicketTimer(float share) { GP_TimerFillBar->SetValue(share); }

void PassengerStation::ShowEffectTicket() {
  game->uiManager->ShowUseGoldenTicket(target);
  emojiTimer->ReduceDuration(emojiTimer->remaining, *game->timeManager);
}

// On their way out the buttons still take taps.
void PassengerStation::OnClickGoldenPass() {
  // The order matters: the dialogue's flag is set only if the ticket is showing.
  if (!GP_IsShowing || std::exchange(GP_IsShowingDialogue, true)) return;
  GP_DialogueBox->SetTrigger("Show");
  GP_Root->SetTrigger("Stop");
  game->goldenPassManager->TrackTapOfferGoldenPass(target);
}

void PassengerStation::CloseGoldenPassDialogue(bool passOffer) {
  if (!std::exchange(GP_IsShowingDialogue, false)) return;
  GP_DialogueBox->SetTrigger("Hide");
  if (passOffer) game->goldenPassManager->Reset();
}

void PassengerStation::OnClickWatchAd() {
  if (!GP_IsShowingDialogue || !game->goldenPassManager->IsVideoReady()) return;
  // Stopped before the ad, so that the offer's time does not run on while it plays.
  game->goldenPassManager->StopTimer();
  game->goldenPassManager->ShowAd();
  CloseGoldenPassDialogue(false);
}

void PassengerStation::OnClickGemsButton() {
  // Leaves the dialogue open; only the payment is asked for.
  if (GP_IsShowingDialogue) game->goldenPassManager->PayGem();
}
