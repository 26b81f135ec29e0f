#include "core/save/CloudSave.h"

#include <algorithm>

#include "core/save/CloudSaveData.h"
#include "core/save/CloudSaveDataPreview.h"
#include "core/save/CloudSaveDataSource.h"
#include "core/save/GetCloudPreviewDataSource.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/time/TimeManager.h"
#include "core/util/TextUtility.h"
#include "core/worlds/World.h"
#include "core/worlds/WorldSwitch.h"
#include "core/worlds/WorldsManager.h"
#include "engine/tree/Engine.h"
#include "framework/boot/AppConfig.h"
#include "framework/boot/KVX.h"
#include "framework/copy/Say.h"
#include "framework/platform/GoogleCloudSaveResponse.h"
#include "framework/platform/NativeWrapper.h"
#include "framework/save/SaveDataManager.h"
#include "popups/worlds/PopupLoadingSwitchWorld.h"
#include "services/account/PopupCloudLoadDataOffer.h"
#include "services/account/PopupLoadData.h"
#include "services/account/PopupNoConnection.h"
#include "services/account/PopupSetting.h"
#include "services/analytics/TrackingHandler.h"
#include "services/cloud/FirebaseHandler.h"
#include "services/social/FBHandler.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/PopupConfirm.h"
#include "ui/frame/UIManager.h"

static constexpr CloudSaveDataSource kSources[] = {CloudSaveDataSource::FB, CloudSaveDataSource::GooglePlay};
static constexpr char kSettledAccount[] = "settledSocialAccount";

static std::string FileName(const char* name) { return KVX.Config->isQADevice ? std::string(name) + "_SANDBOX" : name; }
static std::string DataFile() { return FileName("ZentaraData"); }
static std::string PreviewFile() { return FileName("ZentaraDataPreview"); }

// ---- what each state allows

namespace {
struct Rule {
  bool writes;  // the copy is written over
  bool pays;    // the player gets what was paid for, and gifts
  bool guides;  // the guide may begin a step
  bool blocks;  // nothing can be touched
};
}  // namespace

static const Rule& RuleOf(CloudState state) {
  static constexpr Rule kRules[] = {
      // writes, pays, guides, blocks
      {false, true, true, false},    // Spared
      {false, false, false, false},  // Asked
      {false, false, false, true},   // Awaited
      {false, true, false, false},   // Newer
      {false, false, false, false},  // Offered
      {false, false, false, true},   // Loading
      {true, true, true, false},     // Followed
  };
  return kRules[int(state)];
}

static bool IsAsked(CloudState state) { return state == CloudState::Asked || state == CloudState::Awaited; }

bool CloudSave::MayPay() const { return std::ranges::all_of(states, &Rule::pays, RuleOf); }
bool CloudSave::MayGuide() const { return std::ranges::all_of(states, &Rule::guides, RuleOf); }
bool CloudSave::MustWait() const { return std::ranges::any_of(states, &Rule::blocks, RuleOf); }

void CloudSave::CheckFirstCloudOfferShowLoading() { game->uiManager->ShowLoading(MustWait(), "cloud offer"); }

void CloudSave::Enter(CloudSaveDataSource source, CloudState state) {
  const bool mustWait = MustWait();
  StateOf(source) = state;
  if (MustWait() != mustWait) game->uiManager->ShowLoading(!mustWait, "cloud save");
  RoutineHandle& waiting = patience[int(source)];
  waiting.Stop();
  if (IsAsked(state) || state == CloudState::Loading) waiting = game->StartRoutine(LosePatience(source));
}

static GetCloudPreviewDataSource AtStart(CloudSaveDataSource source) {
  return source == CloudSaveDataSource::FB ? GetCloudPreviewDataSource::InitFB
                                           : GetCloudPreviewDataSource::InitGooglePlay;
}

// No answer is one, too.
Routine CloudSave::LosePatience(CloudSaveDataSource source) {
  constexpr float kPatience = 30;  // s
  co_await Wait{kPatience};
  if (StateOf(source) == CloudState::Loading)
    OnDownloadCloudSaveFinished(source, false, "");
  else
    OnGetCloudDataPreviewFinish(AtStart(source), false, "");
}

// ---- what outlives the game

// Between this device's progress and the copy of the account that is connected now.
bool CloudSave::HasChosen(CloudSaveDataSource source) const {
  if (source == CloudSaveDataSource::GooglePlay) return !game->userData->isFirstLoadGooglePlay;
  const std::string& id = game->main->gameSupport->fbHandler->profile.userID;
  return !id.empty() && KVX.Save->GetString(kSettledAccount) == id;
}

// Saved at once: the next start would write over a copy that the player may want, or ask about the player's own.
void CloudSave::Remember(CloudSaveDataSource source, bool hasChosen) {
  if (source == CloudSaveDataSource::FB)
    KVX.Save->SetString(kSettledAccount, hasChosen ? game->main->gameSupport->fbHandler->profile.userID : "");
  else if (std::exchange(game->userData->isFirstLoadGooglePlay, !hasChosen) == hasChosen)
    game->main->Save();
}

void CloudSave::SettleCloud(CloudSaveDataSource source) {
  Remember(source, true);
  Enter(source, CloudState::Followed);
  AutoSaveCloud();
}

void CloudSave::UnsettleCloud(CloudSaveDataSource source) {
  Remember(source, false);
  KeepPreview(source, nullptr);  // the next to sign in may be somebody else
  Enter(source, CloudState::Spared);
}

// ---- to the cloud

CloudSaveDataPreview CloudSave::LocalPreview() const {
  const PlayerData& player = *game->userData->gameplayData;
  return {.version = game->main->GameVersion,
          .saveTime = CloudSaveDataPreview::ToLocalTicks(game->GetEngine().clock.Now()),
          .currentMoney = player.currentMoney,
          .currentGem = player.currentGems,
          .totalPlayTime = game->main->gameSupport->trackingHandler->trackingData->playTimeActiveInSeconds};
}

static std::shared_ptr<PlayerWorldData>* EventPlace(PlayerData& player) {
  const PlayerWorldData* event = player.GetWorldData(int(World::Event));
  const auto place = std::ranges::find(player.worldData, event, &std::shared_ptr<PlayerWorldData>::get);
  return place == player.worldData.end() ? nullptr : &*place;
}

// The event world stays on its device.
std::string CloudSave::CloudCopy() const {
  auto* const event = EventPlace(*game->userData->gameplayData);
  const auto kept = event ? std::exchange(*event, std::make_shared<PlayerWorldData>()) : nullptr;
  std::string copy = ToJson(CloudSaveData{game->userData, game->main->gameSupport->trackingHandler->trackingData});
  if (event) *event = kept;
  return copy;
}

std::shared_ptr<CloudSaveDataPreview>& CloudSave::PreviewOf(CloudSaveDataSource source) {
  return source == CloudSaveDataSource::FB ? cloudSavePreviewDataFB : cloudSavePreviewDataGoogle;
}

void CloudSave::KeepPreview(CloudSaveDataSource source, std::shared_ptr<CloudSaveDataPreview> preview) {
  PreviewOf(source) = std::move(preview);
  PopupLoadData& window = *game->uiManager->popupLoadData;
  source == CloudSaveDataSource::FB ? window.UpdateFbPreviewData() : window.UpdateGooglePlayPreviewData();
}

void CloudSave::AutoSaveCloud() {
  if (!game->IS_GAME_READY) return;
  const GameSupport& support = *game->main->gameSupport;
  const auto follows = [this](CloudSaveDataSource source) { return RuleOf(StateOf(source)).writes; };
  const bool toFriends = support.fbHandler->IsLoggedIn() && follows(CloudSaveDataSource::FB);
  const bool toPhone = support.nativeWrapper->IsPlatformServiceSignedIn() && follows(CloudSaveDataSource::GooglePlay);
  const auto preview = std::make_shared<CloudSaveDataPreview>(LocalPreview());
  const std::string copy = toFriends || toPhone ? CloudCopy() : "", figures = ToJson(*preview);
  if (toFriends) {
    KeepPreview(CloudSaveDataSource::FB, preview);
    support.firebaseHandler->UploadCloudSave(copy, figures);
  }
  if (toPhone) {
    KeepPreview(CloudSaveDataSource::GooglePlay, preview);
    support.nativeWrapper->WriteGoogleCloudSave(DataFile(), copy);
    support.nativeWrapper->WriteGoogleCloudSave(PreviewFile(), figures);
  }
  support.trackingHandler->TrackCloudSave(false);
}

void CloudSave::OnUploadCloudSaveFinished(bool success) {
  if (success)
    retryUpload.Stop();
  else if (!retryUpload.IsRunning())
    retryUpload = game->StartRoutine(RetryUpload());
}

Routine CloudSave::RetryUpload() {
  co_await Wait{10};
  retryUpload = {};
  AutoSaveCloud();
}

// ---- what the cloud has

// When the player has asked for it, or the account is known already, there is nothing left to look for.
void CloudSave::OnGooglePlayLoginSuccess() {
  game->uiManager->popupSetting->OnCallbackGooglePlayLoginFinish();
  game->uiManager->popupLoadData->UpdateGooglePlayPreviewData();
  if (StateOf(CloudSaveDataSource::GooglePlay) == CloudState::Spared)
    GetCloudDataPreview(GetCloudPreviewDataSource::InitGooglePlay);
}

static CloudSaveDataSource StoreOf(GetCloudPreviewDataSource source) {
  using enum GetCloudPreviewDataSource;
  const bool isPhone = source == GooglePlay || source == InitGooglePlay;
  return isPhone ? CloudSaveDataSource::GooglePlay : CloudSaveDataSource::FB;
}

// An account that the player has just connected may hold a game that they want back.
void CloudSave::GetCloudDataPreview(GetCloudPreviewDataSource source) {
  using enum GetCloudPreviewDataSource;
  const CloudSaveDataSource store = StoreOf(source);
  if (source == FbLogin || source == GooglePlay) Remember(store, false);
  const bool isNewPlayer = source == InitGooglePlay && !game->IS_GAME_READY && !HasChosen(store);
  Enter(store, source == GooglePlay || isNewPlayer ? CloudState::Awaited : CloudState::Asked);
  if (store == CloudSaveDataSource::GooglePlay)
    game->main->gameSupport->nativeWrapper->LoadGoogleCloudSave(PreviewFile());
  else
    game->main->gameSupport->firebaseHandler->GetCloudSaveDataPreview(source);
}

void CloudSave::OnGooglePlayDataFinish(GoogleCloudSaveResponseType type, const std::string& data) {
  const bool isNone = type == GoogleCloudSaveResponseType::DownloadFailNoData;
  const bool success = isNone || (type == GoogleCloudSaveResponseType::DownloadSuccess && !data.empty());
  if (StateOf(CloudSaveDataSource::GooglePlay) == CloudState::Loading)
    OnDownloadCloudSaveFinished(CloudSaveDataSource::GooglePlay, success, data);
  else
    OnGetCloudDataPreviewFinish(GetCloudPreviewDataSource::InitGooglePlay, success, data);
}

// Below 0 when the first is older, or when the two cannot be compared.
static int CompareVersionNumber(const std::string& a, const std::string& b) {
  const auto first = TextUtility::ParseVersion(a), second = TextUtility::ParseVersion(b);
  if (first.size() != second.size() || first.empty()) return -1;
  return first == second ? 0 : first < second ? -1 : 1;
}

// On the way to another world nothing can be saved, and the stations would read the records of one world with the
// tables of another.
Routine CloudSave::AfterJourney(Callback<> answer) {
  while (game->isChangingWorld) co_await NextFrame{};
  answer();
}

// A look that failed says nothing about the copy: nothing is written over it. When only its figures are damaged, the
// player has to say whether it is still wanted.
void CloudSave::OnGetCloudDataPreviewFinish(GetCloudPreviewDataSource source, bool success, const std::string& json) {
  if (source == GetCloudPreviewDataSource::NONE) return;  // a developer was only looking
  const CloudSaveDataSource store = StoreOf(source);
  if (!IsAsked(StateOf(store))) return;
  if (game->isChangingWorld)
    return void(
        game->StartRoutine(AfterJourney({this, &CloudSave::OnGetCloudDataPreviewFinish, source, success, json})));
  const auto preview = FromJson<CloudSaveDataPreview>(json);
  if (!success) {
    Enter(store, CloudState::Spared);
    game->StartRoutine(LookAgain(store));
  } else if (json.empty()) {
    SettleCloud(store);
  } else if (preview && CompareVersionNumber(game->main->GameVersion, preview->version) < 0) {
    Enter(store, CloudState::Newer);
  } else if (preview && HasChosen(store)) {
    SettleCloud(store);
  } else {
    KeepPreview(store, std::make_shared<CloudSaveDataPreview>(preview.value_or(CloudSaveDataPreview())));
    Remember(store, false);
    Enter(store, CloudState::Offered);
  }
}

// Only for players who have chosen before: the others are asked at the next start.
Routine CloudSave::LookAgain(CloudSaveDataSource source) {
  constexpr float kPause = 60;  // s
  co_await Wait{kPause};
  if (StateOf(source) == CloudState::Spared && HasChosen(source)) GetCloudDataPreview(AtStart(source));
}

// ---- what the player has to know

// Whoever leaves without a choice is asked again at the next start. The last window has gone before the next one comes:
// a hasty finger must not answer both.
void CloudSave::DoUpdate() {
  UIManager& ui = *game->uiManager;
  if (game->isChangingWorld || MustWait() || game->tutorialManager->running) return;
  for (const Popup* window : std::initializer_list<Popup*>{ui.popupLoadingSwitchWorld, ui.popupConfirm,
                                                           ui.popupNoConnection, ui.popupCloudLoadDataOffer})
    if (window->object->IsActive()) return;
  for (const CloudSaveDataSource source : kSources) {
    if (StateOf(source) == CloudState::Newer) return TellOfNewerGame();
    if (StateOf(source) != CloudState::Offered) continue;
    ui.ShowLoading(false, "cloud offer");  // of a purchase, which waits for the choice
    return ui.popupCloudLoadDataOffer->ShowPopup(source, LocalPreview(), *PreviewOf(source));
  }
}

void CloudSave::TellOfNewerGame() {
  for (const CloudSaveDataSource source : kSources) {
    if (StateOf(source) == CloudState::Offered) continue;
    KeepPreview(source, nullptr);
    if (StateOf(source) == CloudState::Newer) Enter(source, CloudState::Spared);
  }
  game->uiManager->ShowConfirmDialog(
      Say(CopyEnum::CLOUDSAVE_POPUP_UPDATEAPP), game->uiManager->popupConfirm->cloudLoad, [] {}, {},
      Say(CopyEnum::CLOUDSAVE_POPUP_LOAD_OFFER_BUTTON_1), false);
}

// ---- from the cloud

// Until the copy is here the next start asks for it again.
void CloudSave::DownloadCloudSave(CloudSaveDataSource source) {
  retryUpload.Stop();
  Remember(source, false);
  Enter(source, CloudState::Loading);
  if (source == CloudSaveDataSource::FB)
    game->main->gameSupport->firebaseHandler->DownloadCloudSave();
  else
    game->main->gameSupport->nativeWrapper->LoadGoogleCloudSave(DataFile());
  game->main->gameSupport->trackingHandler->TrackCloudSave(true);
}

void CloudSave::OnDownloadCloudSaveFinished(CloudSaveDataSource source, bool success, const std::string& json) {
  if (StateOf(source) != CloudState::Loading) return;
  if (game->isChangingWorld)
    return void(
        game->StartRoutine(AfterJourney({this, &CloudSave::OnDownloadCloudSaveFinished, source, success, json})));
  const auto copy = success ? FromJson<CloudSaveData>(json) : std::nullopt;
  if (copy && copy->userData->gameplayData->GetWorldData(int(World::Earth)))
    TakeCloudCopy(*copy);
  else
    Enter(source, CloudState::Spared);
  game->uiManager->popupLoadData->ClosePopup(true);
  game->uiManager->popupSetting->ClosePopup(true);
}

void CloudSave::TakeCloudCopy(const CloudSaveData& copy) {
  const auto* const event = EventPlace(*game->userData->gameplayData);
  const std::shared_ptr<PlayerWorldData> eventSlot = event ? *event : nullptr;
  const bool fromEventWorld = game->IS_IN_EVENT_WORLD;
  if (fromEventWorld) eventSlot->lastClaimedTime = game->timeManager->now;  // the stay there has been paid, too
  game->worldManager->UnregisterAllWorldBuildTimers();

  game->userData->OverrideData(*copy.userData);
  PlayerData& player = *game->userData->gameplayData;
  if (player.currentWorld == int(World::Event) || !player.GetWorldData(player.currentWorld))
    player.currentWorld = int(World::Earth);
  else  // the player's stay there has been paid
    player.GetWorldData(player.currentWorld)->lastClaimedTime = player.lastPlayedTime;
  player.SwitchWorldData(player.currentWorld);
  game->worldManager->UpdateWorldDataWithNewWorld(eventSlot);
  game->main->gameSupport->trackingHandler->trackingData->OverrideData(*copy.trackingData);
  game->tutorialManager->StopCoroutine();
  game->worldSwitch->LoadCloudData(player.currentWorld, fromEventWorld);
}

void CloudSave::SettleLoaded() {
  for (const CloudSaveDataSource source : kSources)
    if (StateOf(source) == CloudState::Loading) SettleCloud(source);
}
