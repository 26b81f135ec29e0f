/*
 * Plays back a list of four stone counts as a chain of reveals and ends on a summary. SetupRewards
 * must run before the popup shows; the end of the entry animation then starts PushNextReward,
 * which each tap or timeout calls again. currentRewardIndex, isOnExtras and shouldShowBonus hold
 * the place in the chain. A finished video sends the same chain round once more with the extra
 * stones only.
 */
#include "popups/research/PopupElement.h"

#include "core/data/AssetManager.h"
#include "core/data/SoundManager.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "engine/base/Format.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "progression/research/ExplorationElement.h"
#include "progression/research/ExplorationManager.h"
#include "services/ads/AdsHandler.h"
#include "tutorial/TutorialManager.h"

BIND(PopupElement, Popup, pushElementLabel, pushCrystalLabel, summaryLabels, summaryCrystalLabel,
     extraElementGainAmmount, pushElementImage, pushElementGlow, summaryObject, resultBonus, buttonHit,
     extraElementButton, claimButton, closeButton, elementColors, glowColors, waitTime)

using SFX = SoundManager::SFX;

void PopupElement::Init(UIManager& root) {
  Popup::Init(root);
  buttonHit->onClick.Set({this, &PopupElement::PushNextReward});
  extraElementButton->onClick.Set({this, &PopupElement::OnClickExtraReward});
  for (Button* button : {claimButton, closeButton}) button->onClick.Set({this, &PopupElement::OnCloseButton});
}

// Needs four counts, since ShowCounts and the reveal index 0 to 3 without a check. The index
// starts at -1 because PushNextReward advances it before reading.
void PopupElement::SetupRewards(const std::vector<int>& stones, int crystalReward, int extraRewardCount) {
  rewards = stones;
  currentRewardIndex = -1;
  isOnExtras = false;
  ShowCounts(rewards);
  shouldShowBonus = crystalReward > 0;
  resultBonus->SetActive(shouldShowBonus);
  pushCrystalLabel->SetText(std::to_string(crystalReward));
  summaryCrystalLabel->SetText(std::to_string(crystalReward));
  // Stays hidden through the reveals; ShowSummary decides whether to offer it.
  extraElementButton->SetActive(false);
  extraElementGainAmmount->SetText(Format("+ {0}", extraRewardCount));
}

void PopupElement::ShowCounts(const std::vector<int>& counts) {
  for (int i = 0; i < 4; ++i) {
    summaryObject[i]->SetActive(counts[i] > 0);
    summaryLabels[i]->SetText(std::to_string(counts[i]));
  }
}

void PopupElement::ShowPopup(bool isPurchase) {
  object->MoveToFront();
  isFromIAP = isPurchase;
  Popup::ShowPopup();
}

// Other animations end here too, so only the end of the entry state may start the chain.
void PopupElement::OnAnimationExit() {
  Popup::OnAnimationExit();
  if (anim->IsInState("ui_get_element_in")) PushNextReward();
}

// ---- one after the other; a tap hurries

void PopupElement::PushNextReward() {
  // A tap can come before the timer fires. Without this the old timer would still run and cut the
  // next reveal short.
  waiting.Kill();
  // A timer left over from a popup that has since closed ends here.
  if (!isShowing) return;
  buttonHit->SetInteractable(true);
  // Colours with a count of 0 are skipped. With {0, 3, 0, 2} the index goes from -1 to 1, then 3,
  // then 4, where the gems come if there are some. The next call makes it 5, and as the exchange
  // has cleared the flag, the summary follows.
  const std::vector<int>& counts = isOnExtras ? extraRewards : rewards;
  while (++currentRewardIndex < 4 && counts[currentRewardIndex] == 0) continue;
  if (currentRewardIndex < 4) {
    ShowStone(currentRewardIndex);
    Push("Push");
  } else if (std::exchange(shouldShowBonus, false)) {
    Push("PushCrystal");
  } else {
    ShowSummary();
  }
}

void PopupElement::ShowStone(int index) {
  pushElementImage->SetPicture(game->assetManager->GetElementImage(ExplorationElement(index), false));
  pushElementGlow->SetColor(glowColors[index]);
  pushElementLabel->SetText(std::to_string((isOnExtras ? extraRewards : rewards)[index]));
  pushElementLabel->SetColor(elementColors[index]);
}

// Every reveal arms the timer for its successor, so the chain runs on without taps. The summary
// does not pass through here and therefore stays.
void PopupElement::Push(const char* trigger) {
  Play(trigger);
  game->soundManager->playSFX(SFX::PushExplorationReward);
  waiting = GetEngine().tweens.Call(waitTime, {this, &PopupElement::PushNextReward});
}

void PopupElement::ShowSummary() {
  buttonHit->SetInteractable(false);
  if (isOnExtras) {
    StartExtraRewardBounce();
    return Play("SummaryIdle");
  }
  // Bought stones get no offer, nor does a player who has not finished the guide's step or has no
  // video at hand.
  extraElementButton->SetActive(game->tutorialManager->IsDone(TutorialEvent::FirstOngoingExploration) && !isFromIAP &&
                                HasVideo(*game));
  Play("Summary");
}

// ---- more for a video

void PopupElement::OnClickExtraReward() {
  // Hidden at once, so that a second tap cannot ask for another video.
  extraElementButton->SetActive(false);
  game->main->gameSupport->adsHandler->ShowRewardedVideo("Expedition Extra Reward", {}, {},
                                                         {this, &PopupElement::OnExtraElementAdFinish});
  game->soundManager->playSFX(SFX::ButtonHit);
}

// The summary gets the sum, the reveal only the extras: {2, 0, 1, 0} with {1, 0, 0, 3} more
// reveals 1 and 3, then shows 3, 0, 1, 3. isOnExtras must be set before PushNextReward, which
// picks its list by it. The gems do not come again, as their flag was cleared in the first round.
void PopupElement::OnExtraElementAdFinish() {
  extraRewards = game->explorationManager->ClaimExtraReward();
  std::vector<int> sum = rewards;
  for (int i = 0; i < 4; ++i) sum[i] += extraRewards[i];
  ShowCounts(sum);
  isOnExtras = true;
  currentRewardIndex = -1;
  PushNextReward();
}

void PopupElement::StartExtraRewardBounce() {
  // Only the colours that have grown bounce.
  for (int i = 0; i < 4; ++i)
    if (extraRewards[i] > 0) GetEngine().tweens.Start(*summaryObject[i]).PunchScale(vec2(0.5f), 0.3f);
}

void PopupElement::OnCloseButton() {
  ClosePopup(true);
  game->soundManager->playSFX(SFX::ButtonHit);
}
