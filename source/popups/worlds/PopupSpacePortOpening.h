/*
 * Declares a popup that reports back once: a callback goes in with Show and comes out at the
 * check.
 */
#pragma once
#include "engine/base/Callback.h"
#include "ui/frame/BaseUI.h"

class Animator;
class Text;

// Opens a new port: the player cuts its ribbon.
class PopupSpacePortOpening : public BaseUI {
public:
  using BaseUI::Show;

  void Init(UIManager& root) override;
  void Show(Callback<> closeCallback);

private:
  void Bind(Binder&) override;
  bool Call(std::string_view operation) override;
  void OnCheckCallback();
  void OnAnimationEnd();

  // Held from Show until the check, which empties it.
  Callback<> onCloseCallback;

  Animator* anim = nullptr;
  Text* titleText = nullptr;
};
