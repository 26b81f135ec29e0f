#pragma once
#include "core/Manager.h"
#include "engine/Component.h"

// The check-in hall: its gates, their timers and what they take in.
class CounterManager : public Component, public Manager {
public:
  void Init() {}

private:
  void Bind(Binder&) override;

  Component* counterStation = nullptr;
};
