/*
 * Lends out rocket models by stage from a pool that starts with five copies of each, made in Init;
 * callers return a model under the stage they took it for.
 */
#include "ground/scene/RocketModelFactory.h"

#include "engine/tree/Binder.h"

static constexpr int INITIAL_ROCKET_MODEL_INIT_COUNT = 5;

BIND(RocketModelFactory, Component, rocketModelContainer, RocketModels)

void RocketModelFactory::Init() { pool.Fill(RocketModels, *rocketModelContainer, INITIAL_ROCKET_MODEL_INIT_COUNT); }
SceneObject* RocketModelFactory::GetRocketPrefab(int index) { return pool.Take(index); }
void RocketModelFactory::ReturnRocketPrefab(SceneObject& model, int index) { pool.Return(model, index); }
