/*
 * Declares the popup for duplicates, which keeps a queue of managers and the simulated result for
 * the one on show. Outside code uses Show and Reset, while the clips call the private methods by
 * name through Call.
 */
#pragma once
#include <vector>

#include "engine/base/Callback.h"
#include "progression/managers/StaffData.h"
#include "ui/frame/BaseUI.h"

class Animator;
class Bar;
class Button;
class Image;
class Text;

// Managers recruited once more, one after the other: what the new copy brings them. They get it when all were shown.
class PopupDuplicateManager : public BaseUI {
public:
  void Init(UIManager& root) override;
  void Reset() override;
  void OnBackButton() override { Close(); }
  // The results are copied as pointers, so the managers must stay alive until finishCallback has
  // run. With an empty list it runs straight away.
  void Show(const std::vector<StaffData*>& results, Callback<> finishCallback);

private:
  using BaseUI::Show;
  void Bind(Binder&) override;
  bool Call(std::string_view operation) override;

  void ShowNextItem();
  void SetStaffData();
  void ShowRarity();
  void UpdateLevelData(bool levelUp);
  void Close();

  // Called by the clips.
  void OnMergeAnimFinish();
  void TweenExpUp();
  // Simulates the same copy again, this time with the level-up applied, and redraws skills, level
  // and bar.
  void OnLevelUp() { UpdateLevelData(true); }
  void TweenUpdateSkillDesc();
  void PlayLevelUpSound();
  void OnHide() { ShowNextItem(); }
  void OnLeft() { Hide(); }

  // Shrinks from the front as ShowNextItem moves a manager to currResult.
  std::vector<StaffData*> gachaResult;  // who is still to be shown
  StaffData* currResult = nullptr;
  // Experience and level after the new copy, not what he has now.
  StaffLevelData currLevelResult;
  bool isLevelUp = false;
  // True from the moment a manager opens until Close, and false while his hiding clip runs.
  bool isShow = false;
  Callback<> onFinish;

  Animator* Anim = nullptr;
  Button* ButtonClose = nullptr;
  Image *ManagerImage1 = nullptr, *ManagerImage2 = nullptr, *ManagerImage = nullptr;
  Text *NameText = nullptr, *RarityText = nullptr;
  Image *ManagerEffect1Icon = nullptr, *ManagerEffect2Icon = nullptr;
  Text *ManagerEffect1Desc = nullptr, *ManagerEffect2Desc = nullptr;
  Widget *ManagerEffect2Container = nullptr, *SkillLayoutRoot = nullptr;
  Widget* ManagerLevelRoot = nullptr;
  Text *ManagerLevelLabel = nullptr, *ManagerLevelProgressLabel = nullptr, *InfoText = nullptr;
  Bar* ManagerLevelSlider = nullptr;
  Image *RarityBg = nullptr, *RarityBgDarker = nullptr, *LevelLayoutRoot = nullptr;
  Widget* RarityHighlight = nullptr;
  Color ColorRarityLighterN, ColorRarityLighterR, ColorRarityLighterSS;
  Color ColorRarityBaseN, ColorRarityBaseR, ColorRarityBaseSS;
  Color ColorRarityDarkerN, ColorRarityDarkerR, ColorRarityDarkerSS;
};
