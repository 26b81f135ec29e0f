/*
 * Lends out models by stage from a pool whose starting stock per stage is bound with the models,
 * five unless set otherwise.
 */
#include "ground/scene/ModelFactory.h"

#include "engine/tree/Binder.h"

BIND(ModelFactory, Component, modelContainer, models, INITIAL_MODEL_INIT_COUNT)

void ModelFactory::Init() { pool.Fill(models, *modelContainer, INITIAL_MODEL_INIT_COUNT); }
SceneObject* ModelFactory::GetModelPrefab(int index) { return pool.Take(index); }
void ModelFactory::ReturnModelPrefab(SceneObject& model, int index) { pool.Return(model, index); }
