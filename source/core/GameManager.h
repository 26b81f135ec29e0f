/*
 * Declares the object through which the managers find each other: each holds a pointer to it and
 * follows its fields to the rest. Parts of the scene are held as plain pointers and belong to
 * their objects, while the other managers are owned here. Manager types are only declared in
 * advance, so including this header doesn't pull in all their headers; whoever calls a manager
 * must include that one's own.
 */
#pragma once
#include <memory>

#include "engine/Component.h"

// Declarations are enough for pointer and unique_ptr fields. Calling a method on one of them needs
// the full header.
class ActivityManager;
class AirportLevelManager;
class AirportStation;
class AssetManager;
class BoosterManager;
class BuffManager;
class CameraController;
class CandyGeneratorManager;
class CounterManager;
class DBManager;
class DailyRewardManager;
class EarningManager;
class EarningMultiplierManager;
class Effect;
class EventDailyMissionManager;
class EventMilestoneManager;
class EventWorldManager;
class ExplorationManager;
class FacilityManager;
class FeatureManager;
class FlyingItemManager;
class GachaManager;
class GemOfferManager;
class GoldenPassManager;
class InventoryManager;
class Main;
class MilestoneManager;
class MissionManager;
class PassengerManager;
class PermanentBoosterManager;
class ResearchManager;
class RocketStationManager;
class ScheduleManager;
class SoundManager;
class StaffManager;
class StarterPackManager;
class TimeManager;
class TransportStationManager;
class TriggerQueue;
class TutorialManager;
class UIManager;
class VIPManager;
class VendingMachineManager;
class WaypointsManager;
class WorldsManager;
// The save is only held by shared_ptr here, which unlike unique_ptr doesn't need the full type in
// order to be destroyed.
struct UserData;

// The hub of the game: makes its managers, starts them in their order, drives them every frame, and saves.
class GameManager : public Component {
public:
  // Constructor and destructor are only declared, because an inline default would have to delete
  // managers whose types are incomplete here.
  GameManager();
  ~GameManager() override;

  // Must run before any owned manager is used; until then those pointers are null.
  void Init(Main& main);

  // Not owned, and null until Init.
  Main* main = nullptr;
  // Managers read through this without a null check, so it must be filled before they are started.
  // Declared before the owned managers, it is destroyed after them.
  std::shared_ptr<UserData> userData;

  // What stands in the port.
  PassengerManager* passengerManager = nullptr;
  // Like its neighbours it points to a component in the scene and must not be deleted through this
  // field.
  CounterManager* counterManager = nullptr;
  TransportStationManager* transportStationManager = nullptr;
  RocketStationManager* rocketStationManager = nullptr;
  FlyingItemManager* flyingItemManager = nullptr;
  VIPManager* vipManager = nullptr;
  WaypointsManager* waypointsManager = nullptr;
  WorldsManager* worldManager = nullptr;
  AirportStation* airportStation = nullptr;
  CameraController* camController = nullptr;
  Effect* particleConfettiBurst = nullptr;
  // Stands in neither the binding list nor Init, so it stays null until other code sets it.
  UIManager* uiManager = nullptr;

  // The others, in the order of their making.
  std::unique_ptr<DBManager> dbManager;
  // Members are destroyed in reverse order of declaration: the later managers go first, and
  // dbManager goes last of the owned ones.
  std::unique_ptr<AssetManager> assetManager;
  std::unique_ptr<TimeManager> timeManager;
  std::unique_ptr<ScheduleManager> scheduleManager;
  std::unique_ptr<ActivityManager> activityManager;
  std::unique_ptr<EarningManager> earningManager;
  std::unique_ptr<TriggerQueue> triggerQueue;
  std::unique_ptr<TutorialManager> tutorialManager;
  std::unique_ptr<SoundManager> soundManager;
  std::unique_ptr<MilestoneManager> milestoneManager;
  std::unique_ptr<BuffManager> buffManager;
  std::unique_ptr<BoosterManager> boosterManager;
  std::unique_ptr<ExplorationManager> explorationManager;
  std::unique_ptr<FeatureManager> featureManager;
  std::unique_ptr<ResearchManager> researchManager;
  std::unique_ptr<StaffManager> staffManager;
  std::unique_ptr<GachaManager> gachaManager;
  std::unique_ptr<InventoryManager> inventoryManager;
  std::unique_ptr<MissionManager> missionManager;
  std::unique_ptr<DailyRewardManager> dailyRewardManager;
  std::unique_ptr<CandyGeneratorManager> candyGeneratorManager;
  std::unique_ptr<EventMilestoneManager> eventMilestoneManager;
  std::unique_ptr<EventWorldManager> eventWorldManager;
  std::unique_ptr<EventDailyMissionManager> eventDailyMissionManager;
  std::unique_ptr<PermanentBoosterManager> permanentBoosterManager;
  std::unique_ptr<StarterPackManager> packManager;
  std::unique_ptr<GoldenPassManager> goldenPassManager;
  std::unique_ptr<EarningMultiplierManager> earningMultiplierManager;
  std::unique_ptr<VendingMachineManager> vendingMachineManager;
  std::unique_ptr<AirportLevelManager> airportLevelManager;
  std::unique_ptr<FacilityManager> facilityManager;
  std::unique_ptr<GemOfferManager> gemOfferManager;

private:
  void Bind(Binder&) override;
};
