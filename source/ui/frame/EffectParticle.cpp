/*
 * Plays reward effects in two ways: Play runs a burst that a tween hides after a second, while
 * Show(bool) leaves the effect on until the next call.
 */
#include "ui/frame/EffectParticle.h"

#include "engine/motion/Animator.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"

BIND(EffectParticle, BaseUI, animator)

bool EffectParticle::isShowing() const { return object->IsActive(); }

void EffectParticle::Play(std::string_view trigger) {
  constexpr float kLife = 1;  // s
  // The old tween would otherwise hide the new burst too early. Hiding first makes Show switch the
  // object on afresh.
  if (tween.IsPlaying()) {
    tween.Kill();
    Hide();
  }
  Show();
  animator->SetTrigger(trigger);
  tween = GetEngine().tweens.Start(*object).Wait(kLife).OnEnd({this, &EffectParticle::Hide});
  object->MoveToFront();
}

void EffectParticle::Show(bool show) {
  // Works as a toggle: Show(true) on a visible effect hides it.
  if (!show || isShowing()) return Hide();
  Show();
  animator->SetTrigger("Show");
}
