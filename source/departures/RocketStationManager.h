#pragma once
#include "core/Manager.h"
#include "engine/Component.h"

// The rockets, whose launches pay the port's income.
class RocketStationManager : public Component, public Manager {
public:
  void Init() {}

private:
  void Bind(Binder&) override;

  Component* rocketStationObject = nullptr;
};
