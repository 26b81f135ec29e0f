#pragma once
#include <vector>

#include "engine/base/Data.h"
#include "engine/scene/SceneObject.h"
#include "engine/tree/Component.h"

class ModelStore;

// An object of the port that stands in a scene file, with its line.
class PlacedObject : public SceneObject {
public:
  using SceneObject::SceneObject;

  void GoToPlace();                // that its line gives
  void Dress(ModelStore& models);  // as its line says

  Data line;                             // without what hangs below it
  std::string file;                      // that describes it and its views; empty when it is only a line
  std::string path;                      // which line of which file: the same after a reload
  std::vector<Component::Field> fields;  // that it fills
  bool startsShown = true;
};
