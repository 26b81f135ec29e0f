#include "ui/PopupLoading.h"

#include "engine/Animator.h"
#include "engine/Binder.h"
#include "engine/Image.h"

BIND(PopupLoading, BaseUI, loadingImage, anim)

void PopupLoading::Init(UIManager& root) {
  BaseUI::Init(root);
  Hide();
}

void PopupLoading::Show() {
  BaseUI::Show();
  object->MoveToFront();
}
