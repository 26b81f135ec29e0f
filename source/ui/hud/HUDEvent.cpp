/*
 * Shows the event world in two ways: from home its countdown, lock or progress, and from inside
 * the milestone, the passengers sent and the way back. SetEventHUD picks the widgets for the place
 * and state, and DoUpdate then keeps the times fresh, and inside also the figures. Two panels
 * share Open, Close and Slide. Each holds one tween for its movement and another that closes it
 * after a stay, so either can be stopped without the other.
 */
#include "ui/hud/HUDEvent.h"

#include "core/data/AssetManager.h"
#include "core/economy/FeatureData.h"
#include "core/economy/FeatureManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeUtil.h"
#include "core/time/Timer.h"
#include "core/util/Util.h"
#include "core/worlds/World.h"
#include "core/worlds/WorldSwitch.h"
#include "engine/base/Enum.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "framework/copy/Say.h"
#include "progression/event/EventMilestoneManager.h"
#include "progression/event/EventWorldManager.h"
#include "services/analytics/TrackingHandler.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"

// Init uses these buttons without a check, so they have to be bound before it runs.
BIND(HUDEvent, BaseUI, objEventWorldButtonNotif, objEventWorldButtonIndicatorOpen, objEventDetail, objEventProgress,
     objTotalPassengersSent, objEventMilestoneNotif, rtEventDetail, rtEventBackToWorldDetail, imageLastWorld,
     buttonEventShowDetail, buttonEventHideDetail, buttonBackToEarthShowDetail, buttonBackToEarthHideDetail,
     buttonVisit, buttonGoToEarth, buttonEventMilestone, textEventWorldButton, textEventDetailSubtitle,
     textEventCountdownSubtitle, textEventStartsIn, textEventEndsIn, textEventProgress, textTotalPassengerSent,
     textEventProgressInButtonMilestone, textEventTimerInEventWorld, textEventGoBackToPlanet, sliderEventProgressBar,
     sliderEventProgressInButtonMilestone)

void HUDEvent::Init(UIManager& root) {
  BaseUI::Init(root);
  // Filled here and not in the header because the widgets are known only after binding. isOpen
  // stays false and both tweens stay empty.
  eventDetail = {.sheet = rtEventDetail, .show = buttonEventShowDetail, .hide = buttonEventHideDetail};
  wayBack = {
      .sheet = rtEventBackToWorldDetail, .show = buttonBackToEarthShowDetail, .hide = buttonBackToEarthHideDetail};
  buttonEventShowDetail->onClick.Set({this, &HUDEvent::ShowEventDetail});
  buttonEventHideDetail->onClick.Set({this, &HUDEvent::HideEventDetail});
  buttonVisit->onClick.Set({this, &HUDEvent::ButtonVisitOnClick});
  buttonBackToEarthShowDetail->onClick.Set({this, &HUDEvent::ShowBackToEarthDetail});
  // Closes this panel only, whereas HideEventDetail closes both.
  buttonBackToEarthHideDetail->onClick.Set([this] { Close(wayBack); });
  buttonGoToEarth->onClick.Set({this, &HUDEvent::ButtonGoToEarthOnClick});
  buttonEventMilestone->onClick.Set({uiManager, &UIManager::ShowPopupEventMilestone});
  Hide();
}

// ---- what it shows

void HUDEvent::SetEventHUD(EventWorldState state) {
  const bool isShown = game->eventWorldManager->IsShowEventHUD(), isInside = game->IS_IN_EVENT_WORLD;
  object->SetActive(isShown);
  // The children keep their last state while the whole is hidden; the next call that shows it sets
  // them again.
  if (!isShown) return;
  // The way there and the way back exclude each other, so one flag drives both.
  buttonEventShowDetail->SetActive(!isInside);
  for (Widget* inside :
       std::initializer_list<Widget*>{buttonBackToEarthShowDetail, buttonEventMilestone, objTotalPassengersSent})
    inside->SetActive(isInside);
  isInside ? ShowInEventWorld() : ShowAtHome(state);
}

// The state of the event plays no part here: inside, the same widgets show whatever it is.
void HUDEvent::ShowInEventWorld() {
  const World home = LastWorld();
  for (Image* image : imageLastWorld) image->SetPicture(game->assetManager->GetPlanetIconByID(int(home)));
  textEventGoBackToPlanet->SetText(Say(CopyEnum::HUD_EVENT_BACK_TXT, Enum::Name(home)));
  ShowMilestoneNotif(game->eventMilestoneManager->isRewardUnclaimed());
  UpdateProgress();
}

// Three cases: open shows the progress; active but not open shows what is still required;
// otherwise the countdown shows with the days to go.
void HUDEvent::ShowAtHome(EventWorldState state) {
  const bool isActive = state == EventWorldState::Active, isOpen = game->eventWorldManager->IsOpen();
  objEventDetail->SetActive(!isOpen);
  objEventProgress->SetActive(isOpen);
  objEventWorldButtonNotif->SetActive(isOpen);
  objEventWorldButtonIndicatorOpen->SetActive(isActive);
  if (isOpen) {
    textEventDetailSubtitle->SetText(Say(CopyEnum::HUD_DETAIL_SUBTITLE_UNLOCKED));
    // Must follow the subtitle: at a progress of 1 or more UpdateProgress replaces "unlocked" with
    // "complete", and the other order would undo that.
    return UpdateProgress();
  }
  // This text stays, since UpdateTimer leaves the button alone at home while the event is active
  // but not open.
  if (isActive) textEventWorldButton->SetText(Say(CopyEnum::HUD_EVENT_START_LOCKED_1));
  textEventDetailSubtitle->SetText(
      Say(isActive ? CopyEnum::HUD_DETAIL_SUBTITLE_LOCKED : CopyEnum::HUD_DETAIL_SUBTITLE_COUNTDOWN));
  // The rule may be missing; the text then names 0.
  const FeatureData* rule = game->featureManager->GetFeature(Feature::EventWorld);
  textEventCountdownSubtitle->SetText(
      isActive ? Say(CopyEnum::HUD_DETAIL2_ACTIVE, Enum::Name(World::Earth), rule ? rule->value : 0)
               : Say(CopyEnum::HUD_DETAIL2_COUNTDOWN, game->eventWorldManager->GetDays()));
}

void HUDEvent::ShowMilestoneNotif(bool show) { objEventMilestoneNotif->SetActive(show); }

void HUDEvent::DoUpdate(float) {
  UpdateTimer();
  // At home the progress is not read each frame but when SetEventHUD runs.
  if (!game->IS_IN_EVENT_WORLD) return;
  UpdateTotalPassengerSent();
  UpdateProgress();
}

// The limit itself is outside: exactly three days left still counts as far.
bool HUDEvent::IsNear(const Timer& timer) { return timer.remaining < 3 * TimeUtil::dayMS; }

std::string HUDEvent::TimeLeft(const Timer& timer) {
  constexpr TimeUtil::Form kDays{.words = true, .count = 1, .apart = true};
  return TimeUtil::TimeToString(timer.remaining, IsNear(timer) ? TimeUtil::kClock : kDays);
}

// Reads countDownTimer only during the countdown and eventTimer in any other state, so the one
// that fits the state must exist.
void HUDEvent::UpdateTimer() {
  const EventWorldManager& event = *game->eventWorldManager;
  if (event.state == EventWorldState::Countdown) {
    const std::string start = Say(CopyEnum::HUD_EVENT_COUNTDOWN_TIMER) + " " + TimeLeft(*event.countDownTimer);
    textEventWorldButton->SetText(start);
    textEventStartsIn->SetText(start);
  } else {
    const std::string left = TimeLeft(*event.eventTimer), end = Say(CopyEnum::HUD_EVENT_END_TIMER, left);
    // A full milestone bar counts as won only inside; at home the button goes on showing the time
    // left.
    const bool isInside = game->IS_IN_EVENT_WORLD, isWon = isInside && event.GetVisualMilestoneProgress() >= 1;
    if (isInside || event.IsOpen())
      textEventWorldButton->SetText(isWon ? Say(CopyEnum::HUD_EVENT_BUTTON_COMPLETE) : end);
    textEventEndsIn->SetText(end);
    // The widget for the start is used in both states, so it has to take the end time once the
    // countdown is over.
    textEventStartsIn->SetText(end);
    textEventTimerInEventWorld->SetText(left);
  }
}

void HUDEvent::UpdateTotalPassengerSent() {
  textTotalPassengerSent->SetText(Util::CountToString(game->eventWorldManager->GetTotalTransportedPassenger()) + "/" +
                                  Util::CountToString(game->eventMilestoneManager->GetPassengerGoal()));
}

// Cuts off instead of rounding: 0.996 gives 99.6 and so "99%". Thus "100%" does not appear before
// the goal is reached.
std::string HUDEvent::Percent(float progress) { return std::to_string(int(progress * 100)) + "%"; }

void HUDEvent::UpdateProgress() {
  const float progress = game->eventWorldManager->GetVisualMilestoneProgress();
  for (Text* text : {textEventProgress, textEventProgressInButtonMilestone}) text->SetText(Percent(progress));
  for (Bar* bar : {sliderEventProgressBar, sliderEventProgressInButtonMilestone}) bar->SetValue(progress);
  // Below 1 the subtitle is left as ShowAtHome set it.
  if (progress >= 1) textEventDetailSubtitle->SetText(Say(CopyEnum::HUD_DETAIL_SUBTITLE_COMPLETE));
}

// ---- the panels behind the edge

static constexpr float kSlide = 0.4f, kAway = -450;  // s, canvas units

// Stops the earlier move first, or two tweens would pull the same sheet to different places. The
// closing tween goes on.
void HUDEvent::Slide(Panel& panel, float x, Easing easing) {
  panel.slide.Kill();
  panel.slide = GetEngine().tweens.Start(*panel.sheet).MoveX(x, kSlide, easing);
}

// The panel must be closed before. It shuts by itself after 0.25 + 3 = 3.25 s, and its hide button
// works from 0.25 s on, shortly before the slide of 0.4 s ends.
void HUDEvent::Open(Panel& panel) {
  constexpr float kSettle = 0.25f, kStay = 3;  // s
  panel.isOpen = true;
  // Off until Close, so a second tap cannot start another closing while one is pending.
  panel.show->SetInteractable(false);
  Slide(panel, 0, Easing::OutBack);
  // The callbacks hold the panel by reference, which works because both panels are members and not
  // locals.
  panel.closing = GetEngine()
                      .tweens.Start(*panel.sheet)
                      .Wait(kSettle)
                      .Call([&panel] { panel.hide->SetInteractable(true); })
                      .Wait(kStay)
                      .OnEnd([this, &panel] { Close(panel); });
}

void HUDEvent::Close(Panel& panel) {
  panel.isOpen = false;
  // Without this, a panel closed by hand in its first 0.25 s would get its hide button enabled
  // again while shut, and would later be closed a second time.
  panel.closing.Kill();
  panel.hide->SetInteractable(false);
  panel.show->SetInteractable(true);
  Slide(panel, kAway, Easing::OutQuad);
}

// Closes both panels without asking which is open; a shut one just slides to where it already is.
void HUDEvent::HideEventDetail() {
  for (Panel* panel : {&eventDetail, &wayBack}) Close(*panel);
}

void HUDEvent::ShowEventDetail() {
  const bool isOpen = game->eventWorldManager->IsOpen();
  // Decided again on opening, so that the content does not depend on when SetEventHUD last ran.
  objEventDetail->SetActive(!isOpen);
  objEventProgress->SetActive(isOpen);
  Open(eventDetail);
  const TutorialManager& tutorial = *game->tutorialManager;
  const bool isGuided = tutorial.running && tutorial.currTutorial == TutorialEvent::IntroHUDEvent;
  // In the guide the player cannot dismiss the panel; the visit button closes it on the way out.
  buttonEventHideDetail->SetActive(!isGuided);
  if (!isGuided) return;
  // Has to come after Open, which starts this tween.
  eventDetail.closing.Kill();  // until the player has found the way
  ++GamePlayData(*game).user_ui_event_rewardInfo;
}

void HUDEvent::ButtonVisitOnClick() {
  HideEventDetail();
  game->worldSwitch->SwitchToEventWorld();
}

// Any saved world other than Mars becomes Earth, so the way back cannot lead into the event world
// again.
World HUDEvent::LastWorld() const {
  const World saved = game->userData->gameplayData->currentWorldData->eventData->lastWorld;
  return saved == World::Mars ? World::Mars : World::Earth;
}

void HUDEvent::ShowBackToEarthDetail() {
  ++GamePlayData(*game).user_ui_event_exit;
  Open(wayBack);
}

void HUDEvent::ButtonGoToEarthOnClick() {
  // Closed before the switch, so that the panel is not left open for the next visit.
  Close(wayBack);
  game->worldSwitch->SwitchWorld(int(LastWorld()));
}
