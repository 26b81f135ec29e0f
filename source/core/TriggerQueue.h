#pragma once
#include "core/Manager.h"

// Holds back what must not interrupt an open window, a tutorial step or a journey.
class TriggerQueue : public Manager {
public:
  void Init() {}
};
