#pragma once
#include <string>

// What the phone tells the game, each in a frame of its own. "1" means yes.
class NativeMessages {
public:
  virtual void OnPause(bool paused) = 0;  // something covers the game, like a video
  virtual void OnInternetAvailabilityChanged(const std::string& online) = 0;
  virtual void OnNativeAlertClicked(const std::string& clicked) = 0;
  virtual void OnBackButtonPressed(const std::string& pressed) = 0;
  virtual void OnShareSuccess(const std::string& result) = 0;
  virtual void OnShareFailed(const std::string& result) = 0;
  virtual void OnPlatformServiceSignedIn(const std::string& signedIn) = 0;
  virtual void OnGoogleCloudSaveFinished(const std::string& response) = 0;  // a GoogleCloudSaveResponse
  virtual void OnPermissionRequested(const std::string& granted) = 0;
  virtual void OnReceivedSilentPush(const std::string& json) = 0;
  virtual void OnReceiveURLScheme(const std::string& url) = 0;            // that has opened the game
  virtual void OnReceivedLocalNotification(const std::string& type) = 0;  // with which the player has come

protected:
  ~NativeMessages() = default;
};
