/*
 * Shows the popup for a new port: Show keeps the caller's callback, the check runs it and triggers
 * the exit animation, and the end of that animation hides the popup.
 */
#include "popups/worlds/PopupSpacePortOpening.h"

#include "core/startup/GameManager.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"

BIND(PopupSpacePortOpening, BaseUI, anim, titleText)
OPERATIONS(PopupSpacePortOpening, BaseUI, OnCheckCallback, OnAnimationEnd)

void PopupSpacePortOpening::Init(UIManager& root) {
  BaseUI::Init(root);
  titleText->SetText(Say(CopyEnum::NEW_MAP_TITLE));
  Hide();
}

void PopupSpacePortOpening::Show(Callback<> closeCallback) {
  game->SetOnUI(true, *object);
  onCloseCallback = std::move(closeCallback);
  Show();
}

void PopupSpacePortOpening::OnCheckCallback() {
  anim->SetTrigger("Exit");
  // Taken out of the member before it runs, so it can't run twice.
  std::exchange(onCloseCallback, {})();
}

void PopupSpacePortOpening::OnAnimationEnd() {
  game->SetOnUI(false, *object);
  Hide();
}
