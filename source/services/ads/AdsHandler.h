#pragma once
#include <concepts>
#include <string>

#include "core/startup/Manager.h"
#include "engine/base/Callback.h"
#include "framework/platform/AdsType.h"

// Shows videos that players watch for a reward.
class AdsHandler : public Manager {
public:
  void Init();
  void InitAds();  // loads what the configuration allows
  void Update(float dt);

  bool IsAdsAvailable(AdsType type) const;
  bool IsShowingAds() const;
  // Does nothing without a video or while another one plays, and never calls back when one fails to play. The reward
  // comes before its end, and not at all when the player leaves early.
  void ShowRewardedVideo(const std::string& placement, Callback<> onShown, Callback<> onReward, Callback<> onClose);
  void ShowVideoForReward(const std::string& placement, Callback<> onEarned);  // once it has closed
  void ShowInterstitial();
  void SetBannerVisibility(bool visible);
  void ToggleSkipVideo() { skipVideo = !skipVideo; }

  // The service's variants of the game, by player.
  bool IsMaxInitialized() const;
  std::string GetABTestValueFor(const std::string& id, const std::string& otherwise) const;
  bool GetABTestValueFor(const std::string& id, std::same_as<bool> auto otherwise) const {
    return GetABTestValueFor(id, std::string(otherwise ? "true" : "false")) == "true";
  }

private:
  void OnAdsInitialized();
  void OnRewardedVideoRequested();
  void OnRewardedVideoClicked();
  void OnAdsComplete(bool loaded, AdsType type);
  void OnRewardedVideoShown();
  void OnRewardedVideoReceivedReward();
  void OnRewardedVideoClosed();
  void OnRewardedVideoFailedToPlay();

  float dtBuff = 0;  // s since the last look for new ads
  bool withInterstitial = false, withRewardedVideo = false;
  Callback<> onRewardedVideoShownCallback, onRewardedVideoGivesReward, onRewardedVideoCloseCallback;
  std::string rewardedVideoSource;
  bool skipVideo = false;  // every video succeeds at once
};

bool HasVideo(const GameManager& game);  // one is ready to be watched for a reward
