#pragma once
#include "core/Manager.h"

// Calls back when timers run out, and every frame whom it was asked to.
class ScheduleManager : public Manager {
public:
  void Init() {}
};
