#pragma once
#include <map>
#include <string>

#include "core/startup/Manager.h"
#include "engine/base/Callback.h"

struct GameConfig;

// Applies the remote configuration, and keeps the saves of players who have signed in to the social network.
class FirebaseHandler : public Manager {
public:
  void Init();           // begins with the configuration of the last time
  void LoadResources();  // once, before gameplay: the remote configuration, or what there is without it
  void SaveCacheConfig(const GameConfig& config);
  void RequestPushNotifPermission();

  // Without a connection or an account they fail at once.
  using OnText = Callback<bool, const std::string&>;
  void UploadCloudSave(const std::string& userData, const std::string& previewData, Callback<bool> onEnd);
  void GetCloudSaveDataPreview(OnText onEnd);
  void DownloadCloudSave(OnText onEnd);

  void CheckGDPR(const std::string& forceCountry);  // only asks; for developers
  std::string GetUserID() const;

private:
  using Texts = std::map<std::string, std::string>;
  void OnOnlineConfigRetrieved();
  Texts RemoteValues() const;
  void InitOnlineConfigs();
  void ApplyTrials(GameConfig& config);
  std::string GetFirebaseUserKey() const;

  bool onlineConfigInitialized = false;  // one configuration for the whole run
};
