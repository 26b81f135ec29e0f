/*
 * Draws the day's prizes from a shuffled pool, keeps both in the player's data and pays out what
 * is claimed. Reset loads the saved state and draws anew if it is unusable or from another day.
 * ResetCycle fills each slot through GetNextItem, which refills the pool when it runs dry. Changes
 * to the working copies itemCycles and itemPool reach the player's data only through Save.
 */
#include "departures/attractions/VendingMachineManager.h"

#include <algorithm>

#include "core/data/GameConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/CloudSave.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/Util.h"
#include "engine/base/Enum.h"
#include "engine/tree/Engine.h"
#include "ground/scene/AirportStation.h"
#include "popups/boosts/PopupVendingMachine.h"
#include "progression/InventoryManager.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

static constexpr char kSource[] = "Vending Machine";

const VendingMachineConfig& VendingMachineManager::config() const {
  return game->main->gameConfig->vendingMachineConfig;
}

static bool IsKnown(const VendingMachineItemData& prize) {
  // The colour has to be 0 to 3 because Give uses it as an index into four stones.
  return !Enum::Name(prize.type).empty() && prize.randomElement >= 0 && prize.randomElement < 4;
}

void VendingMachineManager::Reset() {
  const PlayerData& player = *game->userData->gameplayData;
  itemCycles = player.vendingMachineProgress->currentCycle;
  itemPool = player.vendingMachineProgress->currentPool;
  // One bad entry, or a wrong number of prizes, discards the whole cycle and the pool with it.
  const bool isSaved = itemCycles.size() == kPrizes && std::ranges::all_of(itemCycles, IsKnown) &&
                       std::ranges::all_of(itemPool, IsKnown);
  if (!isSaved) {
    // Makes the slots that ResetCycle fills, as it only overwrites those that exist.
    itemCycles.assign(kPrizes, {});
    itemPool.clear();
  }
  // On a new day with a good save the pool is kept, so drawing goes on where it stopped.
  if (!isSaved || !TimeUtil::IsSameDay(player.lastPlayedTime, game->timeManager->now)) ResetCycle();
  ShowAvailable();
}

void VendingMachineManager::ResetCycle() {
  // Prizes of the last cycle are replaced whether claimed or not.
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
  // The config may yield nothing, for example when it lists only stones and Exploration is locked.
  // The default is tried then, since front() needs an entry.
  if (itemPool.empty()) GeneratePool(VendingMachineConfig::GetDefault());
  // Copied, because the erase below destroys the entry in the pool.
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
    // Quantity sets the odds by the number of copies: quantities 3 and 1 make a pool of four, from
    // which the first prize comes exactly three times before a refill. Stones get their colour
    // here, one draw for each copy.
    for (int i = 0; i < prize.quantity; ++i)
      itemPool.push_back(
          {.type = type, .value = prize.value, .randomElement = isElement ? random.Below(4) : 0, .claimed = false});
  }
  Util::Shuffle(itemPool, random);
}

// ---- paying

// First the books, then the goods: a kill in between must not pay twice.
void VendingMachineManager::ClaimReward(int index) {
  // An index out of range makes at() throw before anything is saved or given.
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
    // Only the drawn colour gets the amount: colour 2 with a value of 5 adds 0, 0, 5, 0.
    stones[prize.randomElement] = count;
    game->activityManager->AddStone(kSource, stones[0], stones[1], stones[2], stones[3]);
  } else if (prize.type == VendingMachineItemType::Gems) {
    game->activityManager->AddGems(count, kSource);
    // Of the three kinds of payout, only gems ask for a cloud save here.
    game->cloudSave->AutoSaveCloud();
  } else {
    // Boosters and time warps go into the inventory instead of taking effect in this method.
    game->inventoryManager->AddItem(prize);
    game->uiManager->hud->ShowInventoryAlert(game->inventoryManager->GetItemCount());
  }
}
