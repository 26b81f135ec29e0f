/*
 * Keeps one stored event per tracking type, sends it to Firebase alone or to Facebook too, and
 * reports play time and sessions. Init names the events and restores or starts the counts;
 * InitTracking connects the services. A session method fills the payload of its type, adds its own
 * keys and then sends by type, so the stored payload links the two steps and filling must come
 * first. Send raises sendTrackEventOrder, which Fill writes into the next payload. Update adds up
 * the play time that these payloads report.
 */
#include "services/analytics/TrackingHandler.h"

#include <algorithm>
#include <cctype>
#include <cstdio>

#include "core/data/Parameter.h"
#include "core/economy/EarningManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/util/Util.h"
#include "engine/base/Enum.h"
#include "engine/base/Format.h"
#include "engine/tree/Engine.h"
#include "framework/boot/KVX.h"
#include "framework/platform/FirebaseManager.h"
#include "framework/platform/NativeWrapper.h"
#include "framework/platform/TrackingManager.h"
#include "framework/save/SaveDataManager.h"
#include "ui/frame/UIManager.h"

static constexpr int64_t kDay = 24 * 60 * 60;  // s

// The engine clock runs in milliseconds, while the saved times are in seconds.
int64_t TrackingHandler::Now() const { return game->GetEngine().clock.Now() / 1000; }

// Most events are called like their type.
static std::string EventName(TrackingType type) {
  switch (type) {
    case TrackingType::RewardedVideoRequest:
      return "rewardedVideo_request";
    case TrackingType::RewardedVideoSuccess:
      return "rewardedVideo_success";
    case TrackingType::RewardedVideoFailed:
      return "rewardedVideo_failed";
    case TrackingType::RewardedVideoFailedToPlay:
      return "rewardedVideo_failedToPlay";
    case TrackingType::RewardedVideoShown:
      return "rewardedVideo_shown";
    case TrackingType::RewardedVideoClicked:
      return "rewardedVideo_clicked";
    case TrackingType::RewardedVideoGiveReward:
      // Just the start of the name; TrackAdsGiveReward puts in the full one with the source before
      // it sends.
      return "rewardedVideo_";
    case TrackingType::WatchInterstitial:
      return "interstitialVideo";
    case TrackingType::Tutorial:
      return "Tutorial";
    case TrackingType::VirtualGems:
      return "Gems";
    case TrackingType::WorldsManagerBug:
      return "WorldsManager: UpdateWorldDataWithNewWorld Earth index reset";
    default:
      std::string name(Enum::Name(type));
      name[0] = char(std::tolower(name[0]));
      return name;
  }
}

void TrackingHandler::Init() {
  // Relies on the types being numbered from 0 without gaps and on TrackingTypeCount coming last;
  // the array is sized by the same value.
  for (int i = 0; i < int(TrackingType::TrackingTypeCount); ++i)
    trackingItems[i] = {.eventName = EventName(TrackingType(i)), .payload = {}};
  // The saved counts are moved into the existing object rather than replacing the pointer, so
  // whoever shares trackingData keeps seeing the live counts.
  if (auto saved = KVX.Save->GetData<TrackingData>(Parameter::TRACKINGDATA_KEY)) {
    *trackingData = std::move(*saved);
    trackingData->SetStartTime(Now());
  } else {
    // With nothing saved, the counts start fresh from the app's version and the present time.
    trackingData->Init(game->main->gameSupport->nativeWrapper->GetBundleAppVersion(), Now());
  }
}

void TrackingHandler::InitTracking() {
  // The callbacks are bound to this object, so it has to live as long as the tracking manager may
  // call them.
  KVX.Tracking->Init(*game->main->object, {this, &TrackingHandler::OnReceivedConversionData}, {},
                     {this, &TrackingHandler::OnError});
  userProperties.Init(*game->main->gameSupport->nativeWrapper, *trackingData);
  SetUserProperty();
  KVX.Firebase->FetchOnlineConfig();
}

void TrackingHandler::OnReceivedConversionData(const std::string& data) { game->userData->SetReferralIds(data); }

void TrackingHandler::OnError() {
  // An error that comes before the UI is set up is dropped, as there is nothing yet to show it on.
  if (game->uiManager->hasInit) game->uiManager->ShowPopupSomethingWrong();
}

// ---- sending

void TrackingHandler::Send(const std::string& eventName, const OrderedTexts& payload) {
  KVX.Tracking->TrackFirebaseEvent(eventName, payload);
  // Raised after sending: if Fill wrote 7 into the payload, the event goes out with 7 and the
  // counter moves on to 8.
  ++trackingData->sendTrackEventOrder;
}

// Sends whatever the payload holds at this moment, keys from earlier events included.
void TrackingHandler::Send(TrackingType type) { Send(Item(type).eventName, Item(type).payload); }

void TrackingHandler::SendToAll(TrackingType type) {
  Send(type);
  // Goes to the manager directly, so an event sent to both services is counted once.
  KVX.Tracking->TrackFacebookEvent(Item(type).eventName, Item(type).payload);
}

void TrackingHandler::SendSocialAt(std::initializer_list<int> counts, int count, std::string_view eventName,
                                   const OrderedTexts& payload) {
  // The name is a pattern that takes the count: 7 with retained_{0}day gives retained_7day. A
  // count that is not in the list sends nothing.
  if (std::ranges::count(counts, count)) KVX.Tracking->TrackFacebookEvent(Format(eventName, count), payload);
}

static std::string Hours(int seconds) {
  char text[32];
  // Divides as floating point, so that 5400 seconds give 1.500 and not 1.
  std::snprintf(text, sizeof text, "%.3f", seconds / 3600.);
  return text;
}

// Returns the stored payload itself, so keys that the caller adds go out with the next send of
// this type.
OrderedTexts& TrackingHandler::FillBasic(TrackingType type) {
  OrderedTexts& payload = Item(type).payload;
  const PlayerWorldData* world = game->userData->gameplayData->currentWorldData.get();
  payload["playTimeActive"] = Hours(trackingData->playTimeActiveInSeconds);
  payload["playTimeTotal"] = Hours(trackingData->playTimeTotalInSeconds);
  payload["currentWorld"] = world ? world->worldName : "Earth";
  return payload;
}

OrderedTexts& TrackingHandler::Fill(TrackingType type) {
  OrderedTexts& payload = FillBasic(type);
  const PlayerData& player = *game->userData->gameplayData;
  const PlayerWorldData* world = player.currentWorldData.get();
  const auto active = [](const auto& items) {
    return std::to_string(std::ranges::count_if(items, [](auto& item) { return item->isActive; }));
  };
  double earning = 0;  // a second
  // With no world the rate stays 0. While the game is still loading, the rate saved with the world
  // is used in place of the earning manager's.
  if (world) earning = game->IS_GAME_READY ? game->earningManager->GetEarningPerSecond() : world->moneyPerSec;

  payload["totalGate"] = world ? active(world->counters) : "0";
  payload["totalRocket"] = world ? active(world->rocketStation->rocketItems) : "0";
  payload["totalTrain"] = std::to_string(1);  // each port has one line
  payload["currentCash"] = Util::CurrencyToTrackingData(player.currentMoney);
  // Does not yet include the event being filled.
  payload["sendTrackEventOrder"] = std::to_string(trackingData->sendTrackEventOrder);
  payload["lifetimeCash"] = Util::CurrencyToTrackingData(player.lifetimeEarning);
  payload["gemsCurrent"] = std::to_string(player.currentGems);
  payload["gemsSpend"] = std::to_string(player.totalSpendGems);
  payload["earningCashPerMinute"] = Util::CurrencyToTrackingData(60 * earning);
  return payload;
}

void TrackingHandler::TrackEvent(TrackingType type, const std::string& val) {
  // Sets this one key and does not refresh play time or game state.
  Item(type).payload["val"] = val;
  SendToAll(type);
}

void TrackingHandler::TrackGenericEvent(TrackingType type) {
  KVX.Tracking->TrackFacebookEvent(Item(type).eventName, Item(type).payload);  // with what it told last time
  // Bypasses Send, so sendTrackEventOrder stays as it is.
  KVX.Tracking->TrackFirebaseEvent(Item(type).eventName, Fill(type));
}

// ---- sessions

// In the background nothing is counted until the game is back, then all of it.
void TrackingHandler::Update(float dt) {
  constexpr float kUpdateTick = 5;  // s
  dtBuff += dt;
  // Frames are gathered until five seconds are full, so the clock is read and the counts are
  // changed just once per tick.
  if (dtBuff < kUpdateTick) return;
  const int64_t now = Now();
  // The first tick has no earlier time to compare with and counts as five seconds. After that the
  // clock decides: last recorded at 1000 and now at 1605 adds 605 seconds, even if the frames add
  // up to far less.
  const double passed = lastRecordedTime ? double(now - lastRecordedTime) : kUpdateTick;
  for (int* played : {&trackingData->playTimeActiveInSeconds, &trackingData->playTimeTotalInSeconds})
    *played = Util::Truncate<int>(*played + passed);
  playTimeActiveInSession += passed;
  lastRecordedTime = now;
  // The surplus over five seconds can be dropped, since the next tick measures by the clock and
  // not by this sum.
  dtBuff = 0;
}

void TrackingHandler::TrackSessionStart() {
  Fill(TrackingType::SessionStart);
  SendToAll(TrackingType::SessionStart);
  // Whole days since the install: after 3 days and 5 hours the count is 3 and retained_3day is
  // sent. Each session started on such a day sends it.
  SendSocialAt({1, 3, 7, 14, 30, 60, 90}, int((Now() - trackingData->installTime) / kDay), "retained_{0}day", {});
}

void TrackingHandler::TrackGameplayReady() {
  Fill(TrackingType::GameplayReady);
  Send(TrackingType::GameplayReady);
}

void TrackingHandler::TrackSessionEnd() {
  TrackingData& counts = *trackingData;
  ++counts.sessionEndOrder;
  // The flag is kept with the saved counts, so later sessions, also after a restart, skip this
  // part.
  if (!counts.sentFirstSession) {
    // In minutes with their fraction: 150 seconds give 2.5.
    counts.playTimeFirstSessionInMinutes = counts.playTimeActiveInSeconds / 60.;
    Fill(TrackingType::FirstSession);
    Send(TrackingType::FirstSession);
    counts.sentFirstSession = true;
  }
  Fill(TrackingType::PlayTimeActive);
  SendToAll(TrackingType::PlayTimeActive);

  // Filled after the events above were sent, so its sendTrackEventOrder already counts them.
  OrderedTexts& payload = Fill(TrackingType::SessionEnd);
  // Minutes played in this session. The sum is not reset here, so another end in the same run
  // would report the total so far.
  payload["playtimeSessionEnd"] = Shown(playTimeActiveInSession / 60).text;
  payload["sessionEndOrder"] = std::to_string(counts.sessionEndOrder);
  SendToAll(TrackingType::SessionEnd);
  // Comes last, when the session counts above are up to date.
  UpdateUserProperties();
}

// Gives access to the live counts, not a copy, so the tracking handler must exist before anything
// is counted through it.
TrackingDataGamePlay& GamePlayData(const GameManager& game) {
  return *game.main->gameSupport->trackingHandler->trackingData->gamePlayData;
}
