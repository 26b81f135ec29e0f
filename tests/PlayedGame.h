#pragma once
#include "RunningGame.h"
#include "core/save/UserData.h"

// The whole game, in play.
struct PlayedGame : RunningGame {
  PlayedGame() { Begin(); }  // with a new player
  PlayedGame(const std::filesystem::path& saved, int64_t now) : RunningGame(saved, now) { Begin(); }

  GameManager* game = nullptr;
  PlayerData* player = nullptr;

private:
  void Begin() {
    IsReady();
    game = main->gameManager;
    player = main->userData->gameplayData.get();
  }
};
