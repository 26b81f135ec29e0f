#include "ui/frame/PopupLoading.h"

#include "engine/motion/Animator.h"
#include "engine/screen/Image.h"
#include "engine/tree/Binder.h"

BIND(PopupLoading, BaseUI, loadingImage, anim)

void PopupLoading::Init(UIManager& root) {
  BaseUI::Init(root);
  Hide();
}

void PopupLoading::Show() {
  BaseUI::Show();
  object->MoveToFront();
}
