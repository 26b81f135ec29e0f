/*
 * Builds the game's configuration in layers and passes cloud save, notification and consent
 * requests on to Firebase. Init starts from the cached values, remote ones replace them through
 * the callback or LoadResources, and trial values go on top before the result is cached again.
 * onlineConfigInitialized marks the point after which a running game no longer takes a whole
 * remote configuration.
 */
#include "services/cloud/FirebaseHandler.h"

#include "core/data/GameConfig.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/util/TextUtility.h"
#include "engine/base/Json.h"
#include "framework/boot/KVX.h"
#include "framework/platform/FirebaseManager.h"
#include "framework/save/SaveDataManager.h"
#include "progression/event/EventWorldManager.h"
#include "services/ads/AdsHandler.h"
#include "services/analytics/TrackingHandler.h"
#include "services/social/FBHandler.h"
#include "services/store/IAPHandler.h"

static constexpr char kCachedGameConfig[] = "cachedGameConfig";

void FirebaseHandler::Init() {
  GameConfig& config = *game->main->gameConfig;
  // The cached values must be in config before Defaults is called, so that Firebase is given them
  // as its defaults.
  if (auto cached = KVX.Save->GetData<GameConfig>(kCachedGameConfig)) config.Take(*Json::Members(ToJson(*cached)));
  KVX.Firebase->Init(config.Defaults(), {this, &FirebaseHandler::OnOnlineConfigRetrieved});
}

FirebaseHandler::Texts FirebaseHandler::RemoteValues() const {
  // A fresh GameConfig supplies the keys; the loop then replaces each value.
  Texts values = GameConfig().Defaults();
  for (auto& [key, value] : values) value = KVX.Firebase->LoadOnlineResources(key);
  return values;
}

// Values that are no longer configured remotely go back to the built-in ones. A running game only takes a new event.
void FirebaseHandler::OnOnlineConfigRetrieved() {
  GameConfig config;
  config.Take(RemoteValues());
  if (onlineConfigInitialized) return game->eventWorldManager->BeginNext(config.eventWorldConfig);
  *game->main->gameConfig = std::move(config);
  // Reads the shared config, so the assignment above has to come first.
  InitOnlineConfigs();
}

void FirebaseHandler::LoadResources() {
  GameConfig& config = *game->main->gameConfig;
  if (!onlineConfigInitialized) {
    // If nothing has arrived yet, the game starts with the cached or built-in values, and a later
    // retrieval can then only bring a new event.
    if (KVX.Firebase->IsOnlineConfigRetrieved()) config.Take(RemoteValues());
    InitOnlineConfigs();
  }
  const AdsHandler& ads = *game->main->gameSupport->adsHandler;
  if (!ads.IsMaxInitialized() || ads.GetABTestValueFor("qa", "0") == "1") return;
  ApplyTrials(config);
  // Saved after the trials, so the next Init starts with their values.
  SaveCacheConfig(config);
}

void FirebaseHandler::InitOnlineConfigs() {
  GameSupport& support = *game->main->gameSupport;
  support.iapHandler->InitWithOnlineConfig(*game->main->gameConfig);
  const bool withBanner = game->main->gameConfig->adsConfig.footerBannerAdsEnabled;
  // A banner switched off in the config is hidden for everybody; one switched on is shown only if
  // the player hasn't removed ads.
  if (!withBanner || !game->userData->adsRemoved) support.adsHandler->SetBannerVisibility(withBanner);
  onlineConfigInitialized = true;
}

// Players who take part in a trial play by its values.
void FirebaseHandler::ApplyTrials(GameConfig& config) {
  GameSupport& support = *game->main->gameSupport;
  const auto take = [&ads = *support.adsHandler](const char* id, auto& value) {
    // The current value is passed as the fallback, so a setting without a trial keeps it.
    value = ads.GetABTestValueFor(id, value);
  };
  std::string gems = std::to_string(config.generalConfig.initialGems);
  take("initialGems", gems);
  // Text that isn't a whole number leaves initialGems unchanged.
  if (auto number = TextUtility::ParseWhole(gems)) config.generalConfig.initialGems = *number;

  // The first multiplier provides the fallback for both flags, so there must be one; the loop then
  // gives every multiplier the same result.
  bool useAds = config.earningMultiplierConfigs[0].useAds, useGems = config.earningMultiplierConfigs[0].useGems;
  take("useMultiplierAds", useAds);
  take("useMultiplierGems", useGems);
  for (auto& multiplier : config.earningMultiplierConfigs) multiplier.useAds = useAds, multiplier.useGems = useGems;

  take("matrixTreatment", config.generalConfig.s3FileName);
  take("goldenPassUseGems", config.goldenPassConfig.useGems);
  take("explorationSkipUseGems", config.generalConfig.explorationSkipUseGems);

  std::string& treatment = support.trackingHandler->trackingData->abTestTreatment;
  treatment = support.adsHandler->GetABTestValueFor("exp", "null");
  support.trackingHandler->SetUserProperty();
}

void FirebaseHandler::RequestPushNotifPermission() { KVX.Firebase->RequestPushNotifPermission(); }

void FirebaseHandler::SaveCacheConfig(const GameConfig& config) { KVX.Save->SetData(kCachedGameConfig, config); }

void FirebaseHandler::CheckGDPR(const std::string& forceCountry) {
  if (game->main->internetAvailable) KVX.Firebase->CheckGDPR({}, forceCountry);
}

std::string FirebaseHandler::GetUserID() const { return KVX.Firebase->GetUserID(); }

std::string FirebaseHandler::GetFirebaseUserKey() const {
  const FBHandler& account = *game->main->gameSupport->fbHandler;
  // Offline or logged-out players have no key; the three cloud calls below then report failure at
  // once, before they return, and don't reach Firebase.
  return game->main->internetAvailable && account.IsLoggedIn() ? account.profile.userID : "";
}

void FirebaseHandler::UploadCloudSave(const std::string& userData, const std::string& previewData,
                                      Callback<bool> onEnd) {
  const std::string key = GetFirebaseUserKey();
  key.empty() ? onEnd(false) : KVX.Firebase->UploadCloudSave(key, userData, previewData, std::move(onEnd));
}

void FirebaseHandler::GetCloudSaveDataPreview(OnText onEnd) {
  const std::string key = GetFirebaseUserKey();
  key.empty() ? onEnd(false, "") : KVX.Firebase->DownloadFromRealTimeDB(key, std::move(onEnd));
}

void FirebaseHandler::DownloadCloudSave(OnText onEnd) {
  const std::string key = GetFirebaseUserKey();
  key.empty() ? onEnd(false, "") : KVX.Firebase->DownloadCloudSave(key, std::move(onEnd));
}
