/*
 * Checks that ticket money is neither lost nor doubled when the game is stopped or the player
 * travels. MissingMoney balances the books of the first world. The test runs through eight lives
 * of one save, stops at varying moments, visits the other world and returns, and expects a balance
 * of zero throughout.
 */
#include <gtest/gtest.h>

#include "RunningGame.h"
#include "core/save/UserData.h"
#include "core/worlds/WorldSwitch.h"
#include "engine/script/Script.h"

// Every ticket sold is on the platform, in the train, in the lounge, in a rocket, or paid out.
static double MissingMoney(const UserData& save) {
  const PlayerWorldData& earth = *save.gameplayData->worldData[0];
  // Above zero, money was lost; below zero, it was paid twice. If 10 tickets at 5 were sold, 20
  // waits on the platform and 30 is paid out, the result is 0. Old tickets are counted at today's
  // price, so no gate may change its price during the test.
  double missing = -save.gameplayData->lifetimeEarning;
  for (auto& gate : earth.counters) missing += gate->processedPassenger * gate->ticketPrice;
  missing -= earth.transportStation->moneyInStation + earth.transportStation->moneyInTransport;
  missing -= earth.rocketStation->moneyInStation;
  for (auto& rocket : earth.rocketStation->rocketItems) missing -= rocket->moneyInTransport;
  return missing;
}

TEST(Ledger, NoTicketIsLostOrPaidTwiceByAKillOrAJourney) {
  RunningGame run;
  run.StartLike("trips");
  int64_t time = 0;  // ms since the first start
  for (int life = 0; life < 8; ++life) {
    if (life > 0) run.Start();
    // A new start begins at the first time again, so the clock is moved on before the game loads
    // its save.
    run.app->engine.clock.Skip(time);
    ASSERT_TRUE(run.IsReady());
    const UserData& save = *run.main->userData;
    TransportStationItem& train = *save.gameplayData->worldData[0]->transportStation;
    save.gameplayData->worldData[1]->firstTimeOpen = false;
    // The save begins with passengers on the platform whose tickets are not in this account.
    // Without them the books start at zero.
    if (life == 0) train.passengerInStation = 0, train.moneyInStation = 0;
    EXPECT_NEAR(MissingMoney(save), 0, 0.005) << "after kill " << life;
    // The lives play for 0, 7, 14, 21, 5, 12, 19 and 3 seconds, so the journey begins at a
    // different point of the trips.
    run.Play(float(life * 7 % 23));
    for (const int world : {1, 0}) {
      run.main->gameManager->worldSwitch->SwitchWorld(world);
      run.PlayUntil([&] { return !run.main->gameManager->isChangingWorld; });
      EXPECT_NEAR(MissingMoney(save), 0, 0.005) << "in world " << world << " of life " << life;
    }
    run.Play(1);
    run.main->Save();
    // The next life begins ten seconds after this save. That is below the 30 s from which time
    // away is paid, and such pay would be earnings without a ticket.
    time = run.app->engine.clock.Now() - Script::kStart + 10'000;
  }
  // Books in which nothing moves would balance too, so money has to have flowed.
  EXPECT_GT(run.main->userData->gameplayData->lifetimeEarning, 500);
}
