#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/screen/LayoutFiles.h"
#include "engine/screen/WidgetStyler.h"
#include "engine/tree/Object.h"

class Binding;
class ClassFields;
class Component;
class Engine;
class Widget;

// Builds screens from their layout files, and keeps them as the files say while they stand. Must outlive what it has
// built.
class LayoutLoader {
public:
  LayoutLoader(Engine& engine, std::shared_ptr<const ClassFields> fields);

  // Hangs what the file describes in front of the parent's other children, with all fields bound.
  Widget& Load(const std::string& file, Object& parent, Faults& faults, const Data& set = {});
  // The same in play: loose ends go to the log, and a missing field throws before its class begins.
  Widget& Load(const std::string& file, Object& parent);

  // The same for a file whose names belong to classes around it, like the label of a gate.
  struct Names {
    std::function<Binding*(std::string_view field)> owner;  // the one that has the field, if any
    Component* hears = nullptr;                             // clicks and clips
  };
  Widget& Hang(const std::string& file, const Data& set, Object& parent, const Names& names, Faults& faults);

  // Where texts come from by their identifier, and the world that gives its colours. What stands follows.
  using Texts = std::function<std::optional<std::string>(const std::string& identifier)>;
  void SetTexts(Texts texts);
  void SetWorld(int world);
  std::optional<Color> FindColor(std::string_view name) const;  // of styles.json, in this world
  std::optional<Color> FindColor(std::string_view name, int inWorld) const;

  // Brings what stands into a state to look at or to check: a view that its file names, or one of the same form. Goes
  // into the world in which the file wants to be seen.
  void ShowView(Widget& widget, const Data& view);

  // When files have changed: moves and restyles what stands. Lines added or removed count from the next start.
  void Reload();

private:
  class Pass;
  class View;
  std::unique_ptr<Widget> Make(const std::string& file, Faults& faults, const Data& set = {});
  void ReadStyles(Faults& faults);
  void FollowColors(const Styles& before, int worldBefore) const;
  void Update(Widget& standing, const Widget& wanted) const;
  void UpdateBelow(Object& object);

  Engine& engine;
  const std::shared_ptr<const ClassFields> fields;
  LayoutFiles files;
  WidgetStyler styler;
  std::vector<Handle<Widget>> samples;  // copies of templates that views have made
};
