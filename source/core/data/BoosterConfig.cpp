/*
 * Builds booster offers and the default stores. The constructor derives what the caller doesn't
 * pass, and GetDefault fills one list of eight offers with it and gives a copy to each of three
 * worlds.
 */
#include "core/data/BoosterConfig.h"

#include "core/data/BoosterConfigWrapper.h"

// The id joins type, target and power, as in "TimeWarp_0_30", so two offers that agree in all
// three would share an id. Seconds become milliseconds: 90 is stored as 90000. The discount
// fields, subTarget and saleTag keep their defaults from the header.
BoosterConfig::BoosterConfig(const std::string& name, int index, const std::string& type, const std::string& buffEffect,
                             const std::string& scope, int target, int power, int seconds, int price)
    : id(type + "_" + std::to_string(target) + "_" + std::to_string(power)),
      index(index),
      name(name),
      type(type),
      buffEffect(buffEffect),
      buffType("Temporary"),
      scope(scope),
      target(target),
      power(power),
      duration(seconds * 1000),
      price(price) {}

std::vector<BoosterConfigWrapper> BoosterConfigWrapper::GetDefault() {
  const std::vector<BoosterConfig> offers = {
      {"Double Gate Speed", 0, "MultiplySpeedGate", "MultiplySpeed", "Section", 1, 2, 90, 50},
      {"Double Train Capacity", 0, "MultiplyTrainCap", "MultiplyTrainCap", "Section", 2, 200, 60, 50},
      {"Double Rocket Capacity", 0, "MultiplyRocketCap", "MultiplyRocketCap", "Section", 3, 200, 60, 50},
      {"Increase All Ticket Price", 0, "IncreaseAllTicketPrice", "IncreaseTicketPrice", "Section", 1, 100, 300, 100},
      {"Reduce All Upgrade Price", 0, "ReduceAllUpgradePrice", "ReduceUpgradePrice", "Section", 0, 75, 180, 60},
      {"Time Warp 30 mins", 0, "TimeWarp", "TimeWarp", "All", 0, 30, 0, 125},
      {"Time Warp 1 hour", 1, "TimeWarp", "TimeWarp", "All", 0, 120, 0, 225},
      {"Time Warp 3 hours", 2, "TimeWarp", "TimeWarp", "All", 0, 240, 0, 320}};
  return {{"world_0", offers}, {"world_1", offers}, {"world_99", offers}};
}
