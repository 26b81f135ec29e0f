/*
 * Runs the expedition page as three screens, for preparing, waiting and claiming, of which the
 * manager's state decides the one shown. RefreshShownScreen is the switch: it stops the sounds and
 * texts of the last screen before it fills the next, and launching, resetting and claiming all end
 * up there. DoUpdate only keeps the visible screen's buttons and timer current. The flag
 * hasReturned passes from screen to screen and tells whether a launch or a return still has to be
 * played. Init must come first, as nearly everything here needs the game and the manager.
 */
#include "popups/research/ExplorationPage.h"

#include "core/data/AssetManager.h"
#include "core/data/GameConfig.h"
#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/GemSkip.h"
#include "core/save/CloudSave.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/TextUtil.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Careful.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "framework/copy/Say.h"
#include "popups/research/ExplorationEntry.h"
#include "popups/research/PopupElement.h"
#include "progression/modifiers/PermanentBoosterManager.h"
#include "progression/modifiers/PermanentBoosterType.h"
#include "progression/research/ExplorationManager.h"
#include "services/ads/AdsHandler.h"
#include "services/analytics/TrackingHandler.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/TweenUtil.h"
#include "ui/frame/UIManager.h"

BIND(ExplorationPage, Component, ongoingExplorationTitle, ongoingExplorationRewardCount,
     ongoingExplorationRemainingDuration, skipAmmountText, skipGemCostText, ongoingExplorationSkipTutorialText,
     explorationClaimTitle, dynamicText, PermanentBoosterTimeEffectText, PermanentBoosterRewardEffectText,
     explorationPrepPage, explorationOngoingPage, explorationClaimPage, entryHolder, skipOngoingExplorationAd,
     skipOngoingExplorationGem, normalSkipExploration, loadingSkipExploration, explorationRewardSilhouette,
     PermanentBoosterTimeRoot, PermanentBoosterRewardRoot, ongoingExplorationOtherElements, entries, resetButton,
     skipOngoingExplorationButton, explorationClaimButton, ongoingExplorationBoostedDropImage,
     ongoingExplorationTimerBar, monitorAnimator, resetPopupSprite, watchAdSprite)

using SFX = SoundManager::SFX;

void ExplorationPage::Init(GameManager& newGame) {
  constexpr int kForever = -1;
  game = &newGame;
  manager = game->explorationManager.get();
  resetButton->onClick.Set({this, &ExplorationPage::ShowResetPopup});
  explorationClaimButton->onClick.Set({this, &ExplorationPage::OnClaimButtonPressed});
  skipOngoingExplorationButton->onClick.Set({this, &ExplorationPage::SkipExploration});
  // The endless pulse of each button is created once and paused at once. The screens later only
  // pause or resume it, so no second pulse piles up on a button.
  for (Button* button : {entries[0]->BeginExplorationButton, entries[1]->BeginExplorationButton,
                         entries[2]->BeginExplorationButton, skipOngoingExplorationButton, explorationClaimButton}) {
    TweenUtil::PopPunch(*button, {}, 1, kForever, true);
    TweenUtil::Pause(*button);
  }
}

void ExplorationPage::OnDisable() {
  // The page can be disabled before Init has set the game, and stopping the sound needs it.
  if (game) StopSFXExploringLoop();
}

void ExplorationPage::DoUpdate() {
  // Whether a video is ready can change while the player looks at the page, so the button is
  // checked each frame.
  if (explorationPrepPage->IsActive()) UpdateResetButton();
  if (!explorationOngoingPage->IsActive()) return;
  UpdateOngoingExplorationTimer();
  UpdateSkipExplorationButton();
}

// ---- what it shows

void ExplorationPage::RefreshShownScreen() {
  // The old routines stop first; otherwise a second refresh of the waiting screen would leave two
  // of them writing the same text and playing the same sound.
  dynamicTexts.Stop();
  StopSFXExploringLoop();
  Careful::Restart(*object);
  // The manager has to report at most one of the two, as each one opens its own page. With
  // neither, the preparation page is shown.
  const bool isUnderWay = manager->GetCurrentExploration(), isBack = manager->HasFinishedExploration();
  explorationPrepPage->SetActive(!isUnderWay && !isBack);
  explorationOngoingPage->SetActive(isUnderWay);
  explorationClaimPage->SetActive(isBack);
  // The launch buttons pulse on the preparation screen only.
  for (ExplorationEntry* entry : entries) TweenUtil::Pause(*entry->BeginExplorationButton, isUnderWay || isBack);
  if (isBack)
    ShowExplorationClaimScreen();
  else if (isUnderWay)
    ShowExplorationOngoingScreen();
  else
    ShowExplorationPrepScreen();
}

void ExplorationPage::SetMonitor(const char* trigger) { monitorAnimator->SetTrigger(trigger); }

void ExplorationPage::ShowExplorationPrepScreen() {
  for (auto length : {ExplorationLength::Short, ExplorationLength::Medium, ExplorationLength::Long})
    UpdateEntry(length, manager->GetNextExploration(length));
  // Must follow the loop, since it replaces the medium offer the loop has just put there.
  if (game->tutorialManager->IsRunning(TutorialEvent::FirstExploration))
    UpdateEntry(ExplorationLength::Medium, manager->GetTutorialExploration());
  UpdateResetButton();
  // The next waiting screen will then play the launch instead of showing a trip already under way.
  hasReturned = true;
  SetMonitor("Preparation");
}

void ExplorationPage::UpdateEntry(ExplorationLength place, const Exploration& exploration) {
  // The enum value is the index into the entries. The expedition is captured by copy, because the
  // button may be pressed long after the reference passed in has gone.
  entries[int(place)]->UpdateData(*game, exploration, [this, exploration] { Launch(exploration); });
}

void ExplorationPage::UpdateResetButton() {
  // The first reset is free; once it is used, the button needs a video that is ready.
  resetButton->SetInteractable(HasVideo(*game) || !game->userData->gameplayData->explorationItem->hasReseted);
}

static std::string TitleOf(const Exploration& sent) {
  const std::string length = TimeUtil::TimeToString(sent.timer->duration, TimeUtil::kWordDash);
  return TextUtil::ToUpper(Format("{0} Expedition", length));
}

void ExplorationPage::ShowExplorationOngoingScreen() {
  constexpr float kLaunch = 3;  // s
  const Exploration& exploration = *manager->GetCurrentExploration();
  ongoingExplorationTitle->SetText(TitleOf(exploration));
  ongoingExplorationRewardCount->SetText(ExplorationEntry::RewardText(*game, exploration));
  ongoingExplorationBoostedDropImage->SetPicture(game->assetManager->GetElementImage(exploration.boostedElement, true));
  ongoingExplorationOtherElements->SetActive(exploration.boostAmmount < 1);
  UpdateOngoingExplorationTimer();
  UpdateSkipExplorationButton();
  // Coming from the preparation screen the flag is true, so the launch plays and the sound loop
  // waits 3 s. It is false from then on, so a second refresh during the same trip shows "Ongoing"
  // with the sound at once.
  const bool hasJustLeft = std::exchange(hasReturned, false);
  SetMonitor(hasJustLeft ? "Launch" : "Ongoing");
  StartSFXExploringLoop(hasJustLeft ? kLaunch : 0);
  dynamicTexts = StartRoutine(AnimateDynamicText());
}

void ExplorationPage::UpdateOngoingExplorationTimer() {
  // Needs a current expedition with a timer, so it may be called only while one is under way.
  const Timer& timer = *game->userData->gameplayData->explorationItem->currentExploration->timer;
  const std::string left = TimeUtil::TimeToString(timer.remaining, {.days = false, .count = 3});
  ongoingExplorationRemainingDuration->SetText(left + " left");
  // The bar runs down: a completion of 0.25 leaves it at 0.75.
  ongoingExplorationTimerBar->SetValue(1 - timer.completion);
}

bool ExplorationPage::IsSkipFree() const {
  return game->tutorialManager->IsRunning(TutorialEvent::FirstOngoingExploration);
}

void ExplorationPage::UpdateSkipExplorationButton() {
  // A free skip comes before gems, and gems before a video. SkipExploration tests in the same
  // order, so the two have to change together, or the button would show one price and take
  // another.
  const bool isFree = IsSkipFree(), isForGems = game->main->gameConfig->generalConfig.explorationSkipUseGems;
  const bool hasVideo = HasVideo(*game), canSkip = isFree || isForGems || hasVideo;
  if (ongoingExplorationSkipTutorialText->SetActive(isFree)) Careful::Restart(*skipOngoingExplorationButton);
  skipAmmountText->SetActive(!isFree);
  skipOngoingExplorationGem->SetActive(!isFree && isForGems);
  skipOngoingExplorationAd->SetActive(!isFree && !isForGems);
  normalSkipExploration->SetActive(hasVideo);
  loadingSkipExploration->SetActive(!hasVideo);
  skipGemCostText->SetText(TextUtil::GemFormatter(manager->GetSkipCost()));
  skipAmmountText->SetText("-" + TimeUtil::TimeToString(manager->GetSkipAmmount(isForGems), TimeUtil::kLetters));
  skipOngoingExplorationButton->SetInteractable(canSkip);
  // The button pulses only while it can be pressed.
  TweenUtil::Pause(*skipOngoingExplorationButton, !canSkip);
}

void ExplorationPage::ShowExplorationClaimScreen() {
  explorationClaimTitle->SetText(TitleOf(*game->userData->gameplayData->explorationItem->currentExploration));
  const std::vector<int>& rewards = manager->GetReward();
  // One silhouette per element, shown where something was found: rewards of 3, 0, 1, 0 show the
  // first and the third. The list must hold at least four numbers.
  for (int i = 0; i < 4; ++i) explorationRewardSilhouette[i]->SetActive(rewards[i] > 0);
  // The flag is false if the waiting screen was the last one shown; then the return is played with
  // its sound. Setting it to true makes a further refresh show "Claim" quietly.
  if (std::exchange(hasReturned, true)) {
    SetMonitor("Claim");
  } else {
    SetMonitor("Return");
    game->soundManager->playSFX(SFX::EndExploration);
  }
  TweenUtil::Pause(*explorationClaimButton, false);
}

void ExplorationPage::RefreshPermanentBoosterLayout() {
  const PermanentBoosterManager& boosters = *game->permanentBoosterManager;
  const float time = boosters.GetPower(PermanentBoosterType::ExplorationTime);
  const float reward = boosters.GetPower(PermanentBoosterType::ExplorationReward);
  // A power of 0 hides the block; 20 shows it as "-20%" for the time, while the reward is written
  // without a sign.
  PermanentBoosterTimeRoot->SetActive(time > 0);
  PermanentBoosterTimeEffectText->SetText(Format("-{0}%", time));
  PermanentBoosterRewardRoot->SetActive(reward > 0);
  PermanentBoosterRewardEffectText->SetText(Format("{0}%", reward));
}

// ---- other offers

void ExplorationPage::Launch(const Exploration& exploration) {
  // While the entries are being dealt, a launch is ignored, as the offers change in the middle of
  // that movement.
  if (dealing.IsPlaying()) return;
  manager->StartExploration(exploration);
  RefreshShownScreen();
}

void ExplorationPage::ShowResetPopup() {
  if (dealing.IsPlaying()) return;
  ++GamePlayData(*game).user_ui_expedition_reset;
  // A free reset happens at once, without a question; only later ones ask for a video.
  if (!game->userData->gameplayData->explorationItem->hasReseted) return resetOptions();
  game->uiManager->ShowConfirmDialog({.message = Say(CopyEnum::EXPEDITION_REFRESH_POPUP),
                                      .sprite = resetPopupSprite,
                                      .onClick = {this, &ExplorationPage::OnClickResetPopup},
                                      .buttonSprite = watchAdSprite,
                                      .buttonText = Say(CopyEnum::EXPEDITION_REFRESH_BUTTON),
                                      .withAds = true});
}

// Midnight may have brought a free one while the question was open.
void ExplorationPage::OnClickResetPopup() {
  if (!game->userData->gameplayData->explorationItem->hasReseted) return resetOptions();
  game->main->gameSupport->adsHandler->ShowVideoForReward("Expedition Refresh Chance",
                                                          {this, &ExplorationPage::resetOptions});
}

void ExplorationPage::resetOptions() {
  constexpr float kAway = -1200, kThere = -315;
  // The flag is set and the offers advance before the movement starts, so the refresh halfway
  // through already finds the new ones.
  manager->FlagHasReset();
  manager->AdvanceCycles();
  game->soundManager->playSFX(SFX::ResetExploration);
  // The entries leave for 0.5 s, are refilled while they are away, wait 0.2 s and return in 0.5 s.
  // For these 1.2 s IsPlaying holds back launches and further resets. They come to rest at kThere
  // wherever they started, so that value has to match their place in the layout.
  dealing = GetEngine()
                .tweens.Start(*entryHolder)
                .MoveY(kAway, 0.5f, Easing::InBack)
                .Call({this, &ExplorationPage::RefreshShownScreen})
                .Wait(0.2f)
                .MoveY(kThere, 0.5f, Easing::OutBack);
}

// ---- coming home sooner

void ExplorationPage::SkipExploration() {
  // The trip may have ended since the button was last drawn.
  if (!manager->GetCurrentExploration()) return;
  if (IsSkipFree()) {
    Timer& timer = *manager->GetCurrentExploration()->timer;
    // The shift is the whole remaining time with its sign turned, so nothing is left to wait for.
    timer.CalibrateTime(-timer.remaining, *game->timeManager);
  } else if (game->main->gameConfig->generalConfig.explorationSkipUseGems) {
    SkipExplorationWithGem();
  } else {
    SkipExplorationWithAd();
  }
}

void ExplorationPage::SkipExplorationWithGem() {
  // The payment comes first, and without it nothing else happens. The save comes last, so that it
  // covers both the gems spent and the time gained.
  if (!GemSkip::Pay(*game, manager->GetSkipCost(), "Time Cut Duration for Expedition")) return;
  manager->SkipTimeCurrentExploration(true);
  game->soundManager->playSFX(SFX::GetCrystal);
  game->cloudSave->AutoSaveCloud();
}

void ExplorationPage::SkipExplorationWithAd() {
  // The time is cut only when the video grants its reward. The false marks a skip without gems,
  // the same distinction GetSkipAmmount makes for the text on the button.
  game->main->gameSupport->adsHandler->ShowVideoForReward("Expedition speed up",
                                                          [this] { manager->SkipTimeCurrentExploration(false); });
}

// ---- back home

void ExplorationPage::OnClaimButtonPressed() {
  if (!manager->HasFinishedExploration()) return;
  // Kept as a copy of its own, so that the reward page does not depend on what the manager holds
  // after the claim. The crystals and the extra count are read after the claim too, and this order
  // should stay.
  const std::vector<int> rewards = manager->ClaimReward();
  PopupElement& rewardPage = *game->uiManager->popupElement;
  rewardPage.SetupRewards(rewards, manager->lastCrystalReward, manager->GetExtraRewardCount());
  rewardPage.ShowPopup();
  // With the reward taken, the manager's new state decides which screen lies behind the reward
  // page.
  RefreshShownScreen();
}

// ---- sounds and words of the way

void ExplorationPage::StartSFXExploringLoop(float delay) { exploringSFX = StartRoutine(PlaySFXExploring(delay)); }

void ExplorationPage::StopSFXExploringLoop() {
  // Stopping the routine prevents the next round, but the sound already playing has to be stopped
  // separately.
  exploringSFX.Stop();
  game->soundManager->stopSFX(SFX::Exploring);
}

Routine ExplorationPage::PlaySFXExploring(float delay) {
  const float length = game->soundManager->getSFXDuration(SFX::Exploring);
  co_await Wait{delay};
  // A length of 0 skips the loop, which would otherwise start the sound again and again without a
  // pause.
  while (length > 0) {
    game->soundManager->playSFX(SFX::Exploring);
    co_await Wait{length};
  }
}

static std::vector<std::string> WaitingPhrases() {
  std::vector<std::string> phrases;
  // The phrases are numbered from 1 without gaps, and the first missing one, returned as "null",
  // ends the list. If number 3 were missing, number 4 would never be read.
  for (int i = 1;; ++i) {
    const std::string phrase = Say(Format("EXPEDITION_ONGOING_DYNAMIC_{0}", i));
    if (phrase == "null") return phrases;
    phrases.push_back(phrase);
  }
}

// One phrase after the other, never the same twice, with dots that count the seconds.
Routine ExplorationPage::AnimateDynamicText() {
  constexpr float minPhraseTime = 6, maxPhraseTime = 10;  // s
  const std::vector<std::string> phrases = WaitingPhrases();
  const int count = int(phrases.size());
  Random& random = GetEngine().random;
  dynamicText->SetText("");
  // The step is at least 1 and less than count, so the next phrase always differs from the last
  // when there are two or more. With 5 phrases and said at 3, the steps 1 to 4 lead to 4, 0, 1 or
  // 2. A phrase can come back later. An empty list ends the loop at once.
  for (int said = random.Below(count); count > 0; said = (said + 1 + random.Below(count - 1)) % count) {
    const float time = random.Between(minPhraseTime, maxPhraseTime);
    std::string dots;
    // One step per second, so a time of 6.4 gives seven steps, from t = 0 to t = 6. The dots go
    // from one to three and then start again at one.
    for (float t = 0; t < time; ++t) {
      dots = dots.size() < 3 ? dots + "." : ".";
      dynamicText->SetText(phrases[said] + dots);
      co_await Wait{1};
    }
  }
}
