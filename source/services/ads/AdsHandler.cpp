/*
 * Links the game to the ad service behind KVX.Ads: the public methods send requests, and the
 * service answers through the handlers bound in Init. Update asks for new ads only of the kinds
 * that InitAds has switched on. For a rewarded video, ShowRewardedVideo keeps the placement and
 * the caller's callbacks in members, from which the handlers read them back while they report to
 * tracking and mute or restore the sound. There is one set of these members, so one video runs at
 * a time.
 */
#include "services/ads/AdsHandler.h"

#include "core/data/GameConfig.h"
#include "core/data/SoundManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "debug/DebugHandler.h"
#include "framework/boot/KVX.h"
#include "framework/platform/AdsManager.h"
#include "services/analytics/TrackingHandler.h"

static TrackingHandler& Tracking(const GameManager& game) { return *game.main->gameSupport->trackingHandler; }

bool HasVideo(const GameManager& game) {
  return game.main->gameSupport->adsHandler->IsAdsAvailable(AdsType::RewardedVideo);
}

void AdsHandler::Init() {
  KVX.Ads->Init({this, &AdsHandler::OnAdsInitialized}, {this, &AdsHandler::OnRewardedVideoRequested},
                {this, &AdsHandler::OnRewardedVideoClicked}, {this, &AdsHandler::OnAdsComplete});
}

void AdsHandler::InitAds() {
  const AdsConfig& config = game->main->gameConfig->adsConfig;
  withInterstitial = config.interstitialAdsEnabled;
  withRewardedVideo = config.watchVideoEnabled;
  // adsRemoved affects only the banner; the other two kinds follow the configuration alone.
  KVX.Ads->InitAds("Footer", config.footerBannerAdsEnabled && !game->userData->adsRemoved, withInterstitial,
                   withRewardedVideo);
}

void AdsHandler::Update(float dt) {
  constexpr float kRequestTimeLimit = 30;  // s
  dtBuff += dt;
  if (dtBuff < kRequestTimeLimit) return;
  if (withInterstitial) KVX.Ads->LoadAds(AdsType::Interstitial);
  if (withRewardedVideo) KVX.Ads->LoadAds(AdsType::RewardedVideo);
  // The excess is dropped: 29.9 + 0.2 = 30.1 s starts again from 0, not from 0.1.
  dtBuff = 0;
}

// With skipVideo on, every type counts as available, whatever the service has loaded.
bool AdsHandler::IsAdsAvailable(AdsType type) const { return skipVideo || KVX.Ads->IsAvailable(type); }
bool AdsHandler::IsShowingAds() const { return KVX.Ads->showingAds; }
void AdsHandler::SetBannerVisibility(bool visible) { KVX.Ads->SetBannerVisibility(visible); }

bool AdsHandler::IsMaxInitialized() const { return KVX.Ads->IsMaxInitialized(); }
std::string AdsHandler::GetABTestValueFor(const std::string& id, const std::string& otherwise) const {
  return KVX.Ads->GetABTestValueFor(id, otherwise);
}

void AdsHandler::ShowRewardedVideo(const std::string& placement, Callback<> onShown, Callback<> onReward,
                                   Callback<> onClose) {
  if (IsShowingAds() || !IsAdsAvailable(AdsType::RewardedVideo)) return;
  // Stored before anything is shown, because the handlers read these members.
  rewardedVideoSource = placement;
  onRewardedVideoShownCallback = std::move(onShown);
  onRewardedVideoGivesReward = std::move(onReward);
  onRewardedVideoCloseCallback = std::move(onClose);
  if (skipVideo) {
    // The same handlers in the order of a video watched to its end, so the caller gets the usual
    // callbacks, here before this method returns.
    OnRewardedVideoShown();
    OnRewardedVideoReceivedReward();
    OnRewardedVideoClosed();
    game->isFromAds = false;  // nothing was paused
  } else {
    game->main->Save();
    KVX.Ads->ShowRewardedVideo(
        placement, {this, &AdsHandler::OnRewardedVideoShown}, {this, &AdsHandler::OnRewardedVideoReceivedReward},
        {this, &AdsHandler::OnRewardedVideoClosed}, {this, &AdsHandler::OnRewardedVideoFailedToPlay});
  }
}

void AdsHandler::ShowVideoForReward(const std::string& placement, Callback<> onEarned) {
  // Reward and close arrive in separate callbacks, so both lambdas share this flag, which lives on
  // after this method returns.
  const auto isEarned = std::make_shared<bool>(false);
  ShowRewardedVideo(
      placement, {}, [isEarned] { *isEarned = true; },
      [isEarned, onEarned] {
        // Reading the flag also clears it, so a repeated close would not pay twice; a video left
        // early finds false and pays nothing.
        if (std::exchange(*isEarned, false)) onEarned();
      });
}

void AdsHandler::ShowInterstitial() {
  if (game->main->debugHandler->DEBUGShouldShowInterstitial && IsAdsAvailable(AdsType::Interstitial))
    KVX.Ads->ShowInterstitialAd([this] { Tracking(*game).TrackWatchAds(TrackingType::WatchInterstitial, 0, ""); }, {});
}

void AdsHandler::OnAdsInitialized() { Tracking(*game).InitTracking(); }
void AdsHandler::OnRewardedVideoRequested() { Tracking(*game).TrackEvent(TrackingType::RewardedVideoRequest, ""); }
void AdsHandler::OnRewardedVideoClicked() { Tracking(*game).TrackEvent(TrackingType::RewardedVideoClicked, ""); }

void AdsHandler::OnAdsComplete(bool loaded, AdsType type) {
  if (loaded && type == AdsType::Banner) SetBannerVisibility(true);  // it is only loaded where it is wanted
  if (type == AdsType::RewardedVideo)
    Tracking(*game).TrackEvent(loaded ? TrackingType::RewardedVideoSuccess : TrackingType::RewardedVideoFailed, "");
}

void AdsHandler::OnRewardedVideoShown() {
  Tracking(*game).TrackEvent(TrackingType::RewardedVideoShown, "");
  Tracking(*game).TrackWatchAds(TrackingType::WatchVideo, 0, rewardedVideoSource);
  onRewardedVideoShownCallback();
  game->soundManager->MuteAudio(true);
}

void AdsHandler::OnRewardedVideoReceivedReward() {
  Tracking(*game).TrackAdsGiveReward(rewardedVideoSource);
  onRewardedVideoGivesReward();
}

void AdsHandler::OnRewardedVideoClosed() {
  // Set first, so that the callback already sees it.
  game->isFromAds = true;
  onRewardedVideoCloseCallback();
  // Returns to the player's own setting; plain unmuting would turn on sound that the player had
  // switched off.
  game->soundManager->MuteAudio(game->userData->muteSoundSetting);
}

void AdsHandler::OnRewardedVideoFailedToPlay() {
  // Asks for another video at once instead of waiting for Update's next round.
  KVX.Ads->LoadAds(AdsType::RewardedVideo);
  Tracking(*game).TrackEvent(TrackingType::RewardedVideoFailedToPlay, "");
}
