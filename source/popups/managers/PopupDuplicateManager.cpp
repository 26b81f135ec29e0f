/*
 * Shows a queue of recruited duplicates one by one, with the experience the extra copy will bring.
 * Show fills the queue and ShowNextItem takes the first manager, draws him and starts the "Open"
 * clip. The clips then drive the rest by calling the methods listed in OPERATIONS: merge, rising
 * bar, level-up and, after Close, OnHide, which moves on to the next manager. When the queue is
 * empty, the finish callback runs and the "Leave" clip ends in OnLeft. Experience is just
 * simulated here; the managers themselves are left as they are.
 */
#include "popups/managers/PopupDuplicateManager.h"

#include "core/data/AssetManager.h"
#include "core/data/SoundManager.h"
#include "core/startup/GameManager.h"
#include "core/util/Util.h"
#include "engine/base/Format.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "popups/managers/StaffView.h"
#include "progression/managers/StaffData.h"

BIND(PopupDuplicateManager, BaseUI, Anim, ButtonClose, ManagerImage1, ManagerImage2, ManagerImage, ManagerEffect1Icon,
     ManagerEffect2Icon, RarityBg, RarityBgDarker, LevelLayoutRoot, NameText, RarityText, ManagerEffect1Desc,
     ManagerEffect2Desc, ManagerLevelLabel, ManagerLevelProgressLabel, InfoText, ManagerLevelSlider,
     ManagerEffect2Container, ManagerLevelRoot, SkillLayoutRoot, RarityHighlight, ColorRarityLighterN,
     ColorRarityLighterR, ColorRarityLighterSS, ColorRarityBaseN, ColorRarityBaseR, ColorRarityBaseSS,
     ColorRarityDarkerN, ColorRarityDarkerR, ColorRarityDarkerSS)
OPERATIONS(PopupDuplicateManager, BaseUI, OnMergeAnimFinish, TweenExpUp, OnLevelUp, TweenUpdateSkillDesc,
           PlayLevelUpSound, OnHide, OnLeft)

void PopupDuplicateManager::Init(UIManager& root) {
  BaseUI::Init(root);
  Hide();
  ButtonClose->onClick.Set({this, &PopupDuplicateManager::Close});
}

void PopupDuplicateManager::Reset() {
  isShow = false;
  // The callback is dropped without being run, so a reset in the middle of the queue doesn't hand
  // out the recruits.
  onFinish = {};
  game->SetOnUI(false, *object);
  Hide();
}

void PopupDuplicateManager::Show(const std::vector<StaffData*>& results, Callback<> finishCallback) {
  // A call while a manager is on show is ignored, and its callback isn't run.
  if (isShow) return;
  onFinish = std::move(finishCallback);
  gachaResult = results;
  game->SetOnUI(true, *object);
  BaseUI::Show();
  ShowNextItem();
  object->MoveToFront();
}

void PopupDuplicateManager::ShowNextItem() {
  if (gachaResult.empty()) {
    game->SetOnUI(false, *object);
    Anim->SetTrigger("Leave");
    // The member is emptied before the call, so the callback can't run a second time. The popup is
    // still visible at this point and is hidden by OnLeft.
    return std::exchange(onFinish, {})();
  }
  currResult = gachaResult.front();
  gachaResult.erase(gachaResult.begin());
  SetStaffData();
  // Needs the result of UpdateLevelData(false) from SetStaffData, where exp may reach the limit
  // without moving to the next level: 3 of 3 is a level-up, 2 of 3 isn't. It is kept in a field
  // because OnLevelUp overwrites currLevelResult before Close needs the answer.
  isLevelUp = currLevelResult.exp >= currLevelResult.expToNextLevel;
  isShow = true;
  Anim->SetTrigger("Open");
}

void PopupDuplicateManager::Close() {
  // Clearing the flag makes a second press, or the back button during the hiding clip, do nothing.
  // Otherwise the hide trigger could be set twice for one manager.
  if (!std::exchange(isShow, false)) return;
  Anim->SetTrigger(isLevelUp ? "HideLevelUp" : "Hide");
}

// ---- what it shows

void PopupDuplicateManager::SetStaffData() {
  const ManagerData& who = currResult->DBData;
  for (Image* portrait : {ManagerImage1, ManagerImage2, ManagerImage})
    portrait->SetPicture(game->assetManager->GetManagerPortraitBig(who.imageName));
  NameText->SetText(who.shortName);
  RarityText->SetText(currResult->GetRarityString(false));
  UpdateLevelData(false);
  // Puts the bar back to the experience he has now, after UpdateLevelData has drawn it with the
  // new copy. TweenExpUp later raises it, for example from 1 of 4 to 2 of 4. In the opposite order
  // the bar would start at its end.
  StaffView::ShowExp(currResult->GetLevelData(), *ManagerLevelProgressLabel, *ManagerLevelSlider);
  ShowRarity();
}

void PopupDuplicateManager::ShowRarity() {
  const ManagerRarity rarity = currResult->DBData.rarity;
  const Color light = StaffView::ByRarity(rarity, ColorRarityLighterN, ColorRarityLighterR, ColorRarityLighterSS);
  RarityBg->SetColor(StaffView::ByRarity(rarity, ColorRarityBaseN, ColorRarityBaseR, ColorRarityBaseSS));
  RarityBgDarker->SetColor(StaffView::ByRarity(rarity, ColorRarityDarkerN, ColorRarityDarkerR, ColorRarityDarkerSS));
  LevelLayoutRoot->SetColor(light);
  RarityText->SetColor(light);
  RarityHighlight->SetActive(rarity != ManagerRarity::Normal);
}

void PopupDuplicateManager::UpdateLevelData(bool levelUp) {
  const ManagerData& who = currResult->DBData;
  // Starts from the manager's stored experience each time, so the second call, from OnLevelUp,
  // doesn't add another copy to the first.
  currLevelResult = currResult->SimulateAddExp(1, levelUp);
  StaffView::ShowSkill(*game, who.effect1, currLevelResult.effect1Desc, nullptr, *ManagerEffect1Icon,
                       *ManagerEffect1Desc);
  StaffView::ShowSkill(*game, who.effect2, currLevelResult.effect2Desc, ManagerEffect2Container, *ManagerEffect2Icon,
                       *ManagerEffect2Desc);
  ManagerLevelLabel->SetText(Format("lv {0}", currLevelResult.level));
  StaffView::ShowExp(currLevelResult, *ManagerLevelProgressLabel, *ManagerLevelSlider);
  // Counts what is missing after this copy: 2 of 4 asks for 2 more. The line is hidden below once
  // there is no next level.
  InfoText->SetText(Format("Find {0} to upgrade the skill",
                           Util::Counted(currLevelResult.expToNextLevel - currLevelResult.exp, "more duplicate")));
  InfoText->SetActive(currLevelResult.HasNextLevel());
}

// ---- called by the clips

void PopupDuplicateManager::OnMergeAnimFinish() {
  Anim->SetTrigger(isLevelUp ? "ShowLevelUp" : "Show");
  game->soundManager->playSFX(SoundManager::SFX::Merge);
}

void PopupDuplicateManager::TweenExpUp() {
  constexpr float kRise = 1, kPunch = 0.4f;  // s
  // The label jumps to the new experience at once, while the bar takes a second to follow.
  ManagerLevelProgressLabel->SetText(currLevelResult.ExpText());
  GetEngine()
      .tweens.Start(*ManagerLevelSlider)
      .Change(ManagerLevelSlider->Value(), currLevelResult.ExpShare(), kRise,
              [bar = ManagerLevelSlider](float value) { bar->SetValue(value); })
      .On(*ManagerLevelRoot)
      .PunchScale(vec2(0.1f), kPunch);
  game->soundManager->playSFX(SoundManager::SFX::StaffExpUp);
}

void PopupDuplicateManager::TweenUpdateSkillDesc() {
  constexpr float kHalf = 0.3f;  // s
  // Starts from normal size even if an earlier tween was cut short; growing and shrinking take 0.3
  // seconds each.
  SkillLayoutRoot->SetScale(vec2(1));
  GetEngine().tweens.Start(*SkillLayoutRoot).ScaleTo(1.2f, kHalf).ScaleTo(1, kHalf);
}

void PopupDuplicateManager::PlayLevelUpSound() { game->soundManager->playSFX(SoundManager::SFX::StaffLevelUp); }
