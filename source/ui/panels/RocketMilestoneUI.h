#pragma once
#include "ui/panels/TransportMilestoneUI.h"

// The levels of the chosen rocket.
class RocketMilestoneUI : public TransportMilestoneUI {
private:
  LevelMilestoneUIItem::MilestoneIconType IconType() const override {
    return LevelMilestoneUIItem::MilestoneIconType::Rocket;
  }
  void Bind(Binder&) override;
};
