#pragma once

// A part of the game that opens when the player has come far enough.
struct Feature {
  enum Type {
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
};
