#pragma once
#include "core/Manager.h"

// Leads new players through the first steps, one at a time.
class TutorialManager : public Manager {
public:
  void Init() {}
};
