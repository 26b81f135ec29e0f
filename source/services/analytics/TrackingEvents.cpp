// How events go out, and what most of them tell.
#include <algorithm>
#include <cctype>
#include <cstdio>

#include "core/economy/EarningManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/util/Util.h"
#include "engine/base/Format.h"
#include "framework/boot/KVX.h"
#include "framework/platform/TrackingManager.h"
#include "services/analytics/TrackingHandler.h"

// That of its type with a small letter, but for some.
static std::string NameOf(TrackingType type) {
  // The cases are the names that do not follow from the type. Changing one starts a new event in
  // the analytics and splits its history.
  switch (type) {
    using enum TrackingType;
    case RewardedVideoRequest:
      return "rewardedVideo_request";
    case RewardedVideoSuccess:
      return "rewardedVideo_success";
    case RewardedVideoFailed:
      return "rewardedVideo_failed";
    case RewardedVideoFailedToPlay:
      return "rewardedVideo_failedToPlay";
    case RewardedVideoShown:
      return "rewardedVideo_shown";
    case RewardedVideoClicked:
      return "rewardedVideo_clicked";
    case WatchInterstitial:
      return "interstitialVideo";
    case Tutorial:
      return "Tutorial";
    case VirtualGems:
      return "Gems";
    case WorldsManagerBug:
      return "WorldsManager: UpdateWorldDataWithNewWorld Earth index reset";
    default:
      // A copy, since its first letter is changed in place: BuyIAP becomes buyIAP.
      std::string name(Enum::Name(type));
      name[0] = char(std::tolower(name[0]));
      return name;
  }
}

TrackingItem& TrackingHandler::GetTrackingItem(TrackingType type) {
  TrackingItem& item = trackingItems[type];
  // Named on first use only, so a name that a method has put in afterwards, as TrackAdsGiveReward
  // does, stays.
  if (item.eventName.empty()) item.eventName = NameOf(type);
  return item;
}

// The counter goes up after sending, and also when there is no tracking manager to send to. A
// payload filled beforehand therefore tells how many events came before its own.
void TrackingHandler::TrackFirebaseEvent_(const std::string& name, const Analytics::Parameters& payload) {
  if (KVX.Tracking) KVX.Tracking->TrackFirebaseEvent(name, payload);
  ++trackingData->sendTrackEventOrder;
}

// Social events leave sendTrackEventOrder alone; it counts the Firebase side.
void TrackingHandler::TrackSocialEvent(const std::string& name, const Analytics::Parameters& payload) {
  if (KVX.Tracking) KVX.Tracking->TrackFacebookEvent(name, payload);
}

// Sends the same name and payload to both services, yet counts as one event.
void TrackingHandler::TrackGeneric(const TrackingItem& item) {
  TrackFirebaseEvent_(item.eventName, item.payload);
  TrackSocialEvent(item.eventName, item.payload);
}

void TrackingHandler::TrackEvent(TrackingType type, const std::string& val) {
  TrackingItem& item = GetTrackingItem(type);
  // The value stays in the stored payload until the next call for this type replaces it.
  item.payload["val"] = val;
  TrackGeneric(item);
}

void TrackingHandler::FillPayloadBasic(Analytics::Parameters& payload) const {
  const auto hours = [](int seconds) {
    char text[32];
    // The decimal point in the divisor keeps the fraction: 5400 seconds become 1.500 hours.
    std::snprintf(text, sizeof text, "%.3f", seconds / 3600.);
    return std::string(text);
  };
  const auto& world = game->userData->gameplayData->currentWorldData;
  payload["playTimeActive"] = hours(trackingData->playTimeActiveInSeconds);
  payload["playTimeTotal"] = hours(trackingData->playTimeTotalInSeconds);
  // Without a current world the event is told as coming from Earth.
  payload["currentWorld"] = world ? world->worldName : "Earth";
}

void TrackingHandler::FillPayloadBasicGame(Analytics::Parameters& payload) const {
  constexpr int kTrains = 1;
  const PlayerData& player = *game->userData->gameplayData;
  const auto active = [](auto& stations) {
    return std::to_string(std::ranges::count_if(stations, [](auto& station) { return station->isActive; }));
  };
  // Needs a current world, whereas FillPayloadBasic can do without one.
  const PlayerWorldData& world = *player.currentWorldData;
  // Until the game is ready, the rate kept with the world stands in for that of the earning
  // manager.
  const double earning = game->IS_GAME_READY ? game->earningManager->GetEarningPerSecond() : world.moneyPerSec;
  payload["totalGate"] = active(world.counters);
  payload["totalRocket"] = active(world.rocketStation->rocketItems);
  payload["totalTrain"] = std::to_string(kTrains);
  payload["currentCash"] = Util::CurrencyToTrackingData(player.currentMoney);
  // The count before this event is sent, as sending is what raises it.
  payload["sendTrackEventOrder"] = std::to_string(trackingData->sendTrackEventOrder);
  payload["lifetimeCash"] = Util::CurrencyToTrackingData(player.lifetimeEarning);
  payload["gemsCurrent"] = std::to_string(player.currentGems);
  payload["gemsSpend"] = std::to_string(player.totalSpendGems);
  // The rate is per second: 2.5 a second is told as 150 a minute.
  payload["earningCashPerMinute"] = Util::CurrencyToTrackingData(earning * 60);
}
