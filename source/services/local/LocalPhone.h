/*
 * Answers the game's calls to a phone from this computer. Questions that need no work get a fixed
 * value or an empty body right here, and planned notices go to LocalReminders. Files and sheets
 * are reached through the shared LocalHome, and results go back to the game as messages of the
 * NativeMessages that Init receives.
 */
#pragma once
#include "framework/platform/NativeAndroid.h"
#include "services/local/LocalReminders.h"

class LocalHome;
// Declared without its values, which a scoped enum allows because its underlying type is int; a
// definition with another type would not match.
enum class GoogleCloudSaveResponseType;

// This computer in the place of a phone. Its player account is a folder of saved games.
class LocalPhone : public NativeAndroid {
public:
  explicit LocalPhone(LocalHome& home);

  void Init(NativeMessages& main) override;

  void ShowAlert(const std::string& title, const std::string& message) override;
  void OpenPage(const std::string& address) override;
  void RateApp(const std::string& address) override;
  void ShareTo(ShareType type, const std::string& title, const std::string& message,
               const std::string& imagePath) override;
  void ShareLink(ShareType type, const std::string& title, const std::string& url) override;
  void SendSupportMail(const std::string& title, const std::string& message, const std::string& recipient) override;

  bool IsInternetAvailable() const override;
  bool IsGameInstalled(const std::string&) const override { return false; }
  bool CheckStoragePermission() const override { return true; }
  void RequestStoragePermission() override;
  int64_t GetStorageSize() const override;
  std::string GetCountryCode() const override;
  int GetVersionCode() const override { return 1040000000; }
  int GetOSVersion() const override { return 30; }  // recent enough for web pages
  bool IsFromBackground() const override;
  void ClearFromBackgroundFlag() override;
  void SendAppToBackground() override;
  void Haptic(HapticType) override {}

  void ScheduleLocalNotifications(const LocalNotificationWrapper& batch, int iconColor) override;
  // Empties the plan and its file, then waits for the showing thread to end, so that thread shows
  // nothing more after the return.
  void CancelAllLocalNotification() override { reminders.CancelAll(); }
  // An unknown id changes nothing. A known one also stops the showing of the others, which stay
  // planned in the file.
  void CancelLocalNotificationWithId(int id) override { reminders.Cancel(id); }
  // It is 0 whatever notice was shown, so there is nothing for the clearing call to reset.
  int GetLaunchedFromLocalNotificationType() const override { return 0; }
  void ClearLaunchedFromLocalNotificationType() override {}

  void RestartApp() override;

  std::string GetPlatformServiceName() const override { return "Player account"; }
  void SignInToPlatformService(bool silent) override;
  void SignOutPlatformService() override;
  bool IsPlatformServiceSignedIn() const override { return isSignedIn; }
  void WriteCloudSave(const std::string& saveName, const std::string& data, int question) override;
  void LoadCloudSave(const std::string& saveName, int question) override;
  void ShowLeaderboard() override;
  void PostToLeaderboard(const std::string&, int64_t) override {}
  void ShowAchievement() override;
  void UnlockAchievement(const std::string&) override {}

private:
  using Message = void (NativeMessages::*)(const std::string& text);
  // Message points to a member of NativeMessages that takes one string, so a single function can
  // pass on each message of that shape.
  void Tell(Message message, const std::string& text);
  void OnSignIn(bool success);
  void TellOfSave(int question, GoogleCloudSaveResponseType type, const std::string& data = "");

  // Held by reference, so the home has to outlive the phone.
  LocalHome& home;
  // Its thread is stopped and joined when the phone is destroyed.
  LocalReminders reminders;
  bool isSignedIn = false;
  bool hasStarted = false;  // the first sign-in is that of the start
};
