#pragma once
#include "core/Manager.h"

// Improvements for gems that never end.
class PermanentBoosterManager : public Manager {
public:
  void Init() {}
  void Reset() {}
};
