#pragma once
#include "engine/tree/Component.h"

class SceneObject;

// The way of a rocket to its pad and off.
class RocketRoute : public Component {
public:
  SceneObject *spawnPos = nullptr, *startPos = nullptr;

private:
  void Bind(Binder&) override;
};
