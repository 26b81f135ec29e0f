#pragma once
#include <vector>

#include "engine/tree/Component.h"

class SceneObject;

// The figures of one world's passengers.
class ModelMap : public Component {
public:
  int Count() const { return int(models.size()); }

  std::vector<SceneObject*> models;

private:
  void Bind(Binder&) override;
};
