#pragma once
#include "core/startup/Manager.h"

// The door to the developers' tools; closed in the shipped game.
class DebugHandler : public Manager {
public:
  void Init() {}
};
