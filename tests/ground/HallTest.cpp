/*
 * Plays the ticket gates of the hall from building to serving, with their prices, boosts,
 * milestones and the larger station. Actions go through CounterManager, while the state to check
 * sits in the CounterItem of each gate. Play lets game time pass so that the timers for building,
 * serving and boosts run out. Some tests spoil fields as a bad or old save might and then call
 * Reset to see what is put right. Expected values are mostly taken from the tables or from a
 * reading made beforehand, so new balancing need not break them.
 */
#include <gtest/gtest.h>

#include "PlayedGame.h"
#include "core/time/TimeManager.h"
#include "ground/hall/Counter.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"
#include "ground/hall/CounterStation.h"
#include "progression/MilestoneManager.h"
#include "progression/modifiers/BuffManager.h"

namespace {
struct Hall : testing::Test, PlayedGame {
  CounterManager& hall = *game->counterManager;
  CounterItem& Gate(int id) { return hall.GetCounterItem(id); }
  // Finishes gates 0 to gates - 1 without their build time. A second call with a higher number
  // goes over the earlier gates again.
  void Open(int gates) {
    for (int id = 0; id < gates; ++id) hall.StartBuildCounterAutoFinish(Gate(id));
  }
  void Boost(const std::string& id, const Buff& buff, float seconds) {
    // Timers count milliseconds: 5 seconds become 5000.
    const auto timer = std::make_shared<Timer>(int64_t(seconds * 1000), *game->timeManager);
    game->buffManager->AddTemporaryBuff(id, buff, timer, {}, false);
  }
};
}  // namespace

TEST_F(Hall, GatesAreBuiltDeliveredAndServeOneForEachTap) {
  Counter& gate = hall.GetCounterObject(0);
  hall.isCounterReady = true;
  hall.StartBuildCounter(Gate(0));
  // The extra 0.2 s gives the timer frames in which to notice that it has run out.
  Play(Gate(0).buildTime / 1000.f + 0.2f);
  EXPECT_EQ(Gate(0).buildState, BuildState::WaitingActivation);
  EXPECT_EQ(hall.GetCounterAverageTicket(), 0);
  // A built gate does nothing until it is tapped: it earns no average ticket before, and the tap
  // activates it with one passenger in line.
  gate.OnClick();
  EXPECT_TRUE(Gate(0).isActive);
  EXPECT_EQ(Gate(0).passengerInLine, 1);
  EXPECT_TRUE(player->currentWorldData->boughtFirstGate);

  Play(40);
  // The line stops at its capacity; those who come later wait in the queue.
  EXPECT_EQ(Gate(0).passengerInLine, Gate(0).capacity);
  EXPECT_GT(gate.GetPassengerInQueue(), 0);
  gate.ProcessPassenger();
  // The second tap falls into the serving time of the first and is not saved up, so one passenger
  // is processed and not two.
  gate.ProcessPassenger();
  Play(Gate(0).processTime / 1000.f + 0.2f);
  EXPECT_EQ(Gate(0).processedPassenger, 1);
  EXPECT_FALSE(gate.isProcessing);

  hall.AssignAutoCollect(Gate(0));
  Play(20);
  EXPECT_EQ(Gate(0).processedPassenger, 5);  // more the port does not take before its first launch
}

TEST_F(Hall, PricesAndTimesFollowTheTablesAndNotTheSave) {
  const CounterData row = Gate(4).GetBaseData();
  // The table holds seconds, the gate whole milliseconds.
  EXPECT_EQ(Gate(4).passengerTime, std::lround(row.passengerTime * 1000));
  EXPECT_EQ(Gate(4).GetUpgradeCost(),
            Cost(row.upgradePrice, row.redStonePrice, row.blueStonePrice, row.greenStonePrice, row.yellowStonePrice));
  Open(1);
  Gate(0).UpgradeToLevel(3);
  // The price grows by the coefficient once for each of the three levels: with 1.1, say, it would
  // be 1.331 times the table price. The tolerance of 0.005 leaves room for rounding to two
  // decimals.
  const double coeff = hall.GetUpgradeCoeff(0, 3), next = Gate(0).GetBaseData().upgradePrice * coeff * coeff * coeff;
  EXPECT_NEAR(Gate(0).GetUpgradeCost().moneyCost, next, 0.005);
  EXPECT_FALSE(Gate(0).GetUpgradeCost().HasStones());

  const double price = Gate(0).ticketPrice;
  // Values that a save must not dictate. Reset takes the price from the tables again, cuts the
  // line to the capacity, ends the serving and lifts level -5 to 1, but keeps level 3, which was
  // reached properly.
  Gate(0).ticketPrice = 1e12;
  Gate(0).state = CounterState::Processing;
  Gate(0).passengerInLine = 1'000'000;
  Gate(1).level = -5;
  hall.StopAllTimer();
  hall.Reset();
  EXPECT_EQ(Gate(0).ticketPrice, price);
  EXPECT_EQ(Gate(0).level, 3);
  EXPECT_EQ(Gate(0).state, CounterState::Standby);
  EXPECT_EQ(Gate(0).passengerInLine, Gate(0).capacity);
  EXPECT_EQ(Gate(1).level, 1);

  // 0.125 lies exactly between two cents. The table gets 0.12, while the total income keeps the
  // full amount.
  Gate(0).ticketPrice = 0.125;
  Gate(0).ProcessPassenger();
  EXPECT_EQ(Gate(0).moneyOnTable, 0.12);
  EXPECT_EQ(Gate(0).totalIncome, 0.125);
}

TEST_F(Hall, BoostsReachTheirGatesAndWhatIsUnderWay) {
  using enum Buff::Effect;
  Open(2);
  const float time = Gate(1).GetProcessTime(true), rate = Gate(1).GetPassengerPerSec(true);
  // The last number names the gate: here 2 means Gate(1), whereas MultiplySpeed further down
  // reaches Gate(1) with 1.
  Boost("one", {ReduceProcessTime, Buff::Scope::Single, 50, Buff::Target::Counter, 2}, 60);
  Boost("all", {IncreaseTicketPrice, Buff::Scope::All, 20, Buff::Target::All, 0}, 5);
  EXPECT_FLOAT_EQ(Gate(1).GetProcessTime(true), time / 2);
  // Half the time for each passenger means twice the rate. Gate(0) keeps its time, since the boost
  // is for a single gate.
  EXPECT_FLOAT_EQ(Gate(1).GetPassengerPerSec(true), rate * 2);
  EXPECT_FLOAT_EQ(Gate(0).GetProcessTime(true), Gate(0).GetProcessTime(false));
  EXPECT_FLOAT_EQ(Gate(0).GetTicketPrice(true), Gate(0).ticketPrice * 1.2);

  // Brings remaining up to the present moment, so that left is comparable with the value after the
  // boost.
  Gate(1).spawnTimer->Refresh(*game->timeManager);
  const int64_t left = Gate(1).spawnTimer->remaining;
  Boost("speed", {MultiplySpeed, Buff::Scope::Single, 2, Buff::Target::Counter, 1}, 60);
  // The speed boost also shortens a timer that is already running, not just the ones started
  // later.
  EXPECT_EQ(Gate(1).spawnTimer->remaining, left / 2);
  // Both boosts multiply: half the time, divided by a speed of 2, is a quarter.
  EXPECT_FLOAT_EQ(Gate(1).GetProcessTime(true), time / 4);
  // Outlasts the price boost of 5 s, but not the two of 60 s.
  Play(5.2f);
  EXPECT_EQ(Gate(0).GetTicketPrice(true), Gate(0).ticketPrice);

  // 10 percent off leaves a factor of 0.9. Reset takes away permanent boosts as well.
  game->buffManager->AddPermanentBuff("research", {ReduceUpgradePrice, Buff::Scope::All, 10, Buff::Target::Counter, 0});
  EXPECT_FLOAT_EQ(Gate(0).GetUpgradeCost().moneyCost, Gate(0).upgradePrice * 0.9);
  game->buffManager->Reset();
  EXPECT_EQ(Gate(0).GetUpgradeCost().moneyCost, Gate(0).upgradePrice);
}

TEST_F(Hall, AMilestoneIsRewardedOnceWhenItIsEntered) {
  Open(1);
  const int gems = player->currentGems;
  int promised = 0, last = 0;
  for (auto& milestone : Gate(0).GetMilestoneList()) {
    // Tested at the top, so that last still receives the level of the first milestone that pays
    // gems before the loop ends.
    if (promised) break;
    if (milestone.rewardType == RewardType::Gems) promised = milestone.rewardValue;
    last = milestone.level;
  }
  while (Gate(0).level < last) {
    // Checked before each upgrade: the gems must come with the step into that level and not
    // earlier.
    EXPECT_EQ(player->currentGems, gems);
    hall.UpgradeCounter(Gate(0));
  }
  EXPECT_EQ(player->currentGems, gems + promised);
}

TEST_F(Hall, GrowsWithTheFourthGateOverABuildingSiteAndABox) {
  CounterStation& station = *hall.counterStation;
  // An unknown name also gives false, so a misspelt field would pass where hidden is expected. The
  // fields checked as hidden are therefore checked as shown too.
  const auto shows = [&](const char* field) {
    for (auto& bound : station.fields)
      if (bound.name == field) return bound.object->IsActiveInTree();
    return false;
  };
  Open(3);
  EXPECT_FALSE(shows("buttonUpgrade"));
  Open(4);
  EXPECT_TRUE(shows("buttonUpgrade"));
  // Gate 4 is the fifth. It has no place in the small station and appears when the expansion is
  // opened.
  EXPECT_FALSE(hall.GetCounterObject(4).object->IsActive());
  hall.StartExpandCounterStation();
  station.CheckUpgradableState();
  EXPECT_TRUE(shows("onConstruction"));
  Play(hall.expandBuildDuration / 1000.f + 0.2f);
  // The end of the building time brings only the box; the station stays small until
  // ExpandCounterStation is called.
  EXPECT_TRUE(shows("boxFinished"));
  hall.ExpandCounterStation();
  EXPECT_FALSE(station.isSmall);
  EXPECT_TRUE(hall.GetCounterObject(4).object->IsActive());
  Play(5);
  EXPECT_FALSE(shows("boxFinished"));
}

TEST_F(Hall, OfAnOldSaveWithAFifthGateIsLarge) {
  Open(1);
  // An active fifth gate fits only the large station, so Reset has to derive the size from it,
  // although the save does not say so.
  Gate(4).isActive = main->userData->updateUser = true;
  hall.StopAllTimer();
  hall.Reset();
  EXPECT_TRUE(hall.counterStationProgress->isBigCounterStation);
  EXPECT_FALSE(hall.counterStation->isSmall);
}

TEST_F(Hall, BonusesEndOnceAndInTheirOrder) {
  BuffManager& buffs = *game->buffManager;
  std::string log;
  // The copy is a timer of its own with the same 2000 ms, so the two boosts do not share one
  // object.
  const auto timer = std::make_shared<Timer>(2000, *game->timeManager), later = std::make_shared<Timer>(*timer);
  const Buff buff{Buff::Effect::IncreaseTicketPrice, Buff::Scope::All, 100, Buff::Target::Counter, 0};
  // Logs the name and how many boosts are left at that moment. "a1" thus shows that a was already
  // taken out when its callback ran, with b still in the list.
  const auto end = [&](char name) {
    return [&, name] { log += name + std::to_string(buffs.GetBuffList(Buff::Target::Counter).size()); };
  };
  buffs.AddTemporaryBuff("a", buff, timer, end('a'), false);
  // The id is already in use, so this boost is not added and its callback, which would log x,
  // never runs.
  buffs.AddTemporaryBuff("a", buff, timer, end('x'), false);
  buffs.AddTemporaryBuff("b", buff, later, end('b'), true);
  Play(3);
  EXPECT_EQ(log, "a1");  // the restored one waits for the start of the game
  buffs.ResumeBuffTimer();
  // The time of b passed during Play, so it ends as soon as it is resumed.
  EXPECT_EQ(log, "a1b0");
  buffs.AddTemporaryBuff("c", buff, std::make_shared<Timer>(2000, *game->timeManager), end('c'), false);
  // Dropping a boost is not the same as its end: c goes without its callback.
  buffs.Reset();
  EXPECT_EQ(log, "a1b0");
}

TEST(Boosts, FoldToTheirProduct) {
  using enum BuffManager::CalculateType;
  // Shares are multiplied, not added: 1.1 * 1.2 = 1.32, and two halvings leave 0.25. No boost at
  // all gives the neutral factor 1.
  EXPECT_FLOAT_EQ(BuffManager::CalculateTempBuff(Increase, {0.1f, 0.2f}), 1.32f);
  EXPECT_FLOAT_EQ(BuffManager::CalculateTempBuff(Reduce, {0.5f, 0.5f}), 0.25f);
  EXPECT_FLOAT_EQ(BuffManager::CalculateTempBuff(Multiply, {2, 2}), 4);
  EXPECT_EQ(BuffManager::CalculateTempBuff(Reduce, {}), 1);
}

TEST_F(Hall, MilestonesAreInForceFromTheirLevelOn) {
  const MilestoneManager& milestones = *game->milestoneManager;
  const auto& rows = milestones.GetCounterMilestoneList(2);
  ASSERT_GT(rows.size(), 2u);
  // Below the first milestone the index is -1. Between two rows the lower one holds, and beyond
  // the last row the last one stays in force.
  EXPECT_EQ(milestones.GetCounterMilestoneIndex(2, rows[0].level - 1), -1);
  EXPECT_EQ(milestones.GetCounterMilestone(2, rows[1].level - 1), &rows[0]);
  EXPECT_EQ(milestones.GetCounterMilestone(2, rows[1].level), &rows[1]);
  EXPECT_EQ(milestones.GetCounterMilestone(2, 1'000'000), &rows.back());
  EXPECT_EQ(milestones.GetCounterMilestoneWithIndex(2, int(rows.size())), nullptr);
  // An unknown gate gives an empty list, so callers can loop over it without a check.
  EXPECT_TRUE(milestones.GetCounterMilestoneList(77).empty());
}
