#include "tutorial/TutorialUI.h"

#include <glm/common.hpp>

#include "core/data/AnimationConfig.h"
#include "engine/base/Enum.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Aim.h"
#include "engine/screen/Canvas.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "tutorial/BouncePanel.h"
#include "tutorial/Guide.h"
#include "ui/frame/MenuHandler.h"
#include "ui/frame/UIManager.h"

BIND(TutorialUI, BaseUI, tutorialBG, tutorialChat, tutorialText, tutorialChatText, guide, tutorialChatObject, fullCover,
     handPos, spotlightCover, spotlight, blockOverlay, hintArrow, tapMark)

void TutorialUI::Init(UIManager& root) {
  BaseUI::Init(root);
  aim = &object->AddComponent<Aim>();
  HideAll();
}

void TutorialUI::Hide() {
  arming.Kill();
  onClickCallback = {};
  tapMark->SetActive(false);
  HideAll();
  for (BouncePanel* panel : {tutorialBG, tutorialChat})
    if (panel->object->IsActive()) panel->Hide();
}

void TutorialUI::HideAll() {
  HideSpotlight();
  for (Object* shown : std::initializer_list<Object*>{fullCover, hintArrow, tutorialBG->object, blockOverlay})
    shown->SetActive(false);
  HideGuide();
}

void TutorialUI::ComeToFront() { object->MoveToFront(); }

bool TutorialUI::Covers(const Object& window) const {
  const Object* at = &window;
  while (at && at->Parent() != object->Parent()) at = at->Parent();
  return at && at->SiblingIndex() < object->SiblingIndex();
}

// ---- texts

void TutorialUI::ShowTutorialText(const std::string& text) {
  Show();
  tutorialText->SetText(text);
  tutorialBG->Show();
  if (!spotlightCover->IsActive()) uiManager->menuHandler->Close();
}

void TutorialUI::ChangeTutorialText(const std::string& text) {
  tutorialText->SetText(text);
  tutorialBG->Pop();
}

void TutorialUI::HideTutorialText() { tutorialBG->Hide(); }

// On a wide screen guide and bubble keep to the edge. On a tall one, those that stand beside the middle stay there.
static vec2 Fit(Engine& engine, vec2 place, bool isLeft) {
  constexpr float kLower = 300;
  const vec2 more = (engine.Screens().size - vec2(1080, 1920)) / 2.f;
  return place + vec2(isLeft ? -more.x : more.x, place.y > kLower ? more.y : 0);
}

// Facing right the bubble is mirrored; the text, mirrored twice, still reads as it should.
void TutorialUI::SetTutorialChat(vec2 position, bool isFacingLeft, const std::string& text) {
  Show();
  tutorialChatText->SetText(text);
  tutorialChatObject->SetPosition(Fit(GetEngine(), position, isFacingLeft));
  for (Widget* side : std::initializer_list<Widget*>{tutorialChatObject, tutorialChatText})
    side->SetScale({isFacingLeft ? 1 : -1, 1});
}

void TutorialUI::ShowTutorialChat() { tutorialChat->Show(); }

void TutorialUI::ChangeTutorialChatText(const std::string& text) {
  tutorialChatText->SetText(text);
  tutorialChat->Pop();
}

void TutorialUI::HideTutorialChat() { tutorialChat->Hide(); }

// ---- where to tap

void TutorialUI::ShowSpotlight(Object& target, vec2 size, vec2 position) {
  Show();
  HideSpotlight();
  LetTouch(target);
  ShowBlockOverlay(true);
  spotlight->SetPlace({.xy = position, .size = size});
  opening = GetEngine().tweens.Call(AnimationConfig::TUTORIAL_MASK_DELAY, [this] {
    spotlightCover->SetActive(true);
    ShowBlockOverlay(false);
  });
}

void TutorialUI::ShowSpotlight(Object& target) {
  ShowSpotlight(target, {}, {});
  lit = &target;
}

void TutorialUI::LetTouch(Object& target) { aim->target = &target; }

// A hole that has not opened yet stays closed, and nothing waits for it any more.
void TutorialUI::HideSpotlight() {
  aim->target = {};
  lit = {};
  if (opening.IsPlaying()) ShowBlockOverlay(false);
  opening.Kill();
  spotlightCover->SetActive(false);
}

void TutorialUI::ShowHintArrow(ArrowDirection direction, Object& target) {
  constexpr float kTurns[] = {180, 270, 0, 90};  // clockwise; it is drawn pointing down
  pointedAt = &target;
  arrowDirection = direction;
  hintArrow->SetTurn(kTurns[int(direction)]);
  hintArrow->SetScale({direction == ArrowDirection::Left ? -1 : 1, 1});
  hintArrow->SetActive(true);
}

// On the screen's canvas.
Rect TutorialUI::PlaceOf(Object& thing) const {
  constexpr float kLeast = 130;  // of what stands in the port
  if (auto* widget = dynamic_cast<Widget*>(&thing)) return widget->Area();
  const float pixels = GetEngine().Screens().toScreen[0][0];  // for 1 unit
  const Rect area = GetEngine().pointer.Around(thing);
  const vec2 middle = area.Middle() / pixels, half = glm::max(area.Size() / pixels, kLeast) / 2.f;
  return {middle - half, middle + half};
}

// What they show may still be on its way to its place, and the screen may get another shape.
void TutorialUI::OnLateFrame() {
  constexpr float kRim = 10, kAway = 90, kRoom = 115;            // of the arrow, which bobs
  constexpr vec2 kSides[] = {{0, -1}, {-1, 0}, {0, 1}, {1, 0}};  // of the hole, by ArrowDirection
  if (!lit) return;
  const Rect thing = PlaceOf(*lit.Get());
  const vec2 screen = GetEngine().Screens().size, middle = thing.Middle(), size = thing.Size() + 2 * kRim;
  spotlight->SetPlace({.xy = middle - screen / 2.f, .size = size});
  if (!pointedAt) return;
  const vec2 side = kSides[int(arrowDirection)], edge = middle + side * (size / 2.f + kAway);
  const vec2 at = glm::mix(PlaceOf(*pointedAt.Get()).Middle(), edge, glm::abs(side));
  hintArrow->SetPosition(glm::clamp(at, vec2(kRoom), screen - kRoom) - screen / 2.f);
}

void TutorialUI::HideHintArrow() { hintArrow->SetActive(false); }

void TutorialUI::ShowBlockOverlay(bool isShow) {
  if (isShow) Show();
  blockOverlay->SetActive(isShow);
  // Whoever taps on and on now reaches what he is shown in the port. In a window he might pay for it.
  if (!isShow && aim->target && aim->target->IsBelow(GetEngine().Port())) GetEngine().pointer.ForgetTap();
}

void TutorialUI::SetOnCoverClick(Callback<> onClick, float delay) {
  ShowBlockOverlay(true);
  arming.Kill();
  arming = GetEngine().tweens.Call(delay, [this, onClick] {
    onClickCallback = onClick;
    tapMark->SetActive(true);
    if (!aim->target) return;
    ShowBlockOverlay(false);
    GetEngine().input.Cancel();  // a finger that came too early would not reach it
  });
}

void TutorialUI::OnCoverClick() {
  tapMark->SetActive(false);
  const auto armed = std::exchange(onClickCallback, {});
  armed();
}

// ---- the guide

static constexpr float kOut = 50, kSwing = 0.3f, kSettle = 0.1f;  // degrees behind the edge of the screen, s, s

// Swings in from the edge, a little too far, and settles.
void TutorialUI::ShowGuideCharacter(GuidePosition position, GuideAction action, const Callback<>& onFinish) {
  constexpr struct {
    vec2 at;
    float side;        // -1: mirrored
    float over, rest;  // degrees
  } kPlaces[] = {{{-550, -150}, 1, 18, 15}, {{550, -150}, -1, 18, 15}, {{730, 530}, -1, 32, 30}};
  const auto& place = kPlaces[int(position)];

  ShowBlockOverlay(true);
  swing.Kill();
  Widget& figure = *guide->object->Get<Widget>();
  figure.SetActive(true);
  figure.SetPosition(Fit(GetEngine(), place.at, place.at.x < 0));
  figure.SetScale({place.side, 1});
  figure.SetTurn(-kOut * place.side);
  swing = GetEngine()
              .tweens.Start(figure)
              .TurnTo(place.over * place.side, kSwing)
              .TurnTo(place.rest * place.side, kSettle)
              .OnEnd({this, &TutorialUI::ShowTutorialChat});
  ChangeGuideAction(action);
  onFinish();
}

void TutorialUI::ChangeGuideAction(GuideAction action) { guide->anim->Play(Enum::Name(action)); }

void TutorialUI::HideGuide() {
  if (!IsGuideActive()) return;
  swing.Kill();
  Widget& figure = *guide->object->Get<Widget>();
  swing =
      GetEngine().tweens.Start(figure).TurnTo(figure.Position().x < 0 ? -kOut : kOut, kSwing).OnEnd([this, &figure] {
        figure.SetTurn(0);
        figure.SetActive(false);
        tutorialChat->object->SetActive(false);
      });
}

bool TutorialUI::IsGuideActive() const { return guide->object->IsActive(); }
vec2 TutorialUI::GetHandPosition() const { return handPos->ScreenPosition(); }
