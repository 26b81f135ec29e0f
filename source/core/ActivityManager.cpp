/*
 * Keeps the player's balances by changing the save data directly and then raising an update event,
 * so that listeners can redraw. Money has two events: one carries the amount to show, the other
 * only says that something changed. Purchases check the balance first, take the price, and raise
 * the events last, so listeners see the new balance. Mixed prices of money and stones are checked
 * as a whole before anything is taken. All of it needs the user data of the game to be in place.
 */
#include "core/ActivityManager.h"

#include <algorithm>

#include "core/GameManager.h"
#include "core/TextUtil.h"
#include "core/UserData.h"
#include "core/Util.h"

// The flag is what a purchase returns when the balance is too small; false makes such purchases
// fail.
void ActivityManager::Init() { isFreeMoney = false; }

// Sends the loaded balances out once, so that displays don't wait for the first change.
void ActivityManager::OnGameReady() {
  ResetHUDMoney();
  onUpdateMoney();
  onUpdateGem(game->userData->gameplayData->currentGems);
}

// Returns a reference into the save, so an assignment through it changes the stored balance
// without raising an event.
double& ActivityManager::Money() { return game->userData->gameplayData->currentMoney; }
// Borrows the lookup of the other overload and gives back a copy, so nothing can be changed
// through it.
double ActivityManager::Money() const { return const_cast<ActivityManager*>(this)->Money(); }

// Also a reference into the save. Yellow is the default case, so a value outside the four colours
// ends there too.
int& ActivityManager::Stones(ExplorationElement element) {
  PlayerData& player = *game->userData->gameplayData;
  switch (element) {
    case ExplorationElement::Red:
      return player.redStone;
    case ExplorationElement::Green:
      return player.greenStone;
    case ExplorationElement::Blue:
      return player.blueStone;
    default:
      return player.yellowStone;
  }
}
int ActivityManager::Stones(ExplorationElement element) const {
  return const_cast<ActivityManager*>(this)->Stones(element);
}

bool ActivityManager::IsMoneySufficient(double price) const { return price <= Money(); }
bool ActivityManager::IsGemsSufficient(int price) const { return game->userData->gameplayData->currentGems >= price; }
// Affordable means that nothing is missing. This relies on a default Cost being all zero, the same
// value GetRequiredCost yields when every part is covered.
bool ActivityManager::CanAfford(const Cost& cost) const { return GetRequiredCost(cost) == Cost(); }

Cost ActivityManager::GetRequiredCost(const Cost& cost) const {
  Cost missing;
  // Surplus is cut to 0: a price of 100 with 30 in hand leaves 70 missing, with 250 in hand it
  // leaves 0 and not -150.
  missing.moneyCost = std::max(cost.moneyCost - Money(), 0.);
  for (auto stone : ElementCounts::kAll)
    missing.elementCost[stone] = std::max(cost.elementCost[stone] - Stones(stone), 0);
  return missing;
}

std::string ActivityManager::GetElementPriceText(int redStonePrice, int greenStonePrice, int blueStonePrice,
                                                 int yellowStonePrice, bool ignoreSufficientFormat,
                                                 const std::string& sufficientColorCode) const {
  // Sets the order of display, red, blue, green, yellow, which differs from the order of the
  // parameters.
  const std::pair<ExplorationElement, int> prices[] = {{ExplorationElement::Red, redStonePrice},
                                                       {ExplorationElement::Blue, blueStonePrice},
                                                       {ExplorationElement::Green, greenStonePrice},
                                                       {ExplorationElement::Yellow, yellowStonePrice}};
  std::string text;
  for (auto [stone, price] : prices) {
    // Colours without a price leave no trace in the text, so a free cost gives an empty string.
    if (price <= 0) continue;
    const Shown number = price;
    text += TextUtil::ElementFormatter(
        stone, ignoreSufficientFormat
                   ? number
                   : TextUtil::CurrencyColorFormatter(number, Stones(stone) >= price, false, sufficientColorCode));
  }
  return text;
}

void ActivityManager::AddMoney(double val, bool useVisualUpdate) {
  PlayerData& player = *game->userData->gameplayData;
  // Balance and lifetime total are capped separately, so one can reach the limit while the other
  // still grows.
  Money() = Util::Cap(Money() + val);
  player.lifetimeEarning = Util::Cap(player.lifetimeEarning + val);
  // With useVisualUpdate off the shown amount lags behind the balance until a later update of it,
  // while onUpdateMoney is raised either way.
  if (useVisualUpdate) onUpdateVisualMoney(Util::Round(Money(), 2));
  onUpdateMoney();
}

bool ActivityManager::Buy(double price) {
  // When money is short nothing is taken and no event is raised, even if the flag lets the
  // purchase succeed. When money suffices, the price is taken whatever the flag says.
  if (!IsMoneySufficient(price)) return isFreeMoney;
  Money() -= price;
  onUpdateVisualMoney(Util::Round(Money(), 2));
  onUpdateMoney();
  return true;
}

// Stores the value as it is, without the cap of AddMoney, and raises only the event for the shown
// amount.
void ActivityManager::SetMoney(double val) {
  game->userData->gameplayData->currentMoney = val;
  onUpdateVisualMoney(Util::Round(val, 2));
}

void ActivityManager::ResetHUDMoney() { onUpdateVisualMoney(Money()); }

void ActivityManager::AddGems(int value, const std::string& /*source*/, bool updateUI) {
  PlayerData& player = *game->userData->gameplayData;
  player.currentGems += value;
  // Without updateUI the gems are in the save, but listeners learn of them only with the next gem
  // event.
  if (updateUI) onUpdateGem(player.currentGems);
}

bool ActivityManager::BuyWithGems(int price, const std::string& /*source*/) {
  PlayerData& player = *game->userData->gameplayData;
  if (player.currentGems < price) return false;
  player.currentGems -= price;
  // Only gems paid through here count as spent; SetGems leaves this total alone.
  player.totalSpendGems += price;
  onUpdateGem(player.currentGems);
  return true;
}

void ActivityManager::SetGems(int val) {
  game->userData->gameplayData->currentGems = val;
  onUpdateGem(val);
}

void ActivityManager::AddDebugGems(int value) { SetGems(game->userData->gameplayData->currentGems + value); }

void ActivityManager::ChangeStones(int sign, int red, int green, int blue, int yellow) {
  const int amounts[] = {red, green, blue, yellow};
  // The enum value is the index, so the amounts must stand in the enum's order. Negative amounts
  // count as 0, which leaves the direction to sign alone: -5 red with sign 1 changes nothing.
  for (auto stone : ElementCounts::kAll) Stones(stone) += sign * std::max(amounts[int(stone)], 0);
  onUpdateStone();
}

void ActivityManager::AddStone(const std::string& /*source*/, int red, int green, int blue, int yellow) {
  ChangeStones(1, red, green, blue, yellow);
}

// Doesn't look at the balance, so the caller must have checked it, as BuyWithOres does; otherwise
// a count can fall below zero.
void ActivityManager::UseStone(const std::string& /*source*/, const std::string& /*sourceDetail*/, int red, int green,
                               int blue, int yellow) {
  ChangeStones(-1, red, green, blue, yellow);
}

bool ActivityManager::BuyWithOres(const std::string& source, const std::string& sourceDetail, const Cost& cost) {
  // Checks money and stones together, so a purchase can't take the money and then fail on the
  // stones.
  if (!CanAfford(cost)) return isFreeMoney;
  // This can't fail for lack of money after the check above, so its result isn't needed.
  if (cost.moneyCost > 0) Buy(cost.moneyCost);
  const ElementCounts& stones = cost.elementCost;
  if (cost.HasStones())
    UseStone(source, sourceDetail, stones[ExplorationElement::Red], stones[ExplorationElement::Green],
             stones[ExplorationElement::Blue], stones[ExplorationElement::Yellow]);
  return true;
}

void ActivityManager::CheckNotifyStationManager() {}
void ActivityManager::RefreshCashTruckNotif() {}
