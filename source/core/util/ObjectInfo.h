#pragma once
#include "engine/tree/Component.h"

// Lets its object bob between two places, as a marker does.
class ObjectInfo : public Component {
private:
  void Bind(Binder&) override;
  void OnStart() override;

  float duration = 0.5f;  // s each way
  float startPos[3] = {}, toPos[3] = {};
};
