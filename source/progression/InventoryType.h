#pragma once

enum class InventoryType {
  StoreInventory,           // a booster
  VendingMachineInventory,  // a prize of the vending machine
  SilverStaff,              // recruitment tickets
  GoldStaff
};
