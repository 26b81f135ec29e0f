#pragma once
#include "engine/motion/Animator.h"

// Flying pieces over a thing of the port or a widget, as a set "fx ..." describes them.
class Effect : public Animator {
public:
  void Play();  // does nothing while it runs
  void Stop();  // pieces in the air finish
};
