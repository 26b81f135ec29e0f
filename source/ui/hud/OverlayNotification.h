#pragma once
#include <string>

#include "engine/base/Callback.h"
#include "ui/frame/BaseUI.h"

class Animator;
class Button;
class Image;
class OverlayNotificationAutoHide;
class Text;

// A notice of the heads-up display that can be tapped: at the sides, over a button, or a button with a badge itself.
class OverlayNotification : public BaseUI {
public:
  void Init(Callback<> onClick);

  void ShowNotification(bool isShow);
  void HideNotification();  // plays its exit when it has one
  bool IsNotificationShown() const;

  // Its icon; a badge on those that are buttons.
  void ShowAlert(bool show);
  bool IsShowAlert() const;
  bool IsCurrentAlertUseThisSprite(const std::string& sprite) const;
  void SetImageSprite(const std::string& sprite);
  void SetImageRootColor(Color color);

  void SetIndicatorIndex(const std::string& index);
  void SetIndicatorIndex2(const std::string& index);
  void SetEnableClick(bool enable) { enableClick = enable; }  // whether it gives way under a finger

  void SetAutoUpdater(bool show, Callback<> update);  // every frame, while it is driven
  void DoUpdate() { onUpdate(); }

  void SlideUp();

private:
  using BaseUI::DoUpdate;
  using BaseUI::Init;
  void Bind(Binder&) override;
  bool Call(std::string_view operation) override;
  void OnPointerDown(const Touch&) override;
  void OnPointerUp(const Touch&) override { Release(); }
  void OnPointerExit(const Touch&) override { Release(); }
  void Release();
  void OnAutoHide();
  void OnAnimationHideFinish() { ShowNotification(false); }
  void OnAnimationExit();

  Button* notifButton = nullptr;
  Image* notifImageRoot = nullptr;
  Image* notifImage = nullptr;
  Text* notifIndex = nullptr;
  Text* notifIndex2 = nullptr;
  Animator* anim = nullptr;
  Animator* showAnimator = nullptr;
  OverlayNotificationAutoHide* autoHideEngine = nullptr;

  bool isPressed = false, enableClick = true;
  bool isAnimating = false;  // on its way out
  Callback<> onUpdate;
};
