/*
 * Creates the managers that the hub owns and gives each a pointer back to it, through which they
 * reach the user data and one another. Managers that are components of the port's objects come
 * through the binding list instead. Creation and start are separate: Init here calls no manager's
 * own Init, so by the time one is started all the owned ones exist.
 */
#include "core/GameManager.h"

#include "core/ActivityManager.h"
#include "core/AirportLevelManager.h"
#include "core/AssetManager.h"
#include "core/DBManager.h"
#include "core/EarningManager.h"
#include "core/EarningMultiplierManager.h"
#include "core/FeatureManager.h"
#include "core/ScheduleManager.h"
#include "core/SoundManager.h"
#include "core/TimeManager.h"
#include "core/TriggerQueue.h"
#include "core/WorldsManager.h"
#include "departures/FlyingItemManager.h"
#include "departures/RocketStationManager.h"
#include "departures/TransportStationManager.h"
#include "departures/VendingMachineManager.h"
#include "engine/Binder.h"
#include "engine/Effect.h"
#include "ground/AirportStation.h"
#include "ground/CameraController.h"
#include "ground/CounterManager.h"
#include "ground/FacilityManager.h"
#include "ground/PassengerManager.h"
#include "ground/WaypointsManager.h"
#include "progression/BoosterManager.h"
#include "progression/BuffManager.h"
#include "progression/CandyGeneratorManager.h"
#include "progression/DailyRewardManager.h"
#include "progression/EventDailyMissionManager.h"
#include "progression/EventMilestoneManager.h"
#include "progression/EventWorldManager.h"
#include "progression/ExplorationManager.h"
#include "progression/GachaManager.h"
#include "progression/GemOfferManager.h"
#include "progression/GoldenPassManager.h"
#include "progression/InventoryManager.h"
#include "progression/MilestoneManager.h"
#include "progression/MissionManager.h"
#include "progression/PermanentBoosterManager.h"
#include "progression/ResearchManager.h"
#include "progression/StaffManager.h"
#include "progression/StarterPackManager.h"
#include "progression/VIPManager.h"
#include "tutorial/TutorialManager.h"

// These fields are plain pointers to parts of the scene and stay null until they are bound. A new
// field of this kind belongs in this list and not in Init.
BIND(GameManager, Component, passengerManager, counterManager, transportStationManager, rocketStationManager,
     flyingItemManager, vipManager, waypointsManager, worldManager, airportStation, camController,
     particleConfettiBurst)

GameManager::GameManager() = default;
// Defined here and not in the header, because unique_ptr needs the complete manager types to
// delete them, and only this file includes them all.
GameManager::~GameManager() = default;

void GameManager::Init(Main& owner) {
  main = &owner;
  const auto make = [this](auto& manager) {
    // Takes the class from the pointer's own type, so each manager must be constructible without
    // arguments. A second Init would replace every manager and leave pointers to the old ones
    // dangling.
    manager = std::make_unique<typename std::remove_reference_t<decltype(manager)>::element_type>();
    // Set only after construction, so a manager's constructor can't use game yet.
    manager->game = this;
  };
  // The order matches the declarations in the class; keep both in step when adding one.
  make(dbManager);
  make(assetManager);
  make(timeManager);
  make(scheduleManager);
  make(activityManager);
  make(earningManager);
  make(triggerQueue);
  make(tutorialManager);
  make(soundManager);
  make(milestoneManager);
  make(buffManager);
  make(boosterManager);
  make(explorationManager);
  make(featureManager);
  make(researchManager);
  make(staffManager);
  make(gachaManager);
  make(inventoryManager);
  make(missionManager);
  make(dailyRewardManager);
  make(candyGeneratorManager);
  make(eventMilestoneManager);
  make(eventWorldManager);
  make(eventDailyMissionManager);
  make(permanentBoosterManager);
  make(packManager);
  make(goldenPassManager);
  make(earningMultiplierManager);
  make(vendingMachineManager);
  make(airportLevelManager);
  make(facilityManager);
  make(gemOfferManager);
}
