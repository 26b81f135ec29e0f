/*
 * Keeps the books of one world's rocket station and adds up the figures of its rockets. The
 * constructor joins the rows of the database with a saved state, Initialize connects the result to
 * the game, and Upgrade and UpgradeToLevel end in RefreshData so that the totals fit the new
 * levels.
 */
#include "departures/rockets/RocketStationItem.h"

#include <algorithm>

#include "core/save/UserData.h"
#include "core/startup/GameManager.h"

RocketStationItem::RocketStationItem(const std::vector<RocketData>& rows)
    : RocketStationItem(rows, RocketStationItem()) {}

// The rows decide which rockets exist. A saved rocket without a row is dropped, and a row without
// a saved rocket starts afresh.
RocketStationItem::RocketStationItem(const std::vector<RocketData>& rows, const RocketStationItem& saved)
    : passengerInStation(std::max(saved.passengerInStation, 0)), moneyInStation(saved.moneyInStation) {
  for (auto& row : rows) {
    const auto old = std::ranges::find_if(saved.rocketItems, [&](auto& rocket) { return rocket->id == row.id; });
    rocketItems.push_back(old == saved.rocketItems.end() ? std::make_shared<RocketItem>(row)
                                                         : std::make_shared<RocketItem>(row, **old));
  }
}

void RocketStationItem::Initialize(GameManager& newGame) {
  game = &newGame;
  for (auto& rocket : rocketItems) rocket->Initialize(*game);
  RefreshData();
}

// Only bought rockets add places to the lounge.
void RocketStationItem::RefreshData() {
  stationCapacity = 0;
  for (auto& rocket : rocketItems) {
    rocket->RefreshData();
    if (rocket->isActive) stationCapacity += rocket->GetBaseData().stationCapacity;
  }
  UpdateMoneyPerSecond();
}

void RocketStationItem::UpdateMoneyPerSecond() {
  moneyPerSec = 0;
  for (auto& rocket : rocketItems) {
    rocket->UpdateMoneyPerSecond();
    if (rocket->isActive && rocket->isAuto) moneyPerSec += rocket->moneyPerSec;
  }
  // There is no game before Initialize, and then only the totals are worked out.
  if (game) game->userData->gameplayData->currentWorldData->moneyPerSec = moneyPerSec;
}

// Buying leaves the level as it is; only later calls raise it.
void RocketStationItem::Upgrade(int idx) {
  RocketItem& rocket = *rocketItems.at(idx);
  if (rocket.isActive) ++rocket.level;
  rocket.isActive = true;
  RefreshData();
}

void RocketStationItem::UpgradeToLevel(int idx, int level) {
  if (!rocketItems.at(idx)->isActive) return;
  rocketItems[idx]->level = level;
  RefreshData();
}

float RocketStationItem::GetPassengerPerSec() const {
  float total = 0;
  for (auto& rocket : rocketItems)
    if (rocket->isActive && rocket->isAuto) total += rocket->passengerTransportedPerSec;
  return total;
}
