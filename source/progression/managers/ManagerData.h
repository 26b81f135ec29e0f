#pragma once
#include "engine/base/Record.h"
#include "progression/managers/ManagerEffect.h"
#include "progression/managers/ManagerRarity.h"
#include "progression/managers/StationName.h"

// A manager whom the player can recruit: a row of the table "ManagerData".
struct ManagerData {
  std::string id, name, shortName;
  StationName station = StationName::GateKeeper;
  ManagerRarity rarity = ManagerRarity::Normal;
  ManagerEffect effect1 = ManagerEffect::None;
  double effect1BaseValue = 0;  // percent at level 1
  ManagerEffect effect2 = ManagerEffect::None;
  double effect2BaseValue = 0;
  int effectDuration = 0, effectCooldown = 0;  // s
  std::string imageName;

  RECORD(ManagerData, id, name, shortName, station, rarity, effect1, effect1BaseValue, effect2, effect2BaseValue,
         effectDuration, effectCooldown, imageName)
};
