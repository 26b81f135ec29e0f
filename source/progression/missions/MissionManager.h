#pragma once
#include <functional>
#include <memory>
#include <vector>

#include "core/startup/Manager.h"
#include "engine/base/Geometry.h"
#include "progression/missions/MissionRequirementType.h"

enum class BoosterType;
enum class ExplorationElement;
enum class ExplorationLength;
struct ManagerData;
struct MissionDBData;
struct MissionData;
struct MissionProgress;

// Sets tasks and rewards them, three at a time in the order of their table. Whatever counts for one is reported here.
// The event world has a list of its own.
class MissionManager : public Manager {
public:
  static constexpr size_t TotalActiveMissionCount = 3;
  using Mission = std::shared_ptr<MissionData>;

  void Init() { Load(); }
  void Reset();  // after a cloud load, and on the way into the event world and out of it

  void Issue(MissionData& mission);                                 // it is one of the three now
  Mission ClaimMissionReward(MissionData& mission, vec2 position);  // pixels; answers the one that follows

  void UpdateMissionRequirement(MissionRequirementType type);  // what such missions ask for has changed
  void OnActivateCoffeeTime();
  void OnActivateManagerSkill(const ManagerData& manager);
  void OnClaimCandy(int claimedCandy);
  void OnCollectCashTruck();
  void OnCollectResearchStone(int red, int green, int blue, int yellow);
  void OnRunExpedition(ExplorationLength length);
  void OnUnlockWorld();
  void OnUpgradeCandyGenerator(int levelAfterUpgrade);
  void OnUseBooster(BoosterType type);

  std::vector<Mission> currActiveMissionDataList;

private:
  MissionProgress& Progress() const;
  void Load();
  void ChooseActive();

  using Share = std::function<int(const MissionData&)>;  // of what has happened that counts for a mission
  void Count(MissionRequirementType type, const Share& share);
  bool IsHere(const MissionData& mission) const;  // it is about the world that the player is in
  void OnMissionCompleted(MissionData& mission);
  void Finish(MissionData& mission);
  void PayReward(const MissionDBData& row, vec2 position);
  void PayStones(ExplorationElement type, int count, vec2 position);

  std::vector<Mission> missionDataList;  // in the order of the table
};
