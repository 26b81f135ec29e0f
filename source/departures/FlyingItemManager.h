#pragma once
#include "core/Manager.h"
#include "engine/Component.h"

// Cash trucks that come by and wait for a tap.
class FlyingItemManager : public Component, public Manager {
public:
  void Init() {}
  void AddItem(bool /*isDebug*/) {}
  void SetupTimer(bool /*fromInit*/) {}

private:
  void Bind(Binder&) override;

  Component* flyingItemStationObject = nullptr;
};
