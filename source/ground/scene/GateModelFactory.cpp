/*
 * Lends out gate models by stage from a pool that Init fills first; a model must come back with
 * the stage it was taken for.
 */
#include "ground/scene/GateModelFactory.h"

#include "engine/tree/Binder.h"

BIND(GateModelFactory, Component, gateModelContainer, gateModels)

void GateModelFactory::Init() { pool.Fill(gateModels, *gateModelContainer, INITIAL_GATE_MODEL_INIT_COUNT); }
SceneObject* GateModelFactory::GetGatePrefab(int progressLevel) { return pool.Take(progressLevel); }
void GateModelFactory::ReturnGatePrefab(SceneObject& model, int index) { pool.Return(model, index); }
