#include "core/save/CloudSave.h"

#include <algorithm>
#include <cstdlib>
#include <tuple>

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
#include "framework/platform/FirebaseManager.h"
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
static constexpr const char* kSettledCopies[] = {"settledSocialCopy", "settledPhoneCopy"};
static constexpr char kLoadedCopy[] = "loadedCopy";  // what this device goes on with, without a device when unknown

namespace {
// What an account held when this device's progress took its place.
struct SettledCopy {
  std::string device;  // this one
  int64_t saveTime = 0;

  RECORD(SettledCopy, device, saveTime)
};
}  // namespace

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
      {false, true, false, false},   // Failed
      {false, false, false, false},  // Offered
      {false, false, false, true},   // Loading
      {true, true, true, false},     // Followed
  };
  return kRules[int(state)];
}

bool CloudSave::MayPay() const { return std::ranges::all_of(states, &Rule::pays, RuleOf); }
bool CloudSave::MayGuide() const { return std::ranges::all_of(states, &Rule::guides, RuleOf); }
bool CloudSave::MustWait() const { return std::ranges::any_of(states, &Rule::blocks, RuleOf); }

void CloudSave::CheckFirstCloudOfferShowLoading() { game->uiManager->ShowLoading(MustWait(), "cloud offer"); }

void CloudSave::Enter(CloudSaveDataSource source, CloudState state) {
  const bool mustWait = MustWait();
  StateOf(source) = state;
  if (MustWait() != mustWait) game->uiManager->ShowLoading(!mustWait, "cloud save");
  questions[int(source)].onAnswer = {};
  questions[int(source)].waiting.Stop();
}

// ---- questions and answers

int CloudSave::Ask(CloudSaveDataSource source, OnAnswer onAnswer) {
  Question& question = questions[int(source)];
  question.onAnswer = std::move(onAnswer);
  if (!question.waiting.IsRunning()) question.waiting = game->StartRoutine(LosePatience(source));
  return ++question.number;
}

// No answer is one, too. Questions that follow from one another share their time. Nobody waits for an upload.
Routine CloudSave::LosePatience(CloudSaveDataSource source) {
  constexpr float kPatience = 30, kPatienceWithUploads = 300;  // s
  co_await Wait{RuleOf(StateOf(source)).writes ? kPatienceWithUploads : kPatience};
  Answer(source, questions[int(source)].number, false, "");
}

void CloudSave::Answer(CloudSaveDataSource source, int number, bool success, const std::string& text) {
  Question& question = questions[int(source)];
  if (number != question.number || !question.onAnswer) return;
  if (game->isChangingWorld)
    return void(game->StartRoutine(AfterJourney({this, &CloudSave::Answer, source, number, success, text})));
  std::exchange(question.onAnswer, {})(success, text);
}

// On the way to another world nothing can be saved, and the stations would read the records of one world with the
// tables of another.
Routine CloudSave::AfterJourney(Callback<> answer) {
  while (game->isChangingWorld) co_await NextFrame{};
  answer();
}

// Phones that don't repeat a question's number mean the last one.
void CloudSave::OnGooglePlayDataFinish(const GoogleCloudSaveResponse& response) {
  using enum GoogleCloudSaveResponseType;
  constexpr auto kPhone = CloudSaveDataSource::GooglePlay;
  const bool isUpload = response.type <= UploadSuccess;
  if (isUpload != RuleOf(StateOf(kPhone)).writes) return;
  const bool success = response.type == UploadSuccess || response.type == DownloadFailNoData ||
                       (response.type == DownloadSuccess && !response.data.empty());
  Answer(kPhone, response.question ? response.question : questions[int(kPhone)].number, success, response.data);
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
    game->SaveWhilePlaying();
}

// Empty while the backend does not know it.
static std::string ThisDevice() {
  const std::string id = KVX.Firebase->GetUserID();
  return id == "null" ? "" : id;
}

// Since this one last settled with the account; clocks don't count. A save that has settled on another installation
// cannot tell: that may have been this very device.
bool CloudSave::HasAnotherDeviceSaved(CloudSaveDataSource source, const CloudSaveDataPreview& copy) const {
  const std::string device = ThisDevice();
  if (device.empty() || copy.device.empty() || copy.device == device) return false;
  const auto settled = KVX.Save->GetData<SettledCopy>(kSettledCopies[int(source)]);
  return settled && settled->device == device && settled->saveTime != copy.saveTime;
}

static auto Figures(const CloudSaveDataPreview& save) {
  return std::tuple(save.currentMoney, save.currentGem, save.totalPlayTime);
}

// A device saves to both accounts at once, or to one a moment later: then that copy holds the other, too. Any other
// game may be wanted, also one that the same device has just replaced.
bool CloudSave::IsLoaded(const CloudSaveDataPreview& copy) const {
  constexpr int64_t kMoment = 100'000'000;  // 10 s, in steps of 100 ns
  constexpr int kMomentPlayed = 15;         // s, since play time is counted in steps
  const auto loaded = KVX.Save->GetData<CloudSaveDataPreview>(kLoadedCopy);
  if (!loaded || copy.device.empty() || copy.device != loaded->device) return false;
  const int64_t later = copy.saveTime - loaded->saveTime;
  const int64_t played = int64_t(loaded->totalPlayTime) - copy.totalPlayTime;
  const bool isOlder = later < 0 && played >= 0 && played <= kMomentPlayed;  // clocks may be moved
  return std::abs(later) < kMoment && (isOlder || Figures(copy) == Figures(*loaded));
}

void CloudSave::SettleCloud(CloudSaveDataSource source) {
  const auto& copy = PreviewOf(source);
  KVX.Save->SetData(kSettledCopies[int(source)], SettledCopy{ThisDevice(), copy ? copy->saveTime : 0});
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

static CloudSaveDataPreview FiguresOf(const CloudSaveData& save, const std::string& version, int64_t time) {
  const PlayerData& player = *save.userData->gameplayData;
  return {.version = version,
          .saveTime = CloudSaveDataPreview::ToLocalTicks(time),
          .currentMoney = player.currentMoney,
          .currentGem = player.currentGems,
          .totalPlayTime = save.trackingData->playTimeActiveInSeconds};
}

static CloudSaveDataPreview FiguresOf(const CloudSaveData& copy) {
  return FiguresOf(copy, copy.userData->lastVersion, copy.userData->gameplayData->lastPlayedTime);
}

CloudSaveDataPreview CloudSave::LocalPreview() const {
  CloudSaveDataPreview figures = FiguresOf({game->userData, game->main->gameSupport->trackingHandler->trackingData},
                                           game->main->GameVersion, game->GetEngine().clock.Now());
  figures.device = ThisDevice();
  return figures;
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
  for (const CloudSaveDataSource source : kSources) Upload(source);
  game->main->gameSupport->trackingHandler->TrackCloudSave(false);
}

// First the copy, then its figures: they never promise what is not there.
void CloudSave::Upload(CloudSaveDataSource source) {
  const GameSupport& support = *game->main->gameSupport;
  NativeWrapper& phone = *support.nativeWrapper;
  const bool isPhone = source == CloudSaveDataSource::GooglePlay;
  const bool isConnected = isPhone ? phone.IsPlatformServiceSignedIn() : support.fbHandler->IsLoggedIn();
  if (!isConnected || !RuleOf(StateOf(source)).writes) return;
  Question& last = questions[int(source)];
  last.isBehind = bool(last.onAnswer);
  if (last.isBehind) return;
  if (game->isChangingWorld) return UploadLater(source);
  last.waiting.Stop();

  const auto preview = std::make_shared<CloudSaveDataPreview>(LocalPreview());
  const std::string copy = CloudCopy(), figures = ToJson(*preview);
  const OnAnswer onEnd = {this, &CloudSave::OnUploadCloudSaveFinished, source, preview};
  if (isPhone) {
    const auto onCopy = [=, this, &phone](bool success, const std::string& none) {
      if (!success) return onEnd(false, none);
      phone.WriteGoogleCloudSave(PreviewFile(), figures, Ask(source, onEnd));
    };
    phone.WriteGoogleCloudSave(DataFile(), copy, Ask(source, onCopy));
  } else {
    const int question = Ask(source, onEnd);
    support.firebaseHandler->UploadCloudSave(copy, figures,
                                             [=, this](bool success) { Answer(source, question, success, ""); });
  }
}

void CloudSave::OnUploadCloudSaveFinished(CloudSaveDataSource source, std::shared_ptr<CloudSaveDataPreview> uploaded,
                                          bool success, const std::string&) {
  if (!success) return UploadLater(source);
  KeepPreview(source, std::move(uploaded));
  if (questions[int(source)].isBehind) Upload(source);
}

void CloudSave::UploadLater(CloudSaveDataSource source) {
  RoutineHandle& waiting = questions[int(source)].waiting;
  waiting.Stop();
  waiting = game->StartRoutine(RetryUpload(source));
}

Routine CloudSave::RetryUpload(CloudSaveDataSource source) {
  co_await Wait{10};
  Upload(source);
}

// ---- what the cloud has

// The player may have gone on with another device meanwhile. A look from before the pause would not know.
void CloudSave::OnResume() {
  for (const CloudSaveDataSource source : kSources) {
    const bool isLooking = StateOf(source) == CloudState::Spared && questions[int(source)].waiting.IsRunning();
    if (isLooking || StateOf(source) == CloudState::Followed) LookAgain(source);
  }
}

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
  AskForFigures(source);
}

void CloudSave::AskForFigures(GetCloudPreviewDataSource source) {
  const CloudSaveDataSource store = StoreOf(source);
  const int question = Ask(store, {this, &CloudSave::OnGetCloudDataPreviewFinish, source});
  if (store == CloudSaveDataSource::GooglePlay)
    game->main->gameSupport->nativeWrapper->LoadGoogleCloudSave(PreviewFile(), question);
  else
    game->main->gameSupport->firebaseHandler->GetCloudSaveDataPreview({this, &CloudSave::Answer, store, question});
}

// Below 0 when the first is older, or when the two cannot be compared.
static int CompareVersionNumber(const std::string& a, const std::string& b) {
  const auto first = TextUtility::ParseVersion(a), second = TextUtility::ParseVersion(b);
  if (first.size() != second.size() || first.empty()) return -1;
  return first == second ? 0 : first < second ? -1 : 1;
}

// A game that ended between its two uploads has left a copy without figures.
void CloudSave::OnGetCloudDataPreviewFinish(GetCloudPreviewDataSource source, bool success, const std::string& json) {
  const CloudSaveDataSource store = StoreOf(source);
  if (!success || !json.empty()) return Judge(store, success, json);
  AskForCopy(store, [=, this](bool success, const std::string& json) {
    const auto copy = FromJson<CloudSaveData>(json);
    Judge(store, success, copy ? ToJson(FiguresOf(*copy)) : json);
  });
}

// A look that failed says nothing about the copy: nothing is written over it. When only its figures are damaged, the
// player has to say whether it is still wanted.
void CloudSave::Judge(CloudSaveDataSource store, bool success, const std::string& json) {
  if (!success) return Spare(store);
  const auto preview = FromJson<CloudSaveDataPreview>(json);
  if (preview && CompareVersionNumber(game->main->GameVersion, preview->version) < 0)
    return Enter(store, CloudState::Newer);
  const bool isNone = json.empty();
  KeepPreview(store,
              isNone ? nullptr : std::make_shared<CloudSaveDataPreview>(preview.value_or(CloudSaveDataPreview())));
  if (isNone || (preview && HasChosen(store) && !HasAnotherDeviceSaved(store, *preview))) return SettleCloud(store);
  Remember(store, false);
  Enter(store, CloudState::Offered);
  SettleIfLoaded(store);
}

// The figures are not enough: a game that ended between its two uploads has left a newer copy than they say.
void CloudSave::SettleIfLoaded(CloudSaveDataSource source) {
  if (StateOf(source) != CloudState::Offered || !IsLoaded(*PreviewOf(source))) return;
  Enter(source, CloudState::Asked);
  AskForCopy(source, [=, this](bool success, const std::string& json) {
    const auto copy = success ? FromJson<CloudSaveData>(json) : std::nullopt;
    if (!copy) return Enter(source, CloudState::Offered);
    const CloudSaveDataPreview figures = FiguresOf(*copy);
    Figures(figures) == Figures(*PreviewOf(source)) ? SettleCloud(source) : Judge(source, true, ToJson(figures));
  });
}

void CloudSave::Spare(CloudSaveDataSource source) {
  Enter(source, CloudState::Spared);
  questions[int(source)].waiting = game->StartRoutine(LookLater(source));
}

Routine CloudSave::LookLater(CloudSaveDataSource source) {
  constexpr float kPause = 60;  // s
  co_await Wait{kPause};
  LookAgain(source);
}

// The player goes on meanwhile, with the guide and with what is bought.
void CloudSave::LookAgain(CloudSaveDataSource source) {
  Enter(source, CloudState::Spared);
  AskForFigures(source == CloudSaveDataSource::FB ? GetCloudPreviewDataSource::InitFB
                                                  : GetCloudPreviewDataSource::InitGooglePlay);
}

// ---- what the player has to know

// Whoever leaves without a choice is asked again at the next start. The last window has gone before the next one comes:
// a hasty finger must not answer both. After a pause, the port stays covered until the time is known.
void CloudSave::DoUpdate() {
  UIManager& ui = *game->uiManager;
  if (game->isChangingWorld || !game->timeManager->IsSynced() || MustWait() || game->tutorialManager->running) return;
  for (const Popup* window : std::initializer_list<Popup*>{ui.popupLoadingSwitchWorld, ui.popupConfirm,
                                                           ui.popupNoConnection, ui.popupCloudLoadDataOffer})
    if (window->object->IsActive()) return;
  for (const CloudSaveDataSource source : kSources) {
    if (StateOf(source) == CloudState::Newer) return TellOfNewerGame();
    if (StateOf(source) == CloudState::Failed) {
      Spare(source);
      return Tell(CopyEnum::ERROR_POPUP_DESC);
    }
    if (StateOf(source) != CloudState::Offered) continue;
    ui.ShowLoading(false, "cloud offer");  // of a purchase, which waits for the choice
    return ui.popupCloudLoadDataOffer->ShowPopup(source, LocalPreview(), *PreviewOf(source));
  }
}

void CloudSave::TellOfNewerGame() {
  for (const CloudSaveDataSource source : kSources) {
    const bool isOpen = StateOf(source) == CloudState::Offered || StateOf(source) == CloudState::Asked;
    if (isOpen) continue;  // the player may yet choose by its figures
    KeepPreview(source, nullptr);
    if (StateOf(source) == CloudState::Newer) Enter(source, CloudState::Spared);
  }
  Tell(CopyEnum::CLOUDSAVE_POPUP_UPDATEAPP);
}

void CloudSave::Tell(CopyEnum text) {
  game->uiManager->ShowConfirmDialog(PopupConfirm::Notice(Say(text), game->uiManager->popupConfirm->cloudLoad,
                                                          Say(CopyEnum::CLOUDSAVE_POPUP_LOAD_OFFER_BUTTON_1)));
}

// ---- from the cloud

// Until the copy is here the next start asks for it again.
void CloudSave::DownloadCloudSave(CloudSaveDataSource source) {
  Remember(source, false);
  Enter(source, CloudState::Loading);
  AskForCopy(source, {this, &CloudSave::OnDownloadCloudSaveFinished, source});
  game->main->gameSupport->trackingHandler->TrackCloudSave(true);
}

void CloudSave::AskForCopy(CloudSaveDataSource source, OnAnswer onAnswer) {
  const int question = Ask(source, std::move(onAnswer));
  if (source == CloudSaveDataSource::GooglePlay)
    game->main->gameSupport->nativeWrapper->LoadGoogleCloudSave(DataFile(), question);
  else
    game->main->gameSupport->firebaseHandler->DownloadCloudSave({this, &CloudSave::Answer, source, question});
}

void CloudSave::OnDownloadCloudSaveFinished(CloudSaveDataSource source, bool success, const std::string& json) {
  const auto copy = success ? FromJson<CloudSaveData>(json) : std::nullopt;
  if (copy &&
      TextUtility::ParseVersion(copy->userData->lastVersion) > TextUtility::ParseVersion(game->main->GameVersion))
    Enter(source, CloudState::Newer);  // than its figures say
  else if (copy && copy->userData->gameplayData->GetWorldData(int(World::Earth)))
    KVX.Save->InOneWrite([&] { TakeCloudCopy(source, *copy); });
  else
    Enter(source, CloudState::Failed);
  game->uiManager->popupLoadData->ClosePopup(true);
  game->uiManager->popupSetting->ClosePopup(true);
}

// The other account may hold the only copy of what this device has played so far: the player is to choose there, too.
// Nobody misses a game that has just begun.
void CloudSave::KeepOtherCopy(CloudSaveDataSource source) {
  const PlayerData& player = *game->userData->gameplayData;
  if (player.lifetimeEarning == 0 && player.currentGems == 0) return;
  const auto other = source == CloudSaveDataSource::FB ? CloudSaveDataSource::GooglePlay : CloudSaveDataSource::FB;
  Remember(other, false);
  if (StateOf(other) == CloudState::Followed || StateOf(other) == CloudState::Asked) LookAgain(other);
}

// Another device may have saved since the account told the figures of its copy.
void CloudSave::TakeCloudCopy(CloudSaveDataSource source, const CloudSaveData& copy) {
  KeepOtherCopy(source);
  const auto& preview = PreviewOf(source);
  const bool isKnown = preview && Figures(*preview) == Figures(FiguresOf(copy));
  KVX.Save->SetData(kLoadedCopy, isKnown ? *preview : CloudSaveDataPreview());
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
  for (const CloudSaveDataSource source : kSources) SettleIfLoaded(source);
}
