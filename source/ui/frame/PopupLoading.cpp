/*
 * Hides itself on Init and comes to the front each time it is shown.
 */
#include "ui/frame/PopupLoading.h"

#include "engine/tree/Binder.h"

BIND(PopupLoading, BaseUI)

void PopupLoading::Init(UIManager& root) {
  BaseUI::Init(root);
  Hide();
}

void PopupLoading::Show() {
  BaseUI::Show();
  object->MoveToFront();
}
