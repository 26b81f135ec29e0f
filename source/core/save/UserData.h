#pragma once
#include "core/save/PlayerData.h"

struct ReferralData {
  std::string userId, referralIds;
  std::vector<std::string> links;
  RECORD(ReferralData, userId, referralIds, links)
};

// The save: account, settings and the player's progress. The object stays the same for the life of the app; everybody
// who holds it sees what a cloud copy brings.
struct UserData {
  bool updateUser = false;
  std::string lastVersion;
  bool adsRemoved = false;
  std::shared_ptr<ReferralData> referralData = std::make_shared<ReferralData>();
  int64_t sessionTime = 0;  // ms
  std::shared_ptr<PlayerData> gameplayData = std::make_shared<PlayerData>();
  std::string database;
  bool muteSoundSetting = false, lowGraphicSetting = false;
  int testVal = 0;
  bool rateApp = false, isFirstLoadGooglePlay = true, isResetIapData = false;

  RECORD(UserData, updateUser, lastVersion, adsRemoved, referralData, sessionTime, gameplayData, database,
         muteSoundSetting, lowGraphicSetting, testVal, rateApp, isFirstLoadGooglePlay, isResetIapData)

  void Init(bool firstTimePlaying, const std::string& currentVersion);  // an update may start the progress anew
  void OverrideData(const UserData& other);  // by a copy from the cloud; settings and version stay
  void SetReferralIds(const std::string& ids) { referralData->referralIds = ids; }
  void SetReferralData(const std::string& userId, const std::vector<std::string>& links);
};
