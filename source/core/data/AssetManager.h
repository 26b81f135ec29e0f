/*
 * Joins two jobs in one manager: opening and switching a world's bundles, and turning types,
 * levels and amounts into picture names. Init must run before SwitchWorld, since it sets
 * currentWorld, by which the switch decides what to close. The picture lookups are const and build
 * names without looking into a bundle, so getting a name doesn't prove that its picture is loaded.
 */
#pragma once
#include <filesystem>
#include <string>

#include "core/startup/Manager.h"
#include "engine/base/Callback.h"
#include "engine/tree/Routine.h"
#include "progression/modifiers/Buff.h"

// A scoped enum has int as its underlying type unless told otherwise, so these declarations are
// enough to pass the values without including their headers. Giving one of them another underlying
// type means changing its line here too.
enum class BoosterType;
enum class CandyType;
enum class EmojiType;
enum class EventDailyMissionType;
enum class EventRewardType;
enum class ExplorationElement;
enum class InventoryType;
enum class ManagerEffect;
enum class MissionRequirementTarget;
enum class MissionRequirementType;
enum class PermanentBoosterType;
enum class RewardType;
enum class VendingMachineItemType;

// Gives the game its downloaded content, and says which picture shows what: an empty name when there is none.
class AssetManager : public Manager {
public:
  void Init();  // opens what all worlds share, and the world of the save
  void LoadBundle(const std::string& name);
  void UnloadBundle(const std::string& name);
  // Calls onFinish even when targetWorld is already open; nothing is loaded then, and the call
  // comes after a short wait.
  void SwitchWorld(int targetWorld, Callback<> onFinish);  // never within the same frame

  static std::filesystem::path BundleFolder();  // of the player
  // True for the shared "db" and for each content type joined to the suffix of Earth, Mars or the
  // event. A further world has to be added to that list before its bundles are recognised.
  static bool IsBundle(const std::string& name);

  // Managers and their skills.
  std::string GetManagerPortraitBig(const std::string& imageName) const;
  std::string GetManagerPortraitSmall(const std::string& imageName) const;
  std::string GetBuffIconSprite(ManagerEffect effect) const;
  std::string GetBuffIconSprite(Buff::Effect effect) const;
  std::string GetBuffIconSprite(Buff::Target target) const;
  std::string GetPermanentBoosterIcon(PermanentBoosterType type) const;

  // Planets and stations. Levels are those of their looks.
  std::string GetPlanetIcon(const std::string& planetId) const;
  std::string GetPlanetIconByID(int world) const;
  std::string GetPlanetProgressImage(int planetIndex) const;
  std::string GetAirportProgressStationCounterIcon(int planetIndex) const;
  std::string GetAirportProgressStationTrainIcon(int level) const;
  std::string GetAirportProgressStationRocketIcon(int level) const;
  std::string GetRocketImage(int level) const;
  std::string GetTrainHeadImage(int level) const;
  std::string GetTrainBodyImage(int level) const;
  std::string GetTrainTailImage(int level) const;
  std::string GetTrainIcon(int level) const;
  std::string GetRocketIcon(int level) const;
  std::string GetGateProgressIcon(int visualLevel) const;
  std::string GetCounterMilestoneIcon(bool hasVisualProgress, int visualLevel, RewardType reward) const;

  // What can be owned.
  std::string GetHUDGemImage(bool withPlus) const;
  std::string GetBoosterNotifImage(BoosterType type) const;
  std::string GetBoosterImage(BoosterType type) const;
  std::string GetInventoryImage(InventoryType type) const;
  std::string GetTimeWarpImage(int index, bool isInventory) const;
  std::string GetTimeWarpImageByPower(float power) const;  // minutes
  std::string GetIAPImage(int index) const;
  std::string GetIAPImageByAmount(int amount) const;
  std::string GetElementPackImage(const std::string& name) const;  // "small pack"
  std::string GetElementFreeGiftImage(ExplorationElement element) const;
  std::string GetElementImage(ExplorationElement element, bool isIcon) const;
  std::string GetCandyImage(CandyType candy, bool isIcon) const;
  std::string GetEmojiImage(EmojiType type) const;

  // Rewards and missions.
  std::string GetEventBoosterImage(EventRewardType type) const;
  std::string GetLevelUpRewardImage(RewardType type) const;
  // The last two arguments matter for element rewards alone, and booster just for rewards that are
  // neither elements, gems nor a time warp.
  std::string GetFreeRewardImage(RewardType type, BoosterType booster, ExplorationElement element,
                                 bool explorationUnlocked) const;
  std::string GetVendingMachineRewardImage(VendingMachineItemType type) const;
  std::string GetEventDailyMissionImage(EventDailyMissionType type) const;
  std::string GetMissionImage(MissionRequirementType type, MissionRequirementTarget target, int subTarget) const;

  // Highest looks that have a picture; levels above them keep showing the last one.
  static constexpr int MAX_TRAIN_VISUAL_PROGRESS = 9, MAX_ROCKET_VISUAL_PROGRESS = 8;

private:
  Routine Switch(int targetWorld, Callback<> onFinish);
  void ShowWorld(int world);

  // Set by ShowWorld, after the bundles of that world were loaded.
  int currentWorld = 0;  // whose bundles are open
};
