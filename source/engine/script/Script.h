#pragma once
#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/script/ScriptAnswers.h"

class Application;

// Plays a script through the real input, as fast as the machine can. tests/play/README.md lists the lines.
class Script {
public:
  static constexpr int64_t kStart = 1767603600000;  // 5 January 2026, 09:00 UTC, in ms
  static constexpr uint32_t kSeed = 1;

  explicit Script(Application& app) : app(app), answers(app) {}
  int Run();  // the program's exit status: 0 when every expectation held

private:
  using Command = void (Script::*)(Words&);
  static Command Find(const std::string& name);
  struct Line {
    std::string text;    // after its place: "first_launch.play:12: tap Train"
    size_t words;        // where they begin
    size_t repeats = 0;  // the line with which the block begins that it ends
  };
  void Read(const std::filesystem::path& file, std::string& doing);  // with the scripts that it plays
  void Do(Words&);                                                   // one line, to its last word

  void Repeat(Words&);
  void Until(Words&);
  void When(Words&);
  void Try(Words&);
  void Wait(Words&);
  void Tap(Words&);
  void Touch(Words&);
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
  bool IsOver(Words& words, double passed, double longest);
  void Tap(vec2 pixel);
  vec2 Reach(const std::string& name);
  vec2 ToPixel(vec2 canvas) const;

  Application& app;
  ScriptAnswers answers;
  std::vector<Line> lines;
  size_t next = 0;
  std::vector<size_t> blocks;       // the first lines of those that have no end yet
  std::map<size_t, int64_t> begun;  // when a block was entered, by its first line
};
