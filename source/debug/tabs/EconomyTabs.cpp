/*
 * Fills the tabs for the background, the player's holdings and the spaceport's level. Readings are
 * small functions that look up the current data each time they are asked, so they follow a change
 * of world or level. Input fields write into members of the handler, and the button beside each
 * reads them when pressed. Additions are limited before they go to the activity manager, while
 * some resets write into the player's data directly.
 */
#include <algorithm>
#include <limits>

#include "core/data/GameConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/AirportLevelManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
#include "core/util/Util.h"
#include "core/worlds/World.h"
#include "core/worlds/WorldSwitch.h"
#include "core/worlds/WorldsManager.h"
#include "debug/DebugHandler.h"
#include "debug/overlay/DebugTab.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStationManager.h"
#include "engine/tree/Engine.h"
#include "ground/hall/CounterManager.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

// So much of it that the sum is still a number.
static int Addable(int amount, int owned) {
  // Someone who owns 2,147,483,000 and asks for 1,000,000 gets 647, which brings the sum exactly
  // to the largest int. A negative amount becomes 0. A negative holding counts as 0, since
  // subtracting it would itself overflow.
  return std::clamp(amount, 0, std::numeric_limits<int>::max() - std::max(owned, 0));
}

// With no passengers the answer is 0 instead of a division by zero. A total price of 50 at 4
// passengers per second gives 12.5.
static double MoneyPerPassenger(const CounterManager& hall) {
  const float passengers = hall.GetTotalPassengerPerSec();
  return passengers > 0 ? Util::Round(hall.GetTotalTicketPrice() / passengers, 2) : 0;
}

// One line for each rocket, such as "Rocket #3 : 12", each with a line break at its end; without
// rockets the text is empty.
static std::string PassengersInRockets(const RocketStationManager& rockets) {
  std::string lines;
  for (auto& rocket : rockets.rocketStation->rocketItems)
    lines += Format("Rocket #{0} : {1}\n", rocket->id, rocket->passengerInRocket);
  return lines;
}

void DebugHandler::InitGameData() {
  // Land and background change together through this one helper. The buttons hold copies of it,
  // because the local is gone once this method returns.
  const auto paint = [this](bool withLand, Color background) {
    game->worldManager->airportShape->SetActive(withLand);
    game->GetEngine().view.background = background;
  };
  Tab("Background")
      .Button("Enable Background",
              [paint] {
                paint(true, {99, 110, 118});
              })
      .Button("Disable Background", [paint] {
        paint(false, {0, 255, 0});
      });

  // Both helpers return references and follow the pointers anew at each call. A reference kept
  // from here would go on showing the old world after a switch. They follow pointers without a
  // check, so they are called only inside readings and actions, which run while the game is in
  // play.
  const auto player = [this]() -> PlayerData& { return *game->userData->gameplayData; };
  const auto world = [this]() -> PlayerWorldData& { return *game->userData->gameplayData->currentWorldData; };
  const auto money = Util::CurrencyToString;
  // Shown by the money readings that take it until the game is in play; it is made once, in the
  // same format as the real amounts.
  const std::string none = money(0);
  // Rows are added in the order of these calls, readings first and controls after them. The
  // reading per minute is the one per second times 60, so 2.5 shows as 150. The reading that
  // answers two line breaks leaves a gap before the buttons.
  Tab("GAME DATA")
      .Inspector("Popup Offer Counter", [=] { return player().packCounter; })
      .Inspector("Lifetime Earning", [=] { return money(player().lifetimeEarning); })
      .Inspector("Current Money", [=] { return money(player().currentMoney); })
      .Inspector("Current Gems", [=] { return player().currentGems; })
      .Inspector("Money Per Sec", [=] { return money(world().moneyPerSec); })
      .Inspector("Money Per Min (Without Buff)", [=] { return money(Util::Round(world().moneyPerSec * 60, 2)); })
      .Inspector(
          "Money Per Passenger", [=, this] { return money(MoneyPerPassenger(*game->counterManager)); }, none)
      .Inspector("Session Time", [this] { return game->userData->sessionTime / 1000; })
      .Inspector(
          "Counter Money Per Sec", [=, this] { return money(game->counterManager->GetTotalMoneyPerSec(false, true)); },
          none)
      .Inspector(
          "Train Money Per Sec", [=, this] { return money(game->transportStationManager->GetMoneyPerSec()); }, none)
      .Inspector(
          "Rocket Money Per Sec", [=, this] { return money(game->rocketStationManager->GetMoneyPerSec()); }, none)
      .Inspector(
          "Passenger in Train Station", [=] { return world().transportStation->passengerInStation; }, "0")
      .Inspector(
          "Passenger in Train", [=] { return world().transportStation->passengerInTrain; }, "0")
      .Inspector(
          "Passenger in Rocket Station", [=] { return world().rocketStation->passengerInStation; }, "0")
      .Inspector("Passenger in Rocket", [this] { return PassengersInRockets(*game->rocketStationManager); })
      .Inspector("", [] { return "\n\n"; })
      .Button("Reset Money",
              [=, this] {
                (game->IS_IN_EVENT_WORLD ? world().eventData->currentMoney : player().currentMoney) = 0;
                // The amount was written straight into the data, past the activity manager, so its
                // callbacks are called here to announce the change.
                game->activityManager->onUpdateVisualMoney(0);
                game->activityManager->onUpdateMoney();
              })
      .Button("Add Max Money", [this] { game->activityManager->AddMoney(std::numeric_limits<double>::max(), true); })
      .Input("Add Money", _moneyVal,
             [this] { game->activityManager->AddMoney(std::max(Util::Cap(_moneyVal, true), 0.0), true); })
      .Button("Add Max Gems",
              [=, this] { game->activityManager->AddGems(Addable(1'000'000, player().currentGems), "Debug"); })
      .Input("Add Gems", _gemsVal,
             [=, this] { game->activityManager->AddGems(Addable(_gemsVal, player().currentGems), "Debug"); })
      .Button("Reset Gems", [this] { game->activityManager->SetGems(0); })
      .Input("Add Research Stone", _colorStoneVal,
             [=, this] {
               // One count goes to all four colours, so the largest holding sets the limit. With
               // 10, 2,147,483,600, 0 and 5 stones at most 47 of each are added, and no colour
               // overflows.
               const PlayerData& owner = player();
               const int most = std::max({owner.redStone, owner.greenStone, owner.blueStone, owner.yellowStone});
               const int count = Addable(_colorStoneVal, most);
               game->activityManager->AddStone("DEBUG", count, count, count, count);
             })
      .Button("Reset Research Stone",
              [=] { player().redStone = player().greenStone = player().blueStone = player().yellowStone = 0; })
      .Input("Switch World", _targetWorld,
             [=, this] {
               // A number that names no world, or the world the player is already in, does
               // nothing.
               if (Enum::IsMember(World(_targetWorld)) && _targetWorld != player().currentWorld)
                 game->worldSwitch->SwitchWorld(_targetWorld);
             })
      .Input("Reset World Data", _targetWorldReset, {this, &DebugHandler::ResetWorldData});
}

// The port begins anew at the next start; the world stays the player's.
void DebugHandler::ResetWorldData() {
  // Puts fresh data in the chosen slot, carries over what identifies the world and how far it is
  // opened, then saves and quits.
  auto& slots = game->userData->gameplayData->worldData;
  // The number was typed by hand, so it is checked against the slots before it is used as an
  // index.
  if (_targetWorldReset < 0 || _targetWorldReset >= int(slots.size())) return;
  auto& slot = slots[size_t(_targetWorldReset)];
  auto empty = std::make_shared<PlayerWorldData>();
  empty->id = slot->id;
  empty->worldName = slot->worldName;
  empty->unlocked = slot->unlocked;
  empty->buildFinish = slot->buildFinish;
  empty->firstTimeOpen = slot->firstTimeOpen;
  // The event data points back to the world data that holds it, so it must name the new object.
  // The pointer stays right after the move below, which passes on ownership but leaves the object
  // where it is.
  empty->eventData->owner = empty.get();
  slot = std::move(empty);
  // The save must come before quitting, so that the next start finds the emptied slot.
  main->Save();
  Quit();
}

// ---- the spaceport's level

template <size_t count>
static std::string Requirements(const char* letter, const int (&levels)[count]) {
  // Levels of 0 or less are left out, and positions count from 1: with the letter "c", the levels
  // 5, 0, 3 give "c1=5 c3=3 ". If nothing is required the text is empty. The length comes from the
  // array's type, so a plain pointer cannot be passed.
  std::string text;
  for (size_t i = 0; i < count; ++i)
    if (levels[i] > 0) text += Format("{0}{1}={2} ", letter, int(i) + 1, levels[i]);
  return text;
}

void DebugHandler::InitDebugAirportLevel() {
  // The row is looked up at each call, so the readings move on by themselves after a purchase.
  const auto row = [this]() -> const AirportLevelDb& { return game->airportLevelManager->GetCurrentAirportLevelDb(); };
  // Still true when the level equals the maximum: with a maximum of 50, level 50 passes and 51
  // does not. Both purchase buttons ask this first.
  const auto hasNext = [this] {
    return game->airportLevelManager->AirportLevelMax() >= game->airportLevelManager->CurrentAirportLevelData->level;
  };
  Tab("Airport Level")
      .Inspector("Current Level", [=] { return row().level; })
      .Inspector("Requirement Counter", [=] { return Requirements("c", row().requirementCounter); })
      .Inspector("Requirement Train",
                 [=] { return row().requirementTrain > 0 ? Format("t={0}", row().requirementTrain) : ""; })
      .Inspector("Requirement Rocket", [=] { return Requirements("r", row().requirementRocket); })
      .Inspector("Price",
                 [=] {
                   return Format("Coin={0} R={1} G={2} B={3} Y={4}", row().priceCoin, row().priceStoneRed,
                                 row().priceStoneGreen, row().priceStoneBlue, row().priceStoneYellow);
                 })
      .Inspector("Reward",
                 [=] {
                   return Format("Gem={0} R={1} G={2} B={3} Y={4}", row().rewardGems, row().rewardStoneRed,
                                 row().rewardStoneGreen, row().rewardStoneBlue, row().rewardStoneYellow);
                 })
      .Inspector("Is Airport Upgrade Available",
                 [this] { return game->airportLevelManager->IsAirportLevelEligibleToPurchase() ? "TRUE" : "FALSE"; })
      .Button("Purchase Airport Station",
              [=, this] {
                AirportLevelManager& level = *game->airportLevelManager;
                // The tests run from left to right and the purchase stands last, so it is tried
                // only when the others pass. The HUD is refreshed only after a purchase that
                // succeeded.
                if (!hasNext() || !level.IsAirportLevelEligibleToPurchase() || !level.PurchaseAirportLevel()) return;
                game->uiManager->hud->RefreshAirportLevelLayout();
                game->uiManager->hud->RefreshAirportLevelNotif();
              })
      .Button("Bypass Airport Level", [=, this] {
        // Only the maximum is checked here; whether the player is eligible is not asked.
        if (hasNext()) game->airportLevelManager->PurchaseAirportLevelAutoFinish();
      });
}
