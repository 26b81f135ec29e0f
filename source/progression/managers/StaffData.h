#pragma once
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "progression/managers/ManagerData.h"
#include "progression/managers/StaffSaveData.h"
#include "progression/modifiers/Buff.h"

class GameManager;
class Staff;

// How far a manager is, or would be with more copies.
struct StaffLevelData {
  int level = 0, exp = 0, expToNextLevel = 0;
  std::string effect1Desc, effect2Desc;  // empty when he has only one

  bool HasNextLevel() const;
  std::string ExpText() const;  // "2/5", or "MAX" at the highest level
  float ExpShare() const;       // 0 to 1, full at the highest level
};

// A manager: his row of the table and what the player has of him. The object stays the same for the life of the app,
// whatever save is loaded.
struct StaffData {
  StaffData(GameManager& game, const ManagerData& row) : DBData(row), game(game) {}

  const std::string& ID() const { return DBData.id; }
  bool Unlocked() const { return SaveData->level > 0; }
  bool IsPlaced() const { return SaveData->assignId != -1; }
  bool IsInCurrentWorld() const;  // placed there

  // Levels rise with copies, one at a time.
  int ExpToNextLevel() const { return ExpToNextLevel(SaveData->level); }
  bool AddExp(int exp);  // says whether that was enough for the next level
  StaffLevelData SimulateAddExp(int exp, bool simulateLevelUp) const;
  StaffLevelData GetLevelData() const { return SimulateAddExp(0, false); }

  // The effects of his skill, in percent.
  double GetEffect1Val() const { return GetEffect1Val(SaveData->level); }
  double GetEffect2Val() const { return GetEffect2Val(SaveData->level); }
  double GetEffect1Val(int level) const;
  double GetEffect2Val(int level) const;
  Buff::Effect GetBuffEffect1Type() const;
  Buff::Effect GetBuffEffect2Type() const;

  // In words.
  static std::string GetEffectString(ManagerEffect effect, double value);                    // "+25%"
  static std::string GetEffectDesc(ManagerEffect effect, StationName target, double value);  // "+25% Ticket Price"
  std::string GetEffectDesc1() const { return GetEffectDesc(DBData.effect1, DBData.station, GetEffect1Val()); }
  std::string GetEffectDesc2() const { return GetEffectDesc(DBData.effect2, DBData.station, GetEffect2Val()); }
  std::string GetRarityString(bool longVersion = false) const;  // "Senior", "Senior Manager"

  // The skill: ready, running, resting. It ends once, whichever timer or button says so first.
  bool ActivateEffect();
  void OnEffectTimerExpired();
  void OnCooldownTimerExpired();
  void ForceDeactivateEffect();
  float CooldownReductionPercentage() const;  // that a video takes off his rest
  int64_t GetCooldownReduction() const;       // the same in ms
  void ReduceCooldown();
  void FinishCooldown();

  void AssignToStation(int stationId, int worldId);
  void UnassignFromStation();
  Staff* GetFigure() const;  // nothing when he is not placed in the current world

  void Load(std::shared_ptr<StaffSaveData> record);  // of another save
  void ResumeSkill();                                // in another world or save

  const ManagerData DBData;
  std::shared_ptr<StaffSaveData> SaveData;

private:
  static int ExpToNextLevel(int level);
  std::vector<std::pair<std::string, Buff>> GetBuffs() const;  // of his skill at his place, with their ids
  void AddBuffs(bool isFromInit);
  void StartPhase(StaffState phase, int64_t start, int seconds);
  void AwaitEnd();
  void Withdraw();

  GameManager& game;
};
