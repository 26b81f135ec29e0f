/*
 * Starts the enter animation, lets Close trigger the exit one just once, and destroys the object
 * when OnAnimationExit is called.
 */
#include "services/local/DeviceSheet.h"

#include "engine/motion/Animator.h"
#include "engine/tree/Binder.h"

BIND(DeviceSheet, Component, anim)
OPERATIONS(DeviceSheet, Component, OnAnimationExit)

void DeviceSheet::OnStart() { anim->SetTrigger("Enter"); }

void DeviceSheet::Close() {
  if (!std::exchange(isClosing, true)) anim->SetTrigger("Exit");
}

void DeviceSheet::OnAnimationExit() { object->Destroy(); }
