/*
 * Holds the progress that is separate for each world: its stations, boosters, research, timers and
 * flags. The parts behind shared pointers are created with the object, so a fresh world has them
 * at once, while counters starts empty.
 */
#pragma once
#include <memory>
#include <string>
#include <vector>

#include "core/economy/AirportLevelData.h"
#include "core/economy/EarningMultiplierProgress.h"
#include "core/time/Timer.h"
#include "departures/attractions/FlyingItemData.h"
#include "departures/rockets/RocketStationItem.h"
#include "departures/train/TransportStationItem.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterStationProgress.h"
#include "progression/event/EventWorldData.h"
#include "progression/modifiers/BoosterProgress.h"
#include "progression/offers/VIPProgress.h"
#include "progression/research/ResearchProgress.h"

// One world's spaceport.
struct PlayerWorldData {
  int id = 0;  // a World
  // Empty in a new slot, and Mend leaves it so. Otherwise Mend sets it by the slot's position, and
  // a name containing "Event" is what makes this the event world.
  std::string worldName;
  std::vector<std::shared_ptr<CounterItem>> counters;
  std::shared_ptr<TransportStationItem> transportStation = std::make_shared<TransportStationItem>();
  std::shared_ptr<RocketStationItem> rocketStation = std::make_shared<RocketStationItem>();
  std::shared_ptr<BoosterProgress> boosterProgress = std::make_shared<BoosterProgress>();
  std::shared_ptr<ResearchProgress> researchProgress = std::make_shared<ResearchProgress>();
  std::shared_ptr<FlyingItemData> flyingItemProgress = std::make_shared<FlyingItemData>();
  std::shared_ptr<VIPProgress> vipProgress = std::make_shared<VIPProgress>();
  // Mend clears the build state of a hall that is already big.
  std::shared_ptr<CounterStationProgress> counterStationProgress = std::make_shared<CounterStationProgress>();
  std::shared_ptr<EarningMultiplierProgress> earningMultiplierProgress = std::make_shared<EarningMultiplierProgress>();
  // Mend raises a level below 1 to 1.
  std::shared_ptr<AirportLevelData> airportLevelData = std::make_shared<AirportLevelData>();
  double moneyPerSec = 0;
  int64_t lastClaimedTime = 0;
  bool unlocked = false, buildFinish = false, firstTimeOpen = true;
  bool boughtFirstGate = false, firstDepartTrain = false, firstLaunchRocket = false;
  // Carries the event's own currentMoney, apart from PlayerData's.
  std::shared_ptr<EventWorldData> eventData = std::make_shared<EventWorldData>();
  // The world's own timer; GameManager's search for the nearest finished build looks at the
  // stations' timers instead.
  std::shared_ptr<Timer> buildTimer = std::make_shared<Timer>();

  RECORD(PlayerWorldData, id, worldName, counters, transportStation, rocketStation, boosterProgress, researchProgress,
         flyingItemProgress, vipProgress, counterStationProgress, earningMultiplierProgress, airportLevelData,
         moneyPerSec, lastClaimedTime, unlocked, buildFinish, firstTimeOpen, boughtFirstGate, firstDepartTrain,
         firstLaunchRocket, eventData, buildTimer)

  bool IsEventWorld() const { return worldName.find("Event") != std::string::npos; }
};
