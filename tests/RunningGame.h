#pragma once
#include <chrono>
#include <fstream>
#include <functional>
#include <thread>

#include "ContentFolder.h"
#include "Folder.h"
#include "core/save/CloudSave.h"
#include "core/save/CloudSaveDataSource.h"
#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
#include "engine/app/Application.h"
#include "engine/screen/Button.h"
#include "engine/script/Names.h"
#include "engine/script/Script.h"

// The whole game without a window, from its start on. Its clock moves with Play.
struct RunningGame {
  explicit RunningGame(const std::string& services = "{}", ivec2 size = ivec2(0), const std::string& content = "") {
    std::filesystem::create_directory(folder.path / "services");
    std::ofstream(folder.path / "services/services.json") << services;
    Start(size, content);
  }
  // Begins with Start, when the test has filled its folder.
  struct Later {};
  explicit RunningGame(Later) { std::filesystem::create_directory(folder.path / "services"); }
  // With the data of another one, some time later.
  RunningGame(const std::filesystem::path& saved, int64_t now) : folder(saved) {
    Start();
    app->engine.clock.Skip(now - Script::kStart);
  }
  // Again with the same data, once it has been left.
  void Start(ivec2 size = ivec2(0), const std::string& content = "") {
    app.reset();
    app.emplace(Options{.data = folder.path, .script = "none", .content = content, .size = size, .debug = debug});
    main =
        static_cast<Main*>(&app->engine.Root().Add(std::make_unique<Object>("Main")).Add(std::make_unique<Main>(*app)));
  }
  // With the save of a play script's player.
  void StartLike(const char* story, ivec2 size = ivec2(0)) {
    app.reset();
    std::filesystem::copy_file(ContentFolder() / "../tests/play" / story / "save.json", folder.path / "save.json",
                               std::filesystem::copy_options::overwrite_existing);
    Start(size);
  }
  void Step() {
    while (app->engine.transfers.IsBusy()) std::this_thread::sleep_for(std::chrono::microseconds(100));
    app->Step();
  }
  void Play(float seconds) {
    for (int frames = int(seconds * 60 + 0.5f); frames > 0; --frames) Step();
  }
  bool PlayUntil(const std::function<bool()>& done) {
    for (int frames = 0; frames < 60 * 60 && !done(); ++frames) Step();
    return done();
  }
  bool IsReady() {
    return PlayUntil([this] { return main->gameManager->IS_GAME_READY; });
  }
  void Leave(float seconds) {  // into the background, and back
    app->SetAway(true);
    Step();
    app->engine.clock.Skip(int64_t(seconds * 1000));
    app->SetAway(false);
    Step();
  }
  void LoadFromCloud(const std::string& copy) {  // as the phone's account keeps it
    const std::filesystem::path saves = folder.path / "services/cloud/saves";
    std::filesystem::create_directories(saves);
    std::ofstream(saves / "ZentaraData") << copy;
    main->gameManager->cloudSave->DownloadCloudSave(CloudSaveDataSource::GooglePlay);
    Play(0.1f);
  }
  void Click(const char* button) {
    dynamic_cast<Button&>(*Names::FindVisible(app->engine.Root(), button)).onClick();
    Play(0.5f);
  }

  bool debug = false;  // from the next start on it has the developers' tools
  Folder folder;
  std::optional<Application> app;
  Main* main;
};
