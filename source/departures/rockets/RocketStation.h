/*
 * Declares the visible side of the rocket station, which RocketStationManager drives through the
 * public methods. Init comes first, then Reset; on each trip PrepareRocket comes before
 * LoadPassenger, and that before DepartRocket. The scene objects are held in arrays by pad, and a
 * rocket's id is the index into them. The station reads the figures from the manager and keeps
 * only what it shows: the pool, the rockets on the pads and the running tweens.
 */
#pragma once
#include "core/data/BuildState.h"
#include "departures/PassengerStation.h"
#include "engine/motion/Tween.h"

class BuildProgressUI;
class ButtonPressed;
class Effect;
class LineWayPoints;
class Rocket;
class RocketRoute;
class RocketStationClick;
class SceneObject;
class Widget;
class WorldObjectClick;
struct RocketItem;

// The rocket station: the lounge with the people in it, and up to four pads where rockets are offered, built, boarded
// and launched. Pads are named by the id of their rocket.
class RocketStation : public PassengerStation {
public:
  // The size of the arrays per pad. An id from this number on must not reach them.
  static constexpr int kPads = 4;

  void Init(GameManager& game);
  void Reset();              // people stand where the books say that they are
  void PutAllRocketsBack();  // before another world or save

  void PrepareRocket(int rocketId);
  void LoadPassenger(int rocketId);  // those who get on have been booked already
  // The money is only shown; the manager pays it out before this call.
  void DepartRocket(double money, bool usedGoldenTicket, int rocketId);
  void MovePassengerFromTrain(const std::vector<int>& countPerTrain);  // by car
  // Takes a figure into the waiting list and leaves the booked number of passengers alone.
  void AddPassenger(Passenger& passenger);

  void RefreshPassengerInfo();
  void RefreshInfo(int rocketId);
  void RefreshPriceText(int rocketId);
  void UpgradeRocket(int rocketId);
  // Takes the index of the stage, which is the number of bought rockets less one.
  void SetStationProgress(int progressLevel);
  void UnboxRocket(int rocketId);
  void BuyAutoMachine(int rocketId);
  void CheckAutoCheckInButton();
  void CheckUpgradeState(bool forceUpdate);
  void CheckBuyButton();
  void ShowAutoCheckInButton(int rocketId, bool isShow);
  void ShowUpgradeIndicator(int rocketId, bool isShow);
  // Does nothing while the pad is empty.
  void ShowLaunchButton(int rocketId, bool isShow = true);
  void ShowArrowRocket(bool isShow);
  void ShowBuffEffect(int rocketId, bool isUpgradeDiscount, bool isSpeedUp, bool isCapacityUp);
  bool IsRocketAvailable() const;  // any stands on its pad
  // The object that takes the pad's taps.
  Object& GetPad(int rocketId) const;

  void OnClickRocketStation(int rocketId);

private:
  void Bind(Binder&) override;
  void OnFrame() override;
  void OnPointerClick(const Touch&) override;
  // Asks the manager, so it goes by the booked passengers and not by the figures in sight.
  bool IsCrowded() const override;
  void CountAngry() override;

  int RocketCount() const;
  RocketItem& Item(int rocketId) const;
  // Adds a rocket to the pool and returns it.
  Rocket& MakeRocket();
  // Takes a hidden rocket from the pool, or makes one if there is none.
  Rocket& GetFreeRocket();
  void ShowWaitingPassenger();
  void ComeFromLounge(Passenger& passenger, LineWayPoints& line, float speedRatio);
  void FillLounge();
  void HideArrows();

  void SetUpPad(int pad);
  void ClearPad(int pad);
  void UpdateTrip(int pad);
  void UpdateParts(int pad);
  void UpdatePurchase(int pad);
  void ShowOnBoard(int rocketId, int count);
  void ShowBuildState(int pad);
  bool IsOffered(int pad) const;
  void ShowOffer(int pad);
  void OnButtonAutoPressed(int pad);
  void OnClickBuyRocket(int pad);
  void OnClickButtonSkip(int pad);
  void OnClickActivateRocket(int pad);

  std::vector<Rocket*> listRocket;  // all; those that are away stay hidden
  // Null while a pad is empty, which includes the time from launch to the next preparation. The
  // rockets pointed to are also in listRocket.
  Rocket* onPad[kPads] = {};
  // One count-up for each pad; the old one is killed before another starts, so that two never
  // write to the same text.
  Tween countUp[kPads], unboxing[kPads];
  BuildState lastBuildState[kPads] = {};

  // The pointers from here on are filled through the BIND list in RocketStation.cpp, so a new
  // field must be added there too. They are null until then.
  SceneObject *loungePosition = nullptr, *rocketContainer = nullptr;
  SceneObject *manualCheckIn[kPads] = {}, *autoCheckIn[kPads] = {};
  // One for each number of bought rockets, of which at most one is visible.
  SceneObject* stationProgress[4] = {};
  // The spawn positions are counted by train car and not by pad, hence their own size.
  SceneObject *onConstructions[kPads] = {}, *passengerSpawnPos[8] = {};
  RocketRoute* rocketRoutes[kPads] = {};
  // Copied for each rocket of the pool.
  Rocket* rocketPrefab = nullptr;
  RocketStationClick* rocketStationClick[kPads] = {};
  WorldObjectClick* rocketFinishedClicks[kPads] = {};
  BuildProgressUI* buildProgress[kPads] = {};
  ButtonPressed* rocketBuyButtonScripts[kPads] = {};
  Text *rocketCountDownText[kPads] = {}, *rocketPassengerCountText[kPads] = {};
  Text *manualLevelText[kPads] = {}, *autoLevelText[kPads] = {}, *moneyText[kPads] = {};
  Text *buyRocketPriceText[kPads] = {}, *buyRocketElementPriceText[kPads] = {};
  Text *buyRocketBuildTimeText[kPads] = {}, *buyRocketIndexText[kPads] = {};
  Text *sparepartProgressText[kPads] = {}, *arrivedTexts[kPads] = {};
  Image* upgradeIndicator[kPads] = {};
  Bar *rocketLoadingBars[kPads] = {}, *sparepartProgressFills[kPads] = {};
  Widget *arrowRocket = nullptr, *countDownInfoGO[kPads] = {}, *arrowManager[kPads] = {}, *arrowAuto[kPads] = {};
  Widget *managerSilhouette[kPads] = {}, *managerIndicator[kPads] = {}, *autoCheckInButton[kPads] = {};
  Widget *rocketLoadingBarsGO[kPads] = {}, *sparepartProgress[kPads] = {}, *loadingContainers[kPads] = {};
  Widget* arrivedIcons[kPads] = {};
  Button *buttonAutos[kPads] = {}, *rocketBuyButtons[kPads] = {};
  Animator *rocketBuyButtonAnimators[kPads] = {}, *boxFinishedAnimators[kPads] = {};
  Effect *boxOpenParticles[kPads] = {}, *boxIdleParticles[kPads] = {};
  Effect *particleSpeedUp[kPads] = {}, *particleCapacityUp[kPads] = {};
};
