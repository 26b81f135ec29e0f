#pragma once
#include <memory>
#include <vector>

#include "departures/rockets/RocketItem.h"

// The rocket station of a world: its rockets, how many people wait there, and their ticket money.
struct RocketStationItem {
  std::vector<std::shared_ptr<RocketItem>> rocketItems;  // by id
  int stationCapacity = 0;                               // more passengers than these crowd the lounge
  int passengerInStation = 0;
  double moneyInStation = 0;
  double moneyPerSec = 0;  // of the rockets that need no taps

  RECORD(RocketStationItem, rocketItems, stationCapacity, passengerInStation, moneyInStation, moneyPerSec)

  RocketStationItem() = default;
  explicit RocketStationItem(const std::vector<RocketData>& rows);
  RocketStationItem(const std::vector<RocketData>& rows, const RocketStationItem& saved);  // rockets found by their id

  void Initialize(GameManager& game);
  void RefreshData();
  void UpdateMoneyPerSecond();
  void Upgrade(int idx);                    // it is bought, or gains a level
  void UpgradeToLevel(int idx, int level);  // of a bought one
  float GetPassengerPerSec() const;

private:
  GameManager* game = nullptr;
};
