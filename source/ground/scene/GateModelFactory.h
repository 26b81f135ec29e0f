#pragma once
#include "engine/tree/Component.h"
#include "ground/scene/ModelPool.h"

// Keeps the arches of the gates.
class GateModelFactory : public Component {
public:
  void Init();
  SceneObject* GetGatePrefab(int progressLevel);  // nothing when there is no such stage: the old look stays
  void ReturnGatePrefab(SceneObject& model, int index);

private:
  void Bind(Binder&) override;

  static constexpr int INITIAL_GATE_MODEL_INIT_COUNT = 3;
  SceneObject* gateModelContainer = nullptr;
  std::vector<SceneObject*> gateModels;  // by stage
  ModelPool pool;
};
