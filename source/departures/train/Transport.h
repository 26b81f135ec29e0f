#pragma once
#include "engine/motion/Tween.h"
#include "engine/tree/Component.h"
#include "ground/scene/StageModel.h"

class Animator;
class GameManager;
class ParticlePack;
class Text;
class Widget;

// A train as it is seen: it pulls in, shows how many are on board, and leaves. The station keeps those that are away.
class Transport : public Component {
public:
  void Init(GameManager& game);
  void Prepare();       // pulls in
  void SetToStation();  // stands there
  void StartCountUpPassenger(int passengerCount);
  void AddPassenger();  // one more is seen to get on
  void Depart();
  void Reset();

  void ShowButtonDepart(bool isShow);
  void ShowCapacityBuff(bool isActive);
  void UpdateTrainLevel();
  void RefreshInfo();

  bool isTransporting = false, isReadyToDepart = false;

private:
  void Bind(Binder&) override;
  void OnPointerClick(const Touch&) override;
  void Come();

  GameManager* game = nullptr;
  SceneObject* trainContainer = nullptr;
  StageModel body;
  Widget *passengerInfoGO = nullptr, *buttonDepartGO = nullptr;
  Text* passengerCountText = nullptr;
  Animator* currentAnimator = nullptr;
  ParticlePack* currentParticle = nullptr;
  int passengerInTrain = 0;  // that are shown
  Tween trainTween, countUp;
};
