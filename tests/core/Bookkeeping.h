#pragma once
#include "core/ActivityManager.h"
#include "core/GameManager.h"
#include "core/ScheduleManager.h"
#include "core/TimeManager.h"
#include "core/Timer.h"
#include "core/TriggerQueue.h"
#include "core/UserData.h"
#include "engine/Engine.h"

// The part of the game that keeps time and money, without a port around it. Its clock moves with Play.
struct Bookkeeping {
  static constexpr int64_t kStart = 1'767'603'600'000;  // ms, 5 January 2026, 09:00 UTC

  Bookkeeping() {
    engine.clock.Drive(kStart);
    auto object = std::make_unique<Object>("game");
    game = &object->AddComponent<GameManager>();
    engine.Root().Add(std::move(object));
    game->userData = std::make_shared<UserData>();
    Make(game->timeManager);
    Make(game->scheduleManager);
    Make(game->activityManager);
    Make(game->triggerQueue);
    game->timeManager->Init();
  }

  void Make(auto& manager) {
    manager = std::make_unique<typename std::remove_reference_t<decltype(manager)>::element_type>();
    manager->game = game;
  }
  void Play(float seconds) {
    for (int frames = int(seconds * 60 + 0.5f); frames > 0; --frames) engine.Step(1 / 60.f);
  }
  std::shared_ptr<Timer> StartedTimer(int64_t ms) const { return std::make_shared<Timer>(ms, *game->timeManager); }

  Engine engine;
  GameManager* game;
};
