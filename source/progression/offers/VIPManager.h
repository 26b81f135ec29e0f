#pragma once
#include "core/startup/Manager.h"
#include "engine/tree/Component.h"

// Lets a guest of honour drive up now and then.
class VIPManager : public Component, public Manager {
public:
  void Init() {}
  void DoUpdate() {}
  void ResetClaimCount(bool /*forceNewSession*/) {}
  void Reset() {}
  void StopTimer() {}
  void SetupTimer() {}  // of the next visit

  bool active = false;  // a visit is due or under way

private:
  void Bind(Binder&) override;

  Component* vipCar = nullptr;
};
