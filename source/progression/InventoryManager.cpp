/*
 * Keeps boosters, prizes and tickets as stacks in the save and spends them one at a time. The
 * AddItem overloads turn what they get into an InventoryItem, and Add merges it into a matching
 * stack or starts a new one. UseItem finds the stack, asks MayUse, takes one item and only then
 * applies its effect. An event booster that outlives its event takes another way: a dialog leads
 * to ConvertBoosterToGem.
 */
#include "progression/InventoryManager.h"

#include <algorithm>

#include "core/data/AssetManager.h"
#include "core/data/GameConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "departures/attractions/VendingMachineItemData.h"
#include "framework/copy/Say.h"
#include "popups/boosts/PopupInventory.h"
#include "progression/event/CandyGeneratorManager.h"
#include "progression/event/EventWorldManager.h"
#include "progression/managers/GachaManager.h"
#include "progression/modifiers/BoosterItem.h"
#include "progression/modifiers/BoosterManager.h"
#include "services/analytics/UsageCounts.h"
#include "ui/frame/PopupConfirm.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

// What the machine calls its prizes is what the boosters are called.
static InventoryItem StackOf(const VendingMachineItemData& prize) {
  // Converted by name and not by number, so the two enums may be ordered differently, but a
  // booster prize needs the same name in both.
  const auto type = Util::ToEnum<BoosterType>(Enum::Name(prize.type));
  return {InventoryType::VendingMachineInventory, type, prize.type, 1, prize.value};
}

static bool IsForCandyGenerator(const InventoryItem& item) {
  return item.type == BoosterType::MultiplyCandyGeneratorSpeed ||
         item.type == BoosterType::MultiplyCandyGeneratorCapacity;
}

// Power is part of the match because it decides the effect: boosters of one type with powers 2 and
// 3 lie in two stacks. Tickets have no power, so their kind is enough.
static bool BelongTogether(const InventoryItem& stack, const InventoryItem& item) {
  switch (item.inventoryType) {
    case InventoryType::StoreInventory:
      return stack.type == item.type && stack.power == item.power;
    case InventoryType::VendingMachineInventory:
      return stack.vendingType == item.vendingType && stack.power == item.power;
    default:
      return stack.inventoryType == item.inventoryType;
  }
}

// The pointer leads into the saved list itself, so changes through it are kept. It holds only
// until a stack is added or erased.
InventoryItem* InventoryManager::Find(const InventoryItem& item) const {
  auto& stacks = game->userData->gameplayData->inventory;
  const auto found = std::ranges::find_if(stacks, [&item](auto& stack) { return BelongTogether(stack, item); });
  return found == stacks.end() ? nullptr : &*found;
}

int InventoryManager::GetItemCount() const {
  int count = 0;
  for (const InventoryItem& stack : game->userData->gameplayData->inventory) count += stack.count;
  return count;
}

int InventoryManager::GetItemCount(const InventoryItem& item) const {
  const InventoryItem* stack = Find(item);
  return stack ? stack->count : 0;
}

// Sums over stacks of different power. Stacks of 2 and then 3 give a count of 5 with the power of
// the second, the last one found. With no match the count is 0 and the other fields are mere
// defaults, so look at the count first.
InventoryItem InventoryManager::GetBoosters(BoosterType type) const {
  InventoryItem all;
  for (InventoryItem stack : game->userData->gameplayData->inventory) {
    if (stack.inventoryType != InventoryType::StoreInventory || stack.type != type) continue;
    stack.count += all.count;
    all = stack;
  }
  return all;
}

// ---- what comes in

void InventoryManager::AddItem(const BoosterItem& booster, int count) {
  const BoosterData& data = booster.baseData;
  UsageCounts::Of(*game, &TrackingDataGamePlay::user_inventory_get) += count;
  Add({.type = data.type, .count = count, .power = data.buff.power});
}

void InventoryManager::AddItem(InventoryType type, int count) {
  const InventoryItem tickets = {.inventoryType = type, .count = count};
  // Other kinds are dropped here, before they reach the usage count.
  if (!tickets.IsTicket()) return;
  UsageCounts::Of(*game, &TrackingDataGamePlay::user_inventory_get) += count;
  Add(tickets);
}

void InventoryManager::AddItem(const VendingMachineItemData& prize) {
  // Relies on the order of the enum: what stands before Gems can be stored, Gems and all after it
  // are ignored.
  if (prize.type < VendingMachineItemType::Gems) Add(StackOf(prize));
}

void InventoryManager::Add(const InventoryItem& items) {
  PlayerData& player = *game->userData->gameplayData;
  if (InventoryItem* stack = Find(items))
    stack->count += items.count;
  else
    player.inventory.push_back(items);
  player.lifeTimeItemCount += items.count;
  hasNewInventory = true;
  // Comes last, so that the check sees the new stack and the raised lifetime count.
  game->featureManager->CheckUnlock();
}

// ---- what is used

bool InventoryManager::UseItem(const InventoryItem& item) {
  // Nothing is taken unless the stack exists and the use is allowed. Pass a copy and not a
  // reference into the inventory, since TakeOne may erase the stack before Apply reads the item.
  if (!Find(item) || !MayUse(item)) return false;
  TakeOne(item);
  Apply(item);
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_inventory_use);
  return true;
}

bool InventoryManager::MayUse(const InventoryItem& item) {
  if (item.IsTicket()) {
    const bool isOpen = game->featureManager->IsFeatureUnlocked(Feature::SpecialManager);
    if (!isOpen)
      game->uiManager->ShowConfirmDialog(
          PopupConfirm::Notice(Say(CopyEnum::SIGNAGE_HRD), game->assetManager->GetInventoryImage(item.inventoryType)));
    return isOpen;
  }
  if (IsForCandyGenerator(item)) return MayUseEventBooster(item);
  // A booster that is already running is refused, so the item stays in its stack.
  return game->boosterManager->GetBooster(item.type) && !game->boosterManager->IsBoosterActive(item.type);
}

// Only in its event; what is left at the end can be changed into gems.
bool InventoryManager::MayUseEventBooster(const InventoryItem& item) {
  const std::string picture = game->assetManager->GetBoosterImage(item.type);
  // Asked before the world is, so the refund is offered wherever the player is. The answer is
  // still false: UseItem must take nothing, as the dialog's button does the exchange.
  if (game->eventWorldManager->state == EventWorldState::Finish) {
    const int refund = game->main->gameConfig->eventWorldConfig.boosterRefundValue;
    game->uiManager->ShowConfirmDialog(
        {.message = Say(CopyEnum::INVENTORY_BOOSTER_EVENTEND_POPUP, TextUtil::GemFormatter(refund)),
         .sprite = picture,
         .onClick = [this, item] { ConvertBoosterToGem(item); },
         .buttonText = Say(CopyEnum::INVENTORY_BOOSTER_POPUP_BUTTON)});
    return false;
  }
  if (!game->IS_IN_EVENT_WORLD) {
    game->uiManager->ShowConfirmDialog(PopupConfirm::Notice(Say(CopyEnum::INVENTORY_BOOSTER_POPUP), picture));
    return false;
  }
  // The current world is known to be the event world by now, which is why its event data can be
  // read.
  const CandyGeneratorData& generator = *game->userData->gameplayData->currentWorldData->eventData->candyGeneratorData;
  const bool isSpeed = item.type == BoosterType::MultiplyCandyGeneratorSpeed;
  return (isSpeed ? generator.generatorSpeedBoosterTimer : generator.generatorCapacityBoosterTimer)->remaining <= 0;
}

void InventoryManager::TakeOne(const InventoryItem& item) {
  auto& stacks = game->userData->gameplayData->inventory;
  InventoryItem* stack = Find(item);
  // The distance from the start of the list turns the pointer into a position for erase. Stacks
  // that reach 0 go, so a stack that Find returns has something to take.
  if (--stack->count < 1) stacks.erase(stacks.begin() + (stack - stacks.data()));
  game->uiManager->hud->ShowInventoryAlert(GetItemCount());
}

void InventoryManager::Apply(const InventoryItem& item) {
  if (item.inventoryType == InventoryType::SilverStaff) return game->activityManager->GachaSilverFree();
  if (item.inventoryType == InventoryType::GoldStaff) return game->activityManager->GachaGoldFree();
  BoosterManager& boosters = *game->boosterManager;
  if (item.inventoryType == InventoryType::VendingMachineInventory)
    return boosters.UseFreeBooster(boosters.GetBooster(item.type), Util::Truncate<int64_t>(item.power));
  // The item is the payment, hence the free purchase. MayUse has already seen that the timer is at
  // rest, so the purchase isn't refused for a running booster.
  if (item.type == BoosterType::MultiplyCandyGeneratorSpeed)
    game->candyGeneratorManager->PurchaseBoosterGeneratorSpeed(true);
  else if (item.type == BoosterType::MultiplyCandyGeneratorCapacity)
    game->candyGeneratorManager->PurchaseBoosterGeneratorCapacity(true);
  else
    boosters.UseBooster(boosters.GetBooster(item.type), item.type == BoosterType::TimeWarp ? item.power : -1);
}

void InventoryManager::ConvertBoosterToGem(const InventoryItem& item) {
  // The dialog may be answered late, so the stack is looked up again; if it is gone, no gems are
  // given.
  if (item.inventoryType != InventoryType::StoreInventory || !Find(item)) return;
  TakeOne(item);
  game->activityManager->AddGems(game->main->gameConfig->eventWorldConfig.boosterRefundValue,
                                 "Event booster convert to gem");
  game->uiManager->popupInventory->UpdateItemCount();
}
