/*
 * Checks what gems cost in place of missing stones and time, and that paying the rest of a cost
 * takes just what the player had when the offer was made.
 */
#include <gtest/gtest.h>

#include "core/Bookkeeping.h"
#include "core/economy/Cost.h"

namespace {
struct GemOffer : testing::Test, Bookkeeping {
  // Bases are built before members, so game already exists here.
  GemOfferManager& offers = *game->gemOfferManager;
};
}  // namespace

TEST_F(GemOffer, PricesStonesAndTimeWithADiscountForBoth) {
  // The discount needs both stones and time to be missing: 53 less 30 % is 37.1, and 38 is
  // expected, so the price is not cut down. A second stone of another colour raises 42 to 61, not
  // to 84.
  struct {
    Cost missing;
    int64_t seconds;
    int gems;
  } const cases[] = {
      {Cost(), 0, 0},
      {Cost(), 60, 11},
      {Cost(0, 1, 0, 0, 0), 0, 42},
      {Cost(0, 1, 0, 1, 0), 0, 61},
      {Cost(0, 1, 0, 0, 0), 60, 38},  // 42 and 11, less 3 in 10
      {Cost(0, 20, 0, 0, 0), 0, -1},  // more than gems may replace
  };
  for (auto& [missing, seconds, gems] : cases)
    EXPECT_EQ(offers.GetCrystalPriceToFinishProcess(missing, seconds), gems) << seconds << " s";
}

TEST_F(GemOffer, TakesOnlyWhatThePlayerHasOfTheCost) {
  game->activityManager->AddMoney(100, true);
  game->activityManager->AddStone("VIP", 2, 0, 1, 0);
  // Fixed before the 30 arrive: 150 of 250 are missing, so 100 are taken and the 30 stay. Worked
  // out afterwards, it would take all 130.
  const Cost cost(250, 3, 1, 0, 0), missing = game->activityManager->GetRequiredCost(cost);
  game->activityManager->AddMoney(30, true);  // while the offer was open
  offers.SpendOfferCostCurrency(cost, missing, "Gate", "Gate 1");
  EXPECT_EQ(player->currentMoney, 30);
  EXPECT_EQ(player->redStone, 0);
  EXPECT_EQ(player->blueStone, 0);
}

TEST_F(GemOffer, TakesTheLastCent) {
  // Subtracting twice, 300 - (300 - 100.3), can differ from the balance in its last digits; the
  // payment must go through all the same.
  for (double money : {100.3, 100.1, 0.07, 299.99}) {
    player->currentMoney = money;
    const Cost cost(300, 0, 0, 0, 0);
    offers.SpendOfferCostCurrency(cost, game->activityManager->GetRequiredCost(cost), "Gate", "Gate 1");
    EXPECT_NEAR(player->currentMoney, 0, 1e-9) << money;
  }
}
