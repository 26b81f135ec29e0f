#include "departures/ParticlePack.h"

#include "engine/Binder.h"
#include "engine/Effect.h"

BIND(ParticlePack, Component, listParticle)

void ParticlePack::Play() {
  for (Effect* effect : listParticle) effect->Play();
}

void ParticlePack::Stop() {
  for (Effect* effect : listParticle) effect->Stop();
}
