/*
 * Checks points, headings and lengths along a path with a sharp and then a rounded corner.
 */
#include "engine/scene/Way.h"

#include <gtest/gtest.h>

TEST(Way, RoundsItsCornersAndRunsToAndFro) {
  const Way plain({{0, 0, 0}, {10, 0, 0}, {10, 0, 10}}, 0, true);
  EXPECT_FLOAT_EQ(plain.Length(), 20);
  EXPECT_EQ(plain.At(15).at, vec3(10, 0, 5));
  EXPECT_FLOAT_EQ(plain.At(5).heading, 90);
  EXPECT_EQ(plain.At(-3).at, vec3(0, 0, 0));
  EXPECT_EQ(plain.At(99).at, vec3(10, 0, 10));
  // There and back is 40, so 25 lies at 40 - 25 = 15, facing back, and 41 lies at 1.
  EXPECT_EQ(plain.AtLap(25).at, vec3(10, 0, 5));
  EXPECT_FLOAT_EQ(plain.AtLap(25).heading, 180);
  EXPECT_EQ(plain.AtLap(41).at, vec3(1, 0, 0));

  // The arc turns about (6, 0, 4), which is 4 from both legs.
  const Way round({{0, 0, 0}, {10, 0, 0}, {10, 0, 10}}, 4, false);
  EXPECT_NEAR(round.Length(), 12 + 4 * 1.5708, 0.02);
  const auto middle = round.At(round.Length() / 2);
  EXPECT_NEAR(middle.at.x, 6 + 4 * 0.7071, 0.01);
  EXPECT_NEAR(middle.at.z, 4 - 4 * 0.7071, 0.01);
}
