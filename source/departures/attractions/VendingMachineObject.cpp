/*
 * Passes the lit state on to the animator and turns a tap on the machine into its popup, except
 * while a tutorial runs.
 */
#include "departures/attractions/VendingMachineObject.h"

#include "core/startup/GameManager.h"
#include "engine/motion/Animator.h"
#include "engine/tree/Binder.h"
#include "popups/boosts/PopupVendingMachine.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"

BIND(VendingMachineObject, Component, anim)

void VendingMachineObject::SetVendingMachine(bool isActive) { anim->SetBool("isActive", isActive); }

void VendingMachineObject::OnPointerClick(const Touch&) {
  if (!game->tutorialManager->running) game->uiManager->popupVendingMachine->ShowPopup();
}
