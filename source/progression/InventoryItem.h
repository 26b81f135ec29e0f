#pragma once
#include "departures/attractions/VendingMachineItemType.h"
#include "engine/base/Record.h"
#include "progression/InventoryType.h"
#include "progression/modifiers/BoosterType.h"

// A stack of equal items.
struct InventoryItem {
  InventoryType inventoryType = InventoryType::StoreInventory;
  BoosterType type = BoosterType::ReduceAllUpgradePrice;
  VendingMachineItemType vendingType = VendingMachineItemType::ReduceAllUpgradePrice;
  int count = 0;
  float power = 0;  // a prize: ms of booster time, or minutes of a time warp

  RECORD(InventoryItem, inventoryType, type, vendingType, count, power)

  bool IsTicket() const {
    return inventoryType == InventoryType::SilverStaff || inventoryType == InventoryType::GoldStaff;
  }
};
