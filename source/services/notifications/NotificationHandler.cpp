/*
 * Turns the state of the game into local notices, and takes in the messages that are pushed to it.
 * ScheduleLocalNotification drops the old plan, restarts the ids, lets the Add methods turn
 * running timers into delays in seconds, and hands the collection over at the end. In the other
 * direction Init registers OnReceiveData and Update looks about once a second. OnReceiveData
 * either refuses a message for now, or pays its gift and shows it.
 */
#include "services/notifications/NotificationHandler.h"

#include <algorithm>
#include <cmath>

#include "core/data/AssetManager.h"
#include "core/data/GameConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/EarningMultiplierManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/CloudSave.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/time/TimeManager.h"
#include "engine/base/ReadNumber.h"
#include "framework/boot/AppConfig.h"
#include "framework/boot/KVX.h"
#include "framework/copy/Say.h"
#include "framework/platform/NativeAndroid.h"
#include "framework/platform/NativeWrapper.h"
#include "framework/platform/NotificationManager.h"
#include "framework/save/SaveDataManager.h"
#include "ground/facilities/FacilityManager.h"
#include "popups/boosts/PopupVendingMachine.h"
#include "progression/event/CandyGeneratorManager.h"
#include "progression/event/EventMilestoneManager.h"
#include "progression/event/EventWorldManager.h"
#include "progression/managers/StaffData.h"
#include "progression/managers/StaffManager.h"
#include "progression/research/ExplorationManager.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

void NotificationHandler::Init() {
  KVX.Notif->Initialize(
      *game->main->gameSupport->nativeWrapper, [this](const PushNotifData& data) { return OnReceiveData(data); },
      KVX.Config->GetNotificationBackgroundColor(), "tesmara.zentara", "zentaraChannel");
}

void NotificationHandler::Update(float dt) {
  constexpr float kUpdateTick = 1;  // s
  dtBuff += dt;
  if (dtBuff < kUpdateTick) return;
  // The surplus is dropped, so the gap is at least a second: frames of 0.4 s give a look each 1.2
  // s.
  dtBuff = 0;
  KVX.Notif->Update();
}

// ---- to call the player back

void NotificationHandler::Add(const char* text, double delay) {
  constexpr int kType = 1;
  // Ids follow the order of the calls within one plan: the seven reminders take 1 to 7, whatever
  // comes next takes 8.
  KVX.Notif->AddLocalNotification(nextId++, kType, KVX.Config->GetNotificationTitle(), Say(text), delay);
}

// Finish and now are in ms. 2500 ms ahead gives 2.5, and a timer that has run out gives 0, not a
// negative delay.
double NotificationHandler::SecondsLeft(const Timer& timer) const {
  return std::max<int64_t>(0, timer.Finish() - game->timeManager->now) / 1000.;
}

double NotificationHandler::WholeSecondsLeft(const Timer& timer) const { return std::floor(SecondsLeft(timer)); }

// A timer that has run out gets no notice. Callers need not check for it.
void NotificationHandler::AddAtEnd(const char* text, const Timer& timer) {
  if (const double left = SecondsLeft(timer); left > 0) Add(text, left);
}

// A game that is left before it is ready knows too little to plan them anew.
void NotificationHandler::CancelAllLocalNotification() {
  if (game->IS_GAME_READY) KVX.Notif->CancelAllLocalNotifications();
}

void NotificationHandler::ScheduleLocalNotification() {
  // Must come before the first Add, or the old plan would still stand beside the new one.
  CancelAllLocalNotification();
  nextId = 1;
  AddReminders();
  // The reminders above need nothing of the player's progress. All that follows reads it through
  // the managers, so it waits until the game is ready.
  if (game->IS_GAME_READY) {
    if (game->IsSystemComplete()) {
      // The player's own cap counts if there is one; 0 or less falls back to the one in the
      // config. Both are passed on as seconds.
      const int64_t cap = game->userData->gameplayData->offlineEarningDurationCap;
      Add("LOCALNOTIF_OFFLINEEARNINGMAX",
          double(cap > 0 ? cap : game->main->gameConfig->offlineEarningConfig.durationCap));
    }
    AddManagers();
    AddExpedition();
    AddBuilds();
    AddFreeRecruitments();
    AddEvent();
    // The timer is read only while the multiplier is active.
    if (game->earningMultiplierManager->IsMultiplierActive())
      Add("LOCALNOTIF_MULTIPLIERVIDEO_OVER", WholeSecondsLeft(*game->earningMultiplierManager->multiplierTimer));
    if (game->featureManager->IsFeatureUnlocked(Feature::VendingMachine))
      Add("LOCALNOTIF_VENDINGMACHINE_RESET", WholeSecondsLeft(game->uiManager->popupVendingMachine->timerNextDay));
    AddFacilities();
  }
  // Last, since it sends off what the calls above have collected.
  KVX.Notif->ScheduleLocalNotifications();
}

void NotificationHandler::AddReminders() {
  constexpr double kHour = 60 * 60, kDay = 24 * kHour;  // s
  constexpr std::pair<const char*, double> kReminders[] = {
      {"LOCALNOTIF_12H", 12 * kHour}, {"LOCALNOTIF_24H", kDay},    {"LOCALNOTIF_3D", 3 * kDay},
      {"LOCALNOTIF_5D", 5 * kDay},    {"LOCALNOTIF_7D", 7 * kDay}, {"LOCALNOTIF_14D", 14 * kDay},
      {"LOCALNOTIF_30D", 30 * kDay}};
  for (auto& [text, delay] : kReminders) Add(text, delay);
}

// Once the last of them has rested.
void NotificationHandler::AddManagers() {
  if (!game->featureManager->IsFeatureUnlocked(Feature::SpecialManager)) return;
  double last = 0;
  for (auto& manager : game->staffManager->staffData) {
    if (!manager->IsPlaced()) continue;
    const StaffSaveData& saved = *manager->SaveData;
    // While the skill works, its timer covers only the effect and the cooldown is still to come.
    // In any other state the timer alone counts. An active skill with 30 s left and a cooldown of
    // 600 makes 630; a manager with 200 s left makes 200; the one notice then comes at 630.
    const int rest = saved.state == StaffState::SkillActive ? manager->DBData.effectCooldown : 0;
    last = std::max(last, SecondsLeft(*saved.effectActiveTime) + rest);
  }
  // Zero means that none is placed or that all have rested already: nothing to wait for.
  if (last > 0) Add("LOCALNOTIF_ACTIVATESKILL", last);
}

void NotificationHandler::AddExpedition() {
  constexpr double kSoon = 5;  // s
  if (!game->featureManager->IsFeatureUnlocked(Feature::Exploration)) return;
  // A finished expedition goes first and ends the method, so at most one of the three notices is
  // planned: done already, done later, or nobody under way.
  if (game->explorationManager->HasFinishedExploration()) return Add("LOCALNOTIF_EXPEDITIONDONE", kSoon);
  const Exploration* running = game->explorationManager->GetCurrentExploration();
  running ? Add("LOCALNOTIF_EXPEDITIONDONE", SecondsLeft(*running->timer)) : Add("LOCALNOTIF_EXPEDITIONIDLE", kSoon);
}

void NotificationHandler::AddBuilds() {
  const auto& worlds = game->userData->gameplayData->worldData;
  // A world that is still locked, or still marked as not yet opened, has no builds to report. The
  // first world differs only in the text for its expansion.
  for (size_t i = 0; i < worlds.size(); ++i)
    if (worlds[i]->unlocked && !worlds[i]->firstTimeOpen) AddBuildsOf(*worlds[i], i == 0);
  // Here the timer is that of the world itself, so it is asked without regard to the unlocked
  // flag. The first world is left out.
  for (size_t i = 1; i < worlds.size(); ++i) AddAtEnd("LOCALNOTIF_FINISH_TIMER_MARS", *worlds[i]->buildTimer);
}

// After a restart the timer of what gems have finished runs on.
void NotificationHandler::AddBuildsOf(const PlayerWorldData& world, bool isFirst) {
  // Only the state Building lets a timer count; otherwise the time left is taken as 0 and the
  // notice is dropped. Builds of the event world go through AddInEvent, which also measures them
  // against the event's end.
  const auto add = [&](const char* text, BuildState state, const Timer& timer) {
    const double left = state == BuildState::Building ? SecondsLeft(timer) : 0;
    if (left > 0) world.IsEventWorld() ? AddInEvent(text, left) : Add(text, left);
  };
  const TransportStationItem& train = *world.transportStation;
  const CounterStationProgress& hall = *world.counterStationProgress;
  add("LOCALNOTIF_FINISH_UPGRADE_TRAIN", train.buildState, *train.buildTimer);
  for (auto& gate : world.counters) add("LOCALNOTIF_FINISH_UNLOCK_GATE", gate->buildState, *gate->buildTimer);
  // A rocket that is inactive or at level 0 is still being bought; beyond that the same timer
  // means an upgrade.
  for (auto& rocket : world.rocketStation->rocketItems)
    add(rocket->isActive && rocket->level != 0 ? "LOCALNOTIF_FINISH_UPGRADE_ROCKET" : "LOCALNOTIF_FINISH_BUY_ROCKET",
        rocket->buildState, *rocket->buildTimer);
  add(isFirst ? "LOCALNOTIF_FINISH_EXPANSION" : "LOCALNOTIF_FINISH_EXPANSION_MARS", hall.bigStationBuildState,
      *hall.bigStationTimer);
}

void NotificationHandler::AddFreeRecruitments() {
  if (!game->featureManager->IsFeatureUnlocked(Feature::SpecialManager)) return;
  const PlayerData& player = *game->userData->gameplayData;
  // Both timers share one text but are planned apart, so two such notices can come at different
  // times.
  for (auto& timer : {player.silverGachaTimer, player.goldGachaTimer}) AddAtEnd("LOCALNOTIF_FREE_RECRUITMENT", *timer);
}

void NotificationHandler::AddEvent() {
  const EventWorldManager& event = *game->eventWorldManager;
  if (event.state == EventWorldState::Countdown) AddAtEnd("LOCALNOTIF_EVENTWORLD_START", *event.countDownTimer);
  if (event.state == EventWorldState::Active) AddAtEnd("LOCALNOTIF_EVENTWORLD_END", *event.eventTimer);
  // The generator and the milestones below are read only once the event's managers are set up; the
  // notices of its start and end need just the timers.
  if (!event.hasInitManager) return;
  AddCandyGenerator();

  const EventMilestoneData* next = game->eventMilestoneManager->GetCurrentActiveMilestone();
  // Null when no milestone is active.
  if (!next) return;
  // Held at 0 when more passengers have travelled than are required.
  const int missing = std::max(0, next->configData.requirement - event.GetTotalTransportedPassenger());
  const PlayerWorldData& port = *game->userData->gameplayData->GetWorldData(int(World::Event));
  // An estimate at the present rate: 1200 required, 900 transported and 2 per second leave 300, so
  // 150 s.
  const float delay = float(missing) / port.eventData->passengerPerSec;  // s
  // Keep the comparison this way round: at a rate of 0 the delay is infinite, or not a number when
  // nothing is missing, and both fail it. Turned into an early return on a greater delay, it would
  // let the second through.
  if (delay <= float(game->main->gameConfig->offlineEarningConfig.durationCap))
    AddInEvent("LOCALNOTIF_MILESTONE_REACHED", delay);
}

// Nobody can come for what is ready after its end.
void NotificationHandler::AddInEvent(const char* text, double delay) {
  const EventWorldManager& event = *game->eventWorldManager;
  // Strictly less: once the event is over 0 s are left, and even a delay of 0 is dropped.
  if (event.IsJoined() && delay < SecondsLeft(*event.eventTimer)) Add(text, delay);
}

void NotificationHandler::AddCandyGenerator() {
  const CandyGeneratorManager& generator = *game->candyGeneratorManager;
  const CandyGeneratorData& data = generator.candyGeneratorData();
  const int64_t room = generator.GetCandyMaxCapacity() - generator.GetTotalProducedCandies();
  // Counted in ms and turned into seconds only for the notice: 4000 remaining and room for 3 at
  // 10000 each make 34000, so 34 s.
  const int64_t untilFull =
      generator.GetCandyGeneratorTimeRemaining() + room * generator.GetCandyDbData(data.level)->produceTime;
  // Without room the generator is full already and there is no moment to announce.
  if (room > 0) AddInEvent("LOCALNOTIF_GENERATORMAX", double(untilFull) / 1000);
  if (data.upgradeTimerState == CandyGeneratorUpgradeTimerState::Active)
    AddInEvent("LOCALNOTIF_GENERATOR_UPGRADE_FINISH", SecondsLeft(*data.upgradeTimer));
}

// A finished one waits for the player's tap.
void NotificationHandler::AddFacilities() {
  constexpr std::pair<FacilityType, const char*> kTexts[] = {
      {FacilityType::HRStation, "LOCALNOTIF_BUILD_HR_FINISHED"},
      {FacilityType::Exploration, "LOCALNOTIF_BUILD_EXPLORATION_FINISHED"},
      {FacilityType::Research, "LOCALNOTIF_BUILD_RESEARCH_FINISHED"}};
  // Null stands for a facility without progress data and is skipped. AddAtEnd would not do here:
  // it drops a timer at 0, while a finished building is still to be announced.
  for (auto& [type, text] : kTexts)
    if (const FacilitySaveData* building = game->facilityManager->GetFacilityProgressData(type))
      Add(text, WholeSecondsLeft(*building->buildTimer));
}

// ---- from the game's makers

void NotificationHandler::OpenLink(const std::string& url) {
  // Anything but a web address is ignored without a word.
  if (url.starts_with("http://") || url.starts_with("https://")) KVX.Native->OpenPage(url);
}

void NotificationHandler::ParseDeepLinkData(const std::string& url, bool) {
  // Prefixes are compared, so whatever follows openStore changes nothing. Purchase links are
  // passed over here, and the rest goes to OpenLink, which keeps only web pages.
  if (url.starts_with("kvx://openStore"))
    game->main->gameSupport->nativeWrapper->ShowAlert("DeepLink", "Opening Store from IAM");
  else if (!url.starts_with("kvx://purchase:"))
    OpenLink(url);
}

// Gems and the gift's id reach the file together: a second copy pays nothing.
void NotificationHandler::PayGift(const PushNotifData& data) {
  int gems = 0;
  // Text that is no number, or an amount of 0 or less, ends here, before the id is claimed and
  // before anything is written.
  if (!ReadNumber(data.gift, gems) || gems <= 0) return;
  KVX.Save->InOneWrite([&] {
    if (!data.giftID.empty()) KVX.Notif->ClaimGiftID(data.giftID);
    game->activityManager->AddGems(gems, "Push Notification", false);
    // Inside the block, so that the new total belongs to the same write as the claimed id.
    game->main->Save();
  });
  game->uiManager->hud->UpdateGem(game->userData->gameplayData->currentGems);
}

// The title is used only when there is neither subtitle nor message, and a stock text when it is
// missing too. The line break stands only between two parts that both exist: "A" and "B" give two
// lines, "B" alone gives one.
static std::string WordsOf(const PushNotifData& data) {
  if (data.subtitle.empty() && data.message.empty()) return data.title.empty() ? Say(CopyEnum::VIP_REWARD) : data.title;
  return data.subtitle + (data.subtitle.empty() || data.message.empty() ? "" : "\n") + data.message;
}

bool NotificationHandler::OnReceiveData(const PushNotifData& data) {
  using enum PushNotifType;
  // Every refusal has to come before PayGift: false means not now, and after a payment that would
  // be untrue.
  if (!game->IS_GAME_READY || game->isChangingWorld || !game->cloudSave->MayPay() ||
      game->main->gameSupport->HasAnyProcess() || game->IS_ON_UI() || game->IS_ON_TUTORIAL())
    return false;
  // True without a dialog: the message counts as dealt with and is not kept for later.
  if (data.type == None || data.type == Ignored) return true;
  // Paid before the dialog opens, so the gems do not depend on the player's tap.
  PayGift(data);
  game->uiManager->ShowConfirmDialog({.message = WordsOf(data),
                                      .sprite = game->assetManager->GetIAPImage(0),
                                      .onClick =
                                          [data] {
                                            // The button works on its own copy of data, since the
                                            // tap comes after this method has returned. A gift's
                                            // button only closes; its link is not opened.
                                            if (data.type != Gift) OpenLink(data.url);
                                          },
                                      .buttonText = data.type == Gift ? "OK" : Say(CopyEnum::CHECKIN_TAPTOOPEN)});
  return true;
}
