#pragma once
#include "core/startup/Manager.h"

// Makes candies in the event world.
class CandyGeneratorManager : public Manager {
public:
  void Init() {}
  void OnEnterEventWorld() {}
  void OnExitEventWorld() {}
  void StartCandyGenerator() {}
  void StopCandyGenerator() {}
  void PurchaseBoosterGeneratorSpeed(bool /*isFree*/) {}
  void PurchaseBoosterGeneratorCapacity(bool /*isFree*/) {}
};
