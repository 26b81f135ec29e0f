/*
 * Gives screen parts their shared base: OnCreate fetches the widget, Init hands over the managers,
 * and Show and Hide switch the whole object.
 */
#include "ui/frame/BaseUI.h"

#include "engine/screen/Widget.h"
#include "ui/frame/UIManager.h"

void BaseUI::OnCreate() { rectTransform = object->Get<Widget>(); }

void BaseUI::Init(UIManager& root) {
  uiManager = &root;
  game = root.game;
}

void BaseUI::Show() { object->SetActive(true); }
void BaseUI::Hide() { object->SetActive(false); }

void BaseUI::MoveTo(vec2 pixel) {
  // Needs a parent widget. The place's offset is taken off because positions count from it: with a
  // parent 1000 wide and at.x 0.5, a converted x of 600 becomes 600 - 500 = 100.
  const Widget& around = *rectTransform->Around();
  rectTransform->SetPosition(around.FromScreen(pixel) - around.Size() * rectTransform->GetPlace().at);
}
