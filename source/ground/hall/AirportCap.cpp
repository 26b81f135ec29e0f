/*
 * Switches the box off only after a delay, so that its hide animation can be seen, and ignores
 * calls made meanwhile.
 */
#include "ground/hall/AirportCap.h"

#include "engine/motion/Animator.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"

BIND(AirportCap, Component, descBox, anim)

void AirportCap::CloseInfo() {
  if (std::exchange(isAnimating, true)) return;
  anim->SetTrigger("Hide");
  GetEngine().tweens.Call(1, [this] {
    descBox->SetActive(false);
    isAnimating = false;
  });
}
