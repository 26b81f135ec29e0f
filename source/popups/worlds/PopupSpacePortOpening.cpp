#include "popups/PopupSpacePortOpening.h"

#include "core/GameManager.h"
#include "engine/Animator.h"
#include "engine/Binder.h"
#include "engine/Text.h"
#include "framework/Say.h"

BIND(PopupSpacePortOpening, BaseUI, anim, titleText)
OPERATIONS(PopupSpacePortOpening, BaseUI, OnCheckCallback, OnAnimationEnd)

void PopupSpacePortOpening::Init(UIManager& root) {
  BaseUI::Init(root);
  object->MoveToFront();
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
  std::exchange(onCloseCallback, {})();
}

void PopupSpacePortOpening::OnAnimationEnd() {
  game->SetOnUI(false, *object);
  Hide();
}
