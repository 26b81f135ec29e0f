#pragma once
#include "core/economy/Cost.h"
#include "engine/base/Record.h"

// What one level of the spaceport demands, costs and brings: a row of the table "AirportLevel". A requirement is also
// the station's highest level until the spaceport rises; 0: closed.
struct AirportLevelDb {
  int level = 0;
  int requirementCounter[8] = {};
  int requirementTrain = 0;
  int requirementRocket[4] = {};
  double priceCoin = 0;
  int priceStoneRed = 0, priceStoneGreen = 0, priceStoneBlue = 0, priceStoneYellow = 0;
  int rewardGems = 0;  // in place of the stones
  int rewardStoneRed = 0, rewardStoneGreen = 0, rewardStoneBlue = 0, rewardStoneYellow = 0;

  // All stones that it really gives.
  ElementCounts RewardStones() const {
    if (rewardGems > 0) return {};
    return Cost(0, rewardStoneRed, rewardStoneBlue, rewardStoneGreen, rewardStoneYellow).elementCost;
  }

  RECORD(AirportLevelDb, level, requirementCounter, requirementTrain, requirementRocket, priceCoin, priceStoneRed,
         priceStoneGreen, priceStoneBlue, priceStoneYellow, rewardGems, rewardStoneRed, rewardStoneGreen,
         rewardStoneBlue, rewardStoneYellow)
};
