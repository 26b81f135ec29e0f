#pragma once
#include <cstdint>

#include "core/startup/Manager.h"
#include "engine/base/Callback.h"

// Asks the server for the time and the player's messages.
class OnlineHandler : public Manager {
public:
  void Init() {}
  void Update(float /*dt*/) {}

  void ServerGetTime(Callback<bool, int64_t> callback);  // ms since 1970; without a connection it fails at once
  void ServerUpdateGDPRFacebook() {}
};
