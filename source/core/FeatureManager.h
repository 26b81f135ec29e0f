#pragma once
#include "core/Manager.h"

// Opens the game's features one after the other.
class FeatureManager : public Manager {
public:
  void Init() {}
};
