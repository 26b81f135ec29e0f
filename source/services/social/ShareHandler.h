#pragma once
#include <string>

#include "core/startup/Manager.h"

// Shares the game and writes to its support.
class ShareHandler : public Manager {
public:
  void Init() {}
  void OnShareSuccess(const std::string& /*result*/) { processingShare = false; }
  void OnShareFailed(const std::string& /*result*/) { processingShare = false; }

  bool processingShare = false;
};
