/*
 * Passes Play and Stop on to each effect in listParticle; an empty list does nothing.
 */
#include "departures/attractions/ParticlePack.h"

#include "engine/motion/Effect.h"
#include "engine/tree/Binder.h"

BIND(ParticlePack, Component, listParticle)

void ParticlePack::Play() {
  for (Effect* effect : listParticle) effect->Play();
}

void ParticlePack::Stop() {
  for (Effect* effect : listParticle) effect->Stop();
}
