#pragma once
#include <cstdint>
#include <memory>
#include <vector>

#include "core/startup/Manager.h"
#include "progression/modifiers/BoosterType.h"

struct BoosterItem;

// Runs the boosters that the player has started.
class BoosterManager : public Manager {
public:
  using Booster = std::shared_ptr<BoosterItem>;
  Booster GetBooster(BoosterType) const { return {}; }
  void UseFreeBooster(const Booster&, int64_t /*duration*/) {}
  double GetTimeWarpEarning(float /*power*/) const { return 0; }
  void Init() {}
  void Reset() {}
  bool IsBoosterActive(BoosterType) const { return false; }

  std::vector<std::shared_ptr<BoosterItem>> GetActiveBoosterList() const { return {}; }
};
