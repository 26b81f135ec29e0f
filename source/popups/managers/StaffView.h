#pragma once
#include <string>
#include <vector>

#include "progression/managers/ManagerRarity.h"

class Bar;
class GameManager;
class Image;
class Text;
class Widget;
enum class ManagerEffect;
enum class StationName;
struct StaffData;
struct StaffLevelData;

// What every card of a manager shows in the same way.
namespace StaffView {

// What the screen has for this rarity: a colour, a picture.
template <class T>
const T& ByRarity(ManagerRarity rarity, const T& normal, const T& special, const T& super) {
  return rarity == ManagerRarity::Super ? super : rarity == ManagerRarity::Special ? special : normal;
}

void ShowOwned(Image& portrait, const StaffData& staff);  // grey until hired, an expert a mere shadow

void ShowExp(const StaffLevelData& level, Text& text, Bar& bar);
void ShowLevel(const StaffData& staff, Text& level, Text& exp, Bar& bar);

// A line hides when the manager lacks this skill.
void ShowSkill(const GameManager& game, ManagerEffect effect, const std::string& words, Widget* root, Image& icon,
               Text& text);
// While the skill runs or rests the bar of that state moves; else it is full, and the time is that of the skill.
void ShowSkillTime(const StaffData& staff, Text& time, Bar& active, Bar& cooldown);

// A video shortens the rest.
std::string CooldownCut(const StaffData& staff, int units);  // "-10m"
void ReduceCooldown(GameManager& game, const StaffData& staff);

// Of any world; nothing when that world has no such station yet.
std::string StationPicture(const GameManager& game, StationName station, int index, int world);
std::vector<int> AutomaticStations(const GameManager& game, StationName station);  // of the current world

}  // namespace StaffView
