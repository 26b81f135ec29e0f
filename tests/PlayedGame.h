#pragma once
#include <thread>

#include "Folder.h"
#include "core/GameManager.h"
#include "core/Main.h"
#include "core/UserData.h"
#include "engine/Application.h"
#include "engine/Script.h"

// The whole game, without a window. Its clocks move with Play.
struct PlayedGame {
  PlayedGame() : PlayedGame({}, Script::kStart) {}  // with a new player
  PlayedGame(const std::filesystem::path& saved, int64_t now)
      : folder(saved), app({.data = folder.path, .script = "test", .rest = {{.clock = now}}}) {
    Object& home = app.engine.Root().Add(std::make_unique<Object>("Main"));
    main = &static_cast<Main&>(home.Add(std::make_unique<Main>(app)));
    while (!main->gameManager || !main->gameManager->IS_GAME_READY) Step();
    game = main->gameManager;
    player = main->userData->gameplayData.get();
  }
  void Play(float seconds) {
    for (int frames = int(seconds * 60 + 0.5f); frames > 0; --frames) Step();
  }
  void Step() {
    while (app.engine.transfers.IsBusy()) std::this_thread::sleep_for(std::chrono::microseconds(100));
    app.Step();
  }

  Folder folder;
  Application app;
  Main* main;
  GameManager* game;
  PlayerData* player;
};
