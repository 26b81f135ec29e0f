#pragma once
#include <memory>
#include <string>

#include "engine/tree/ClassFields.h"
#include "engine/tree/Component.h"

// Stands in for a class where there is no game, as in pictures of screens: takes the fields that fields*.json list for
// it and does nothing.
class StandIn : public Component {
public:
  StandIn(std::shared_ptr<const ClassFields> lists, std::string cls) : cls(std::move(cls)), lists(std::move(lists)) {}
  void Bind(Binder& bind) override;

  // Whether the object, or that component of it, is of a kind that fields*.json name: "text", "clips", "Popup".
  static bool IsKind(std::string_view kind, Object& object, Component* part);

  bool Is(std::string_view base) const { return lists->Is(cls, base); }
  const std::string cls;

private:
  const std::shared_ptr<const ClassFields> lists;
};
