#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/script/ScriptAnswers.h"

class Application;
class Object;

// Plays a script through the real input, as fast as the machine can. tests/play/README.md lists the lines.
class Script {
public:
  static constexpr int64_t kStart = 1767603600000;  // 5 January 2026, 09:00 UTC, in ms
  static constexpr uint32_t kSeed = 1;

  explicit Script(Application& app) : app(app), questions(app) {}
  int Run();  // the program's exit status: 0 when every expectation held

private:
  using Command = void (Script::*)(Words&);
  static Command Find(const std::string& name);

  void Wait(Words&);
  void Tap(Words&);
  void Drag(Words&);
  void Pinch(Words&);
  void Type(Words&);
  void Choose(Words&);
  void Back(Words&);
  void Away(Words&);
  void Restart(Words&);
  void Kill(Words&);
  void Expect(Words&);
  void Show(Words&);
  void Picture(Words&);
  void Measure(Words&);

  void Step();
  void Play(double seconds);
  void Tap(vec2 pixel);
  vec2 ToPixel(vec2 canvas) const;

  Application& app;
  ScriptAnswers questions;
  int line = 0;
};
