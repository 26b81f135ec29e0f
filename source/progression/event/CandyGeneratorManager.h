#pragma once
#include "core/startup/Manager.h"

enum class CandyType;

// Makes candies in the event world.
class CandyGeneratorManager : public Manager {
public:
  void Init() {}
  void OnEnterEventWorld() {}
  void OnExitEventWorld() {}
  void StartCandyGenerator() {}
  void StopCandyGenerator() {}
  void ProduceCandy(CandyType) {}  // one more in the jar
  void PurchaseBoosterGeneratorSpeed(bool /*isFree*/) {}
  void PurchaseBoosterGeneratorCapacity(bool /*isFree*/) {}
  void AddCandy(CandyType, int /*count*/) {}  // to those that the player owns
};
