#pragma once
#include "core/time/Timer.h"
#include "progression/modifiers/BoosterData.h"

// A booster, offered or running.
struct BoosterItem {
  std::string id;
  std::shared_ptr<Timer> timer = std::make_shared<Timer>();
  BoosterData baseData;  // not saved: that of the offer

  RECORD(BoosterItem, id, timer)

  BoosterItem() = default;
  explicit BoosterItem(BoosterData data) : id(data.id), baseData(std::move(data)) {}

  // In the player's language.
  std::string copyName() const;
  std::string copyDesc() const;
  std::string copyInfoHeader() const;
  std::string copyInfo() const;
  static std::string NameOf(BoosterType type);  // of what a port is offered
  static std::string NameOfTimeWarp(float minutes);
};
