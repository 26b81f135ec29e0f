#pragma once
#include <filesystem>
#include <memory>
#include <string>

#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

struct Providers;

// Holds the services of the framework for the life of the app, and gives them to KVX.
class AppManager : public Component {
public:
  AppManager();
  ~AppManager() override;

  // False, with an error in the log, when the player's folder cannot be ours.
  bool Init(const std::filesystem::path& playerFolder, Providers providers);
  // Settles the player's consent, if need be with a panel on the screen, and goes on in a later frame.
  void CheckConsent(Callback<> onInitGame, Object& screen);
  void BootUp();            // sound, texts and content; before that only the save counts
  void FinishInitialize();  // the game's own services stand, too

private:
  void OnFrame() override;
  void OnPause(bool paused) override;
  void OnFocus(bool focused) override;

  void OnCheckGDPRFinish(bool success, const std::string& result);

  struct Held;
  std::unique_ptr<Held> held;
  Callback<> onInitGame;
  Object* mainScreen = nullptr;
  int retryTimesGDPR = 0;  // failed attempts
  bool initialized = false;
};
