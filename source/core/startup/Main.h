#pragma once
#include <memory>
#include <string>

#include "engine/base/Callback.h"
#include "engine/tree/Component.h"
#include "framework/platform/NativeMessages.h"

class AppManager;
class Application;
class DebugHandler;
class GameManager;
class GameSupport;
class Loaders;
struct GameConfig;
struct UserData;

// Where the game begins: starts the framework, holds the save, drives every frame, and hears what the device tells.
class Main : public Component, public NativeMessages {
public:
  explicit Main(Application& app);
  ~Main() override;

  bool HasBegun() const { return loaders; }  // not when another copy of the game uses the player's folder
  void Init();                               // once the player's consent is settled
  void InitGameplay();                       // once the remote configuration has come, or does not come
  void Save();
  void SuspendGame();  // into the background, or the end
  void DoAfterSignInPlatform(Callback<> callback);

  // What the device tells; "1" means yes.
  void OnInternetAvailabilityChanged(const std::string& online) override;
  void OnNativeAlertClicked(const std::string& clicked) override;
  void OnBackButtonPressed(const std::string& pressed) override;
  void OnShareSuccess(const std::string& result) override;
  void OnShareFailed(const std::string& result) override;
  void OnPlatformServiceSignedIn(const std::string& signedIn) override;
  void OnGoogleCloudSaveFinished(const std::string& response) override;
  void OnPermissionRequested(const std::string& /*granted*/) override {}
  void OnReceivedSilentPush(const std::string& /*json*/) override {}
  void OnReceiveURLScheme(const std::string& url) override { urlScheme = url; }
  void OnReceivedLocalNotification(const std::string& type) override;

  Application& app;
  AppManager* appManager = nullptr;
  Loaders* loaders = nullptr;
  GameManager* gameManager = nullptr;
  std::unique_ptr<GameSupport> gameSupport;
  std::unique_ptr<GameConfig> gameConfig;
  std::unique_ptr<DebugHandler> debugHandler;
  std::shared_ptr<UserData> userData;

  const std::string GameVersion;
  std::string urlScheme;  // the link that has opened the game
  bool internetAvailable = false;
  bool gameReady = false;      // gameplay has been started
  bool initialized = false;    // nothing is updated, paused or saved before
  bool isChangeLevel = false;  // a switch of the scene, never set
  bool firstTimePlaying = false;

private:
  void OnCreate() override;
  void OnFrame() override;
  void OnPause(bool paused) override;
  void OnQuit() override;
  void LoadScene();
  void Load();
  void AnswerScripts();
  void StampEventWorld();
  void SignInAgain();

  Callback<> onPlatformSignIn;
  bool isToldOfFullDisk = false;
};
