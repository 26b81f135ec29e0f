#pragma once
#include <memory>

#include "core/startup/Manager.h"

enum class BoosterType;
enum class InventoryType;
struct BoosterItem;
struct InventoryItem;
struct VendingMachineItemData;

// Keeps items until the player uses them. Equal ones lie in one stack.
class InventoryManager : public Manager {
public:
  void Init() {}
  void Reset() { hasNewInventory = false; }  // the save holds all else

  void AddItem(const BoosterItem& booster, int count);
  void AddItem(InventoryType type, int count);        // recruitment tickets
  void AddItem(const VendingMachineItemData& prize);  // not gems and stones
  int GetItemCount() const;
  int GetItemCount(const InventoryItem& item) const;  // in its stack
  InventoryItem GetBoosters(BoosterType type) const;  // one, and the count of all: those of packs lie apart

  bool UseItem(const InventoryItem& item);              // says whether it did
  void ConvertBoosterToGem(const InventoryItem& item);  // what an event has left

  bool hasNewInventory = false;  // something that the player has not looked at

private:
  InventoryItem* Find(const InventoryItem& item) const;
  void Add(const InventoryItem& items);
  bool MayUse(const InventoryItem& item);
  bool MayUseEventBooster(const InventoryItem& item);
  void TakeOne(const InventoryItem& item);
  void Apply(const InventoryItem& item);
};
