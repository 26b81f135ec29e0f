#pragma once
#include "core/economy/Cost.h"
#include "engine/tree/Component.h"

class Animator;
class BuildProgressUI;
class Button;
class Counter;
class Effect;
class GameManager;
class SceneObject;
class Text;
class WorldObjectClick;

// The hall as it stands in the port, small or with its larger half, which it offers, builds and delivers.
class CounterStation : public Component {
public:
  static constexpr int kSmallHall = 4;  // gates on the left, and all until the hall is expanded

  void Setup(GameManager& game);  // after every reset of the hall
  void SetStationSize(bool isSmallStation);
  void UpdatePassengerPerMin(float count);
  void CheckUpgradableState();
  void UpgradeStation();
  vec3 GetPassengerSpawnPosition() const;
  void OnFrame() override;

  Counter* listCounterObject[8] = {};
  bool isSmall = true;

private:
  void Bind(Binder&) override;

  void ShowOffer();
  void UpdateExpandProgress();
  Routine OpenBox();

  void OnClickUpgradeButton();
  void OnClickSkipBuild();
  void OnClickPassengerInfo();
  void OnClickExpandFinished();

  GameManager* game = nullptr;
  RoutineHandle opening;

  SceneObject *stationSmall = nullptr, *stationBig = nullptr, *smallSpawnPos = nullptr, *bigSpawnPos = nullptr;
  SceneObject *canvasSmall = nullptr, *canvasBig = nullptr;
  Text* passengerPerMinText = nullptr;
  WorldObjectClick* passengerInfoClick = nullptr;

  // The offer of the larger half.
  SceneObject* objUpgradeCanvas = nullptr;
  Button* buttonUpgrade = nullptr;
  Animator* buttonUpgradeAnim = nullptr;
  Text *upgradePriceText = nullptr, *upgradeElementPriceText = nullptr;
  Text *upgradeButtonTitleText = nullptr, *upgradeTimeText = nullptr;

  // Its building site and its delivery.
  BuildProgressUI* buildProgress = nullptr;
  SceneObject *onConstruction = nullptr, *boxFinished = nullptr;
  WorldObjectClick* expandStationFinishedClick = nullptr;
  Animator* buildFinishedAnimator = nullptr;
  Effect *boxResultParticle = nullptr, *boxIdleParticle = nullptr;
};
