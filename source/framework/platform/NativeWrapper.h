/*
 * Gives the game one place to ask things of the phone and hands nearly all of it straight to a
 * NativeAndroid. The little it decides itself is the alert flag, the version texts, the package
 * names and a few fixed answers. Requests go down through this class, while later answers come
 * back through the NativeMessages receiver given to Init, not as return values. The alert flag is
 * the only state of its own.
 */
#pragma once
#include "framework/platform/NativeAndroid.h"

// What the game asks of the phone that it runs on.
class NativeWrapper {
public:
  // Keeps a reference and takes no ownership, so the NativeAndroid must outlive this object.
  explicit NativeWrapper(NativeAndroid& impl) : impl(impl) {}
  // The receiver is not owned either: the destructor of NativeMessages is protected, so nobody can
  // delete it through that type.
  void Init(NativeMessages& main) { impl.Init(main); }

  // ShowAlert sets it and no method of this class clears it, so that is left to the code outside.
  bool nativeAlertShowing = false;  // until the phone tells of a click
  void ShowAlert(const std::string& title, const std::string& message);
  bool IsShowingNativeAlert() const { return nativeAlertShowing; }
  void RateApp();
  void ShareTo(ShareType type, const std::string& title, const std::string& message, const std::string& imagePath) {
    impl.ShareTo(type, title, message, imagePath);
  }
  // The type is fixed to LinkOnly, so callers cannot choose an app here; ShareTo is the call that
  // takes a type.
  void ShareLink(const std::string& title, const std::string& url) { impl.ShareLink(ShareType::LinkOnly, title, url); }
  void SendSupportMail(const std::string& title, const std::string& message, const std::string& recipient) {
    impl.SendSupportMail(title, message, recipient);
  }

  bool IsInternetAvailable() const { return impl.IsInternetAvailable(); }
  void ShowNoInternetPopUp() {}  // the game has a window of its own for that
  std::string GetCountryCode() const { return impl.GetCountryCode(); }
  std::string GetAppVersion() const;        // "1.4.0"
  std::string GetBundleAppVersion() const;  // "1.4.0.0.0"
  int GetOSVersion() const { return impl.GetOSVersion(); }
  // A constant answer; the phone is not asked.
  bool GetJailbreakStatus() const { return false; }

  enum class GameURLSchemeType { Marrowby, Quenfold };  // our other games
  // Compares nothing itself: it picks the package name from the configuration and lets the phone
  // look for it.
  bool IsGameInstalled(GameURLSchemeType game) const;

  // The colour travels beside the batch, because NotificationManager keeps it apart from the
  // notifications.
  void ScheduleLocalNotifications(const LocalNotificationWrapper& batch, int iconColor) {
    impl.ScheduleLocalNotifications(batch, iconColor);
  }
  void CancelAllLocalNotification() { impl.CancelAllLocalNotification(); }
  // NotificationManager cancels through this call, once for each id it has saved, and not through
  // the call above that takes no id.
  void CancelLocalNotificationWithId(int id) { impl.CancelLocalNotificationWithId(id); }
  int GetLaunchedFromLocalNotificationType() const { return impl.GetLaunchedFromLocalNotificationType(); }
  // Reading the type and clearing it are separate calls, so a reader that must act only once has
  // to clear it afterwards.
  void ClearLaunchedFromLocalNotificationType() { impl.ClearLaunchedFromLocalNotificationType(); }

  bool CheckStoragePermission() const { return impl.CheckStoragePermission(); }
  void RequestStoragePermission() { impl.RequestStoragePermission(); }
  int64_t GetStorageSize() const { return impl.GetStorageSize(); }
  void RestartApp() { impl.RestartApp(); }

  bool IsFromBackground() const { return impl.IsFromBackground(); }
  void ClearFromBackgroundFlag() { impl.ClearFromBackgroundFlag(); }
  void SendAppToBackground() { impl.SendAppToBackground(); }
  void Haptic(HapticType type) { impl.Haptic(type); }

  // The player account of the phone, which keeps saved games. It answers with messages.
  bool IsPlatformServiceSignedIn() const { return impl.IsPlatformServiceSignedIn(); }
  void SignInToPlatformService(bool silent) { impl.SignInToPlatformService(silent); }
  void SignOutPlatformService() { impl.SignOutPlatformService(); }
  void WriteGoogleCloudSave(const std::string& saveName, const std::string& data, int question) {
    impl.WriteCloudSave(saveName, data, question);
  }
  void LoadGoogleCloudSave(const std::string& saveName, int question) { impl.LoadCloudSave(saveName, question); }
  void ShowLeaderboard() { impl.ShowLeaderboard(); }
  void PostToLeaderboard(const std::string& leaderboardId, int64_t score) {
    impl.PostToLeaderboard(leaderboardId, score);
  }
  void ShowAchievement() { impl.ShowAchievement(); }
  void UnlockAchievement(const std::string& id) { impl.UnlockAchievement(id); }
  void ResetAllAchievements() {}  // the phone has no way to

private:
  // Being a reference, it can be used by const methods for calls that change the phone's state;
  // const here protects only the flag.
  NativeAndroid& impl;
};
