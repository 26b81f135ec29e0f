#pragma once
#include <vector>

#include "engine/tree/Component.h"

class Effect;

// Effects that run and stop together.
class ParticlePack : public Component {
public:
  void Play();
  void Stop();

private:
  void Bind(Binder&) override;

  std::vector<Effect*> listParticle;
};
