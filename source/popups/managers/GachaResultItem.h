/*
 * Declares a result card that InitData fills for one person and that can hand back the same
 * StaffData later through GetStaff.
 */
#pragma once
#include <string>

#include "engine/tree/Component.h"

class Bar;
class GameManager;
class Image;
class Text;
class Widget;
struct StaffData;

// One of the people just recruited, with the level and the skills that this brings.
class GachaResultItem : public Component {
public:
  void InitData(const GameManager& game, StaffData& staff, const std::string& stationIcon);
  // Call InitData first: until then staffData is null and there is nothing to refer to.
  StaffData& GetStaff() const { return *staffData; }

private:
  void Bind(Binder&) override;
  void ShowNextLevel(const GameManager& game);
  void ShowRarity();

  // Not owned; it points to the object passed to InitData.
  StaffData* staffData = nullptr;

  Image *ManagerImage = nullptr, *ManagerStationIcon = nullptr;
  Text *NameText = nullptr, *RarityText = nullptr;
  Image *ManagerEffect1Icon = nullptr, *ManagerEffect2Icon = nullptr;
  Text *ManagerEffect1Label = nullptr, *ManagerEffect2Label = nullptr;
  Text *ManagerEffect1Desc = nullptr, *ManagerEffect2Desc = nullptr;
  Widget* ManagerEffect2Container = nullptr;
  Text *ManagerLevelLabel = nullptr, *ManagerLevelProgressLabel = nullptr;
  Bar* ManagerLevelSlider = nullptr;
  Image *BoxHighlight = nullptr, *BoxBG = nullptr, *LevelBG = nullptr, *RaylineImage = nullptr;
  Widget* SparkleContainer = nullptr;
  // Level colours tint the rarity text and the level background, glow colours the rays. ShowRarity
  // picks one of each.
  Color normalLevelColor, normalGlowColor, specialLevelColor, specialGlowColor, superLevelColor, superGlowColor;
  std::string normalSprite, specialSprite, superSprite;
};
