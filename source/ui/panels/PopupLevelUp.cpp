#include "ui/panels/PopupLevelUp.h"

#include "core/data/AssetManager.h"
#include "core/data/SoundManager.h"
#include "core/startup/GameManager.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "progression/research/ExplorationElement.h"
#include "ui/frame/Toast.h"
#include "ui/frame/UIManager.h"

BIND(PopupLevelUp, Popup, milestoneTitleText, milestoneLevelText, airportTitleText, airportSubtitleText,
     airportLevelText, airportLevelTextOld, rewardValueText, buffRewardText, rewardTitle, claimButtonText,
     singleImageIcon, singleImageIconOld, doubleImageIconHead, doubleImageIconTail, doubleImageIconHeadOld,
     doubleImageIconTailOld, planetImage, rewardIcon, milestoneGroup, airportLevelGroup, rewardGroup, buffReward,
     materialReward, claimButton)
OPERATIONS(PopupLevelUp, Popup, OnAnimationFinish)

void PopupLevelUp::Init(UIManager& root) {
  claimButton->onClick.Set({this, &PopupLevelUp::OnClaim});
  airportSubtitleText->SetText(Say(CopyEnum::SPACEPORTLVL_SUCCESS_SUBHEADER));
  Popup::Init(root);
}

void PopupLevelUp::Show(const LevelUp& levelUp) {
  if (!claimButton->IsInteractable()) ClosePopup();  // the last one was claimed and is about to go
  rewardType = levelUp.rewardType;
  rewardVal = levelUp.rewardValue;
  if (levelUp.onClaim) callback = levelUp.onClaim;

  milestoneGroup->SetActive(levelUp.isMilestone);
  airportLevelGroup->SetActive(!levelUp.isMilestone);
  levelUp.isMilestone ? ShowStation(levelUp) : ShowPort(levelUp);
  ShowReward(levelUp);

  claimButton->SetInteractable(true);
  ShowPopup();
}

static void ShowPicture(Image& image, const std::string& sprite) {
  image.SetActive(!sprite.empty());
  image.SetPicture(sprite);
}

void PopupLevelUp::ShowStation(const LevelUp& levelUp) {
  const bool isDouble = !levelUp.secondIcon.empty();
  const std::string none;
  ShowPicture(*singleImageIcon, isDouble ? none : levelUp.icon);
  ShowPicture(*singleImageIconOld, isDouble ? none : levelUp.oldIcon);
  ShowPicture(*doubleImageIconHead, isDouble ? levelUp.icon : none);
  ShowPicture(*doubleImageIconHeadOld, isDouble ? levelUp.oldIcon : none);
  ShowPicture(*doubleImageIconTail, levelUp.secondIcon);
  ShowPicture(*doubleImageIconTailOld, isDouble ? levelUp.secondOldIcon : none);

  milestoneTitleText->SetText(levelUp.title);
  milestoneLevelText->SetText("LVL " + std::to_string(levelUp.level));
  rewardTitle->SetText(Say(CopyEnum::CHECKIN_MILESTONESUCCESS_REWARD));
  claimButtonText->SetText(Say(CopyEnum::CHECKIN_MILESTONESUCCESS_BUTTON));
}

void PopupLevelUp::ShowPort(const LevelUp& levelUp) {
  airportTitleText->SetText(levelUp.title);
  ShowPicture(*planetImage, levelUp.icon);
  airportLevelTextOld->SetText(std::to_string(levelUp.level - 1));
  airportLevelText->SetText(std::to_string(levelUp.level));
  rewardTitle->SetText(Say(CopyEnum::SPACEPORTLVL_SUCCESS_REWARD));
  claimButtonText->SetText(Say(CopyEnum::SPACEPORTLVL_SUCCESS_BUTTON));
}

void PopupLevelUp::ShowReward(const LevelUp& levelUp) {
  const bool isBuff = !levelUp.buffReward.empty();
  rewardGroup->SetActive(isBuff || rewardType != RewardType::None);
  buffReward->SetActive(isBuff);
  buffRewardText->SetText(levelUp.buffReward);
  materialReward->SetActive(!isBuff);
  rewardValueText->SetText(std::to_string(rewardVal));
  if (!isBuff && rewardType != RewardType::None)
    rewardIcon->SetPicture(game->assetManager->GetLevelUpRewardImage(rewardType));
}

void PopupLevelUp::OnClaim() {
  if (!isShowing || !claimButton->IsInteractable()) return;
  claimButton->SetInteractable(false);
  Celebrate();
  std::exchange(callback, {})();
  Play("Hide");
}

void PopupLevelUp::Celebrate() {
  using SFX = SoundManager::SFX;
  const vec2 at = claimButton->ScreenPosition();
  const auto element = [this, at](ExplorationElement stone) {
    uiManager->ShowToastElement(stone, rewardVal, at);
    return SFX::PushExplorationReward;
  };
  const auto sound = [&] {
    switch (rewardType) {
      case RewardType::Gems:
        return uiManager->ShowToastCrystal(rewardVal, at), SFX::GetCrystal;
      case RewardType::RedElement:
        return element(ExplorationElement::Red);
      case RewardType::GreenElement:
        return element(ExplorationElement::Green);
      case RewardType::BlueElement:
        return element(ExplorationElement::Blue);
      case RewardType::YellowElement:
        return element(ExplorationElement::Yellow);
      default:
        uiManager->ShowToast(Say(CopyEnum::MILESTONE_REWARD_CLAIMED), Toast::BIGGER, Toast::GREEN);
        return SFX::LevelUpClaim;
    }
  };
  game->soundManager->playSFX(sound());
}
