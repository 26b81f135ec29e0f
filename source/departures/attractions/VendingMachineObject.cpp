#include "departures/VendingMachineObject.h"

#include "core/GameManager.h"
#include "engine/Animator.h"
#include "engine/Binder.h"
#include "popups/PopupVendingMachine.h"
#include "tutorial/TutorialManager.h"
#include "ui/UIManager.h"

BIND(VendingMachineObject, Component, anim)

void VendingMachineObject::SetVendingMachine(bool isActive) { anim->SetBool("isActive", isActive); }

void VendingMachineObject::OnPointerClick(const Touch&) {
  if (!game->tutorialManager->running) game->uiManager->popupVendingMachine->ShowPopup();
}
