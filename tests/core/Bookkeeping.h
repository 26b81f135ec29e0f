/*
 * Sets up the managers for time, money, boosts and missions on a bare object, for tests that need
 * their sums but no scene. The constructor drives the clock to a fixed start, makes the player's
 * data with three worlds, creates each manager and connects it with the game, and only then
 * initialises sound and time. Afterwards a test changes player or the managers directly and lets
 * time pass with Play. The global KVX points into this object while it lives, so two of them must
 * not overlap.
 */
#pragma once
#include "core/data/GameConfig.h"
#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/EarningManager.h"
#include "core/economy/EarningMultiplierManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/CloudSave.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/time/ScheduleManager.h"
#include "core/time/TimeManager.h"
#include "core/time/Timer.h"
#include "core/time/TriggerQueue.h"
#include "engine/app/Application.h"
#include "engine/script/Script.h"
#include "framework/boot/AppConfig.h"
#include "framework/boot/KVX.h"
#include "framework/media/AudioManager.h"
#include "framework/platform/Analytics.h"
#include "framework/platform/TrackingManager.h"
#include "framework/save/SaveDataManager.h"
#include "progression/missions/MissionManager.h"
#include "progression/modifiers/BuffManager.h"
#include "progression/offers/GemOfferManager.h"
#include "services/analytics/TrackingHandler.h"
#include "tutorial/TutorialManager.h"

// The part of the game that keeps time and money, without a port around it. Its clock moves with Play.
struct Bookkeeping {
  static constexpr int64_t kStart = Script::kStart;

  Bookkeeping() {
    // Comes before the managers are made, so that none of them sees another time than the fixed
    // start.
    app.engine.clock.Drive(kStart);
    game->main = &main;
    main.gameConfig = std::make_unique<GameConfig>();
    main.gameSupport = std::make_unique<GameSupport>();
    Make(main.gameSupport->trackingHandler);
    game->userData = std::make_shared<UserData>();
    player = game->userData->gameplayData.get();
    // The order counts: tests reach a world by its index, and the first one becomes the current
    // world.
    for (const char* name : {"Earth", "Mars", "Event"}) {
      player->worldData.push_back(std::make_shared<PlayerWorldData>());
      player->worldData.back()->worldName = name;
    }
    player->currentWorldData = player->worldData[0];
    Make(game->timeManager);
    Make(game->scheduleManager);
    Make(game->activityManager);
    Make(game->earningManager);
    Make(game->earningMultiplierManager);
    Make(game->triggerQueue);
    Make(game->soundManager);
    Make(game->featureManager);
    Make(game->buffManager);
    Make(game->gemOfferManager);
    Make(game->missionManager);
    Make(game->tutorialManager);
    Make(game->cloudSave);
    KVX.Config = &config;
    KVX.Tracking = &tracking;
    audio.Init(*game);
    game->soundManager->Init(audio);
    game->timeManager->Init();
  }
  // Both point to members that are about to go, and KVX outlives them.
  ~Bookkeeping() { KVX.Config = nullptr, KVX.Tracking = nullptr; }

  // Works for a smart pointer to whatever has a default constructor and a game member. It replaces
  // what the pointer held before.
  void Make(auto& manager) {
    manager = std::make_unique<typename std::remove_reference_t<decltype(manager)>::element_type>();
    manager->game = game;
  }
  void Play(float seconds) {
    // Rounds to whole frames of a sixtieth: 0.1 s gives 6 steps, and less than half a frame gives
    // none.
    for (int frames = int(seconds * 60 + 0.5f); frames > 0; --frames) app.engine.Step(1 / 60.f);
  }
  std::shared_ptr<Timer> StartedTimer(int64_t ms) const { return std::make_shared<Timer>(ms, *game->timeManager); }

  // Nobody listens.
  struct Silence : Analytics {
    void Start(const std::string&) override {}
    void SetCollecting(bool) override {}
    void SetUser(const std::string&) override {}
    void SetDeviceToken(const std::string&) override {}
    void SetProperty(const std::string&, const std::string&) override {}
    void Event(const std::string&, const OrderedTexts&) override {}
    void SocialEvent(const std::string&, float, const OrderedTexts&) override {}
    void AttributionEvent(const std::string&) override {}
    void Report(const std::string&) override {}
  } silence;

  // The members below take references to this one, so it has to be made before them and destroyed
  // after them.
  Application app{Options{.data = "."}};
  AppConfig config{app.engine.assets, app.engine.device};
  TrackingManager tracking{silence, app.engine.mainThread};
  Main main{app};
  // The object tree owns the game; this is a plain pointer into it.
  GameManager* const game = &app.engine.Root().Add(std::make_unique<Object>("game")).AddComponent<GameManager>();
  // Points into the game's userData and is valid as long as that record is not replaced.
  PlayerData* player;
  SaveDataManager save;
  AudioManager audio{save};
};
