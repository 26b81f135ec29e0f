#pragma once
#include <string>
#include <vector>

#include "engine/motion/Tween.h"
#include "engine/tree/Component.h"
#include "ground/scene/StageModel.h"

class Animator;
class BuildProgressUI;
class Button;
class CounterLane;
class CounterStation;
class Effect;
class GameManager;
class Image;
class Passenger;
class Ring;
class Text;
class Widget;
class WorldObjectClick;
struct CounterItem;

// A gate of the hall as it stands in the port: people queue before its desk, a tap or its robot checks them in. Until
// it is built it shows its price, its building site and its delivery box.
class Counter : public Component {
public:
  static constexpr int kMost = 8;

  void Init(GameManager& game, CounterItem& record, CounterStation& hall);
  void Clear();  // there is no such gate in this world

  // People.
  void SpawnPassenger();
  void AddPassengerToQueue(Passenger& passenger);  // has come to the head of the line
  void ProcessPassenger();                         // checks in the first one, unless somebody is at it
  void FinishProcess();
  int GetPassengerInQueue() const { return int(listPassenger.size()); }
  void ReduceProcessTime();

  // What the player has made of it.
  void ActivateCounter();
  void Upgrade();
  void BuyAutoMachine();
  void UnboxCounter();
  bool isActive() const;

  // What the player can do with it.
  void ActivateButtonNewCheckIn(bool on);
  void ShowAutoCheckInButton(bool isShow, bool isTutorial);
  void ShowUpgradeIndicator(bool isShow);
  void ShowBuffEffect(bool isMultiplySpeed, bool isTicketPriceUp, bool isUpgradeDiscount);
  void OnClick();
  void OnAutoPressed();
  void OnClickButtonSkip();

  SceneObject* GetFocusCameraTransform() const { return camFocusPos; }
  void ShowArrowGate(bool isShow);
  void ShowArrowLine();
  void ShowArrowUpgrade();
  void ShowArrowAuto();
  void ShowArrowManager(bool isShow);

  int index = -1;
  CounterItem* item = nullptr;
  bool isProcessing = false;  // the first one is being checked in

  void OnFrame() override;
  void OnPointerClick(const Touch&) override { OnClick(); }

private:
  void Bind(Binder&) override;

  void PutPassengersBack();
  void MovePassenger(Passenger& passenger, bool fromCurrentPos);
  void AutoProcessPassenger();
  void ShowCheckInHint();
  void CountLine();
  void RefreshLoadingBar(bool isLoading);
  void UpdateLoadingBar();
  void UpdateBuildCountdownTimer();
  void HideUpgradeState();
  void HideArrows();
  void RefreshInfo();
  void ShowBuffParticles();
  void SetPlanetIcon();
  void SetVisualProgress();
  bool CanTap() const;
  Routine OpenBox();

  GameManager* game = nullptr;
  CounterStation* counterStation = nullptr;
  std::vector<Passenger*> listPassenger;  // at the desk, in their order
  bool isMultiplySpeedActive = false, isTicketPriceUpActive = false;
  int unlockedSpaceportLevel = 0;  // that the port needs before this gate can be bought
  Tween hidingLoadingBar;          // runs while the ring of the last check-in goes
  RoutineHandle unboxing;
  StageModel gateModel;
  SceneObject* planetIcon = nullptr;

  // On its label.
  Text *manualLevelText = nullptr, *autoLevelText = nullptr;
  Widget *loadingBarGO = nullptr, *passengerIndicator = nullptr, *activeInfo = nullptr, *managerIndicator = nullptr;
  Widget *autoCheckInButton = nullptr, *buttonNewShadow = nullptr;
  Widget *arrowGate = nullptr, *arrowLine = nullptr, *arrowManager = nullptr, *arrowUpgrade = nullptr;
  Widget* arrowAuto = nullptr;
  Image* upgradeIndicator = nullptr;
  Ring* loadingBar = nullptr;
  Button *buttonNewCheckIn = nullptr, *buttonAuto = nullptr;
  Animator *buttonNewCheckInAnimator = nullptr, *loadingBarAnimator = nullptr;
  BuildProgressUI* buildProgress = nullptr;
  std::string checkInActive, checkInInActive, upgradeIcon, upgradeDiscountIcon;

  // In the port.
  CounterLane* counterLane = nullptr;
  SceneObject *camFocusPos = nullptr, *gateContainer = nullptr, *manualCheckIn = nullptr, *autoCheckIn = nullptr;
  SceneObject *manualPlanetContainer = nullptr, *autoPlanetContainer = nullptr;
  SceneObject *onConstruction = nullptr, *buildingReady = nullptr;
  WorldObjectClick* buildResultClick = nullptr;
  Animator* buildResultAnimator = nullptr;
  Effect *boxClickParticle = nullptr, *boxIdleParticle = nullptr;
  Effect *particlePriceUp = nullptr, *particleSpeedUp = nullptr;
};
