#pragma once
#include <memory>
#include <string>
#include <vector>

#include "core/startup/Manager.h"

enum class ExplorationLength;
struct Exploration;
struct ExplorationConfig;
struct ExplorationItem;
struct Timer;

// Sends the scout rocket out for element stones, one expedition at a time. Stones are counted by colour, in the order
// of ExplorationElement.
class ExplorationManager : public Manager {
public:
  void Init() { Reset(); }
  void Reset();                   // takes the player's record, also from another save
  void StopTimer();               // before the record goes
  void RefreshExplorationBuff();  // what permanent bonuses add to an expedition

  // What the player can choose from: one prepared expedition of each length.
  const Exploration& GetNextExploration(ExplorationLength length) const;
  Exploration GetTutorialExploration() const;  // the first of all: short, and its stones are red
  std::string GetNextExplorationDuration(ExplorationLength length) const;  // "4 hours"
  int64_t GetDuration(const Exploration& exploration) const;               // ms, with bonuses
  struct Haul {
    int lowest, highest;
  };
  Haul GetExplorationReward(const Exploration& exploration) const;  // stones
  void AdvanceCycles();                                             // to the next three
  void FlagHasReset();                                              // today's free change of the three is used
  void StartExploration(const Exploration& exploration);            // unless one has been sent

  const Exploration* GetCurrentExploration() const;  // under way; none once it has arrived
  bool HasFinishedExploration() const;               // it waits to be claimed
  bool IsExplorationReady() const;                   // the rocket can set out

  // Gems cut all the time that is left, a video a part of it.
  void SkipTimeCurrentExploration(bool useGem);
  int64_t GetSkipAmmount(bool useGem) const;  // ms
  int GetSkipCost() const;                    // gems

  // Of the expedition that has arrived.
  const std::vector<int>& GetReward();  // rolled once
  std::vector<int> ClaimReward();
  std::vector<int> ClaimExtraReward();  // for a video, after the claim
  int GetExtraRewardCount() const;
  int lastCrystalReward = 0;  // gems of the last claim

  void PurchaseElementPack(int count);  // so many stones of any colour

private:
  ExplorationItem& Item() const;
  std::vector<std::shared_ptr<Exploration>>& Cycle(ExplorationLength length) const;
  void FillExplorationCycle(ExplorationLength length) const;
  void ResumeExploration();
  void AwaitReturn();
  void OnExplorationFinish();
  void Arrive();
  void FinishExploration();
  void ForgetExploration();
  void OnNewDay();
  void StartDay();
  void scheduleReset();
  int WithBonus(int stones) const;
  std::vector<int> calculateReward(int count, bool useBaseRate) const;
  void Pay(const std::string& source, const std::vector<int>& stones) const;

  std::shared_ptr<Timer> resetTimer;   // to the next midnight UTC
  std::shared_ptr<Timer> returnTimer;  // of the expedition under way, also when its record has been replaced
  float explorationRewardMultiplier = 1, explorationTimeMultiplier = 1;
  std::vector<int> lastExtraReward;
};
