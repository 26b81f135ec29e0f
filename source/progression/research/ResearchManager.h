#pragma once
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "core/data/ElementCounts.h"
#include "core/startup/Manager.h"
#include "progression/modifiers/Buff.h"

struct ResearchData;
struct ResearchItem;
struct ResearchProgress;

// Spends element stones, or candies in the event world, on lasting improvements of the current world. Those for one
// kind of station form a chain: each opens the next.
class ResearchManager : public Manager {
public:
  void Init();
  void Reset();          // for another world or save
  void ShowAvailable();  // the marks that something can be bought, in the port and on the event's display

  // Each does nothing when it cannot be bought.
  void ActivateResearch(const std::string& id);
  void ActivateEventResearch(const std::string& id);

  bool isResearchUnlockable(const ResearchItem& item) const;     // the one before it has been bought
  bool isResearchBuyable(const ResearchItem& item) const;        // now
  ElementCounts GetMissing(const ResearchData& research) const;  // of its price; in the event world candies
  bool anyResearchAvailable() const;
  bool anyCounterResearchAvailable() const { return IsAvailable(Buff::Target::Counter); }
  bool anyTransportResearchAvailable() const { return IsAvailable(Buff::Target::Train); }
  bool anyRocketResearchAvailable() const { return IsAvailable(Buff::Target::Rocket); }
  const ResearchItem* SelectResearch(Buff::Target target) const;  // the last that can be bought, if any

  using List = std::vector<std::shared_ptr<ResearchItem>>;  // in the order of the table
  const List& GetResearchList(Buff::Target target) const;
  int GetResearchLevel(const ResearchData& research) const;  // its place in that list, from 1 on; 0: none
  int GetActiveResearchIndexForType(Buff::Target target, int worldId = -1) const;  // how many are bought

private:
  bool IsAvailable(Buff::Target target) const;
  std::shared_ptr<ResearchItem> FindBuyable(const std::string& id) const;
  void Complete(const ResearchItem& item);
  void Save() const;

  List allResearch;
  std::map<Buff::Target, List> chains;
};
