/*
 * Passes the game's requests to the backend and brings the answers back through callbacks. Init
 * comes first: it signs in, which files and records need, and sets the defaults that
 * LoadOnlineResources falls back on. Cloud functions go through CallFunction, which turns the
 * reply into JSON text and sets a time limit. A cloud save is a file and a small record, both
 * under the player's id in the same folder.
 */
#include "framework/platform/FirebaseManager.h"

#include "engine/base/Json.h"
#include "framework/boot/KVX.h"
#include "framework/online/WebRequestManager.h"
#include "framework/platform/Analytics.h"
#include "framework/platform/NotificationManager.h"
#include "framework/save/SaveDataManager.h"

static constexpr char kCloudSaves[] = "cloudsave_android_v2";

void FirebaseManager::Init(Texts defaultConfig, Callback<> onOnlineConfigRetrieved) {
  defaults = std::move(defaultConfig);
  onRetrieved = std::move(onOnlineConfigRetrieved);
  onlineConfigRetrieved = false;
  backend.SignIn();
  backend.ListenToPushes([](const OrderedTexts& data) { KVX.Notif->ProcessPushNotif(data); },
                         [this](const std::string& token) { deviceToken = token; });
}

void FirebaseManager::CheckGDPR(OnText callback, const std::string& forceCountry) {
  CallFunction("checkGDPR", {{"force_country", forceCountry}}, std::move(callback));
}

void FirebaseManager::GetServerTime(OnText callback) { CallFunction("getTime", {}, std::move(callback)); }

using OnReply = Callback<bool, const Backend::Entries&>;

// Takes `onEnd` by value, because the coroutine outlives the call and a reference could dangle
// after the wait.
static Routine FailAfter(float seconds, OnReply onEnd) {
  co_await Wait{seconds};
  onEnd(false, {});
}

void FirebaseManager::CallFunction(const std::string& name, const Backend::Entries& arguments, OnText callback) {
  constexpr float kTimeLimit = 10;  // s
  // The reply and the timer hold copies of `onEnd` that share this flag. Whichever comes first
  // sets it to false, and the other returns at once: a reply after 12 s finds it closed by the
  // failure at 10 s, so `callback` runs once.
  const auto isOpen = std::make_shared<bool>(true);
  const OnReply onEnd = [=](bool success, const Backend::Entries& reply) {
    if (!std::exchange(*isOpen, false)) return;  // whoever asked has gone on
    std::string text = "{";
    if (success) {
      for (auto& [key, value] : reply) text += Json::Quote(key) + ":" + Json::Quote(value) + ",";
      text.pop_back();
      text += "}";
    }
    KVX.Save->SetString("DEBUG_GDPR_Result", text);
    callback(success, text);
  };
  backend.CallFunction(name, arguments, onEnd);
  KVX.Web->StartRoutine(FailAfter(kTimeLimit, onEnd));
}

void FirebaseManager::FetchOnlineConfig() {
  backend.FetchConfig([this](bool success) {
    if (!success) return;
    // Runs before the flag is set, so IsOnlineConfigRetrieved is still false inside it on the
    // first fetch after Init.
    onRetrieved();
    onlineConfigRetrieved = true;
  });
}

std::string FirebaseManager::LoadOnlineResources(const std::string& key) const {
  std::string value = backend.ConfigValue(key);
  const auto byDefault = defaults.find(key);
  // A fetched value wins, but an empty one counts as missing. A key that is in neither place gives
  // an empty text.
  return value.empty() && byDefault != defaults.end() ? byDefault->second : value;
}

void FirebaseManager::UploadCloudSave(const std::string& userID, const std::string& data,
                                      const std::string& previewData, Callback<bool> callback) {
  // The record is written only after the file has succeeded, so a failed file leaves the old
  // preview in place. If the record then fails, `callback` gets false although the file is already
  // written. The lambda copies what it needs, as the answer comes in a later frame.
  backend.WriteFile(kCloudSaves, userID, data, [=, this](bool success) {
    success ? backend.WriteRecord(kCloudSaves, userID, previewData, callback) : callback(false);
  });
}

void FirebaseManager::UploadToRealTimeDB(const std::string& userID, const std::string& json, Callback<bool> callback) {
  backend.WriteRecord(kCloudSaves, userID, json, std::move(callback));
}

void FirebaseManager::DownloadLiveOpsImage(const std::string& imageName, OnText callback) {
  backend.ReadFile("liveOpsAssets", imageName, std::move(callback));
}

void FirebaseManager::RequestIAM(Callback<> onShown, Callback<> onDismissed, Callback<> onActionPressed) {
  onInAppMessageShown = std::move(onShown);
  onInAppMessageDismissed = std::move(onDismissed);
  onInAppMessageActionPressed = std::move(onActionPressed);
}

void FirebaseManager::DownloadCloudSave(const std::string& userID, OnText callback) {
  backend.ReadFile(kCloudSaves, userID, std::move(callback));
}

void FirebaseManager::DownloadFromRealTimeDB(const std::string& userID, OnText callback) {
  backend.ReadRecord(kCloudSaves, userID, std::move(callback));
}

void FirebaseManager::UserUpdate(const OrderedTexts& properties) {
  for (auto& [name, value] : properties) analytics.SetProperty(name, value);
}

std::string FirebaseManager::GetUserID() const {
  const std::string id = backend.DeviceId();
  return id.empty() ? "null" : id;
}
