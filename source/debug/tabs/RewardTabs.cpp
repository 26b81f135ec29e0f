/*
 * Builds the pages for what the player can be given: boosters, inventory items, daily rewards,
 * vending machine prizes, the earning multiplier and permanent boosters. Several dropdowns rest on
 * a list and its labels being made in the same order, so that the chosen position fits both. Some
 * of these lists are fixed when the page is built, whereas inspectors ask the managers at each
 * reading. The permanent booster page also remembers whether a real choice was made, and shows no
 * values before that.
 */
#include <regex>

#include "core/data/GameConfig.h"
#include "core/economy/EarningMultiplierManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
#include "core/time/TimeUtil.h"
#include "debug/DebugHandler.h"
#include "debug/overlay/DebugTab.h"
#include "departures/attractions/VendingMachineManager.h"
#include "engine/base/Enum.h"
#include "popups/boosts/PopupVendingMachine.h"
#include "progression/InventoryManager.h"
#include "progression/InventoryType.h"
#include "progression/modifiers/BoosterItem.h"
#include "progression/modifiers/BoosterManager.h"
#include "progression/modifiers/PermanentBoosterData.h"
#include "progression/modifiers/PermanentBoosterManager.h"
#include "progression/modifiers/PermanentBoosterSaveData.h"
#include "progression/offers/DailyRewardManager.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

// ---- boosters

void DebugHandler::InitBooster() {
  using enum BoosterType;
  // Ties each label to the type and index that identify a booster. The type alone won't do, since
  // the three time warps share it and differ only in the index. Being static, the table can be
  // used by the button's lambda without a capture.
  static constexpr struct {
    const char* label;
    BoosterType type;
    int index;  // among those of its type
  } kOffers[] = {{"Double Gate Process Time", MultiplySpeedGate, 0},
                 {"Double Train Cap", MultiplyTrainCap, 0},
                 {"Double Rocket Cap", MultiplyRocketCap, 0},
                 {"Increase All Ticket Price", IncreaseAllTicketPrice, 0},
                 {"Reduce All Upgrade Price", ReduceAllUpgradePrice, 0},
                 {"Time Warp 30m", TimeWarp, 0},
                 {"Time Warp 1h", TimeWarp, 1},
                 {"Time Warp 3h", TimeWarp, 2}};
  // Filled in the order of kOffers, because _chosenBooster is used as a position in both.
  std::vector<std::string> labels;
  for (auto& offer : kOffers) labels.emplace_back(offer.label);
  Tab("BOOSTER").Dropdown("Booster", labels, _chosenBooster).Button("Use Booster", [this] {
    const auto& chosen = kOffers[_chosenBooster];
    // "Time Warp 1h" looks for the type TimeWarp with index 1. The first match is used and ends
    // the search, so the loop doesn't go on over a list that using a booster may have changed.
    // Without a match nothing happens.
    for (auto& booster : game->boosterManager->GetBoosterList())
      if (booster->baseData.type == chosen.type && booster->baseData.index == chosen.index)
        return game->boosterManager->UseBooster(booster);
  });
}

void DebugHandler::InitInventoryDebug() {
  // Read once, while the page is built. The items offered remain those of that world, even if the
  // player moves on to another.
  const int world = game->userData->gameplayData->currentWorld;
  std::vector<BoosterItem> items;
  std::vector<std::string> names;
  // Items and names gain an entry together, so itemIndex finds the item whose name was picked.
  for (const BoosterConfig& offer : ForWorld(main->gameConfig->boosterWorldConfigs, world).boosterList) {
    items.emplace_back(BoosterData(offer));
    names.push_back(items.back().copyName());
  }
  // Generic because it takes both a booster item and a plain inventory type. The item goes in
  // before the count is read, so the alert shows the new total.
  const auto add = [this](auto item) {
    game->inventoryManager->AddItem(item, 1);
    game->uiManager->hud->ShowInventoryAlert(game->inventoryManager->GetItemCount());
  };
  Tab("INVENTORY")
      .Dropdown("Item Type", names, itemIndex)
      .Button("Add Item", [=, this] { add(items.at(size_t(itemIndex))); })
      .Button("Add Medium Stone Pack To Inventory",
              [=, this] { add(*game->boosterManager->GetBooster(BoosterType::StonePackMedium)); })
      .Button("Add Free Gold To Inventory", [=] { add(InventoryType::GoldStaff); });
}

void DebugHandler::InitDailyReward() {
  // Follows the saved progress, so a claim changes the shown date at once.
  const auto claimed = [this] {
    return TimeUtil::ToDateString(game->userData->gameplayData->dailyRewardProgress->lastClaimedTime, false);
  };
  Tab("Daily Reward")
      .Inspector("Free Reward Available", [this] { return game->dailyRewardManager->HasFreeReward(); })
      .Inspector("Last Claim", claimed)
      .Inspector("Current Reward",
                 [this] {  // a line for each of its fields
                   // Breaks the JSON after each comma: {"a":1,"b":2} takes two lines. A comma
                   // inside a text value would break the line too, which matters little as this is
                   // only for display.
                   return std::regex_replace(ToJson(game->dailyRewardManager->GetTodayReward()), std::regex(","),
                                             ",\n");
                 })
      .Inspector("", [] { return "\n\n"; })
      .Button("Claim Reward",
              [this] {
                // Without a free reward the press does nothing.
                if (game->dailyRewardManager->HasFreeReward()) game->dailyRewardManager->ClaimCurrentReward();
              })
      .Inspector("Next Reward", [this] { return game->dailyRewardManager->timer->GetString(); });
}

static std::string Prizes(const VendingMachineManager& machine) {
  // One line for each prize, with its type, value and whether it was claimed. The line break goes
  // in front of all but the first, so none is left at the end. An empty cycle gives "null".
  std::string lines;
  for (const VendingMachineItemData& prize : machine.itemCycles)
    lines += Format("{0}{1} {2} {3}", lines.empty() ? "" : "\n", Enum::Name(prize.type), prize.value,
                    prize.claimed ? "Claimed" : "unclaimed");
  return lines.empty() ? "null" : lines;
}

void DebugHandler::InitVendingMachine() {
  Tab("Vending Machine")
      .Button("Show VendingMachine", [this] { game->uiManager->popupVendingMachine->ShowPopup(); })
      .Button("Reset Cycle", [this] { game->vendingMachineManager->ResetCycle(); })
      .Inspector(
          "Current Cycle", [this] { return Prizes(*game->vendingMachineManager); }, "null");
}

void DebugHandler::InitEarningMultiplier() {
  Tab("Earning Multiplier")
      .Button("Watch Ads",
              [this] {
                EarningMultiplierManager& coffee = *game->earningMultiplierManager;
                // Time from an ad is added only while no multiplier paid with gems is active.
                if (!coffee.IsGemsMultiplierActive()) coffee.AddMultiplierDuration();
              })
      .Button("Use Gems", [this] { game->earningMultiplierManager->AddDurationWithGems(); })
      .Button("Reset Multiplier", [this] { game->earningMultiplierManager->FinishMultiplier(); })
      .Inspector("Current Multiplier", [this] { return game->earningMultiplierManager->currentMultiplier; })
      .Inspector("Remaining Time",
                 [this] { return game->earningMultiplierManager->multiplierTimer->GetShortDigitalString(true, 3); });
}

// Nothing shows until another kind than the first one has been picked.
void DebugHandler::InitPermanentBooster() {
  using enum PermanentBoosterType;
  // The order of the dropdown. A position in it need not equal the enum's value, so the callback
  // below translates it before storing.
  static constexpr PermanentBoosterType kKinds[] = {ExplorationReward, ExplorationTime, CashTruckReward, VipReward,
                                                    OfflineEarningUpgrade};
  std::vector<std::string> names;
  for (PermanentBoosterType kind : kKinds) names.emplace_back(Enum::Name(kind));
  // Null before a choice was made, and also when the manager has no next level to give; price and
  // power show a dash in both cases.
  const auto next = [this] {
    return isPermanentBoosterPicked ? game->permanentBoosterManager->GetNextLevel(PermanentBooster()) : nullptr;
  };
  Tab("Permanent Multiplier")
      .Dropdown("Permanent Booster Type", names,
                [this](int index) {
                  // Must run before the next line, which would make the two kinds equal and the
                  // comparison pointless. Once true it stays true, so the first kind can be shown
                  // too after another has been picked: choose the second, then the first again.
                  isPermanentBoosterPicked |= kKinds[index] != PermanentBooster();
                  _indexPermanentBooster = int(kKinds[index]);
                })
      .Inspector(
          "Save Data: Current Level",
          [this] {
            // Spelled out as a string so that both returns have the same type, which the lambda
            // needs.
            if (!isPermanentBoosterPicked) return std::string();
            return std::to_string(game->permanentBoosterManager->GetPermanentBoosterSaveData(PermanentBooster()).level);
          })
      .Inspector(
          "DB: Next Upgrade Price", [=] { return next() ? Shown(next()->price) : Shown("-"); }, "-")
      .Inspector(
          "DB: Next Upgrade Power", [=] { return next() ? Shown(next()->power) : Shown("-"); }, "-")
      .Button("Purchase Upgrade",
              [this] { game->permanentBoosterManager->PurchasePermanentBooster(PermanentBooster(), {}); })
      .Button("Reset all upgrade", [this] { game->permanentBoosterManager->DebugResetAllPermanentUpgrade(); });
}

// The field holds the enum's value, not the position in the dropdown, so the cast is enough.
PermanentBoosterType DebugHandler::PermanentBooster() const { return PermanentBoosterType(_indexPermanentBooster); }
