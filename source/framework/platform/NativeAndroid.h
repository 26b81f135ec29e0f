#pragma once
#include <cstdint>
#include <string>

#include "framework/platform/HapticType.h"
#include "framework/platform/ShareType.h"

class NativeMessages;
struct LocalNotificationWrapper;

// The phone around the game: alerts, sharing, its player account with saved games, its facts and its connection.
class NativeAndroid {
public:
  virtual ~NativeAndroid() = default;

  virtual void Init(NativeMessages& main) = 0;

  virtual void ShowAlert(const std::string& title, const std::string& message) = 0;
  virtual void OpenPage(const std::string& address) = 0;
  virtual void RateApp(const std::string& address) { OpenPage(address); }  // in the store
  virtual void ShareTo(ShareType type, const std::string& title, const std::string& message,
                       const std::string& imagePath) = 0;
  virtual void ShareLink(ShareType type, const std::string& title, const std::string& url) = 0;
  virtual void SendSupportMail(const std::string& title, const std::string& message, const std::string& recipient) = 0;

  virtual bool IsInternetAvailable() const = 0;
  virtual bool IsGameInstalled(const std::string& package) const = 0;
  virtual bool CheckStoragePermission() const = 0;
  virtual void RequestStoragePermission() = 0;
  virtual int64_t GetStorageSize() const = 0;      // free bytes
  virtual std::string GetCountryCode() const = 0;  // two capital letters
  virtual int GetVersionCode() const = 0;          // 1020304005 is 1.2.3.4.5
  virtual int GetOSVersion() const = 0;            // the phone's interface level
  virtual bool IsFromBackground() const = 0;
  virtual void ClearFromBackgroundFlag() = 0;
  virtual void SendAppToBackground() = 0;
  virtual void Haptic(HapticType type) = 0;

  // Notices that it shows while the player is away.
  virtual void ScheduleLocalNotifications(const LocalNotificationWrapper& batch, int iconColor) = 0;  // RGB
  virtual void CancelAllLocalNotification() = 0;
  virtual void CancelLocalNotificationWithId(int id) = 0;
  virtual int GetLaunchedFromLocalNotificationType() const = 0;  // 0: the player has opened the game himself
  virtual void ClearLaunchedFromLocalNotificationType() = 0;

  virtual void RestartApp() = 0;

  virtual std::string GetPlatformServiceName() const = 0;  // as players know it
  virtual void SignInToPlatformService(bool silent) = 0;
  virtual void SignOutPlatformService() = 0;
  virtual bool IsPlatformServiceSignedIn() const = 0;
  // Saved games. The answer repeats the question's number: the player may have changed the account meanwhile.
  virtual void WriteCloudSave(const std::string& saveName, const std::string& data, int question) = 0;
  virtual void LoadCloudSave(const std::string& saveName, int question) = 0;
  virtual void ShowLeaderboard() = 0;
  virtual void PostToLeaderboard(const std::string& leaderboardId, int64_t score) = 0;
  virtual void ShowAchievement() = 0;
  virtual void UnlockAchievement(const std::string& id) = 0;
};
