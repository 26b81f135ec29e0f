/*
 * Loads the UIManager's layout into an engine with a screen of 1080 by 1920 and lets tests press
 * its buttons by field name. Touches go through the engine's input and are followed by one frame,
 * so a window lying in front catches them as it would a real finger.
 */
#pragma once
#include "PackagedContent.h"
#include "core/Bookkeeping.h"
#include "core/startup/Loaders.h"
#include "engine/screen/Button.h"
#include "engine/screen/Canvas.h"
#include "framework/boot/KVX.h"
#include "framework/copy/CopyManager.h"
#include "ui/frame/UIManager.h"

// All screens of the game, before a port that is not there.
struct Screens : Bookkeeping {
  Screens() : copy(engine.assets, {}) {
    engine.assets.Open(PackagedContent());
    engine.Screens().FitScreen({1080, 1920});
    copy.Init();
    // A global pointer to a member, which is why the destructor clears it and why two Screens must
    // not live at the same time.
    KVX.Copy = &copy;
    Object& home = engine.Root().Add(std::make_unique<Object>("loaders"));
    main.loaders = static_cast<Loaders*>(&home.Add(std::make_unique<Loaders>(engine)));
    ui = main.loaders->layouts.Load("UIManager", engine.Screens(), main.loaders->faults).Get<UIManager>();
    ui->game = game;
    game->uiManager = ui;
    game->IS_GAME_READY = true;
    ui->Init();
    for (const char* cover : {"splashScreen", "loadingPanel"}) Named(*ui, cover)->SetActive(false);
  }
  ~Screens() { KVX.Copy = nullptr; }

  // Gives null for an unknown name; Press relies on the name being there and belonging to a
  // Button.
  static Object* Named(const Component& screen, std::string_view field) {
    for (auto& known : screen.fields)
      if (known.name == field) return known.object;
    return nullptr;
  }
  void Press(const Component& screen, const char* button) {
    engine.input.Down(0, static_cast<Button*>(Named(screen, button))->ScreenPosition());
    Play(1 / 60.f);
  }
  void Release() {
    // Lifts the finger where it last was, so Press and Release together make a tap.
    engine.input.Up(0, engine.input.Touches().at(0).at);
    Play(1 / 60.f);
  }
  void Tap(const Component& screen, const char* button) {
    Press(screen, button);
    Release();
  }

  Engine& engine = app.engine;
  CopyManager copy;
  UIManager* ui;
};
