#pragma once
#include "core/Manager.h"

// The three buildings that the port can add.
class FacilityManager : public Manager {
public:
  void Init() {}
};
