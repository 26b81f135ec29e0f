#pragma once
#include "engine/tree/Component.h"

// Takes the taps on a rocket's pad.
class RocketStationClick : public Component {
public:
  int rocketIndex = 0;

private:
  void Bind(Binder&) override;
  void OnPointerClick(const Touch&) override;
};
