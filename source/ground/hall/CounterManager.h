#pragma once
#include <memory>
#include <string>
#include <vector>

#include "core/economy/Cost.h"
#include "core/startup/Manager.h"
#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

class Counter;
class CounterStation;
struct Buff;
struct BuffTimer;
struct CounterItem;
struct CounterMilestone;
struct CounterStationProgress;
struct Timer;

// The check-in hall of the current world: its gates, who comes to them, and what the player builds there. Callers pay
// before they buy anything, except for skips with gems.
class CounterManager : public Component, public Manager {
public:
  using Counters = std::vector<std::shared_ptr<CounterItem>>;  // by id

  void Init();
  void Reset();  // for another world or save, after StopAllTimer
  void Save();   // into the player's record; the next write of the save file has it
  void DoUpdate();
  void StopAllTimer();
  void WaitToUpdateCountersVisual() { isWaitToUpdateCountersVisual = true; }

  const Counters& GetAllCounterItem() const { return listCounters; }
  const Counters& GetAllActiveCounterItem() const { return listActiveCounters; }  // those that are built
  CounterItem& GetCounterItem(int index) const { return *listCounters.at(index); }
  Counter& GetCounterObject(int index) const;
  int GetCounterCount() const { return int(listCounters.size()); }
  int GetActiveCounterCount() const { return int(listActiveCounters.size()); }
  bool IsAutoEnabled() const;  // any gate needs no taps
  bool HasQueue(int counterIndex) const;
  int GetTotalPassengerInCounterStation() const;
  double GetCounterAverageTicket() const;                          // with boosts, of the built gates; 0 without any
  double GetTotalMoneyPerSec(bool checkAuto, bool useBuff) const;  // of the built gates, or only the automatic ones
  float GetTotalPassengerPerSec(bool checkAuto, bool useBuff) const;
  double GetTotalTicketPrice() const;     // with boosts, of the automatic ones
  float GetTotalPassengerPerSec() const;  // of the same, without boosts of the port's speed
  std::string GetRemainingTime(const CounterItem& counter, bool isLongWord) const;  // of its check-in

  // Passengers come by themselves, and wait at the desk for a check-in.
  void AutoSpawnPassenger(CounterItem& counter);
  void AddPassenger(CounterItem& counter, int count);
  void ProcessPassenger(CounterItem& counter);
  void StartCounterActivity();
  void StopAllCounterTimer();

  // Boosts that run for a while, and those that stay. Factors of gates that have none are 1.
  void RefreshBuffEffect(const std::vector<BuffTimer>& buffList);
  void RefreshPermanentBuffEffect(const std::vector<Buff>& buffList);
  using Powers = std::vector<float>;  // for BuffManager::CalculateTempBuff
  const Powers& GetProgressSpeedBuff(int counterIndex) const { return Of(buffTempProcessTimeList, counterIndex); }
  const Powers& GetMultiplySpeedBuff(int counterIndex) const { return Of(buffTempMultiplySpeedList, counterIndex); }
  const Powers& GetTicketPriceBuff(int counterIndex) const { return Of(buffTempTicketPriceList, counterIndex); }
  const Powers& GetUpgradePriceBuff(int counterIndex) const { return Of(buffTempUpgradePriceList, counterIndex); }
  float GetPermanentTicketPriceBuff(int counterIndex) const { return Of(permanentBuffTicketPriceList, counterIndex); }
  float GetPermanentReduceTimeBuff(int counterIndex) const { return Of(permanentBuffReduceTimeList, counterIndex); }
  float GetPermanentUpgradePriceBuff(int counterIndex) const {
    return Of(permanentBuffReduceUpgradePriceList, counterIndex);
  }

  // What the player can afford now.
  void CheckNotifyBuy();
  void CheckNotifyBuyAutoCheckIn();
  void CheckUpgradableCounter();
  void UpdateCounterStationPassengerPerMin();

  // Milestones.
  const CounterMilestone* GetCurrentMilestone(const CounterItem& counter) const;
  const CounterMilestone* GetNextMilestone(const CounterItem& counter) const;
  bool HasNextMilestone(const CounterItem& counter) const { return GetNextMilestone(counter); }
  float GetNextMilestoneProgress(const CounterItem& counter) const;
  double GetTicketCoeff(int counterId, int level) const;
  double GetUpgradeCoeff(int counterId, int level) const;
  double GetTotalBonusMultiplier(int counterId, int level) const;
  int GetVisualProgressLevel(const CounterItem& counter) const;

  // Gates: bought, built, delivered, raised, and one day without taps.
  void StartBuildCounter(CounterItem& counter);
  void StartBuildCounterAutoFinish(CounterItem& counter);                    // its time was paid, too
  void SkipWaitingConstruction(CounterItem& counter, Callback<> onSuccess);  // that is, when gems were paid
  bool IsFreeToSkip(const CounterItem& counter) const;
  void UpgradeCounter(CounterItem& counter);  // delivers it, or raises its level
  void AssignAutoCollect(CounterItem& counter);

  // The larger half of the hall.
  bool isAbleToExpandStation() const;
  void StartExpandCounterStation();
  void SkipWaitExpandCounterStation();
  void ExpandCounterStation();
  std::shared_ptr<Timer> GetExpandCounterStationTimer() const;

  CounterStation* counterStation = nullptr;
  std::shared_ptr<CounterStationProgress> counterStationProgress;
  int64_t expandBuildDuration = 0;  // ms
  Cost expandBuildCost;
  bool isCounterReady = false;  // gates answer taps

private:
  void Bind(Binder&) override;
  template <class Do>
  void EachReached(int counterId, int level, Do act) const;  // milestone

  void ReadCounters();
  void ExpandOldHall();
  void SetUpGate(int index);
  void ShowManagerSilhouette(const CounterItem& counter);
  void AnnounceDeliveries();
  void StopTimers(const Counters& counters);
  void OnPassengerDue(int id);
  void OnPassengerProcessed(int id);
  void UpdateCounterTimer();

  void OnCounterBuildFinished(int id);
  void SetbuildingReady(CounterItem& counter);
  void Deliver(CounterItem& counter);
  void Activate(CounterItem& counter);
  void RaiseLevel(CounterItem& counter);
  void AskForRating();
  void SetExpandStationFinished();
  void TrackBuilt(const CounterItem& counter, int64_t secondsLeft) const;
  void TrackExpanded(int64_t secondsLeft) const;

  static const Powers& Of(const std::vector<Powers>& list, int index) {
    static const Powers none;
    return index >= 0 && index < int(list.size()) ? list[index] : none;
  }
  static float Of(const std::vector<float>& list, int index) {
    return index >= 0 && index < int(list.size()) ? list[index] : 1;
  }

  Counters listCounters, listActiveCounters;
  std::vector<Powers> buffTempUpgradePriceList, buffTempTicketPriceList;  // by gate
  std::vector<Powers> buffTempProcessTimeList, buffTempMultiplySpeedList;
  std::vector<float> permanentBuffTicketPriceList, permanentBuffReduceTimeList, permanentBuffReduceUpgradePriceList;
  float buffMultiplySpeed = 1;  // of the time between two passengers
  bool isWaitToUpdateCountersVisual = false;
};
