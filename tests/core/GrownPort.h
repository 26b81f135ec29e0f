#pragma once
#include <gtest/gtest.h>

#include "RunningGame.h"
#include "core/save/UserData.h"
#include "popups/worlds/PopupLoadingSwitchWorld.h"
#include "ui/frame/UIManager.h"

// The whole game in a grown port, where everything is in motion.
struct GrownPort : testing::Test {
  RunningGame run;
  GameManager* game = nullptr;
  PlayerData* player = nullptr;

  void SetUp() override {
    run.StartLike("grown_port");
    ASSERT_TRUE(run.IsReady());
    run.Play(5);
    game = run.main->gameManager;
    player = game->userData->gameplayData.get();
  }
  bool Arrives() {
    return run.PlayUntil(
        [this] { return !game->isChangingWorld && !game->uiManager->popupLoadingSwitchWorld->isShowing; });
  }
  bool IsVisible(const char* name) { return Names::FindVisible(run.app->engine.Root(), name); }
};
