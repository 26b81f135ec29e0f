#include "progression/InventoryManager.h"

#include <algorithm>

#include "core/economy/FeatureManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/util/Util.h"
#include "departures/attractions/VendingMachineItemData.h"
#include "engine/base/Enum.h"

void InventoryManager::AddItem(const VendingMachineItemData& prize) {
  PlayerData& player = *game->userData->gameplayData;
  const auto stack = std::ranges::find_if(player.inventory, [&prize](const InventoryItem& item) {
    return item.inventoryType == InventoryType::VendingMachineInventory && item.vendingType == prize.type &&
           item.power == prize.value;
  });
  if (stack != player.inventory.end())
    ++stack->count;
  else
    player.inventory.push_back({InventoryType::VendingMachineInventory,
                                Util::ToEnum<BoosterType>(std::string(Enum::Name(prize.type))), prize.type, 1,
                                prize.value});
  ++player.lifeTimeItemCount;
  hasNewInventory = true;
  game->featureManager->CheckUnlock();
}

int InventoryManager::GetItemCount() const {
  int count = 0;
  for (const InventoryItem& stack : game->userData->gameplayData->inventory) count += stack.count;
  return count;
}
