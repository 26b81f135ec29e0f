#pragma once
#include <filesystem>
#include <memory>

#include "engine/Component.h"

// Holds the services of the framework for the life of the app, and gives them to KVX.
class AppManager : public Component {
public:
  AppManager();
  ~AppManager() override;

  bool Init(const std::filesystem::path& playerFolder);  // false, with an error in the log, when it cannot be ours
  void BootUp();                                         // sound, texts and content; before that only the save counts

private:
  void OnPause(bool paused) override;
  void OnFocus(bool focused) override;

  struct Held;
  std::unique_ptr<Held> held;
  bool initialized = false;
};
