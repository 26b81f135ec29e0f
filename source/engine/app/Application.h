#pragma once
#include <functional>
#include <memory>
#include <string>

#include "engine/app/Options.h"
#include "engine/app/Pace.h"
#include "engine/app/Picture.h"
#include "engine/tree/Engine.h"

class Window;

// What a picture took to draw.
struct DrawCost {
  int drawCalls = 0;
  int bodies = 0;  // people in it
};

// The game as a program: its window, its frames, and pictures of it.
class Application {
public:
  explicit Application(Options options);
  ~Application();

  const Options options;
  const std::filesystem::path home;  // the player's folder
  const std::filesystem::path data;  // the same, or what lies in it for another device
  Engine engine;

  // What scripts ask by these names, like "save" for `save.userData.gameplayData`: the answer as JSON, nothing when
  // there is no such thing.
  using Answer = std::function<std::optional<std::string>(const std::string& path)>;
  std::map<std::string, Answer> answers;

  int Run(bool (*begin)(Application&));  // the program's exit status; `begin` fills the engine, or says that it cannot

  void Step();              // 1/60 s of the game
  void SetAway(bool away);  // in the background
  DrawCost Draw();          // what the player sees now, in a hidden window if there is none; throws when it cannot
  Picture Look();           // the same as a picture

private:
  int Play();
  void Fit();
  int PicturesPerSecond() const;
  DrawCost Paint();

  struct Views;
  std::unique_ptr<Window> window;
  std::unique_ptr<Views> views;  // from the first picture on
  float news = 1;                // how much of the last picture was new, 0 to 1
  double touched = 0;            // s played, when a finger last touched it
  bool away = false;
};
