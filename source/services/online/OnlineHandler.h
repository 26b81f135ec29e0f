#pragma once
#include <cstdint>

#include "core/startup/Manager.h"
#include "engine/base/Callback.h"
#include "framework/online/OnlineMessages.h"

// Asks the server for the time, and the game's online service for all else. Without a connection nothing is asked.
class OnlineHandler : public Manager {
public:
  void Init();

  void ServerGetTime(Callback<bool, int64_t> callback);  // ms since 1970; without a connection it fails at once
  void ServerUpdateGDPRFacebook();                       // whether the player allows the social network

  void UploadCloudSave(const std::string& data, const std::string& previewData);
  void DownloadCloudSave();
  void ListCloudDataVersions();
  void ServerGetCloudList();
  void ServerUpdateCloudSavePreview();

  // The player who invited this one, and those whom this one has invited.
  void ServerGetReferralLink();
  void ServerUpdateReferral();
  void ServerGetReferralCount(int overrideCount);
  void ServerResetReferralCount();

  void ServerClaimPromoCode(const std::string& code);
  void ServerGetLeaderboard(int limit);
  void ServerUpdateLeaderboard(double score);
  void ServerLogError(const std::string& version, const std::string& errorName, const std::string& stackTrace);
  void ShowWebView(const std::string& url);

  std::vector<LeaderboardItem> globalLeaderboard, regionLeaderboard, friendLeaderboard;  // as last asked for

private:
  bool IsOnline() const;
  std::string CheckFBLoggedIn() const;  // the player's id at the social network, also of one who has left it
  std::string GetCountry() const;
};
