#include "core/save/CloudSaveData.h"

#include <algorithm>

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
#include "services/account/PopupCloudLoadDataOffer.h"
#include "services/account/PopupLoadData.h"
#include "services/account/PopupSetting.h"
#include "services/analytics/TrackingHandler.h"
#include "services/cloud/FirebaseHandler.h"
#include "services/social/FBHandler.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/PopupConfirm.h"
#include "ui/frame/UIManager.h"

// The copies of the save in the cloud. Nothing is merged: the player chooses between the device's progress and the
// copy's.

static std::string FileName(const char* name) { return KVX.Config->isQADevice ? std::string(name) + "_SANDBOX" : name; }
static std::string DataFile() { return FileName("ZentaraData"); }
static std::string PreviewFile() { return FileName("ZentaraDataPreview"); }

// ---- to the cloud

CloudSaveDataPreview GameManager::LocalPreview() const {
  const PlayerData& player = *userData->gameplayData;
  return {.version = main->GameVersion,
          .saveTime = CloudSaveDataPreview::ToLocalTicks(GetEngine().clock.Now()),
          .currentMoney = player.currentMoney,
          .currentGem = player.currentGems,
          .totalPlayTime = main->gameSupport->trackingHandler->trackingData->playTimeActiveInSeconds};
}

static std::shared_ptr<PlayerWorldData>* EventPlace(PlayerData& player) {
  const PlayerWorldData* event = player.GetWorldData(int(World::Event));
  const auto place = std::ranges::find(player.worldData, event, &std::shared_ptr<PlayerWorldData>::get);
  return place == player.worldData.end() ? nullptr : &*place;
}

// The event world stays on its device.
std::string GameManager::CloudCopy() const {
  auto* const event = EventPlace(*userData->gameplayData);
  const auto kept = event ? std::exchange(*event, std::make_shared<PlayerWorldData>()) : nullptr;
  std::string copy = ToJson(CloudSaveData{userData, main->gameSupport->trackingHandler->trackingData});
  if (event) *event = kept;
  return copy;
}

void GameManager::KeepPreview(CloudSaveDataSource source, std::shared_ptr<CloudSaveDataPreview> preview) {
  if (source == CloudSaveDataSource::FB) {
    cloudSavePreviewDataFB = std::move(preview);
    uiManager->popupLoadData->UpdateFbPreviewData();
  } else {
    cloudSavePreviewDataGoogle = std::move(preview);
    uiManager->popupLoadData->UpdateGooglePlayPreviewData();
  }
}

void GameManager::AutoSaveCloud() {
  if (!IS_GAME_READY) return;
  const GameSupport& support = *main->gameSupport;
  const bool toFriends = support.fbHandler->IsLoggedIn() && support.fbHandler->IsCopySettled() &&
                         !isCloudSpared[int(CloudSaveDataSource::FB)];
  const bool toPhone = support.nativeWrapper->IsPlatformServiceSignedIn() && !userData->isFirstLoadGooglePlay &&
                       !isCloudSpared[int(CloudSaveDataSource::GooglePlay)];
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

void GameManager::OnUploadCloudSaveFinished(bool success) {
  if (success)
    retryUpload.Stop();
  else if (!retryUpload.IsRunning())
    retryUpload = StartRoutine(RetryUpload());
}

Routine GameManager::RetryUpload() {
  co_await Wait{10};
  retryUpload = {};
  AutoSaveCloud();
}

// ---- what the cloud has

void GameManager::OnGooglePlayLoginSuccess() {
  if (!IS_GAME_READY) return;  // the start of the game looks for itself
  uiManager->popupSetting->OnCallbackGooglePlayLoginFinish();
  uiManager->popupLoadData->UpdateGooglePlayPreviewData();
  FirebaseHandler& firebase = *main->gameSupport->firebaseHandler;
  firebase.isFetchingPreviewDataGooglePlay = firebase.isGooglePlayLoginFromInsideGame;
  if (firebase.isGooglePlayLoginFromInsideGame)
    GetCloudDataPreview(GetCloudPreviewDataSource::GooglePlay);
  else if (userData->isFirstLoadGooglePlay)  // the answer came after the start
    GetCloudDataPreview(GetCloudPreviewDataSource::InitGooglePlay);
}

static CloudSaveDataSource StoreOf(GetCloudPreviewDataSource source) {
  using enum GetCloudPreviewDataSource;
  const bool isPhone = source == GooglePlay || source == InitGooglePlay;
  return isPhone ? CloudSaveDataSource::GooglePlay : CloudSaveDataSource::FB;
}

// Until it is known what the cloud has, nothing is written over it.
void GameManager::GetCloudDataPreview(GetCloudPreviewDataSource source) {
  using enum GetCloudPreviewDataSource;
  isCloudSpared[int(StoreOf(source))] = true;
  if (StoreOf(source) == CloudSaveDataSource::FB) {
    isSocialCopyAwaited = true;
    return main->gameSupport->firebaseHandler->GetCloudSaveDataPreview(source);
  }
  if (source == GooglePlay) uiManager->ShowLoading(true, "cloud preview");
  cloudLoad = CloudLoad::Preview;
  main->gameSupport->nativeWrapper->LoadGoogleCloudSave(PreviewFile());
}

void GameManager::OnGooglePlayDataFinish(GoogleCloudSaveResponseType type, const std::string& data) {
  using enum GetCloudPreviewDataSource;
  const bool isNone = type == GoogleCloudSaveResponseType::DownloadFailNoData;
  const bool success = isNone || (type == GoogleCloudSaveResponseType::DownloadSuccess && !data.empty());
  const CloudLoad asked = std::exchange(cloudLoad, CloudLoad::None);
  if (asked == CloudLoad::Data) OnDownloadCloudSaveFinished(success, data);
  if (asked != CloudLoad::Preview) return;
  const bool byPlayer = std::exchange(main->gameSupport->firebaseHandler->isGooglePlayLoginFromInsideGame, false);
  OnGetCloudDataPreviewFinish(byPlayer ? GooglePlay : InitGooglePlay, success, data);
}

// Below 0 when the first is older, or when the two cannot be compared.
static int CompareVersionNumber(const std::string& a, const std::string& b) {
  const auto first = TextUtility::ParseVersion(a), second = TextUtility::ParseVersion(b);
  if (first.size() != second.size() || first.empty()) return -1;
  return first == second ? 0 : first < second ? -1 : 1;
}

// An account that the player has just connected may hold a game that they want back.
bool GameManager::IsSettled(GetCloudPreviewDataSource source) const {
  using enum GetCloudPreviewDataSource;
  return (source == InitFB && main->gameSupport->fbHandler->IsCopySettled()) ||
         (source == InitGooglePlay && !userData->isFirstLoadGooglePlay);
}

void GameManager::SettleCloud(CloudSaveDataSource source) {
  isCloudSpared[int(source)] = false;
  if (source == CloudSaveDataSource::FB)
    main->gameSupport->fbHandler->SettleCopy(true);
  else
    uiManager->popupCloudLoadDataOffer->OnFirstGooglePlayLoginFinish();
  AutoSaveCloud();
}

// A look that failed says nothing about the copy: nothing is written over it. When only its figures are damaged, the
// player has to say whether it is still wanted.
void GameManager::OnGetCloudDataPreviewFinish(GetCloudPreviewDataSource source, bool success, const std::string& json) {
  using enum GetCloudPreviewDataSource;
  if (source == NONE) return;  // a developer was only looking
  const CloudSaveDataSource store = StoreOf(source);
  const auto preview = FromJson<CloudSaveDataPreview>(json);
  isCloudSpared[int(store)] = true;
  if (store == CloudSaveDataSource::FB) isSocialCopyAwaited = false;
  if (source == GooglePlay) EndCloudLook();
  if (!success) {
    if (source == InitGooglePlay) EndCloudLook();
    StartRoutine(LookAgain(source));
  } else if (json.empty()) {
    SettleCloud(store);
  } else if (preview && CompareVersionNumber(main->GameVersion, preview->version) < 0) {
    KeepPreview(CloudSaveDataSource::FB, nullptr);
    KeepPreview(CloudSaveDataSource::GooglePlay, nullptr);
    EndCloudLook();
    uiManager->ShowConfirmDialog(
        Say(CopyEnum::CLOUDSAVE_POPUP_UPDATEAPP), uiManager->popupConfirm->cloudLoad, [] {}, {},
        Say(CopyEnum::CLOUDSAVE_POPUP_LOAD_OFFER_BUTTON_1), false);
  } else if (preview && IsSettled(source)) {
    SettleCloud(store);
  } else {
    tutorialManager->android_isHoldTutorial = source == InitGooglePlay;
    OfferCopy(store, preview.value_or(CloudSaveDataPreview()));
  }
}

// Only for players who have chosen before: the others are asked at the next start.
Routine GameManager::LookAgain(GetCloudPreviewDataSource source) {
  constexpr float kPause = 60;  // s
  co_await Wait{kPause};
  if (IsSettled(source)) GetCloudDataPreview(source);
}

bool GameManager::MayLoadCopy() const {
  return cloudLoad != CloudLoad::None || isSocialCopyAwaited || loadedFrom ||
         uiManager->popupCloudLoadDataOffer->isShowing;
}

// Saved at once: else the next start would write this device's game over a copy that the player may want.
void GameManager::UnsettleCloud(CloudSaveDataSource source) {
  isCloudSpared[int(source)] = true;
  if (source == CloudSaveDataSource::FB)
    main->gameSupport->fbHandler->SettleCopy(false);
  else if (!std::exchange(userData->isFirstLoadGooglePlay, true))
    main->Save();
}

// Whoever leaves without a choice is asked again at the next start.
void GameManager::OfferCopy(CloudSaveDataSource source, const CloudSaveDataPreview& preview) {
  KeepPreview(source, std::make_shared<CloudSaveDataPreview>(preview));
  UnsettleCloud(source);
  uiManager->popupCloudLoadDataOffer->ShowPopup(source, LocalPreview(), preview);
}

// The player carries on with this device, whatever the cloud has.
void GameManager::EndCloudLook() {
  main->gameSupport->firebaseHandler->isFetchingPreviewDataGooglePlay = false;
  tutorialManager->isInit = true;
  uiManager->ShowLoading(false, "cloud preview");
}

// ---- from the cloud

// Until the copy is here nothing may be written over it, and the next start asks for it again.
void GameManager::DownloadCloudSave(CloudSaveDataSource source) {
  uiManager->ShowLoading(true, "cloud save");
  retryUpload.Stop();
  UnsettleCloud(source);
  loadedFrom = source;
  if (source == CloudSaveDataSource::FB) {
    main->gameSupport->firebaseHandler->DownloadCloudSave();
  } else {
    cloudLoad = CloudLoad::Data;
    main->gameSupport->nativeWrapper->LoadGoogleCloudSave(DataFile());
  }
  main->gameSupport->trackingHandler->TrackCloudSave(true);
}

// Otherwise the stations would read the records of one world with the tables of another.
static Routine FinishAfterJourney(GameManager* game, bool success, std::string json) {
  while (game->isChangingWorld) co_await NextFrame{};
  game->OnDownloadCloudSaveFinished(success, json);
}

void GameManager::OnDownloadCloudSaveFinished(bool success, const std::string& json) {
  if (isChangingWorld) return void(StartRoutine(FinishAfterJourney(this, success, json)));
  const auto copy = success ? FromJson<CloudSaveData>(json) : std::nullopt;
  if (copy) copy->userData->gameplayData->Mend();
  if (copy && copy->userData->gameplayData->GetWorldData(int(World::Earth))) {
    TakeCloudCopy(*copy);
  } else {
    loadedFrom.reset();
    tutorialManager->android_isHoldTutorial = false;
  }
  uiManager->popupLoadData->ClosePopup(true);
  uiManager->popupSetting->ClosePopup(true);
  uiManager->ShowLoading(false, "cloud save");
}

void GameManager::TakeCloudCopy(const CloudSaveData& copy) {
  const auto* const event = EventPlace(*userData->gameplayData);
  const std::shared_ptr<PlayerWorldData> eventSlot = event ? *event : nullptr;
  const bool fromEventWorld = IS_IN_EVENT_WORLD;
  if (fromEventWorld) eventSlot->lastClaimedTime = timeManager->now;  // the stay there has been paid, too
  worldManager->UnregisterAllWorldBuildTimers();

  userData->OverrideData(*copy.userData);
  PlayerData& player = *userData->gameplayData;
  if (player.currentWorld == int(World::Event) || !player.GetWorldData(player.currentWorld))
    player.currentWorld = int(World::Earth);
  else  // the player's stay there has been paid
    player.GetWorldData(player.currentWorld)->lastClaimedTime = player.lastPlayedTime;
  player.SwitchWorldData(player.currentWorld);
  worldManager->UpdateWorldDataWithNewWorld(eventSlot);
  main->gameSupport->trackingHandler->trackingData->OverrideData(*copy.trackingData);
  tutorialManager->StopCoroutine();
  worldSwitch->LoadCloudData(player.currentWorld, fromEventWorld);
}
