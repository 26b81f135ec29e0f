#pragma once
#include <map>
#include <string>

#include "engine/base/OrderedTexts.h"
#include "framework/platform/Backend.h"

class Analytics;

// Speaks to the game's backend: consent and time, the remote configuration, saves in the cloud. Every answer comes in a
// later frame.
class FirebaseManager {
public:
  using Texts = std::map<std::string, std::string>;
  using OnText = Callback<bool, const std::string&>;
  FirebaseManager(Backend& backend, Analytics& analytics) : backend(backend), analytics(analytics) {}

  void Init(Texts defaultConfig, Callback<> onOnlineConfigRetrieved);

  // Functions in the cloud. Their answers are texts like {"GDPRstatus":"True","countryResult":"False"}. One that has
  // not come after 10 s counts as a failure.
  void CheckGDPR(OnText callback, const std::string& forceCountry);  // whether the law wants the player's consent
  void GetServerTime(OnText callback);                               // "timestamp": ms since 1970

  void RequestPushNotifPermission() { backend.RequestPushPermission(); }
  void RequestIAM(Callback<> onShown, Callback<> onDismissed, Callback<> onActionPressed);  // messages in the game

  void FetchOnlineConfig();
  bool IsOnlineConfigRetrieved() const { return onlineConfigRetrieved; }
  std::string LoadOnlineResources(const std::string& key) const;  // the default when nothing was fetched

  // The whole save, and then the few figures by which players know it again.
  void UploadCloudSave(const std::string& userID, const std::string& data, const std::string& previewData,
                       Callback<bool> callback);
  void UploadToRealTimeDB(const std::string& userID, const std::string& json, Callback<bool> callback);
  void DownloadCloudSave(const std::string& userID, OnText callback);
  void DownloadFromRealTimeDB(const std::string& userID, OnText callback);  // the figures; empty when there are none

  void UserUpdate(const OrderedTexts& properties);  // what the analytics know of the player
  void DownloadLiveOpsImage(const std::string& imageName, OnText callback);

  std::string GetInstanceID() const { return "null"; }  // nobody gives one
  const std::string& GetDeviceToken() const { return deviceToken; }
  std::string GetUserID() const;  // of the device, or "null"

private:
  void CallFunction(const std::string& name, const Backend::Entries& arguments, OnText callback);

  Backend& backend;
  Analytics& analytics;
  Texts defaults;
  Callback<> onRetrieved;
  bool onlineConfigRetrieved = false;
  std::string deviceToken;                                                               // for messages to the player
  Callback<> onInAppMessageShown, onInAppMessageDismissed, onInAppMessageActionPressed;  // there are none yet
};
