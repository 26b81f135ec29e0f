#pragma once
#include "ui/frame/Popup.h"

class Bar;
class Button;
class Image;
class Text;

// All about one manager.
class PopupHrdItemDetail : public Popup {
private:
  void Bind(Binder&) override;

  Text* StaffName = nullptr;
  Text* StaffRarity = nullptr;
  Text* StaffAssignedHintText = nullptr;
  Text* LevelText = nullptr;
  Text* ExpText = nullptr;
  Text* Buff1Val = nullptr;
  Text* Buff2Val = nullptr;
  Text* StationWorldText = nullptr;
  Image* StaffImage = nullptr;
  Image* BlockManagerOutline = nullptr;
  Image* RarityBg = nullptr;
  Image* RarityBgDarker = nullptr;
  Image* LevelLayoutRoot = nullptr;
  Image* Buff1Image = nullptr;
  Image* Buff2Image = nullptr;
  Image* StationIcon = nullptr;
  Image* StationWorldBg = nullptr;
  Bar* LevelBar = nullptr;
  Button* ButtonClose = nullptr;
  Button* ButtonAssign = nullptr;
  Button* ButtonUnassign = nullptr;
  Widget* StaffNotHired = nullptr;
  Widget* RarityHighlight = nullptr;
  Widget* Buff1Root = nullptr;
  Widget* Buff2Root = nullptr;
  Widget* StationRootInactive = nullptr;
  Widget* StationRootActive = nullptr;
  Color ColorOutlineAssigned;
  Color ColorRarityLighterLocked;
  Color ColorRarityLighterN;
  Color ColorRarityLighterR;
  Color ColorRarityLighterSS;
  Color ColorRarityBaseLocked;
  Color ColorRarityBaseN;
  Color ColorRarityBaseR;
  Color ColorRarityBaseSS;
  Color ColorRarityDarkerLocked;
  Color ColorRarityDarkerN;
  Color ColorRarityDarkerR;
  Color ColorRarityDarkerSS;
};
