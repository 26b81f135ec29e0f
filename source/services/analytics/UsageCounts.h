#pragma once
#include <cstddef>

#include "services/analytics/TrackingHandler.h"

// What the player does, counted for the analytics. Earth and Mars have counts of their own; what the event world counts
// is dropped, like that of a world without a count.
namespace UsageCounts {

int World(const GameManager& game);
inline int dropped = 0;

using Count = int TrackingDataGamePlay::*;
inline int& Of(GameManager& game, Count earth, Count mars = nullptr) {
  const Count count = World(game) == 0 ? earth : World(game) == 1 ? mars : nullptr;
  return count ? GamePlayData(game).*count : dropped;
}

// Of one gate or rocket.
template <size_t N>
int& Of(GameManager& game, int (TrackingDataGamePlay::*earth)[N], int (TrackingDataGamePlay::*mars)[N], int index) {
  const auto counts = World(game) == 0 ? earth : World(game) == 1 ? mars : nullptr;
  return counts && index < int(N) ? (GamePlayData(game).*counts)[index] : dropped;
}

}  // namespace UsageCounts
