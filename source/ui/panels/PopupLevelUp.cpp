/*
 * Fills one popup for two occasions, a station's milestone or a new port level, and lets the
 * player claim what it shows. Show copies the reward into members, fills the group that fits and
 * opens the popup. The claim button and the back button both end in OnClaim, which celebrates from
 * those members, runs the callback and starts the hide animation. The interactable flag of the
 * claim button doubles as the mark that the current reward is still unclaimed.
 */
#include "ui/panels/PopupLevelUp.h"

#include "core/data/AssetManager.h"
#include "core/data/SoundManager.h"
#include "core/startup/GameManager.h"
#include "core/util/TextUtil.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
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
  // This must come before the members are overwritten, so that the old showing is ended before the
  // new one is filled in.
  if (!claimButton->IsInteractable()) ClosePopup();  // the last one was claimed and is about to go
  rewardType = levelUp.rewardType;
  rewardVal = levelUp.rewardValue;
  stones = levelUp.rewardStones;
  // Needs the four colours in the same unbroken order in both enums: RedElement gives index 0, the
  // next one index 1. The single colour goes into stones so that Celebrate has one case for all
  // stones.
  if (rewardType >= RewardType::RedElement && rewardType <= RewardType::YellowElement)
    stones[ExplorationElement(int(rewardType) - int(RewardType::RedElement))] = rewardVal;
  // Without a new callback the one still stored stays, so an unclaimed one is not dropped.
  if (levelUp.onClaim) callback = levelUp.onClaim;

  milestoneGroup->SetActive(levelUp.isMilestone);
  airportLevelGroup->SetActive(!levelUp.isMilestone);
  levelUp.isMilestone ? ShowStation(levelUp) : ShowPort(levelUp);
  ShowReward(levelUp);

  claimButton->SetInteractable(true);
  ShowPopup();
}

// An empty name hides the image, which is how ShowStation turns off the layout it does not use.
static void ShowPicture(Image& image, const std::string& sprite) {
  image.SetActive(!sprite.empty());
  image.SetPicture(sprite);
}

void PopupLevelUp::ShowStation(const LevelUp& levelUp) {
  // A second icon alone decides for the head and tail layout; the main icon then moves from the
  // single image to the head.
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
  // The old level is taken as one below the new: for level 8 the popup shows 7 and 8.
  airportLevelTextOld->SetText(std::to_string(levelUp.level - 1));
  airportLevelText->SetText(std::to_string(levelUp.level));
  rewardTitle->SetText(Say(CopyEnum::SPACEPORTLVL_SUCCESS_REWARD));
  claimButtonText->SetText(Say(CopyEnum::SPACEPORTLVL_SUCCESS_BUTTON));
}

void PopupLevelUp::ShowReward(const LevelUp& levelUp) {
  // Built from the caller's rewardStones, not from the member that Show may have added a single
  // colour to. A single colour therefore still appears as an icon with its number, while text, if
  // there is some, takes the place of that pair.
  const std::string text = levelUp.buffReward + TextUtil::ElementCostFormatter(levelUp.rewardStones);
  const bool isText = !text.empty();
  rewardGroup->SetActive(isText || rewardType != RewardType::None);
  buffReward->SetActive(isText);
  buffRewardText->SetText(text);
  materialReward->SetActive(!isText);
  rewardValueText->SetText(std::to_string(rewardVal));
  if (!isText && rewardType != RewardType::None)
    rewardIcon->SetPicture(game->assetManager->GetLevelUpRewardImage(rewardType));
}

void PopupLevelUp::OnClaim() {
  if (!isShowing || !claimButton->IsInteractable()) return;
  // Disabled first, so a second tap or the back button cannot claim again while the popup hides.
  claimButton->SetInteractable(false);
  Celebrate();
  // The member is emptied before the call, so a later Show without a callback cannot run this one
  // again.
  std::exchange(callback, {})();
  Play("Hide");
}

void PopupLevelUp::Celebrate() {
  using SFX = SoundManager::SFX;
  const vec2 at = claimButton->ScreenPosition();
  // Gems go first; stones are looked at only for other rewards, and a plain message remains when
  // there are none.
  if (rewardType == RewardType::Gems) {
    uiManager->ShowToastCrystal(rewardVal, at);
    game->soundManager->playSFX(SFX::GetCrystal);
  } else if (stones != ElementCounts()) {
    uiManager->ShowToastElements(stones, at);
    game->soundManager->playSFX(SFX::PushExplorationReward);
  } else {
    uiManager->ShowToast(Say(CopyEnum::MILESTONE_REWARD_CLAIMED), Toast::BIGGER, Toast::GREEN);
    game->soundManager->playSFX(SFX::LevelUpClaim);
  }
}
