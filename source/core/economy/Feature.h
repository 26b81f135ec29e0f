#pragma once

// A part of the game that opens when the player has come far enough.
struct Feature {
  enum Type : int {
    FreeCoffee,
    Booster,
    IapPack,
    Store,
    SpecialManager,
    Exploration,
    Research,
    CashTruck,
    VIP,
    Mission,
    Inventory,
    WorldMap,
    EventWorld,
    CrowdedTicket,
    VendingMachine
  };

  // What the value of its row demands.
  enum class UnlockMode {
    LifetimeEarning,  // so many zeros
    GateCount,
    TrainLevel,
    FirstRocketLevel,
    ExplorationCount,  // any stone; the value does not count
    Tutorial,          // a finished step
    ItemCount,
    Facility,
    SpaceportLevel
  };
};
