/*
 * Pulses the tint of the parent object for as long as this component is enabled. The parent must
 * be a SceneObject, since the cast to a reference throws otherwise.
 */
#include "ui/frame/ClickIndicator.h"

#include "engine/scene/SceneObject.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"

BIND(ClickIndicator, Component, warnColor, colorDuration, colorDelay)

SceneObject& ClickIndicator::Marked() const { return dynamic_cast<SceneObject&>(*object->Parent()); }

void ClickIndicator::OnEnable() {
  // With the default times one pulse takes 0.5 + 0.5 + 0.5 = 1.5 s, and it repeats until OnDisable
  // kills it.
  colorSeq = GetEngine()
                 .tweens.Start(Marked())
                 .Delay(1)
                 .TintTo(warnColor, colorDuration)
                 .Wait(colorDelay)
                 .TintTo(Color(), colorDuration)
                 .Loop(-1);
}

void ClickIndicator::OnDisable() {
  colorSeq.Kill();
  // The tween may have been stopped halfway, so the tint has to be put back by hand.
  Marked().SetTint(Color());
}
