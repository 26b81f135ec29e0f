#pragma once
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/tree/Binder.h"

class Assets;
class Data;
class Faults;

// What each class binds in its layout and in the scene, as fields*.json list it. Where there is no game, these lists
// stand in for its classes.
class ClassFields : public std::enable_shared_from_this<ClassFields> {
public:
  struct Field {
    std::string kind, name;
    int count = Slot::Single;
    bool optional = false;
    bool inScene = false;  // bound by the scene, not by the class's layout
  };
  static std::shared_ptr<ClassFields> Load(const Assets& assets, Faults& faults);

  std::vector<std::string> Names() const;
  bool Knows(std::string_view cls) const { return classes.find(cls) != classes.end(); }
  std::vector<const Field*> Of(std::string_view cls) const;  // with those of its bases
  const Field* Find(std::string_view cls, std::string_view field) const;
  bool Is(std::string_view cls, std::string_view base) const;

  // A component of that class, or what stands in for it; nothing when the class is unknown.
  std::unique_ptr<Component> Make(std::string_view cls) const;
  bool onlyStandIns = false;  // for pictures of screens without a game behind them

private:
  void Read(const Data& file, const std::string& where, bool inScene, Faults& faults);
  struct Class {
    std::string base;
    std::vector<Field> fields;
  };
  std::map<std::string, Class, std::less<>> classes;
};
