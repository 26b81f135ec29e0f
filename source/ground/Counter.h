#pragma once
#include <vector>

#include "engine/Component.h"

class Animator;
class Button;
class CounterLane;
class CounterStation;
class Effect;
class GameManager;
class Image;
class Passenger;
class Ring;
class SceneObject;
class Text;
class Widget;
struct CounterItem;

// A gate of the hall as it stands in the port: people queue before its desk, a tap or its robot checks them in. Until
// it is built it shows its price, its building site and its delivery box.
class Counter : public Component {
public:
  void Init(GameManager& game, CounterItem& record, CounterStation& hall);
  void Clear();  // no such gate in this world
  void Reset();  // in the dress of the world
  void OnChangeWorld();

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
  void RefreshInfo();
  void HideUpgradeState();
  bool isActive() const;

  // What the player can do with it.
  void ActivateButtonNewCheckIn(bool on);
  void ShowAutoCheckInButton(bool isShow, bool isTutorial);
  void ShowUpgradeIndicator(bool isShow);
  void ShowBuffEffect(bool isMultiplySpeed, bool isTicketPriceUp, bool isUpgradeDiscount);
  void OnClick();
  void OnAutoPressed();
  void OnClickButtonSkip();
  void SetPressed(bool pressed);

  SceneObject* GetFocusCameraTransform() const { return camFocusPos; }
  void ShowArrowGate(bool isShow);
  void ShowArrowLine();
  void ShowArrowUpgrade();
  void ShowArrowAuto();
  void ShowArrowManager(bool isShow);

  int index = -1;
  CounterItem* item = nullptr;
  bool isProcessing = false;  // the first one is being checked in
  Component* buttonNewCheckInEffect = nullptr;

  void OnFrame() override;
  void OnPointerDown(const Touch&) override { isPressed = true; }
  void OnPointerUp(const Touch&) override;
  void OnPointerExit(const Touch&) override { isPressed = false; }

private:
  void Bind(Binder&) override;

  std::vector<Passenger*> listPassenger;  // at the desk, in their order
  bool isPressed = false;

  Text *manualLevelText = nullptr, *autoLevelText = nullptr, *priceText = nullptr, *priceOutlineText = nullptr;
  Widget *loadingBarGO = nullptr, *passengerIndicator = nullptr, *activeInfo = nullptr, *autoCheckInButton = nullptr;
  Object *managerIndicator = nullptr, *buttonNewShadow = nullptr;
  Object *arrowGate = nullptr, *arrowLine = nullptr, *arrowManager = nullptr, *arrowUpgrade = nullptr;
  Object* arrowAuto = nullptr;
  Image* upgradeIndicator = nullptr;
  Ring* loadingBar = nullptr;
  Button *buttonNewCheckIn = nullptr, *buttonAuto = nullptr;
  Animator *buttonNewCheckInAnimator = nullptr, *loadingBarAnimator = nullptr, *buildResultAnimator = nullptr;
  Component *buildProgress = nullptr, *buildResultClick = nullptr;
  std::string checkInActive, checkInInActive, upgradeIcon, upgradeDiscountIcon;

  CounterLane* counterLane = nullptr;
  SceneObject *camFocusPos = nullptr, *gateContainer = nullptr;
  SceneObject *manualPlanetContainer = nullptr, *autoPlanetContainer = nullptr;
  SceneObject *manualCheckIn = nullptr, *autoCheckIn = nullptr, *onConstruction = nullptr, *buildingReady = nullptr;
  SceneObject *manualCounterRenderer = nullptr, *autoCounterRenderer = nullptr, *lineDivider = nullptr;
  SceneObject *manualPlanetIcon = nullptr, *autoPlanetIcon = nullptr;
  Effect *boxClickParticle = nullptr, *boxIdleParticle = nullptr;
  Effect *particlePriceUp = nullptr, *particleSpeedUp = nullptr;
};
