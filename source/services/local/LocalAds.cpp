#include "services/local/LocalAds.h"

#include "services/local/LocalHome.h"

void LocalAds::Start(AdEvents& receiver) {
  events = &receiver;
  home.Answer(home.settings.adsStart, [this] { events->OnStarted(); });
}

void LocalAds::Load(AdsType type) {
  constexpr float kFailing = 5;  // s
  if (isLoading[int(type)]) return;
  isLoading[int(type)] = true;
  const bool success = home.CanDo("loadAd");
  home.Answer(success ? home.settings.videoLoading : kFailing, [=, this] {
    isReady[int(type)] = success;
    isLoading[int(type)] = false;
    success ? events->OnLoaded(type) : events->OnLoadFailed(type);
  });
}

void LocalAds::Show(AdsType type, const std::string&) {
  const bool success = IsReady(type) && home.CanDo("showAd");
  isReady[int(type)] = false;
  home.Answer([=, this] { success ? events->OnShown(type) : events->OnShowFailed(type, 0); });
  if (!success) return;
  home.Answer(home.settings.videoLength, [=, this] {
    if (type == AdsType::RewardedVideo) events->OnReward("reward", 1);
    events->OnHidden(type);
  });
}

void LocalAds::ShowBanner(bool) {}

std::optional<std::string> LocalAds::Variable(const std::string& id) const {
  const auto found = home.variables.find(id);
  return found == home.variables.end() ? std::nullopt : std::optional(found->second);
}
