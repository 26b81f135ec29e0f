/*
 * Pins the static price, time and capacity formulas to exact results, so a changed formula or
 * rounding fails.
 */
#include "core/data/DBCalculator.h"

#include <gtest/gtest.h>

TEST(DBCalculator, GrowsWithTheLevelAndRoundsAsAgreed) {
  EXPECT_EQ(DBCalculator::GetCounterPassengerTime(2, 1), 2);
  EXPECT_EQ(DBCalculator::GetCounterPassengerTime(2, 3), 1.9208f);
  // 2.125 lies exactly halfway between two cents and becomes 2.12, not 2.13.
  EXPECT_EQ(DBCalculator::GetCounterUpgradePrice(2.125, 1, 1.5), 2.12);
  EXPECT_EQ(DBCalculator::GetCounterUpgradePrice(15, 3, 1.12), 18.82);
  EXPECT_EQ(DBCalculator::GetCounterTicketPrice(10, 2, 1.05, 2), 21);
  EXPECT_EQ(DBCalculator::GetTransportStationCapacity(10, 7, 5), 15);
  EXPECT_EQ(DBCalculator::GetRocketCapacity(10, 7, 5), 21);
  EXPECT_EQ(DBCalculator::GetRocketTravelTime(100, 7, 300), -200);
}

TEST(DBCalculator, PricesWaitingInGems) {
  // The price is 0.98 * seconds^0.57 rounded up: 60 seconds give about 10.1, hence 11.
  const struct { int seconds, gems; } cases[] = {{0, 0}, {1, 1}, {60, 11}, {3600, 105}, {7200, 155}};
  for (auto [seconds, gems] : cases)
    EXPECT_EQ(DBCalculator::GetSpeedUpCrystalPrice(seconds, 0.98f, 0.57f), gems) << seconds;
}
