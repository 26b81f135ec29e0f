#pragma once
#include "core/startup/Manager.h"
#include "progression/modifiers/Buff.h"

struct ResearchItem;

// Spends element stones on lasting improvements.
class ResearchManager : public Manager {
public:
  void Init() {}
  void Reset() {}

  // What can be started now.
  bool anyCounterResearchAvailable() const { return false; }
  bool anyTransportResearchAvailable() const { return false; }
  bool anyRocketResearchAvailable() const { return false; }
  const ResearchItem* SelectResearch(Buff::Target) const { return nullptr; }
  bool anyResearchAvailable() const { return false; }
  int GetActiveResearchIndexForType(Buff::Target, int /*worldId*/) const { return 0; }  // how many are bought
};
