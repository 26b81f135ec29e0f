#pragma once
#include "engine/base/Callback.h"
#include "framework/platform/AdService.h"

// Keeps one ad of each kind ready and shows it when the game asks for it.
class AdsManager : private AdEvents {
public:
  using OnAdsComplete = Callback<bool, AdsType>;  // loaded, or not

  explicit AdsManager(AdService& service) : service(service) {}
  void Init(Callback<> onAdsInitialized, Callback<> onRewardedVideoRequested, Callback<> onRewardedVideoClicked,
            OnAdsComplete onAdsComplete);
  void InitAds(const std::string& bannerPosition, bool withBanner, bool withInterstitial, bool withRewardedVideo);
  void SetTracking(bool allowed) { service.SetTracking(allowed); }
  void SetConsent(bool allowed) { service.SetConsent(allowed); }
  void LoadAds(AdsType type);  // unless one is loaded

  void SetBannerVisibility(bool visible);
  void ShowInterstitialAd(Callback<> onShown, Callback<> onDismissed);
  // The reward comes before the end of the video, and not at all when the player leaves early.
  void ShowRewardedVideo(const std::string& placement, Callback<> onShown, Callback<> onReceivedReward,
                         Callback<> onClosed, Callback<> onFailedToPlay);

  std::string GetABTestValueFor(const std::string& id, const std::string& otherwise) const;
  bool IsMaxInitialized() const { return maxInitialized; }

  bool IsAvailable(AdsType type) const { return available[int(type)]; }  // loaded, and not used yet

  bool showingAds = false;

private:
  void RequestBanner();
  void RequestInterstitial();
  void RequestRewardedVideo();

  void OnStarted() override;
  void OnLoaded(AdsType type) override;
  void OnLoadFailed(AdsType type) override;
  void OnShown(AdsType type) override;
  void OnShowFailed(AdsType type, int error) override;
  void OnClicked(AdsType type) override;
  void OnReward(const std::string& label, int amount) override;
  void OnHidden(AdsType type) override;

  AdService& service;
  Callback<> onAdsInitialized, onRewardedVideoRequested, onRewardedVideoClicked;
  OnAdsComplete onAdsComplete;
  Callback<> onInterstitialShown, onInterstitialDismissed;
  Callback<> onRewardedVideoShown, onRewardedVideoReceivedReward, onRewardedVideoClosed, onRewardedVideoFailedToPlay;
  std::string targetBannerPosition;
  bool available[4] = {};  // by AdsType
  bool maxInitialized = false;
};
