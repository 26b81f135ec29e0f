/*
 * Loads the packaged port into an engine whose clock starts at 0, whose random seed is fixed and
 * whose screen is 1080 by 1920. The constructor builds in order of need: the class fields, the
 * layout loader, the scene loader, and from the loaded scene the GameManager to which the managers
 * are tied. After that, nothing moves until Play steps the engine.
 */
#pragma once
#include <algorithm>

#include "PackagedContent.h"
#include "core/data/AssetManager.h"
#include "core/economy/ActivityManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeManager.h"
#include "engine/base/Faults.h"
#include "engine/scene/PlacedObject.h"
#include "engine/scene/SceneLoader.h"
#include "engine/screen/LayoutLoader.h"
#include "engine/tree/ClassFields.h"
#include "engine/tree/Engine.h"
#include "ground/camera/CameraController.h"
#include "ground/crowd/Passenger.h"
#include "ground/crowd/PassengerManager.h"
#include "ground/lines/WaypointsManager.h"
#include "ground/scene/AirportStation.h"
#include "tutorial/TutorialManager.h"

// The port as it stands in the game, with a player who has just begun, and nobody who plays.
struct LivingPort {
  LivingPort() {
    engine.assets.Open(PackagedContent());
    engine.clock.Drive(0);
    engine.random.Seed(1);
    engine.device.pixels = {1080, 1920};
    fields = ClassFields::Load(engine.assets, faults);
    layouts.emplace(engine, fields);
    loader.emplace(engine, *layouts, fields);
    game = loader->Load("port", engine.Port(), faults).Get<GameManager>();
    game->userData = std::make_shared<UserData>();
    Make(game->activityManager);
    Make(game->assetManager);
    Make(game->timeManager);
    Make(game->tutorialManager);
    for (Manager* manager : std::initializer_list<Manager*>{game->passengerManager, game->waypointsManager,
                                                            game->airportStation, game->camController})
      manager->game = game;
    game->IS_GAME_READY = true;
  }
  // Takes the class from the smart pointer it is given. It reads game, so it may run only after
  // the scene is loaded, and the manager's constructor cannot use game yet.
  void Make(auto& manager) {
    manager = std::make_unique<typename std::remove_reference_t<decltype(manager)>::element_type>();
    manager->game = game;
  }
  void Play(float seconds) {
    // Rounds to the nearest whole frame: 0.33 s is 19.8 frames and gives 20 steps.
    for (int frames = int(seconds * 60 + 0.5f); frames > 0; --frames) engine.Step(1 / 60.f);
  }

  // Declared first and so destroyed last, after the loaders that were built on it.
  Engine engine;
  Faults faults;
  std::shared_ptr<const ClassFields> fields;
  std::optional<LayoutLoader> layouts;
  std::optional<SceneLoader> loader;
  GameManager* game;
};
