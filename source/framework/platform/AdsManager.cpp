/*
 * Stands between the game and the ad service: it asks for ads, shows them and passes the service's
 * events on to the game's callbacks. Init hands this object to the service as the receiver of
 * those events. Two pieces of state steer the rest: which types have an ad available, and one flag
 * for an ad being shown, shared by interstitials and rewarded videos.
 */
#include "framework/platform/AdsManager.h"

#include "framework/boot/AppConfig.h"
#include "framework/boot/GDPRManager.h"
#include "framework/boot/KVX.h"

void AdsManager::Init(Callback<> initialized, Callback<> requested, Callback<> clicked, OnAdsComplete complete) {
  onAdsInitialized = std::move(initialized);
  onRewardedVideoRequested = std::move(requested);
  onRewardedVideoClicked = std::move(clicked);
  onAdsComplete = std::move(complete);
  // Comes last, so that the first events already find the callbacks stored above.
  service.Start(*this, KVX.Config->GetAdMediationKey());
}

void AdsManager::InitAds(const std::string& bannerPosition, bool withBanner, bool withInterstitial,
                         bool withRewardedVideo) {
  // Has to be set before the banner is loaded, as RequestBanner reads it.
  targetBannerPosition = bannerPosition;
  if (withBanner) LoadAds(AdsType::Banner);
  if (withInterstitial) LoadAds(AdsType::Interstitial);
  if (withRewardedVideo) LoadAds(AdsType::RewardedVideo);
}

void AdsManager::LoadAds(AdsType type) {
  if (type == AdsType::Offerwall || IsAvailable(type)) return;
  if (type == AdsType::RewardedVideo) return RequestRewardedVideo();
  // Whatever is neither sorted out above nor a banner ends up as an interstitial, so a new type
  // needs a branch of its own.
  type == AdsType::Banner ? RequestBanner() : RequestInterstitial();
}

// Only the exact text "Footer" asks for the bottom; "footer" or an empty text does not.
void AdsManager::RequestBanner() { service.LoadBanner(KVX.Config->GetMaxBannerID(), targetBannerPosition == "Footer"); }

void AdsManager::RequestInterstitial() { service.Load(AdsType::Interstitial, KVX.Config->GetMaxInterstitialID()); }

void AdsManager::RequestRewardedVideo() {
  if (showingAds) return;
  service.Load(AdsType::RewardedVideo, KVX.Config->GetMaxRewardedVideoID());
  onRewardedVideoRequested();
}

void AdsManager::SetBannerVisibility(bool visible) {
  if (IsAvailable(AdsType::Banner)) service.ShowBanner(visible);
}

void AdsManager::ShowInterstitialAd(Callback<> shown, Callback<> dismissed) {
  // Stored before Show, so that the events of this ad do not reach the callbacks of the one
  // before.
  onInterstitialShown = std::move(shown);
  onInterstitialDismissed = std::move(dismissed);
  showingAds = true;
  service.Show(AdsType::Interstitial, "");
}

void AdsManager::ShowRewardedVideo(const std::string& placement, Callback<> shown, Callback<> reward, Callback<> closed,
                                   Callback<> failed) {
  onRewardedVideoShown = std::move(shown);
  onRewardedVideoReceivedReward = std::move(reward);
  onRewardedVideoClosed = std::move(closed);
  onRewardedVideoFailedToPlay = std::move(failed);
  showingAds = true;
  service.IsReady(AdsType::RewardedVideo) ? service.Show(AdsType::RewardedVideo, placement)
                                          : OnLoadFailed(AdsType::RewardedVideo);
}

std::string AdsManager::GetABTestValueFor(const std::string& id, const std::string& otherwise) const {
  // The fallback serves only a variable that is absent; one that is present but empty comes back
  // empty.
  return service.Variable(id).value_or(otherwise);
}

void AdsManager::OnStarted() {
  maxInitialized = true;
  // Consent goes first, so that loads which the game starts from onAdsInitialized come after the
  // player's choice.
  SetConsent(KVX.GDPR->data.advertisingEnabled);
  onAdsInitialized();
}

void AdsManager::OnLoaded(AdsType type) {
  available[int(type)] = true;
  onAdsComplete(true, type);
}

void AdsManager::OnLoadFailed(AdsType type) {
  available[int(type)] = false;
  if (type == AdsType::RewardedVideo) RequestRewardedVideo();
  // A banner never sets the flag, so its failure must not clear it under an interstitial or a
  // video that is running.
  if (type != AdsType::Banner) showingAds = false;
  if (type == AdsType::Interstitial) RequestInterstitial();
  onAdsComplete(false, type);
}

void AdsManager::OnShown(AdsType type) {
  type == AdsType::RewardedVideo ? onRewardedVideoShown() : onInterstitialShown();
}

void AdsManager::OnShowFailed(AdsType type, int) {
  // Treated like a failed load: the ad is marked as gone, another is requested and the game hears
  // of it through onAdsComplete.
  if (type == AdsType::Interstitial) return OnLoadFailed(type);
  available[int(type)] = showingAds = false;  // so that another one can be loaded at once
  onRewardedVideoFailedToPlay();
}

void AdsManager::OnClicked(AdsType type) {
  if (type == AdsType::RewardedVideo) onRewardedVideoClicked();
}

void AdsManager::OnReward(const std::string&, int) {
  onRewardedVideoReceivedReward();
  // Cleared before the video is hidden, because RequestRewardedVideo, which OnHidden calls first,
  // does nothing while the flag is set.
  showingAds = false;
}

void AdsManager::OnHidden(AdsType type) {
  if (type == AdsType::RewardedVideo) {
    RequestRewardedVideo();
    onRewardedVideoClosed();
  } else {
    RequestInterstitial();
    onInterstitialDismissed();
  }
  // The ad requested above cannot be marked as gone by this, since OnLoaded comes in a frame of
  // its own.
  available[int(type)] = false;
  showingAds = false;
}
