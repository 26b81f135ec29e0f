#pragma once
#include "core/Manager.h"

struct VendingMachineItemData;

// Keeps items until the player uses them.
class InventoryManager : public Manager {
public:
  void Init() {}
  void Reset() {}
  void AddItem(const VendingMachineItemData&) {}
  int GetItemCount() const { return 0; }

  bool hasNewInventory = false;  // something that the player has not looked at
};
