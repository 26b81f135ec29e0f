#pragma once
#include <string>

#include "ui/frame/Popup.h"

class Bar;
class Button;
class Image;
class Text;

// Gives a manager a station to work at.
class PanelAssignManager : public Popup {
private:
  void Bind(Binder&) override;

  Text* TitleText = nullptr;
  Text* StaffName = nullptr;
  Text* StaffRarity = nullptr;
  Text* LevelText = nullptr;
  Text* ExpText = nullptr;
  Text* Buff1Val = nullptr;
  Text* Buff2Val = nullptr;
  Image* StaffImage = nullptr;
  Image* BlockManagerColor = nullptr;
  Image* LevelBox = nullptr;
  Image* Buff1Image = nullptr;
  Image* Buff2Image = nullptr;
  Bar* LevelBar = nullptr;
  Button* ButtonClose = nullptr;
  Widget* ItemScrollContainer = nullptr;
  Widget* ItemTempContainer = nullptr;
  Widget* RarityHighlight = nullptr;
  Widget* Buff1Root = nullptr;
  Widget* Buff2Root = nullptr;
  Component* PickerItemPrefab = nullptr;
  std::string spriteManagerColorNormal;
  std::string spriteManagerColorRare;
  std::string spriteManagerColorSpecial;
  Color ColorRarityLighterN;
  Color ColorRarityLighterR;
  Color ColorRarityLighterSS;
};
