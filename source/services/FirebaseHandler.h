#pragma once
#include "core/Manager.h"

// Applies the remote configuration and keeps saves in the cloud.
class FirebaseHandler : public Manager {
public:
  void Init() {}
};
