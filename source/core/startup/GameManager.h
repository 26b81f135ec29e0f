#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

class ActivityManager;
class AirportLevelManager;
class AirportStation;
class AssetManager;
class BoosterManager;
class BuffManager;
class CameraController;
class CandyGeneratorManager;
class CloudSave;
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
class Popup;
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
class WorldSwitch;
class WorldsManager;
enum class IAPType;
enum class World;
struct UserData;

// The hub of the game: makes its managers, starts them in their order, drives them every frame, and saves.
class GameManager : public Component {
public:
  GameManager();
  ~GameManager() override;

  // The start, step by step.
  void Init(Main& main);
  void InitGamePlay();
  void OnDownloadFinish();
  void SyncTime(Callback<> onSuccess);
  void InitManager();
  void StartGameplay();
  void CheckInternetStatus(Callback<> onCompleted);

  void DoUpdate(float dt);
  void ApplicationPause(bool paused, bool fromBackground);
  void ApplicationQuit();
  void StartAutoSave();
  void StopAutoSave();
  void SaveWhilePlaying();  // not on the way to another world
  void StampPlayedTime();   // before every save: a killed game comes back as if it had been left at its last one

  // What keeps the player busy: queued popups wait for it.
  void SetOnUI(bool open, Object& object);
  void SetOnTutorial(bool on);
  bool IS_ON_UI() const;
  bool IS_ON_TUTORIAL() const;
  bool IsUncovered(const Popup& window) const;  // nothing lies over it, or over the port when it is closed
  std::string GetCurrentUI() const;             // "NONE" when nothing is open
  void OnBackButtonPressed();
  void CloseWindows();  // what they show is over: a world, an event or a save

  bool IsIn(World world) const;
  bool IsSystemComplete() const;  // hall, train and rockets run without taps
  void RefreshSystemCompleteVal() { IsSystemCompleteVal = IsSystemComplete(); }
  bool IsPackSoldOut(IAPType type) const;
  int64_t GetNearestProgressCompleteTime() const;                    // ms until a build ends; 0: nothing builds
  int64_t GetNearestProgressCompleteTimeOnWorld(int worldId) const;  // the same in another world
  int64_t GetLocalServerTime() const { return serverTime; }          // as last heard
  void SetQualitySettings();
  void ToggleQuality();

  bool isInit = false;         // the managers are
  bool IS_GAME_READY = false;  // gameplay has begun
  bool IS_IN_EVENT_WORLD = false;
  bool IsSystemCompleteVal = false;
  bool isFromAds = false;        // a video has just closed: that was no time away
  bool isChangingWorld = false;  // nothing is saved meanwhile

  Main* main = nullptr;
  std::shared_ptr<UserData> userData;

  // What stands in the port.
  PassengerManager* passengerManager = nullptr;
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
  UIManager* uiManager = nullptr;

  // The others, in the order of their making.
  std::unique_ptr<DBManager> dbManager;
  std::unique_ptr<AssetManager> assetManager;
  std::unique_ptr<TimeManager> timeManager;
  std::unique_ptr<ScheduleManager> scheduleManager;
  std::unique_ptr<ActivityManager> activityManager;
  std::unique_ptr<EarningManager> earningManager;
  std::unique_ptr<TriggerQueue> triggerQueue;
  std::unique_ptr<TutorialManager> tutorialManager;
  std::unique_ptr<SoundManager> soundManager;
  std::unique_ptr<CloudSave> cloudSave;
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
  std::unique_ptr<WorldSwitch> worldSwitch;

private:
  static constexpr float LOCAL_SAVE_INTERVAL = 10;  // s

  void Bind(Binder&) override;
  Routine LocalSaving();
  void ShowNoConnection(Callback<> retry);
  void GiveUpdateGems();

  int64_t serverTime = 0;     // ms since 1970
  bool isAbleToInit = false;  // the server's time has come: the next frame begins the game
  RoutineHandle autoSave;
  std::vector<Object*> onUIList;  // what is open, in the order of opening
};
