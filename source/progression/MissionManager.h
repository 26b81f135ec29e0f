#pragma once
#include "core/Manager.h"

// Sets tasks and rewards them.
class MissionManager : public Manager {
public:
  void Init() {}
};
