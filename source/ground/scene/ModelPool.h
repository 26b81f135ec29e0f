#pragma once
#include <deque>
#include <map>
#include <vector>

#include "engine/scene/SceneObject.h"

// Models of stations, ready to be taken, by the stage that they show. They already stand as their kind needs: whoever
// takes one only hangs it somewhere.
class ModelPool {
public:
  void Fill(const std::vector<SceneObject*>& templates, Object& container, int countOfEach);
  SceneObject* Take(int stage);  // nothing when there is no such stage
  void Return(SceneObject& model, int stage);

private:
  SceneObject& Make(int stage);

  std::vector<SceneObject*> templates;
  Object* container = nullptr;
  std::map<int, std::deque<SceneObject*>> waiting;
};
