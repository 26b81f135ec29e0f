#pragma once
#include "core/Manager.h"
#include "engine/Component.h"

// The train that carries people from the hall to the rockets.
class TransportStationManager : public Component, public Manager {
public:
  void Init() {}

private:
  void Bind(Binder&) override;

  Component* transportStationObject = nullptr;
};
