#include "engine/motion/Effect.h"

#include "engine/motion/Clip.h"
#include "engine/tree/Binder.h"

static const bool registered = Classes::Register<Effect>("Effect");

// An endless effect comes back when its hidden object shows; a single burst that nobody saw is over.
void Effect::Play() {
  const Clip* play = IsPlaying() ? nullptr : Find("Play");
  if (!play) return;
  if (play->loops) shown = play;
  if (play->loops || object->IsActiveInTree()) Follow({play, 0});
}

void Effect::Stop() {
  shown = nullptr;
  End();
}
