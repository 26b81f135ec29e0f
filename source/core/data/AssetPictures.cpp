/*
 * Builds picture names from game values; it loads nothing and keeps no state. Three small helpers
 * do most of the work: Lower normalises free text, WithName appends an enumerator's own name to a
 * prefix, and Pick chooses an ending by position. Names made by WithName depend on how the
 * enumerators are spelled, and those made by Pick on their numeric values. Renaming or reordering
 * an enum therefore changes which picture is asked for, without any error at compile time.
 */
#include <algorithm>
#include <cctype>

#include "core/data/AssetManager.h"
#include "core/util/TextUtil.h"
#include "core/util/TextUtility.h"
#include "departures/attractions/VendingMachineItemType.h"
#include "engine/base/Enum.h"
#include "engine/base/Format.h"
#include "ground/crowd/EmojiType.h"
#include "progression/InventoryType.h"
#include "progression/RewardType.h"
#include "progression/event/CandyType.h"
#include "progression/event/EventDailyMissionType.h"
#include "progression/event/EventRewardType.h"
#include "progression/managers/ManagerEffect.h"
#include "progression/missions/MissionRequirementTarget.h"
#include "progression/missions/MissionRequirementType.h"
#include "progression/modifiers/BoosterType.h"
#include "progression/modifiers/Buff.h"
#include "progression/modifiers/PermanentBoosterType.h"
#include "progression/research/ExplorationElement.h"

// Which picture shows what.

using std::string;

// Trims first, then lowers byte by byte. The lambda takes unsigned char because std::tolower is
// undefined for negative values other than EOF, which a plain char can hold.
static string Lower(std::string_view text) {
  string lower(TextUtility::Trim(text));
  std::ranges::transform(lower, lower.begin(), [](unsigned char c) { return char(std::tolower(c)); });
  return lower;
}

// The enumerator's spelling becomes part of the picture's name, so renaming one calls for renaming
// its picture as well.
static string WithName(const char* start, auto kind) { return start + string(Enum::Name(kind)); }

// The entry at that place, or nothing past the end.
static string Pick(const char* start, int place, std::initializer_list<const char*> ends) {
  // A negative place gives an empty name too, which callers that subtract from an enum value rely
  // on.
  return place >= 0 && place < int(ends.size()) ? start + string(ends.begin()[place]) : "";
}

// ---- managers and their skills

string AssetManager::GetManagerPortraitBig(const string& imageName) const {
  return "manager_image_" + Lower(imageName);
}
string AssetManager::GetManagerPortraitSmall(const string& imageName) const {
  return "manager_icon_" + Lower(imageName);
}

string AssetManager::GetBuffIconSprite(ManagerEffect effect) const {
  // The endings aren't in numeric order: effect 1 gives icon_skill_manager_04, effect 2 gives 01
  // and effect 4 gives 03. Effect 0 becomes place -1 and so has no picture.
  return Pick("icon_skill_manager_0", int(effect) - 1, {"4", "1", "2", "3"});
}

string AssetManager::GetBuffIconSprite(Buff::Effect effect) const { return WithName("icon_research_", effect); }
string AssetManager::GetBuffIconSprite(Buff::Target target) const { return WithName("icon_research_", target); }

string AssetManager::GetPermanentBoosterIcon(PermanentBoosterType type) const {
  return WithName("icon_permanent_upgrade_", type);
}

// ---- planets and stations

static int Train(int level) { return std::clamp(level, 0, AssetManager::MAX_TRAIN_VISUAL_PROGRESS); }
// Held at both ends: level -1 shows look 0, and level 12 shows look 8.
static int Rocket(int level) { return std::clamp(level, 0, AssetManager::MAX_ROCKET_VISUAL_PROGRESS); }

string AssetManager::GetPlanetIcon(const string& planetId) const { return "planet_" + Lower(planetId); }
// World 0 becomes "p09" and so planet_p09; world 1 becomes planet_p02.
string AssetManager::GetPlanetIconByID(int world) const { return GetPlanetIcon(Pick("p0", world, {"9", "2"})); }

string AssetManager::GetPlanetProgressImage(int planetIndex) const {
  // Pads to two digits: 7 gives image_planet_07 and 12 gives image_planet_12.
  return Format("image_planet_{0}{1}", planetIndex < 10 ? "0" : "", planetIndex);
}

string AssetManager::GetAirportProgressStationCounterIcon(int planetIndex) const {
  // The index counts from 0 but the pictures from 1, so index 0 asks for
  // airport_level_icon_planet_1.
  return Format("airport_level_icon_planet_{0}", planetIndex + 1);
}
string AssetManager::GetAirportProgressStationTrainIcon(int level) const {
  return Format("airport_level_icon_train_{0}", std::min(level, MAX_TRAIN_VISUAL_PROGRESS));
}
string AssetManager::GetAirportProgressStationRocketIcon(int level) const {
  return Format("airport_level_icon_rocket_{0}", std::min(level, MAX_ROCKET_VISUAL_PROGRESS));
}

string AssetManager::GetRocketImage(int level) const { return Format("rocket_icon_0{0}", Rocket(level)); }
// The 0 before the placeholder is fixed text. The number has two digits because Train never
// returns more than 9; with a higher maximum, level 10 would ask for train_010_head.
string AssetManager::GetTrainHeadImage(int level) const { return Format("train_0{0}_head", Train(level)); }
string AssetManager::GetTrainBodyImage(int level) const { return Format("train_0{0}_body", Train(level)); }
string AssetManager::GetTrainTailImage(int level) const { return Format("train_0{0}_tail", Train(level)); }

string AssetManager::GetTrainIcon(int level) const {
  return Format("icon_upgrade_train_0{0}", std::min(level, MAX_TRAIN_VISUAL_PROGRESS));
}
string AssetManager::GetRocketIcon(int level) const {
  return Format("icon_upgrade_rocket_0{0}", std::min(level, MAX_ROCKET_VISUAL_PROGRESS));
}

string AssetManager::GetGateProgressIcon(int visualLevel) const { return Format("gate_icon_0{0}", visualLevel); }

string AssetManager::GetCounterMilestoneIcon(bool hasVisualProgress, int visualLevel, RewardType reward) const {
  // Visual progress wins over the reward, which is looked at only when there is none.
  if (hasVisualProgress) return Format("icon_upgrade_gate_0{0}", visualLevel);
  return reward == RewardType::None ? "icon_milestone_buff_unlocked" : "icon_milestone_gift_unlocked";
}

// ---- what can be owned

string AssetManager::GetHUDGemImage(bool withPlus) const { return withPlus ? "icon_hud_gems+" : "icon_hud_gems"; }
string AssetManager::GetBoosterNotifImage(BoosterType type) const { return WithName("icon_boost_items_", type); }
string AssetManager::GetBoosterImage(BoosterType type) const { return WithName("image_boost_items_", type); }

string AssetManager::GetInventoryImage(InventoryType type) const {
  // Just these two kinds have an inventory picture; the others get an empty name.
  const bool isTicket = type == InventoryType::SilverStaff || type == InventoryType::GoldStaff;
  return isTicket ? WithName("icon_inventory_", type) : "";
}

string AssetManager::GetTimeWarpImage(int index, bool isInventory) const {
  // The inventory has one picture for all time warps, so index is ignored there and callers pass
  // 0.
  return isInventory ? "image_time_warp_vending" : Format("image_time_warp_0{0}", index);
}
string AssetManager::GetTimeWarpImageByPower(float power) const {
  // The limits belong to the upper step: a power of 30 gives picture 1, 120 gives 2 and 240 gives
  // 3. The default time warps in BoosterConfig have these very powers, so each gets its own
  // picture.
  return GetTimeWarpImage(power < 120 ? 1 : power < 240 ? 2 : 3, false);
}

string AssetManager::GetIAPImage(int index) const { return Format("image_gems_0{0}", index); }
string AssetManager::GetIAPImageByAmount(int amount) const {
  // An amount of 11999 gives picture 1, 12000 gives 4 and 30000 gives 5. Pictures 2 and 3 are
  // never chosen by amount.
  return GetIAPImage(amount < 12000 ? 1 : amount < 30000 ? 4 : 5);
}

string AssetManager::GetElementPackImage(const string& name) const {
  string pack = TextUtil::CapitalizeEachWord(name);
  // Spaces are removed after the capitalising, which needs them to tell the words apart: "small
  // pack" ends as element_SmallPack.
  std::erase(pack, ' ');
  return "element_" + pack;
}

string AssetManager::GetElementFreeGiftImage(ExplorationElement element) const {
  return WithName("icon_gift_element_", element);
}
string AssetManager::GetElementImage(ExplorationElement element, bool isIcon) const {
  return WithName(isIcon ? "icon_element_" : "element_", element);
}
string AssetManager::GetCandyImage(CandyType candy, bool isIcon) const {
  return WithName(isIcon ? "candy_" : "research_candy_", candy);
}
string AssetManager::GetEmojiImage(EmojiType type) const { return WithName("emoji_", type); }

// ---- rewards

string AssetManager::GetEventBoosterImage(EventRewardType type) const {
  return "reward_milestone_" + Lower(Enum::Name(type));
}

// Works by range, so the element rewards must stand together in RewardType, from RedElement to
// YellowElement. Another kind put between them would count as an element.
static bool IsElement(RewardType type) { return type >= RewardType::RedElement && type <= RewardType::YellowElement; }

string AssetManager::GetLevelUpRewardImage(RewardType type) const {
  if (type == RewardType::Gems) return "image_gift_gems";
  // The distance from RedElement is taken as the ExplorationElement, so both enums must list the
  // elements in the same order, the second one starting at 0.
  return IsElement(type) ? GetElementImage(ExplorationElement(int(type) - int(RewardType::RedElement)), false) : "";
}

string AssetManager::GetFreeRewardImage(RewardType type, BoosterType booster, ExplorationElement element,
                                        bool explorationUnlocked) const {
  // None and whatever follows it have no picture. Real rewards must therefore stand before None in
  // the enum.
  if (type >= RewardType::None) return {};
  if (type == RewardType::TimeWarp) return GetTimeWarpImage(0, true);
  if (IsElement(type) && explorationUnlocked) return GetElementFreeGiftImage(element);
  // Elements reach this line only while exploration is locked, and then show the gems picture.
  // What is neither element nor gems is taken for a booster.
  return IsElement(type) || type == RewardType::Gems ? "icon_gift_gems" : GetBoosterImage(booster);
}

string AssetManager::GetVendingMachineRewardImage(VendingMachineItemType type) const {
  switch (type) {
    case VendingMachineItemType::TimeWarp:
      return GetTimeWarpImage(0, true);
    case VendingMachineItemType::Gems:
      return "image_gift_gems";
    case VendingMachineItemType::Element:
      return "image_gift_elements";
    default:
      // Uses the same prefix as GetBoosterImage, so the remaining kinds share the booster pictures
      // as long as their enumerators are spelled like those of BoosterType.
      return WithName("image_boost_items_", type);
  }
}

// ---- missions

string AssetManager::GetEventDailyMissionImage(EventDailyMissionType type) const {
  // Chosen by value: 0 is the gate and 5 the booster, so this list must follow the order of the
  // enum.
  return Pick("icon_mission_", int(type), {"gate", "train", "rocket", "candy", "cash_truck", "booster"});
}

static string StationMissionImage(MissionRequirementType type, MissionRequirementTarget target, int subTarget) {
  switch (target) {
    case MissionRequirementTarget::Train:
      return "icon_mission_train";
    case MissionRequirementTarget::Gate:
      // subTarget counts from 0 and the pictures from 1: subTarget 0 gives icon_mission_gate_01.
      return Format("icon_mission_gate_0{0}", subTarget + 1);
    case MissionRequirementTarget::Rocket:
      // Level upgrades show the general rocket, whichever rocket is meant; the other station
      // missions show the numbered one.
      if (type == MissionRequirementType::UpgradeStationLevel) return "icon_mission_rocket";
      return Format("icon_mission_rocket_0{0}", subTarget + 1);
    default:
      return {};
  }
}

string AssetManager::GetMissionImage(MissionRequirementType type, MissionRequirementTarget target,
                                     int subTarget) const {
  switch (type) {
    using enum MissionRequirementType;
    case UpgradeStationLevel:
    case UnlockStation:
    case BuyStationAuto:
      return StationMissionImage(type, target, subTarget);
    case ActivateCoffeeTime:
      return "icon_mission_coffee_time";
    case ActivateManagerSkill:
    case GetManager:
      return "icon_mission_manager";
    case BuyResearch:
      return "icon_mission_research";
    case CollectElementStone:
      // Place 0 stands for any ore; 1 to 4 name a colour, and other values give an empty name.
      return Pick("icon_mission_ore_", subTarget, {"any", "blue", "red", "green", "purple"});
    case RunExploration:
      return "icon_mission_exploration";
    case CollectCashTruck:
      return "icon_mission_cash_truck";
    case UseBooster:
      // The first ending is empty on purpose: subTarget 0 gives the plain icon_mission_booster,
      // whereas 6 lies past the end and gives no name at all.
      return Pick(
          "icon_mission_booster", subTarget,
          {"", "_increase_ticket_price", "_discount", "_add_capacity_rocket", "_add_capacity_train", "_timewarp"});
    case UnlockWorld:
      return subTarget == 1 ? "icon_mission_gate_01" : "";
    case UpgradeGenerator:
      return "icon_mission_generator";
    case CollectCandy:
      return "icon_mission_candy";
    case None:
      return {};
  }
  // Reached by values that match no case. With no default above, compilers can warn when a new
  // mission type is left out of the switch.
  return {};
}
