#pragma once
#include "core/Manager.h"

// Opens and closes the event world.
class EventWorldManager : public Manager {
public:
  void Init() {}
};
