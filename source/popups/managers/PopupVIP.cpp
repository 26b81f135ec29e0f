/*
 * Presents a reward in exchange for a video, or for free in the tutorial, and deals with the
 * player's answer. ShowPopup resets the answer and fills in the current reward, and DoUpdate keeps
 * the amount and the video state up to date until the offer is answered. ShowTutorialOffer has to
 * come after ShowPopup, which would otherwise clear its callback and overwrite its texts. Claiming
 * through the VIP manager and declining both end in Leave, but only the claim shows thanks first.
 */
#include "popups/managers/PopupVIP.h"

#include "core/startup/GameManager.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "framework/copy/Say.h"
#include "progression/modifiers/PermanentBoosterManager.h"
#include "progression/modifiers/PermanentBoosterType.h"
#include "progression/offers/VIPManager.h"
#include "services/ads/AdsHandler.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/TweenUtil.h"

BIND(PopupVIP, Popup, rewardText, watchButtonText, thxText, PermanentBoosterEffectText, watchButton, closeButton,
     videoAvailable, videoLoading, iconWatchVideo, rewardBubbleChat, thxBubbleChat, PermanentBoosterRoot,
     particleStartPos, vipAnimator, rewardColorNormal, rewardColorIncreased)
OPERATIONS(PopupVIP, Popup, OnVIPExit)

void PopupVIP::Init(UIManager& root) {
  Popup::Init(root);
  watchButton->onClick.Set({this, &PopupVIP::OnWatchClick});
  closeButton->onClick.Set({this, &PopupVIP::DeclineOffer});
}

void PopupVIP::ShowPopup(const std::string& source) {
  constexpr int kForever = -1;
  isAnswered = false;
  // Drops the callback of an earlier tutorial offer, so that a normal offer goes through the VIP
  // manager.
  onTutorialClaim = {};
  game->vipManager->vipSource = source;
  Refresh();
  Popup::ShowPopup();
  closeButton->SetActive(true);
  rewardBubbleChat->SetActive(true);
  thxBubbleChat->SetActive(false);
  TweenUtil::PopPunch(*watchButton, {}, 1, kForever, true);
}

void PopupVIP::DoUpdate(float) {
  // Standing still during a tutorial keeps Refresh from overwriting the texts of
  // ShowTutorialOffer. After an answer it keeps the accepted offer on display.
  if (!isShowing || isAnswered || game->tutorialManager->running) return;
  Refresh();  // money follows the income
  SetVideoAvailable(HasVideo(*game));
}

void PopupVIP::SetVideoAvailable(bool isAvailable) {
  watchButton->SetInteractable(isAvailable);
  videoAvailable->SetActive(isAvailable);
  iconWatchVideo->SetActive(isAvailable);
  videoLoading->SetActive(!isAvailable);
  // The endless punch from ShowPopup rests while the button can't be used.
  TweenUtil::Pause(*watchButton, !isAvailable);
}

vec2 PopupVIP::GetParticlePosition() const { return particleStartPos->ScreenPosition(); }

// ---- the offer

void PopupVIP::Refresh() {
  const VIPItem* gift = game->vipManager->GetCurrentReward();
  // Without a current reward the earlier texts stay as they are.
  if (!gift) return;
  const float bonus = game->permanentBoosterManager->GetPower(PermanentBoosterType::VipReward);
  PermanentBoosterRoot->SetActive(bonus > 0);
  PermanentBoosterEffectText->SetText(Say(CopyEnum::PERMANENTUPGRADE_EFFECT_BONUS, bonus));
  // The bonus is a percentage: a reward of 10 with a bonus of 25 gives 10 * 1.25 = 12.5.
  rewardText->SetText(Describe(*gift, gift->rewardValue * (1 + bonus / 100)));
  rewardText->SetColor(bonus > 0 ? rewardColorIncreased : rewardColorNormal);
  watchButtonText->SetText(Say(CopyEnum::VIP_BUTTON_WATCH));
  thxText->SetText(Say(CopyEnum::VIP_THANKS));
}

std::string PopupVIP::Describe(const VIPItem& gift, float value) const {
  // Used for gems, elements and candy. Cash passes the unrounded value on to GetCash instead.
  const int count = Util::RoundUp(value);
  switch (gift.rewardType) {
    case VIPItem::RewardType::Cash:
      return TextUtil::CoinFormatter(Util::CurrencyToString(game->vipManager->GetCash(value)), game->IS_IN_EVENT_WORLD);
    case VIPItem::RewardType::Gems:
      return TextUtil::GemFormatter(count);
    case VIPItem::RewardType::Elements:
      return TextUtil::ElementFormatter(gift.elementType, count);
    case VIPItem::RewardType::Candy:
      return TextUtil::CandyFormatter(gift.candyType, count);
  }
  // Reached only by a reward type that none of the cases covers, which then shows as empty text.
  return {};
}

void PopupVIP::ShowTutorialOffer(int gems, Callback<> onClaim) {
  onTutorialClaim = std::move(onClaim);
  closeButton->SetActive(false);
  // The button has to work whether or not a video is ready, since this offer needs none.
  SetVideoAvailable(true);
  // Has to follow SetVideoAvailable, which has just switched the icon on.
  iconWatchVideo->SetActive(false);
  PermanentBoosterRoot->SetActive(false);
  rewardText->SetText(TextUtil::GemFormatter(gems));
  rewardText->SetColor(rewardColorNormal);
  watchButtonText->SetText(Say(CopyEnum::FREE));
  thxText->SetText(Say(CopyEnum::VIP_THANKS_TUTORIAL));
}

// ---- the answer

void PopupVIP::OnWatchClick() {
  // isAnswered is not set here but in OnGiveRewardCallback, so the offer stays open until
  // ClaimReward calls back.
  if (isAnswered) return;
  if (onTutorialClaim)
    onTutorialClaim();
  else
    game->vipManager->ClaimReward({this, &PopupVIP::OnGiveRewardCallback});
}

void PopupVIP::OnGiveRewardCallback() {
  constexpr float kThanks = 1;  // s
  // Set before the thanks appear, so that neither button nor DoUpdate acts on the offer while they
  // show.
  isAnswered = true;
  rewardBubbleChat->SetActive(false);
  thxBubbleChat->SetActive(true);
  // The window may be closed within this second, which is why Leave checks that it still shows.
  GetEngine().tweens.Call(kThanks, {this, &PopupVIP::Leave});
}

void PopupVIP::DeclineOffer() {
  // Tests and sets the flag in one step: the first tap goes through, while a second one, or one
  // after a claim, does nothing.
  if (std::exchange(isAnswered, true)) return;
  game->vipManager->DeclineOffer();
  Leave();
}

void PopupVIP::Leave() {
  if (isShowing) vipAnimator->SetTrigger("Exit");  // on a hidden one it would wait for the next visit
}
