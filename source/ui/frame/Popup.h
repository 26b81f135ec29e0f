#pragma once
#include <vector>

#include "engine/motion/Tween.h"
#include "ui/frame/BaseUI.h"

class Animator;
class Image;

// A window. While it shows, the port takes no taps, no tutorial step begins and queued popups wait; the back key closes
// the one opened last. Closing gives all that back at once, while the window still plays its exit.
class Popup : public BaseUI {
public:
  void Init(UIManager& root) override;

  virtual void ShowPopup();
  virtual void ClosePopup();  // at once
  virtual void ClosePopup(bool withAnim);
  void OnBackButton() override { ClosePopup(true); }

  // Station panels change places.
  virtual void SlideInLeft() { SlideIn("LeftIn"); }
  virtual void SlideOutLeft() { SlideOut("LeftOut"); }
  virtual void SlideInRight() { SlideIn("RightIn"); }
  virtual void SlideOutRight() { SlideOut("RightOut"); }

  virtual void OnAnimationExit();  // the exit clip has ended
  void OnWorldChange() override;
  virtual void OnResearchClick() {}

  bool isShowing = false;
  Animator* anim = nullptr;

protected:
  void Show() override;           // in front of all other windows
  virtual void OnPopupClose() {}  // only when it closes at once
  void SetOnUI(bool show);
  void Play(const char* trigger);

  void Bind(Binder&) override;
  bool Call(std::string_view operation) override;

private:
  void SlideIn(const char* trigger);
  void SlideOut(const char* trigger);
  void Leave();

  // What the world colours.
  std::vector<Image*> worldThemeBGImage, worldThemeBGImageLighter, worldThemeBGImageDarker, worldThemeBGImageMoreDarker;
  Tween leaving;  // it has slid out when this ends
};
