#pragma once
#include <string>

#include "engine/base/Callback.h"
#include "engine/motion/Tween.h"
#include "ui/frame/BaseUI.h"

class Aim;
class BouncePanel;
class Guide;
class Text;

// Leads the eye through a tutorial step: a dark cover with a hole that lets touches through to one thing only, an
// arrow, and the guide who talks. Places are canvas units from the middle of the screen.
class TutorialUI : public BaseUI {
public:
  enum class GuideAction {  // clips of the guide
    gem,
    happy,
    happy2,
    look_up,
    look_up2,
    look_up3,
    normal,
    normal2,
    think,
    think2,
    booster
  };
  enum class GuidePosition { BottomLeft, BottomRight, MiddleRight };
  enum class ArrowDirection { Up, Right, Down, Left };

  void Init(UIManager& root) override;
  void Hide() override;
  void HideAll();
  void ComeToFront();  // of the windows that are open; those that open later lie over it
  bool Covers(const Object& window) const;

  void ShowTutorialText(const std::string& text);
  void ChangeTutorialText(const std::string& text);
  void HideTutorialText();

  void SetTutorialChat(vec2 position, bool isFacingLeft, const std::string& text);  // shows with the guide
  void ShowTutorialChat();
  void ChangeTutorialChatText(const std::string& text);
  void HideTutorialChat();

  // The hole opens after half a second; until then nothing can be touched, and then only what the guide points at.
  void ShowSpotlight(Object& target, vec2 size, vec2 position);
  void ShowSpotlight(Object& target);  // round it, wherever it lies
  void LetTouch(Object& target);       // without a hole
  void HideSpotlight();
  void ShowHintArrow(ArrowDirection direction, Object& target);  // from the edge of the hole round it
  void HideHintArrow();

  void ShowGuideCharacter(GuidePosition position, GuideAction action, const Callback<>& onFinish = {});
  void ChangeGuideAction(GuideAction action);
  void HideGuide();
  bool IsGuideActive() const;
  vec2 GetHandPosition() const;  // pixel of the screen

  // The next tap anywhere, not before so many seconds. It also reaches what may be touched.
  void SetOnCoverClick(Callback<> onClick, float delay);
  void OnCoverClick();
  void ShowBlockOverlay(bool isShow);

private:
  void Bind(Binder&) override;
  void OnLateFrame() override;
  Rect PlaceOf(Object& thing) const;

  Aim* aim = nullptr;
  Handle<Object> lit;        // in the hole
  Handle<Object> pointedAt;  // by the arrow
  ArrowDirection arrowDirection = ArrowDirection::Down;
  Callback<> onClickCallback;
  Tween arming;   // of that tap
  Tween opening;  // of the hole
  Tween swing;    // of the guide

  BouncePanel* tutorialBG = nullptr;
  BouncePanel* tutorialChat = nullptr;
  Text* tutorialText = nullptr;
  Text* tutorialChatText = nullptr;
  Guide* guide = nullptr;
  Widget* tutorialChatObject = nullptr;
  Widget* fullCover = nullptr;
  Widget* handPos = nullptr;
  Widget* spotlightCover = nullptr;
  Widget* spotlight = nullptr;
  Widget* blockOverlay = nullptr;
  Widget* hintArrow = nullptr;
  Widget* tapMark = nullptr;  // on the bubble, while a tap leads on
};
