#pragma once
#include "departures/PassengerStation.h"
#include "engine/motion/Tween.h"

class Effect;
class LineWayPoints;
class SceneObject;
class Transport;
class Widget;
struct TransportStationItem;

// The train station: platform, waiting room and lounge with the people in them, and the trains that come and go.
class TransportStation : public PassengerStation {
public:
  void Init(GameManager& game);
  void ShowWaitingPassenger();  // people stand where the books say that they are
  void PutAllTrainBack();       // before another world or save

  void PrepareTrain();
  void LoadPassenger();  // those who get on have been booked already
  void DepartTrain();
  void AddVisualPassengerToTrain();  // somebody has come to a door of the train
  void AddPassenger(Passenger& passenger, bool isToWaitingRoom);

  void RefreshPassengerInfo();
  void RefreshInfo();
  void BuyAutoMachine();
  void UpgradeStation();
  void ShowButtonDepart();
  void SetTrainReady();  // notes that one waits
  void ShowAutoCheckInButton(bool isShow);
  void ShowArrowTrain(bool isShow);
  void ShowUpgradeIndicator(bool isShow);
  void ShowBuffEffect(bool isUpgradeDiscount, bool isSpeedUp, bool isCapacityUp);
  bool IsLargeStation() const { return visualProgressLevel > 2; }

  Object* sight = nullptr;  // what the guide shows of it
  Transport* currentTrain = nullptr;
  LineWayPoints* currentWaitingRoom = nullptr;
  std::vector<Passenger*> listPassengerInWaitingRoom;

private:
  void Bind(Binder&) override;
  void OnFrame() override;
  void OnPointerClick(const Touch&) override;
  bool IsCrowded() const override;
  Passenger* GetRandomPassenger() const override;
  void CountAngry() override;

  TransportStationItem& Item() const;
  Transport& MakeTrain();
  Transport& GetFreeTrain();
  void SetStationProgress();
  void BoardingPassenger(Passenger& passenger, float speedRatio);
  void ComeFromLounge(Passenger& passenger);
  void FillPlatform();
  void onAutoPressed();
  void UpdateTrip();
  void UpdateBuild();

  std::vector<Transport*> listTrain;  // all; those that are away stay hidden
  int visualProgressLevel = 0;
  bool isBuffCapacityActive = false;

  SceneObject *spawnTrainPosition = nullptr, *trainContainer = nullptr, *manager = nullptr;
  SceneObject *loungePositionSmall = nullptr, *loungePositionLarge = nullptr;
  SceneObject *manualCheckIn = nullptr, *autoCheckIn = nullptr;
  SceneObject* stationProgress[8] = {};
  LineWayPoints* waitingRoomList[8] = {};
  std::vector<Effect*> particleSpeedUp;
  Text *trainInfoText = nullptr, *trainCountDownText = nullptr, *levelTextManual = nullptr, *levelTextAuto = nullptr;
  Text *sparepartLoadingText = nullptr, *arrivedText = nullptr;
  Bar *loadingBar = nullptr, *sparepartLoadingFill = nullptr;
  Image* upgradeIndicator = nullptr;
  Widget *countDownInfoGO = nullptr, *loadingInfoGO = nullptr, *arrowManager = nullptr, *arrowTrain = nullptr;
  Widget *arrowAuto = nullptr, *managerSilhouette = nullptr, *managerIndicator = nullptr, *buttonAutoCheckIn = nullptr;
  Widget *sparepartProgress = nullptr, *loadingContainer = nullptr, *arrivedIcon = nullptr;
  Button* buttonAuto = nullptr;
};
