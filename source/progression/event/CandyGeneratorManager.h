#pragma once
#include <cstdint>
#include <memory>
#include <vector>

#include "core/startup/Manager.h"
#include "progression/event/CandyGeneratorDB.h"

enum class CandyType;
struct BoosterItem;
struct CandyGeneratorData;
struct EventWorldData;
struct Timer;

// Fills a jar with candies, one after the other, while the player is in the event world; what it made meanwhile is
// there on return. Upgrades and two boosters make it faster and the jar larger.
class CandyGeneratorManager : public Manager {
public:
  void Init();
  void OnResume();  // after a while in the background
  void OnEnterEventWorld();
  void OnExitEventWorld();
  void StartCandyGenerator();  // the next candy, if it finds room
  void StopCandyGenerator();

  void ClaimCandies();                       // from the jar to the player
  void AddCandy(CandyType type, int count);  // to those that the player owns
  void ProduceCandy(CandyType type);         // one more in the jar; the player's own when it is full

  // Each says whether it succeeded; those that cost gems open the store when there are not enough.
  bool UpgradeGenerator();                         // orders the next level for the event's money
  bool AutoFinishGeneratorUpgradeTimer();          // for gems
  bool ClaimGenerateUpgrade(bool isSkipWithGems);  // installs what has been delivered
  bool PurchaseBoosterGeneratorSpeed(bool isFree);
  bool PurchaseBoosterGeneratorCapacity(bool isFree);

  int64_t GetCandyGeneratorTimeRemaining() const;  // ms to the next candy; 0: none is made
  int GetTotalProducedCandies() const;             // in the jar
  int GetCurrentProducedCandy() const { return GetTotalProducedCandies(); }
  bool IsClaimCandyType(CandyType type) const;  // some of this colour are in the jar
  int GetCandyMaxCapacity() const;              // of the jar, with its booster
  int GetMaxCapacity() const { return GetCandyMaxCapacity(); }
  const CandyGeneratorDB* GetCandyDbData(int level) const;  // none outside the table
  float CalculateProducePerMin(int level) const;
  CandyGeneratorData& candyGeneratorData() const;

  int candyGeneratorMaxLevel = 0;
  std::shared_ptr<BoosterItem> boosterGeneratorSpeed, boosterGeneratorCapacity;

private:
  struct Booster;  // one of the two
  Booster Speed();
  Booster Capacity();
  bool Purchase(const Booster& booster, bool isFree);
  void OnSpeedEnd();
  void OnCapacityEnd();
  void ResumeBoosters();
  void ShowBoosters();

  EventWorldData& Event() const;
  const CandyGeneratorDB& Row() const;  // of the present level
  bool IsFull() const;
  float SpeedPower() const;
  int Capacity(const CandyGeneratorDB& row, bool isBoosted) const;
  void OnCandyProduceFinish();
  void EmptyTimer();
  void CalculateOfflineCandyGenerated();
  void ResumeUpgrade();
  void OnUpgradeDelivered();
  void ShowProduction();  // in the port and in the window

  std::vector<CandyGeneratorDB> rows;
};
