#pragma once
#include "core/time/Timer.h"
#include "progression/research/ExplorationElement.h"
#include "progression/research/ExplorationLength.h"

struct ExplorationConfig;

// One expedition, to choose or under way.
struct Exploration {
  bool Initialized = false;  // a real one
  ExplorationLength length = ExplorationLength::Short;
  ExplorationElement boostedElement = ExplorationElement::Red;
  float boostAmmount = 0;  // the share of stones of that colour
  int64_t duration = 0;    // ms
  int rewardMin = 0, rewardMax = 0;
  int crystalMin = 0, crystalMax = 0;
  int extraReward = 0;
  std::shared_ptr<Timer> timer = std::make_shared<Timer>();

  RECORD(Exploration, Initialized, length, boostedElement, boostAmmount, duration, rewardMin, rewardMax, crystalMin,
         crystalMax, extraReward, timer)

  Exploration() = default;
  Exploration(const ExplorationConfig& config, ExplorationElement favoured, float share);
};
