#pragma once
#include "core/Manager.h"

// Spends element stones on lasting improvements.
class ResearchManager : public Manager {
public:
  void Init() {}
  bool anyResearchAvailable() const { return false; }
};
