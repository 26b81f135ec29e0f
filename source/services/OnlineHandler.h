#pragma once
#include "core/Manager.h"

// Asks the server for the time and the player's messages.
class OnlineHandler : public Manager {
public:
  void Init() {}
};
