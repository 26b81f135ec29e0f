#pragma once
#include "ui/frame/BaseUI.h"

class Animator;
class Bar;
class Button;
class Image;
class Text;

// A manager recruited once more gains experience.
class PopupDuplicateManager : public BaseUI {
private:
  void Bind(Binder&) override;

  Animator* Anim = nullptr;
  Button* ButtonClose = nullptr;
  Image* ManagerImage1 = nullptr;
  Image* ManagerImage2 = nullptr;
  Image* ManagerImage = nullptr;
  Image* ManagerEffect1Icon = nullptr;
  Image* ManagerEffect2Icon = nullptr;
  Image* RarityBg = nullptr;
  Image* RarityBgDarker = nullptr;
  Image* LevelLayoutRoot = nullptr;
  Text* NameText = nullptr;
  Text* RarityText = nullptr;
  Text* ManagerEffect1Desc = nullptr;
  Text* ManagerEffect2Desc = nullptr;
  Text* ManagerLevelLabel = nullptr;
  Text* ManagerLevelProgressLabel = nullptr;
  Text* InfoText = nullptr;
  Bar* ManagerLevelSlider = nullptr;
  Widget* ManagerEffect2Container = nullptr;
  Widget* ManagerLevelRoot = nullptr;
  Widget* SkillLayoutRoot = nullptr;
  Widget* RarityHighlight = nullptr;
  Color ColorRarityLighterN;
  Color ColorRarityLighterR;
  Color ColorRarityLighterSS;
  Color ColorRarityBaseN;
  Color ColorRarityBaseR;
  Color ColorRarityBaseSS;
  Color ColorRarityDarkerN;
  Color ColorRarityDarkerR;
  Color ColorRarityDarkerSS;
};
