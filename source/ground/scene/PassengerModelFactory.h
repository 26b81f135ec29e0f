#pragma once
#include "engine/tree/Component.h"

class ModelMap;
class SceneObject;

// Gives passengers a figure of the world they live in.
class PassengerModelFactory : public Component {
public:
  SceneObject& GetRandomPassengerModel(int world, Object& under);
  void SetModelLimit(int limit);
  void ResetModelLimit();

private:
  void Bind(Binder&) override;

  ModelMap* PassengerModels[3] = {};  // by World; the last one is the event's
  int modelLimit = 0;
};
