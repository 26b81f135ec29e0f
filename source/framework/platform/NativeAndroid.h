#pragma once
#include <string>

#include "framework/platform/HapticType.h"
#include "framework/platform/ShareType.h"

class NativeMessages;

// The phone around the game: alerts, sharing, its player account with saved games, its facts and its connection.
class NativeAndroid {
public:
  virtual ~NativeAndroid() = default;

  virtual void Init(NativeMessages& main) = 0;

  virtual void ShowAlert(const std::string& title, const std::string& message) = 0;
  virtual void OpenPage(const std::string& address) = 0;
  virtual void ShareTo(ShareType type, const std::string& title, const std::string& message,
                       const std::string& imagePath) = 0;
  virtual void ShareLink(ShareType type, const std::string& title, const std::string& url) = 0;
  virtual void SendSupportMail(const std::string& title, const std::string& message, const std::string& recipient) = 0;

  virtual bool IsInternetAvailable() const = 0;
  virtual bool IsGameInstalled(const std::string& package) const = 0;
  virtual std::string GetCountryCode() const = 0;  // two capital letters
  virtual int GetVersionCode() const = 0;          // 1020304005 is 1.2.3.4.5
  virtual int GetOSVersion() const = 0;            // the phone's interface level
  virtual bool IsFromBackground() const = 0;
  virtual void ClearFromBackgroundFlag() = 0;
  virtual void SendAppToBackground() = 0;
  virtual void Haptic(HapticType type) = 0;

  virtual void SignInToPlatformService(bool silent) = 0;
  virtual void SignOutPlatformService() = 0;
  virtual bool IsPlatformServiceSignedIn() const = 0;
  virtual void WriteCloudSave(const std::string& saveName, const std::string& data) = 0;
  virtual void LoadCloudSave(const std::string& saveName) = 0;
};
