#pragma once
#include <memory>
#include <vector>

#include "core/Manager.h"
#include "progression/BoosterType.h"

struct BoosterItem;

// Runs the boosters that the player has started.
class BoosterManager : public Manager {
public:
  void Init() {}
  void Reset() {}
  bool IsBoosterActive(BoosterType) const { return false; }

  std::vector<std::shared_ptr<BoosterItem>> GetActiveBoosterList() const { return {}; }
};
