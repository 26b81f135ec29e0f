#pragma once
#include <string>
#include <vector>

#include "engine/Data.h"
#include "engine/SceneObject.h"

// An object of the port that stands in a scene file, with its line.
class PlacedObject : public SceneObject {
public:
  PlacedObject(std::string name, Data line) : SceneObject(std::move(name)), line(std::move(line)) {}

  Data line;                        // without what hangs below it
  std::string file;                 // that describes it and its views; empty when it is only a line
  std::string path;                 // which line of which file: the same after a reload
  std::vector<std::string> fields;  // that it fills, with their places
};
