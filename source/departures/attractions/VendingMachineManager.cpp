#include "departures/VendingMachineManager.h"

#include <algorithm>

#include "core/ActivityManager.h"
#include "core/FeatureManager.h"
#include "core/GameConfig.h"
#include "core/GameManager.h"
#include "core/Main.h"
#include "core/TimeManager.h"
#include "core/TimeUtil.h"
#include "core/UserData.h"
#include "core/Util.h"
#include "engine/Engine.h"
#include "engine/Enum.h"
#include "ground/AirportStation.h"
#include "popups/PopupVendingMachine.h"
#include "progression/InventoryManager.h"
#include "ui/HUD.h"
#include "ui/UIManager.h"

static constexpr char kSource[] = "Vending Machine";

const VendingMachineConfig& VendingMachineManager::config() const {
  return game->main->gameConfig->vendingMachineConfig;
}

static bool IsKnown(const VendingMachineItemData& prize) {
  return !Enum::Name(prize.type).empty() && prize.randomElement >= 0 && prize.randomElement < 4;
}

void VendingMachineManager::Reset() {
  const PlayerData& player = *game->userData->gameplayData;
  itemCycles = player.vendingMachineProgress->currentCycle;
  itemPool = player.vendingMachineProgress->currentPool;
  const bool isSaved = itemCycles.size() == kPrizes && std::ranges::all_of(itemCycles, IsKnown) &&
                       std::ranges::all_of(itemPool, IsKnown);
  if (!isSaved) {
    itemCycles.assign(kPrizes, {});
    itemPool.clear();
  }
  if (!isSaved || !TimeUtil::IsSameDay(player.lastPlayedTime, game->timeManager->now)) ResetCycle();
  ShowAvailable();
}

void VendingMachineManager::ResetCycle() {
  for (auto& prize : itemCycles) prize = GetNextItem();
  Save();
  if (game->uiManager->popupVendingMachine->isShowing) game->uiManager->popupVendingMachine->RefreshItems();
  ShowAvailable();
}

void VendingMachineManager::Save() {
  VendingMachineProgress& saved = *game->userData->gameplayData->vendingMachineProgress;
  saved.currentCycle = itemCycles;
  saved.currentPool = itemPool;
}

bool VendingMachineManager::HasAvailableItem() const {
  return std::ranges::any_of(itemCycles, [](auto& prize) { return !prize.claimed; });
}

void VendingMachineManager::ShowAvailable() { game->airportStation->SetVendingMachine(HasAvailableItem()); }

// ---- drawing

VendingMachineItemData VendingMachineManager::GetNextItem() {
  if (itemPool.empty()) GeneratePool(config());
  if (itemPool.empty()) GeneratePool(VendingMachineConfig::GetDefault());
  const VendingMachineItemData first = itemPool.front();
  itemPool.erase(itemPool.begin());
  return first;
}

void VendingMachineManager::GeneratePool(const VendingMachineConfig& prizes) {
  Random& random = game->GetEngine().random;
  for (auto& prize : prizes.itemDatas) {
    const auto type = Util::ToEnum<VendingMachineItemType>(prize.type);
    const bool isElement = type == VendingMachineItemType::Element;
    if (isElement && !game->featureManager->IsFeatureUnlocked(Feature::Exploration)) continue;
    for (int i = 0; i < prize.quantity; ++i)
      itemPool.push_back(
          {.type = type, .value = prize.value, .randomElement = isElement ? random.Below(4) : 0, .claimed = false});
  }
  Util::Shuffle(itemPool, random);
}

// ---- paying

// First the books, then the goods: a kill in between must not pay twice.
void VendingMachineManager::ClaimReward(int index) {
  itemCycles.at(index).claimed = true;
  Save();
  Give(itemCycles[index]);
  ShowAvailable();
  game->uiManager->popupVendingMachine->AnimateItemColor();
}

void VendingMachineManager::Give(const VendingMachineItemData& prize) {
  const int count = Util::Truncate<int>(prize.value);
  if (prize.type == VendingMachineItemType::Element) {
    int stones[4] = {};
    stones[prize.randomElement] = count;
    game->activityManager->AddStone(kSource, stones[0], stones[1], stones[2], stones[3]);
  } else if (prize.type == VendingMachineItemType::Gems) {
    game->activityManager->AddGems(count, kSource);
    game->AutoSaveCloud();
  } else {
    game->inventoryManager->AddItem(prize);
    game->uiManager->hud->ShowInventoryAlert(game->inventoryManager->GetItemCount());
  }
}
