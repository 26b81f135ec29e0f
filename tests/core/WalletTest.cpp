/*
 * Checks how the wallet books money, gems and stones, and what it tells its listeners. The stored
 * balance and the amount shown may differ: money added quietly is stored at once but shown later,
 * so the tests compare both. Purchases either take the full price or leave everything as it was.
 * The last test follows a change of money to the buttons that sell managers.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "core/Bookkeeping.h"
#include "core/GrownPort.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStationItem.h"
#include "departures/train/TransportStationManager.h"
#include "ground/hall/CounterManager.h"

namespace {
constexpr double kMostMoney = std::numeric_limits<double>::max();

// Bookkeeping is a base, so the game exists before the wallet reference is bound to it. The
// listeners keep the last amount shown and the number of changes; -1 means that nothing was shown
// yet.
struct Wallet : testing::Test, Bookkeeping {
  ActivityManager& wallet = *game->activityManager;
  double shown = -1;
  int changes = 0;
  Wallet() {
    wallet.onUpdateVisualMoney.Add([this](double money) { shown = money; });
    wallet.onUpdateMoney.Add([this] { ++changes; });
  }
};
}  // namespace

TEST_F(Wallet, EachWorldHasItsOwnMoney) {
  wallet.AddMoney(100.125, true);
  // Only the shown amount is rounded, half to even; the stored one keeps 100.125.
  EXPECT_EQ(shown, 100.12);
  game->IS_IN_EVENT_WORLD = true;
  // The 100.125 earned outside do not count in the event world.
  EXPECT_FALSE(wallet.Buy(50));
  wallet.AddMoney(70, false);
  EXPECT_TRUE(wallet.Buy(50));
  EXPECT_EQ(shown, 20);
  game->IS_IN_EVENT_WORLD = false;
  EXPECT_EQ(player->currentMoney, 100.125);
  EXPECT_EQ(player->lifetimeEarning, 100.125);
  // Two additions and one purchase; the refused purchase reports nothing.
  EXPECT_EQ(changes, 3);
}

TEST_F(Wallet, ShowsWhatWasEarnedMeanwhileWhenThePlayerHasHeardOfIt) {
  wallet.AddMoney(100, true);
  wallet.AddMoney(1000, false);
  wallet.AddMoney(5, true);  // a rocket lands
  // 1105 are stored by now, but the quiet 1000 stay hidden.
  EXPECT_EQ(shown, 105);
  EXPECT_TRUE(wallet.Buy(55));
  EXPECT_EQ(shown, 50);
  EXPECT_TRUE(wallet.Buy(500));  // more than is shown
  // 1050 were stored and 50 shown. A price above the shown amount brings up the real balance, 1050
  // - 500 = 550.
  EXPECT_EQ(shown, 550);
  wallet.AddMoney(1000, false);
  wallet.ResetHUDMoney();
  EXPECT_EQ(shown, 1550);
}

TEST_F(Wallet, StaysFiniteAndIgnoresWhatIsNoNumber) {
  wallet.SetMoney(kMostMoney);
  // The sum would be infinite, and NaN would make later comparisons with prices fail, so neither
  // may reach the balance.
  wallet.AddMoney(kMostMoney, true);
  wallet.AddMoney(NAN, true);
  EXPECT_EQ(player->currentMoney, kMostMoney);
  EXPECT_TRUE(wallet.Buy(kMostMoney));
}

TEST_F(Wallet, PaysAllOrNothing) {
  wallet.AddMoney(100, true);
  // The -5 has to add nothing, or the stones would not sum to zero below.
  wallet.AddStone("VIP", 1, -5, 2, 0);
  const Cost price(250, 3, 0, 0, 0);
  EXPECT_EQ(wallet.GetRequiredCost(price), Cost(150, 2, 0, 0, 0));
  // The money would do, but the stones do not, so the money must stay untouched too.
  EXPECT_FALSE(wallet.BuyWithOres("Gate", "Gate 1", Cost(50, 3, 0, 0, 0)));
  EXPECT_EQ(player->currentMoney, 100);
  EXPECT_TRUE(wallet.BuyWithOres("Gate", "Gate 1", Cost(50, 1, 2, 0, 0)));
  EXPECT_EQ(player->currentMoney, 50);
  EXPECT_EQ(player->redStone + player->greenStone + player->blueStone + player->yellowStone, 0);

  changes = 0;
  EXPECT_TRUE(wallet.BuyWithOres("Train", "Train", Cost()));
  // A price of nothing succeeds without telling the listeners.
  EXPECT_EQ(changes, 0);
  wallet.isFreeMoney = true;
  EXPECT_TRUE(wallet.Buy(1000));
  EXPECT_EQ(player->currentMoney, 50);
}

TEST_F(Wallet, GemsAreCountedWhenSpent) {
  int gems = -1;
  wallet.onUpdateGem.Add([&](int now) { gems = now; });
  wallet.AddGems(10, "Initial", false);
  // Gems added with false are booked without a notice.
  EXPECT_EQ(gems, -1);
  EXPECT_FALSE(wallet.BuyWithGems(11, "Golden Ticket"));
  EXPECT_TRUE(wallet.BuyWithGems(4, "Golden Ticket"));
  EXPECT_TRUE(wallet.BuyWithGems(0, "Golden Ticket"));
  EXPECT_EQ(gems, 6);
  EXPECT_EQ(player->totalSpendGems, 4);
}

TEST_F(Wallet, WritesStonePricesInTheirOrder) {
  player->blueStone = 2;
  EXPECT_EQ(wallet.GetElementPriceText(1, 0, 2, 0, true, "#FFFFFF"),
            "<sprite name=\"icon_element_Red\"> 1<sprite name=\"icon_element_Blue\"> 2");
  EXPECT_EQ(wallet.GetElementPriceText(0, 3, 0, 0, false, "#FFFFFF"),
            "<sprite name=\"icon_element_Green\"> <color=#FFFFFF>3</color>");
  EXPECT_EQ(wallet.GetElementPriceText(0, 0, 0, 0, false, "#FFFFFF"), "");
}

TEST_F(GrownPort, OffersManagersToWhoeverCanPayThem) {
  ActivityManager& wallet = *game->activityManager;
  // Takes the managers away again, so that there is something left to offer.
  game->counterManager->GetCounterItem(0).isAuto = false;
  game->transportStationManager->transportStation->isAuto = false;
  game->rocketStationManager->GetRocket(0).isAuto = false;
  const auto areOffered = [this](bool isOffered) {
    for (const char* button : {"autoCheckInButton", "buttonAutoCheckIn", "autoCheckInButton[0]"})
      EXPECT_EQ(IsVisible(button), isOffered) << button;
  };
  wallet.AddMoney(1e12, true);
  areOffered(true);
  EXPECT_TRUE(wallet.Buy(player->currentMoney));
  areOffered(false);
}
