#pragma once
#include "core/startup/Manager.h"

enum class InventoryType;
struct BoosterItem;
struct VendingMachineItemData;

// Keeps items until the player uses them. Equal ones lie in one stack.
class InventoryManager : public Manager {
public:
  void Init() {}
  void Reset() {}
  void AddItem(const BoosterItem&, int /*count*/) {}
  void AddItem(InventoryType, int /*count*/) {}
  void AddItem(const VendingMachineItemData& prize);
  int GetItemCount() const;

  bool hasNewInventory = false;  // something that the player has not looked at
};
