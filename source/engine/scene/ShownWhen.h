#pragma once
#include <string>
#include <vector>

#include "engine/tree/Component.h"

// Takes its object out of sight in some worlds, and while something else stands in its place. Whether the object is
// active stays the business of the game.
class ShownWhen : public Component {
public:
  void OnLateFrame() override;

  std::vector<std::string> worlds;  // in which it stands; none: in all
  std::vector<const Object*> unless;
};
