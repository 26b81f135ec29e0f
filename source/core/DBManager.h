#pragma once
#include "core/Manager.h"

// Reads the game's tables: the general ones, and those of the current world.
class DBManager : public Manager {
public:
  void Init() {}
};
