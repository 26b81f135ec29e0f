/*
 * Turns Show, Hide and Pop into animator triggers, and lets the clips call back to switch the
 * holder.
 */
#include "tutorial/BouncePanel.h"

#include "engine/motion/Animator.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"

BIND(BouncePanel, BaseUI, animator, parentGO)
OPERATIONS(BouncePanel, BaseUI, ShowParent, HideParent)

void BouncePanel::OnCreate() {
  BaseUI::OnCreate();
  if (!parentGO) parentGO = rectTransform->Around();
}

void BouncePanel::Show() {
  BaseUI::Show();
  animator->SetTrigger("Show");
}

// BaseUI::Hide is left to HideParent, so the panel can bounce out before it goes.
void BouncePanel::Hide() { animator->SetTrigger("Hide"); }
void BouncePanel::Pop() { animator->SetTrigger("Pop"); }

void BouncePanel::ShowParent() { parentGO->SetActive(true); }

void BouncePanel::HideParent() {
  BaseUI::Hide();
  parentGO->SetActive(false);
}
