#pragma once
#include <memory>
#include <string>
#include <vector>

#include "core/startup/Manager.h"
#include "engine/base/Callback.h"
#include "progression/modifiers/BoosterType.h"

struct BoosterData;
struct BoosterItem;
struct BoosterProgress;

// Runs what gives the port a push for a while, and pays time warps. Every world has offers of its own; one that runs is
// the offer itself, so that whatever comes on top adds to its time.
class BoosterManager : public Manager {
public:
  using Booster = std::shared_ptr<BoosterItem>;

  void Init() { Reset(); }
  void Reset();  // after a world switch or a cloud load

  const std::vector<Booster>& GetBoosterList() const { return listBooster; }
  Booster GetBooster(int index) const;
  Booster GetBooster(BoosterType type) const;  // the first offer; what no world offers comes from the configuration
  const BoosterData* GetBoosterBaseData(const std::string& id) const;  // nothing when no offer has this id

  // Those that run: bought, or from rewards and the inventory.
  const std::vector<Booster>& GetActiveBoosterList() const;
  Booster GetActiveBooster(BoosterType type) const;
  Booster GetActiveFreeBooster(BoosterType type) const;
  bool IsBoosterActive(const Booster& booster) const;  // bought
  bool IsBoosterActive(BoosterType type) const;

  bool CanBuyBooster(const BoosterItem& booster) const;
  bool UseConfirmation(const BoosterItem& booster) const;  // so dear that the player is asked first
  bool BuyBooster(const Booster& booster);                 // false while it still asks

  void UseBooster(const Booster& booster, float savedTimeWarpPower = -1);  // minutes; else those of the offer
  void UseFreeBooster(const Booster& booster, int64_t duration);           // ms; of a time warp: minutes

  double GetTimeWarpEarning(float power) const;  // minutes
  double GetTimeWarpEarning(const BoosterItem& booster) const;
  void WarnOfEmptyTimeWarp(Callback<> use);  // asks first when it would pay nothing

private:
  BoosterProgress& Progress() const;
  void Restore(std::vector<Booster>& running);
  void Run(const Booster& booster, int64_t duration);
  void Announce(const Booster& booster);
  bool Purchase(const Booster& booster);
  void OpenElementPack(const std::string& name);
  void RemoveBoosterEffect(Booster booster);

  std::vector<Booster> listBooster;  // the offers of the current world
};
