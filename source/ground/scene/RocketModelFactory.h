#pragma once
#include "engine/tree/Component.h"
#include "ground/scene/ModelPool.h"

// Keeps the rockets.
class RocketModelFactory : public Component {
public:
  void Init();
  SceneObject* GetRocketPrefab(int index);  // nothing when there is no such stage: the old look stays
  void ReturnRocketPrefab(SceneObject& model, int index);

private:
  void Bind(Binder&) override;

  SceneObject* rocketModelContainer = nullptr;
  std::vector<SceneObject*> RocketModels;  // by stage
  ModelPool pool;
};
