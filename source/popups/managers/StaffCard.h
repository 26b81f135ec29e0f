#pragma once
#include "engine/base/Geometry.h"

class Bar;
class Binder;
class GameManager;
class Image;
class Text;
class Widget;
struct StaffData;

// A manager in the picker, at work or without a post: who it is, the level and the skills.
class StaffCard {
public:
  void Show(const GameManager& game, const StaffData& staff) const;
  Color OutlineOf(const StaffData& staff) const;
  void Bind(Binder&);

private:
  Image *StaffImage = nullptr, *RarityOutline = nullptr;
  Text *StaffName = nullptr, *StaffRarity = nullptr, *LevelText = nullptr, *ExpText = nullptr;
  Bar* ExpBar = nullptr;
  Widget *Buff1Root = nullptr, *Buff2Root = nullptr;
  Image *Buff1Icon = nullptr, *Buff2Icon = nullptr;
  Text *Buff1Text = nullptr, *Buff2Text = nullptr;
  Color RarityTextColorN, RarityTextColorR, RarityTextColorSS;
  Color RarityOutlineColorN, RarityOutlineColorR, RarityOutlineColorSS;
};
