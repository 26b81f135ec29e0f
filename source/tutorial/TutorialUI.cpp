#include "tutorial/TutorialUI.h"

#include <glm/common.hpp>

#include "core/data/AnimationConfig.h"
#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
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
     handPos, spotlightCover, spotlight, spotlightCircle, blockOverlay, hintArrow, tapMark)

void TutorialUI::Init(UIManager& root) {
  constexpr float kInset = 160;
  BaseUI::Init(root);
  IPHONEX_OFFSET_Y = game->main->iPhoneX() ? kInset : 0;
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

// On a wide screen guide and bubble keep to the edge.
static float Aside(Engine& engine, bool isLeft) {
  constexpr float kUsualWidth = 1080;
  const float aside = (engine.Screens().size.x - kUsualWidth) / 2;
  return isLeft ? -aside : aside;
}

// Facing right the bubble is mirrored; the text, mirrored twice, still reads as it should.
void TutorialUI::SetTutorialChat(vec2 position, bool isFacingLeft, const std::string& text) {
  Show();
  tutorialChatText->SetText(text);
  tutorialChatObject->SetPosition(position + vec2(Aside(GetEngine(), isFacingLeft), 0));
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

// What is placed from an edge lies on the display, which keeps within the insets.
static vec2 WithinInsets(Engine& engine, vec2 anchor) {
  const vec4 insets = engine.Screens().insets;
  return anchor == vec2(0.5f) ? vec2(0) : glm::mix(vec2(insets.x, insets.w), -vec2(insets.z, insets.y), anchor);
}

void TutorialUI::ShowSpotlight(Object& target, vec2 size, vec2 position, bool isFullScreen, bool isCircle,
                               float xAnchor, float yAnchor) {
  Show();
  HideSpotlight();
  LetTouch(target);
  ShowBlockOverlay(true);
  if (isFullScreen) position.y += position.y < 0 ? -IPHONEX_OFFSET_Y : IPHONEX_OFFSET_Y;
  position += WithinInsets(GetEngine(), {xAnchor, yAnchor});
  (isCircle ? spotlightCircle : spotlight)->SetPlace({.at = {xAnchor, yAnchor}, .xy = position, .size = size});
  opening = GetEngine().tweens.Call(AnimationConfig::TUTORIAL_MASK_DELAY, [this, isCircle] {
    spotlight->SetActive(!isCircle);
    spotlightCircle->SetActive(isCircle);
    spotlightCover->SetActive(true);
    ShowBlockOverlay(false);
  });
}

void TutorialUI::LetTouch(Object& target) { aim->target = &target; }

// A hole that has not opened yet stays closed, and nothing waits for it any more.
void TutorialUI::HideSpotlight() {
  aim->target = {};
  if (opening.IsPlaying()) ShowBlockOverlay(false);
  opening.Kill();
  for (Widget* shown : {spotlightCover, spotlight, spotlightCircle}) shown->SetActive(false);
}

void TutorialUI::ShowHintArrow(ArrowDirection direction, vec2 position, bool isFullScreen, float xAnchor,
                               float yAnchor) {
  constexpr float kTurns[] = {180, 270, 0, 90};  // clockwise; it is drawn pointing down
  if (isFullScreen) position.y += IPHONEX_OFFSET_Y;
  Place place = hintArrow->GetPlace();
  place.at = {xAnchor, yAnchor};
  place.xy = position + WithinInsets(GetEngine(), place.at);
  hintArrow->SetPlace(place);
  hintArrow->SetTurn(kTurns[int(direction)]);
  hintArrow->SetScale({direction == ArrowDirection::Left ? -1 : 1, 1});
  hintArrow->SetActive(true);
}

void TutorialUI::HideHintArrow() { hintArrow->SetActive(false); }

void TutorialUI::ShowBlockOverlay(bool isShow) {
  if (isShow) Show();
  blockOverlay->SetActive(isShow);
}

void TutorialUI::SetOnCoverClick(Callback<> onClick, float delay) {
  ShowBlockOverlay(true);
  arming.Kill();
  arming = GetEngine().tweens.Call(delay, [this, onClick] {
    onClickCallback = onClick;
    tapMark->SetActive(true);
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
  figure.SetPosition(place.at + vec2(Aside(GetEngine(), place.at.x < 0), 0));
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
