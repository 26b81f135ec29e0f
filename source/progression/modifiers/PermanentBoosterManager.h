#pragma once
#include "core/startup/Manager.h"

enum class PermanentBoosterType;

// Improvements for gems that never end.
class PermanentBoosterManager : public Manager {
public:
  void Init() {}
  void Reset() {}

  float GetPower(PermanentBoosterType type) const;  // percent of the level that the player owns; 0: none
};
