#pragma once
#include <vector>

#include "engine/base/Callback.h"
#include "engine/motion/Tween.h"
#include "engine/tree/Component.h"
#include "ground/scene/StageModel.h"

class Animator;
class Effect;
class GameManager;
class RocketRoute;
class Widget;
struct RocketItem;

// A rocket as it is seen: it comes to its pad, lifts off, and goes back to the station's store.
class Rocket : public Component {
public:
  void Init(GameManager& game, int rocketId, const RocketRoute& route);
  void UpdateRocketLevel();
  void Prepare();
  void ComeOutOfBox();  // in the place of the way to the pad
  void Depart(bool isGoldenTicket);
  void Reset();  // out of sight
  void ShowButtonDepart(bool isShow);

  bool isTransporting = false, isReadyToLaunch = false;

private:
  void Bind(Binder&) override;
  void OnFrame() override;
  void OnPointerClick(const Touch&) override;
  RocketItem& Item() const;
  SceneObject& Body() const;
  void StandReady();

  GameManager* game = nullptr;
  const RocketRoute* route = nullptr;
  int rocketID = 0;
  StageModel hull;
  Animator* currentActiveRocketAnim = nullptr;
  bool isWaitToShowButtonDepart = false;
  Tween moving;

  SceneObject* rocketModelRoot = nullptr;
  std::vector<Effect*> particleCoin;
  Effect *particleSmoke = nullptr, *particleGoldenTicket = nullptr;
  Widget *passengerInfoGO = nullptr, *loadingInfoGO = nullptr, *buttonDepartGO = nullptr, *objUpgradeProgress = nullptr;
};
