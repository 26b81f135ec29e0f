#pragma once
#include <map>
#include <memory>
#include <string>

#include "engine/SceneLines.h"

class ClassFields;
class Engine;
class Object;
class PlacedObject;
class Way;

// Builds the port from its scene files, and keeps it as they say while it stands. Must outlive what it has built.
class SceneLoader {
public:
  SceneLoader(Engine& engine, std::shared_ptr<const ClassFields> fields);
  ~SceneLoader();

  // Hangs what the file describes below the parent, with all fields bound.
  PlacedObject& Load(const std::string& file, Object& parent, Faults& faults);

  void Reload(Faults& faults);  // changed files move and dress what stands; new lines count from the next start

private:
  class Pass;
  void Dress(PlacedObject& object);

  Engine& engine;
  std::shared_ptr<const ClassFields> fields;
  SceneLines lines;
  std::map<std::string, std::shared_ptr<const Way>> ways;
};
