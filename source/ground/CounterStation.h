/*
 * Holds the scene side of the hall: the gates, the two sizes of the building, and the parts that
 * show its upgrade and construction. CounterManager reaches a gate through the public array here,
 * by index. The private parts come in through Bind, and the pointers are null until then.
 */
#pragma once
#include "engine/Component.h"

class Animator;
class Button;
class Counter;
class Effect;
class SceneObject;
class Text;

// The hall as it stands in the port, small or with its larger half, which it offers, builds and delivers.
class CounterStation : public Component {
public:
  // The position in this array is the gate's index, so the order matters to those who look gates
  // up.
  Counter* listCounterObject[8] = {};
  bool isSmall = true;
  Component* buttonUpgradeScript = nullptr;

private:
  void Bind(Binder&) override;

  SceneObject *stationSmall = nullptr, *stationBig = nullptr, *smallSpawnPos = nullptr, *bigSpawnPos = nullptr;
  SceneObject *canvasSmall = nullptr, *canvasBig = nullptr, *smallStationMesh = nullptr, *bigStationMesh = nullptr;
  SceneObject *objUpgradeCanvas = nullptr, *onConstruction = nullptr, *boxFinished = nullptr;
  Text *passengerPerMinText = nullptr, *upgradePriceText = nullptr, *upgradeElementPriceText = nullptr;
  Text *upgradeButtonTitleText = nullptr, *upgradeTimeText = nullptr;
  Button* buttonUpgrade = nullptr;
  Animator *buttonUpgradeAnim = nullptr, *buildFinishedAnimator = nullptr;
  Component *buildProgress = nullptr, *expandStationFinishedClick = nullptr, *passengerInfoClick = nullptr;
  Effect *boxResultParticle = nullptr, *boxIdleParticle = nullptr;
  Color colorDescTextEnabled, colorDescTextDisabled;
};
