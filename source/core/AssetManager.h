#pragma once
#include "core/Manager.h"

// Gives the game its downloaded content and finds pictures by what they show.
class AssetManager : public Manager {
public:
  void Init() {}
};
