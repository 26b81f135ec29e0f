#pragma once
#include <memory>
#include <vector>

#include "core/startup/Manager.h"
#include "progression/modifiers/BoosterType.h"

struct BoosterItem;

// Runs the boosters that the player has started.
class BoosterManager : public Manager {
public:
  void Init() {}
  void Reset() {}
  bool IsBoosterActive(BoosterType) const { return false; }

  std::vector<std::shared_ptr<BoosterItem>> GetActiveBoosterList() const { return {}; }
};
