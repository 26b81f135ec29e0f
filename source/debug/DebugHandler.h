/*
 * Declares the one object behind the debug tabs: the methods that build them, the actions they
 * start, and the values their controls keep between two taps. The values are plain members because
 * a control's callback runs long after the method that built it has returned. Init decides whether
 * there is an overlay at all, and the rest depends on that.
 */
#pragma once
#include <memory>
#include <string>

#include "core/startup/Manager.h"
#include "engine/base/Callback.h"
#include "engine/base/Geometry.h"

class DebugManager;
class DebugTab;
class Image;
class Main;
class SceneObject;
struct EventWorldData;
// Declared without their members, these enumerations are fixed to int underneath. Their
// definitions must not choose another type.
enum class FacilityType;
enum class LangSupport;
enum class PermanentBoosterType;
enum class TutorialEvent;

// The developers' tools: fill the overlay with tabs that show the game's books and change them. Only a start with
// --debug builds them. What the tabs keep is never saved.
class DebugHandler : public Manager {
public:
  // Both are defined in the source file, where DebugManager is complete. The unique_ptr below
  // can't delete a type that is only declared, so a default written here wouldn't compile for
  // those who include this header.
  DebugHandler();
  ~DebugHandler();

  // Leaves the pointers below null unless the game was started with --debug.
  void Init(Main& main);
  void InitGameDebug();  // the tables are there
  void Tick();           // every frame
  void DrawOverlay();    // the same

  // Starts as true, so a game without the tools behaves as usual.
  bool DEBUGShouldShowInterstitial = true;  // AdsHandler asks

private:
  DebugTab Tab(const std::string& name) const;
  void AddManagerDropdown(DebugTab& tab, const std::string& name, std::string& keptId) const;
  void Quit();  // saves, too
  void StopTutorial();
  void SkipTutorial();
  void WakePort();
  void FinishTutorial(TutorialEvent step);

  // The overlay lines its tabs up in the order in which their names first come, so the order of
  // the calls in InitGameDebug matters, not the order here.
  void GDPR_TAB();
  void InitDebugHud();
  void InitGameData();
  void InitGameState();
  void InitPassenger();
  void InitTutorial();
  void InitBooster();
  void InitFeature();
  void InitStaffDebug();
  void InitRocketInspector();
  void InitCashTruck();
  void InitGacha();
  void InitTimeSetting();
  void InitDatabase();
  void InitVIP();
  void InitInventoryDebug();
  void InitParticle();
  void InitCameraSetting();
  void InitTrain();
  void InitRocket();
  void InitCheat();
  void InitErrorTest();
  void InitCandyGenerator();
  void InitDailyReward();
  void InitCloudSave();
  void InitEventWorld();
  void InitEventMilestone();
  void InitPermanentBooster();
  void InitEarningMultiplier();
  void InitVendingMachine();
  void InitDebugGoldenPass();
  void InitDebugAirportLevel();
  void InitFacility();

  void InitFramework();
  void Alert(const std::string& title, const std::string& message) const;
  void PlayVideo(const std::string& address);
  void StopVideo();
  void ShowCopy(LangSupport language, const std::string& name);
  void WritePlatformSave();
  void ClearUserData();

  void InitServices();
  void InitStoreTabs();
  void InitSocialTabs();
  void InitServerTabs();
  void UploadToBackend();

  Callback<> InEvent(Callback<> act) const;
  EventWorldData& Event() const;
  void ShowEventIntro();
  void SimulateOfflinePassengers();

  void ResetWorldData();
  void UpgradeCounter();
  void UpgradeTrain();
  void UpgradeRocket();
  void DeliverRocketLevel(int index);
  void OfferFacility(FacilityType type);
  void BuildFacility(FacilityType type);
  void SkipFacility(FacilityType type);
  void ActivateFacility(FacilityType type);
  void SetMinZoom();
  void SetMaxZoom();
  SceneObject& CameraObject() const;
  void TurnCamera();
  void LockAllManagers();
  PermanentBoosterType PermanentBooster() const;
  void AddTime();

  Main* main = nullptr;
  // Null as long as the tools are off; the public methods test this and not the option.
  std::unique_ptr<DebugManager> overlay;
  Image* film = nullptr;  // from the first one on

  // A double, like the earnings that WorldsManager pays out, while gems and stones are whole
  // numbers.
  double _moneyVal = 0;
  int _gemsVal = 0, _colorStoneVal = 999;
  int _targetWorld = 0, _targetWorldReset = 0;
  int _indexCounter = 0, _levelCounter = 0, _levelTrain = 0, _indexRocket = 0, _levelRocket = 0;
  int _facility = 0;
  int _valMinZoom = 0, _valMaxZoom = 0;
  float _valCamRotationX = 0, _valCamRotationY = 0, _valCamRotationZ = 0;  // degrees
  vec3 cameraAngles{0};                                                    // as they were set last
  bool _camLocked = false;
  int _varCount = 1;
  // A dropdown shows its first choice without calling back. A field that follows one must
  // therefore start with the index that is shown, or the two disagree until the first tap.
  int _chosenTutorial = 0, _chosenBooster = 0, _chosenFeature = 0, itemIndex = 0;
  int _indexPermanentBooster = 0;
  bool isPermanentBoosterPicked = false;
  std::string _managerId1, _managerId2, _managerId3, _managerId4;
  int _gachaType = 0;
  std::string _gachaManager1, _gachaManager2, _gachaManager3;
  int _timeUnit = 0, _timeVal = 10;
  int DEBUGGoogleCloudSaveVal = 0;
  bool DEBUGShowBanner = false;
  int _candyVal = 0, _transportedPassenger = 0, _offlineHours = 0;
  int databaseIndex = 0;
  std::string databaseName = "default";
};
