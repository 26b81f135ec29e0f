#pragma once
#include "engine/base/Record.h"

// What one world costs and demands: a row of the table "WorldsSetting".
struct WorldSettingData {
  int id = 0;
  std::string worldName;
  double unlockPrice = 0, buildTime = 0;  // s
  int redStonePrice = 0, greenStonePrice = 0, blueStonePrice = 0, yellowStonePrice = 0;
  int levelRequirement = 0;  // of the spaceport in the world before

  RECORD(WorldSettingData, id, worldName, unlockPrice, buildTime, redStonePrice, greenStonePrice, blueStonePrice,
         yellowStonePrice, levelRequirement)
};
