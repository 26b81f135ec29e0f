#pragma once
#include "core/data/BuildState.h"
#include "core/time/Timer.h"
#include "departures/rockets/RocketData.h"
#include "departures/rockets/RocketItemState.h"

class GameManager;
struct Cost;
struct StationBuffs;

// One rocket: what the player has made of it, who is on board, and the figures that follow from its level. With
// `useBuff` the boosts that run for a while count, too; permanent ones always do.
struct RocketItem {
  int id = 0;
  int transportCapacity = 0;  // passengers in a launch, without any boost
  int64_t travelTime = 0;     // ms for the way back, without any boost
  double upgradePrice = 0, managerPrice = 0;
  int level = 1;
  bool isActive = false;  // bought and delivered
  bool isAuto = false;    // needs no taps
  BuildState buildState = BuildState::None;
  int passengerInRocket = 0;
  bool isProcessingPassenger = false;  // a trip is under way
  double moneyInTransport = 0;         // ticket money of those on board
  float passengerTransportedPerSec = 0;
  double moneyPerSec = 0;
  RocketItemState state = RocketItemState::Preparing;
  std::shared_ptr<Timer> timer = std::make_shared<Timer>();  // of the state
  std::shared_ptr<Timer> buildTimer = std::make_shared<Timer>();
  bool didUseGoldenTicket = false;  // those on board; not saved

  RECORD(RocketItem, id, transportCapacity, travelTime, upgradePrice, managerPrice, level, isActive, isAuto, buildState,
         passengerInRocket, isProcessingPassenger, moneyInTransport, passengerTransportedPerSec, moneyPerSec, state,
         timer, buildTimer)

  RocketItem() = default;
  explicit RocketItem(const RocketData& row);                  // nobody has bought it, but the first one is there
  RocketItem(const RocketData& row, const RocketItem& saved);  // keeps its timers

  void Initialize(GameManager& game);
  void RefreshData();
  void UpdateMoneyPerSecond();

  int GetTransportCapacity(bool useBuff) const { return GetTransportCapacity(level, useBuff); }
  int GetTransportCapacity(int atLevel, bool useBuff) const;
  int64_t GetPrepareTime(bool useBuff) const;  // ms, as all these times
  int64_t GetLoadingTime(bool useBuff) const;
  int64_t GetTravelTime(bool useBuff) const;  // of the lift-off
  int64_t GetWaitingTime(bool useBuff) const { return GetWaitingTime(level, useBuff); }
  int64_t GetWaitingTime(int atLevel, bool useBuff) const;
  int64_t GetTotalTime(bool useBuff) const { return GetTotalTime(level, useBuff); }
  int64_t GetTotalTime(int atLevel, bool useBuff) const;
  double GetPassengerPerSec(bool useBuff) const { return GetPassengerPerSec(level, useBuff); }
  double GetPassengerPerSec(int atLevel, bool useBuff) const;  // with all seats taken
  double GetUpgradePrice(bool useBuff) const { return GetUpgradePrice(level, useBuff); }
  double GetUpgradePrice(int atLevel, bool useBuff) const;
  Cost GetUpgradeCost() const;
  int64_t GetBuildTime() const;  // ms for the purchase, or the next level

  const RocketData& GetBaseData() const { return baseData; }

private:
  const StationBuffs& Buffs() const;
  int BareCapacity(int atLevel) const;
  int64_t WayBack(int atLevel) const;
  double BarePrice(int atLevel) const;

  RocketData baseData;
  GameManager* game = nullptr;
};
