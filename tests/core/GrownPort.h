/*
 * Gives tests a large running port and a way to list the shared records in its save. GrownPort
 * starts the game from the grown_port save, lets it play for five seconds and keeps pointers into
 * it. Holders walks through a save by the Fields methods of its types and notes where each shared
 * record hangs.
 */
#pragma once
#include <gtest/gtest.h>

#include "RunningGame.h"
#include "core/save/UserData.h"
#include "popups/worlds/PopupLoadingSwitchWorld.h"
#include "ui/frame/UIManager.h"

// Every record of a save that more than one class may hold, by its place.
struct Holders {
  // Weak pointers do not keep a record alive, so a test can see whether somebody else still does.
  std::vector<std::pair<std::string, std::weak_ptr<void>>> records;
  std::string place;

  void Member(const char* name, auto& field) {
    // The place grows on the way down and is put back on the way up. A record may end up as
    // ".worldData[0].counters[2]".
    const std::string above = place;
    place += std::string(".") + name;
    Value(field);
    place = above;
  }
  template <class T>
  void Value(T& field) {
    // Types without Fields, such as numbers and strings, end the walk here.
    if constexpr (requires { field.Fields(*this); }) field.Fields(*this);
  }
  template <class T>
  void Value(std::shared_ptr<T>& record) {
    if (!record) return;
    records.emplace_back(place, record);
    Value(*record);
  }
  template <class T>
  void Value(std::vector<T>& list) {
    const std::string above = place;
    for (size_t i = 0; i < list.size(); ++i) {
      place = above + "[" + std::to_string(i) + "]";
      Value(list[i]);
    }
    place = above;
  }
  // Elements of this vector are proxies that do not bind to a reference, and they hold no records.
  void Value(std::vector<bool>&) {}
};

// The whole game in a grown port, where everything is in motion.
struct GrownPort : testing::Test {
  RunningGame run{RunningGame::Later()};
  GameManager* game = nullptr;
  PlayerData* player = nullptr;

  void SetUp() override {
    run.StartLike("grown_port");
    // A failed ASSERT in SetUp skips the test body, so no test meets the null pointers above.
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
