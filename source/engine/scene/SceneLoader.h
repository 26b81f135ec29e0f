#pragma once
#include <map>
#include <memory>
#include <string>

#include "engine/scene/SceneLines.h"
#include "engine/tree/Object.h"

class ClassFields;
class Engine;
class LayoutLoader;
class PlacedObject;
class Way;

// Builds the port from its scene files, and keeps it as they say while it stands. Must outlive what it has built.
class SceneLoader {
public:
  SceneLoader(Engine& engine, LayoutLoader& layouts, std::shared_ptr<const ClassFields> fields);
  ~SceneLoader();

  // Hangs what the file describes below the parent, with all fields bound.
  PlacedObject& Load(const std::string& file, Object& parent, Faults& faults);
  // The same in play: loose ends go to the log, and a missing field throws before its class begins.
  PlacedObject& Load(const std::string& file, Object& parent);

  // Brings what Load has built into a state that its file describes: for pictures and checks.
  void ShowView(PlacedObject& root, const std::string& view);

  // When files have changed: moves and dresses what stands. Lines added or removed count from the next start.
  void Reload();

private:
  class Pass;
  class View;
  std::unique_ptr<PlacedObject> Make(const std::string& file, Faults& faults);
  PlacedObject& Hang(std::unique_ptr<PlacedObject> made, Object& parent);
  void Update(PlacedObject& standing, PlacedObject& wanted);

  Engine& engine;
  LayoutLoader& layouts;
  std::shared_ptr<const ClassFields> fields;
  SceneLines lines;
  std::map<std::string, std::shared_ptr<const Way>> ways;
  std::vector<Handle<PlacedObject>> loaded;
  std::vector<Handle<Object>> guests;  // that a view has put there
};
