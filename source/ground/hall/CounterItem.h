#pragma once
#include "core/data/BuildState.h"
#include "core/time/Timer.h"
#include "ground/hall/CounterData.h"
#include "ground/hall/CounterState.h"

class GameManager;
struct Cost;
struct CounterMilestone;

// One gate of the check-in hall: what the player has made of it, and the figures that follow from its level. Prices and
// times with `useBuff` include the boosts that run for a while; permanent ones always count.
struct CounterItem {
  int64_t passengerTime = 0;  // ms between two passengers
  int capacity = 0;           // of its line
  int64_t processTime = 0;    // ms
  double ticketPrice = 0, upgradePrice = 0, managerPrice = 0;
  bool isActive = false;  // built
  bool isAuto = false;    // needs no taps
  BuildState buildState = BuildState::None;
  int64_t buildTime = 0;  // ms
  int id = 0;
  int level = 1;
  int processedPassenger = 0;  // so far
  int passengerInLine = 0;     // on their way to the desk, or at it
  double totalIncome = 0, moneyOnTable = 0;
  float passengerPerSec = 0;
  double moneyPerSec = 0;
  std::string planetID;
  std::shared_ptr<Timer> spawnTimer = std::make_shared<Timer>();
  std::shared_ptr<Timer> timer = std::make_shared<Timer>();  // of the check-in
  std::shared_ptr<Timer> buildTimer = std::make_shared<Timer>();
  CounterState state = CounterState::Standby;
  std::string name;

  RECORD(CounterItem, passengerTime, capacity, processTime, ticketPrice, upgradePrice, managerPrice, isActive, isAuto,
         buildState, buildTime, id, level, processedPassenger, passengerInLine, totalIncome, moneyOnTable,
         passengerPerSec, moneyPerSec, planetID, spawnTimer, timer, buildTimer, state, name)

  CounterItem() = default;
  CounterItem(GameManager& game, const CounterData& row);
  CounterItem(GameManager& game, const CounterData& row, const CounterItem& saved);  // keeps its timers

  void RefreshData();
  void Upgrade() { UpgradeToLevel(level + 1); }
  void UpgradeToLevel(int newLevel);
  void Buy();
  void BuyAutoCollect() { isAuto = true; }
  void ProcessPassenger();  // books one check-in
  void ReduceProcessTime(int64_t ms);

  double GetTicketPrice(bool useBuff) const;
  double GetNormalTicketPrice() const { return ticketPrice; }
  double GetNextTicketPrice(bool useBuff) const;
  double GetNormalNextTicketPrice() const;
  double GetUpgradePrice(bool useBuff) const;
  double GetNormalUpgradePrice() const;
  Cost GetUpgradeCost() const;  // stones only until it is built

  float GetProcessTime(bool useBuff) const;  // s
  float GetNextProcessTime() const;          // s
  float GetNextPassengerPerMin() const;
  float GetBuffReduceTime() const;
  float GetTimeBoost(bool useBuff) const;  // factor of its times
  float GetPassengerPerSec(bool useBuff) const;
  double GetMoneyPerSec(bool useBuff) const;

  const CounterMilestone* GetCurrentMilestone(int atLevel) const;
  const std::vector<CounterMilestone>& GetMilestoneList() const;
  int GetPlanetIndex() const;  // as the pictures count them: that of P01 is 0
  const CounterData& GetBaseData() const { return baseData; }

private:
  float GetProcessTime(int atLevel) const;  // ms
  double TicketPriceAt(int atLevel) const;
  double TicketBoost(bool useBuff) const;

  CounterData baseData;
  GameManager* game = nullptr;
};
