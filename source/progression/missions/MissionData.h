#pragma once
#include <memory>
#include <string>

#include "progression/missions/MissionDBData.h"
#include "progression/missions/MissionSaveData.h"

class GameManager;
enum class BoosterType;
enum class StationName;
struct PlayerWorldData;

// A mission of the current list: what it demands, and how far the player has come.
struct MissionData {
  MissionData(GameManager& game, MissionDBData row, std::shared_ptr<MissionSaveData> saved)
      : dbData(std::move(row)), saveData(std::move(saved)), game(game) {}

  const std::string& ID() const { return dbData.id; }
  bool IsMissionWorldSpecific() const;
  bool ShowsWorld() const;  // its world is named, as soon as there is more than one
  bool RequirementMeet() const { return GetReached() >= GetDemanded(); }
  int GetTargetProgressValue() const { return GetDemanded(); }
  int GetCurrentProgressValue() const;
  std::string GetMissionDesc() const;  // the same in every language
  std::string GetPicture() const;

  static bool IsFor(MissionRequirementTarget target, StationName station);
  static BoosterType Booster(int subTarget);  // the one that such a mission asks for, from 1 on

  const MissionDBData dbData;
  const std::shared_ptr<MissionSaveData> saveData;

private:
  std::string GetTask() const;
  int GetDemanded() const;
  int GetReached() const;

  // A gate, a rocket or the train line.
  struct Station {
    int level = 0;  // 0: not built
    bool isActive = false, isAuto = false;
  };
  Station GetStation() const;
  const PlayerWorldData* GetPort() const;  // of its world; none while that one is not open
  int GetManagerCount() const;
  int GetResearchCount() const;

  GameManager& game;
};
