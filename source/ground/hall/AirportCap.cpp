#include "ground/AirportCap.h"

#include "engine/Animator.h"
#include "engine/Binder.h"
#include "engine/Engine.h"
#include "engine/Widget.h"

BIND(AirportCap, Component, descBox, signage, anim, delayAnim)

void AirportCap::CloseInfo() {
  if (std::exchange(isAnimating, true)) return;
  anim->SetTrigger("Hide");
  GetEngine().tweens.Call(1, [this] {
    descBox->SetActive(false);
    isAnimating = false;
  });
}
