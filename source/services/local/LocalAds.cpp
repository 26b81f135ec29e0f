/*
 * Imitates an ad network with timers and a video sheet: Start keeps the receiver of events, Load
 * makes a type ready after a delay, and Show uses that up. Events reach the receiver through
 * home.Answer, not from inside the call, and need Start to have come first. Show also needs
 * home.main, which LocalPhone::Init sets.
 */
#include "services/local/LocalAds.h"

#include <algorithm>
#include <utility>

#include "engine/tree/Object.h"
#include "framework/copy/Say.h"
#include "framework/platform/NativeMessages.h"
#include "services/local/LocalHome.h"
#include "services/local/SheetVideo.h"

void LocalAds::Start(AdEvents& receiver, const std::string&) {
  events = &receiver;
  home.Answer(home.settings.adsStart, [this] { events->OnStarted(); });
}

void LocalAds::Load(AdsType type) {
  constexpr float kFailing = 5;  // s
  if (isLoading[int(type)]) return;
  isLoading[int(type)] = true;
  // Whether it works is settled now, not when the delay ends: a failure is told after 5 s, a
  // success after videoLoading seconds.
  const bool success = home.CanDo("loadAd");
  home.Answer(success ? home.settings.videoLoading : kFailing, [=, this] {
    // Both flags change before the event, so that the receiver may call Show or Load from inside
    // it; with isLoading still set, that Load would be ignored.
    isReady[int(type)] = success;
    isLoading[int(type)] = false;
    success ? events->OnLoaded(type) : events->OnLoadFailed(type);
  });
}

// Most placements say what the video is for. These are words of the analytics.
static std::string Title(const std::string& placement) {
  using enum CopyEnum;
  static constexpr std::pair<std::string_view, CopyEnum> kTitles[] = {{"Offline Earning", MAP_OFFLINE_EARNING_TITLE},
                                                                      {"Multiplier", HUD_COFFEETIME_AVAILABLE_1},
                                                                      {"Video Manager Gold", RECRUITMENT_GOLD_TYPE},
                                                                      {"Video Manager Silver", RECRUITMENT_SILVER_TYPE},
                                                                      {"Reroll Free Gacha", RECRUITMENT_REGULAR_TYPE}};
  const auto title = std::ranges::find_if(kTitles, [&](auto& row) { return placement.starts_with(row.first); });
  return title == std::end(kTitles) ? placement : Say(title->second);
}

// The game pauses under a video, as it does on a phone.
void LocalAds::Show(AdsType type, const std::string& placement) {
  const bool success = IsReady(type) && home.CanDo("showAd");
  // A showing uses up the ad even when it fails, so another Load must follow.
  isReady[int(type)] = false;
  if (!success) return home.Answer([=, this] { events->OnShowFailed(type, 0); });
  home.Answer([=, this] {
    const auto onReward = [this] { events->OnReward("reward", 1); };
    home.OpenSheet<SheetVideo>().Play(Title(placement), home.settings.videoLength,
                                      type == AdsType::RewardedVideo ? Callback<>(onReward) : nullptr, [=, this] {
                                        events->OnHidden(type);
                                        home.main->OnPause(false);
                                      });
    events->OnShown(type);
    home.main->OnPause(true);
  });
}

void LocalAds::ShowBanner(bool on) {
  // A call to hide before the first showing creates nothing; later calls only switch the one
  // banner on or off.
  if (!banner && on) banner = &home.PutInFront("SheetBanner");
  if (banner) banner->SetActive(on);
}

std::optional<std::string> LocalAds::Variable(const std::string& id) const {
  const auto found = home.variables.find(id);
  return found == home.variables.end() ? std::nullopt : std::optional(found->second);
}
