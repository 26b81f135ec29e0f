#pragma once
#include "core/Manager.h"
#include "engine/Component.h"

// The people in the port and the pool of their bodies.
class PassengerManager : public Component, public Manager {
public:
  void Init() {}

private:
  void Bind(Binder&) override;

  Component* passengerPrefab = nullptr;
  Object* poolContainer = nullptr;
  Object* inactivePoolContainer = nullptr;
};
