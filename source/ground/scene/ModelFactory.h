#pragma once
#include "engine/tree/Component.h"
#include "ground/scene/ModelPool.h"

// Keeps the carpets of the gates, or the trains.
class ModelFactory : public Component {
public:
  void Init();
  SceneObject* GetModelPrefab(int index);  // nothing when there is no such stage: the old look stays
  void ReturnModelPrefab(SceneObject& model, int index);

private:
  void Bind(Binder&) override;

  SceneObject* modelContainer = nullptr;
  std::vector<SceneObject*> models;  // by stage
  int INITIAL_MODEL_INIT_COUNT = 5;
  ModelPool pool;
};
