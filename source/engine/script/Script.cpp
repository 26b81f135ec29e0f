/*
 * Plays a script against the running game. Read first turns the script and those it plays into one
 * list of lines and pairs each until with its repeat; Run then takes the lines in order, and Do
 * finds the method for the first word. Most methods give input to the engine and call Step to let
 * the game go on. While a line runs, `next` already points to the line after it, which the blocks
 * and a restart rely on.
 */
#include "engine/script/Script.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <fstream>
#include <map>
#include <stdexcept>
#include <thread>

#include "engine/app/Application.h"
#include "engine/app/Measure.h"
#include "engine/base/Json.h"
#include "engine/base/ReadNumber.h"
#include "engine/screen/Canvas.h"
#include "engine/screen/TextField.h"
#include "engine/script/Names.h"
#include "engine/script/TapPoint.h"
#include "engine/script/Words.h"

Script::Command Script::Find(const std::string& name) {
  static const std::map<std::string, Command> commands{
      {"wait", &Script::Wait},       {"tap", &Script::Tap},         {"drag", &Script::Drag},
      {"pinch", &Script::Pinch},     {"back", &Script::Back},       {"away", &Script::Away},
      {"restart", &Script::Restart}, {"kill", &Script::Kill},       {"expect", &Script::Expect},
      {"show", &Script::Show},       {"picture", &Script::Picture}, {"measure", &Script::Measure},
      {"type", &Script::Type},       {"choose", &Script::Choose},   {"repeat", &Script::Repeat},
      {"until", &Script::Until},     {"when", &Script::When},       {"try", &Script::Try},
      {"touch", &Script::Touch}};
  const auto found = commands.find(name);
  if (found == commands.end()) throw std::invalid_argument("no script has a line like this");
  return found->second;
}

int Script::Run() {
  std::string doing = app.options.script;
  try {
    // `doing` holds the place and text of the line at work, so the message below can name it
    // whether reading or playing fails.
    Read(doing, doing);
    if (!blocks.empty()) throw std::invalid_argument("a block is repeated until nothing");
    // A new process reads the whole script again, so the index, which counts the lines of played
    // scripts too, means the same line as before.
    if (app.options.rest) next = size_t(app.options.rest->line);
    Step();  // everything finds its place
    while (next < lines.size()) {
      const Line& line = lines[next++];
      doing = line.text;
      Words words(line.text.substr(line.words));
      Do(words);
    }
    return 0;
  } catch (const std::exception& fault) {
    std::fprintf(stderr, "%s: %s\n", doing.c_str(), fault.what());
    return 1;
  }
}

void Script::Read(const std::filesystem::path& path, std::string& doing) {
  std::ifstream file(path);
  if (!file) throw std::runtime_error("there is no such script");
  std::string text;
  for (int number = 1; std::getline(file, text); ++number) {
    const std::string place = path.string() + ":" + std::to_string(number) + ": ";
    doing = place + text;
    Words words(text);
    if (words.AtEnd()) continue;
    const std::string command = words.Take("");
    if (command == "play") {
      // The other script is looked for beside this one, and its lines take the place of the play
      // line, which is not kept itself.
      Read(path.parent_path() / words.Take("a script"), doing);
      continue;
    }
    lines.push_back({doing, place.size()});
    // The size after the push is the index of the line after repeat: with repeat at index 4, the
    // block begins at 5. Jumping there does not run Repeat again, so the block keeps its start
    // time.
    if (command == "repeat") blocks.push_back(lines.size());
    if (command != "until") continue;
    if (blocks.empty()) throw std::invalid_argument("nothing is repeated");
    lines.back().repeats = blocks.back();
    blocks.pop_back();
  }
}

// Words left over are a fault, so When and Try must take the rest themselves when they drop a
// command.
void Script::Do(Words& words) {
  (this->*Find(words.Take("a command")))(words);
  if (!words.AtEnd()) throw std::invalid_argument(words.Take("") + " is too much");
}

// ---- what a person decides

void Script::Repeat(Words&) { begun[next] = app.engine.clock.Now(); }

// After a restart in the middle of a block its time counts from there.
void Script::Until(Words& words) {
  const size_t first = lines[next - 1].repeats;
  // The time that Repeat noted stays, so all rounds count from the moment the block was entered.
  const int64_t start = begun.try_emplace(first, app.engine.clock.Now()).first->second;
  if (IsOver(words, double(app.engine.clock.Now() - start) / 1000, 600)) return;
  next = first;
  // At least one step passes in each round; otherwise a block that takes no time itself would go
  // round forever with the clock standing still.
  Step();
}

void Script::When(Words& words) {
  if (answers.Holds(words)) return Do(words);
  while (!words.AtEnd()) words.Take("");
}

// Catches what the game lacks, a failed expectation included. A line that is wrong in itself still
// ends the script, since invalid_argument passes through.
void Script::Try(Words& words) {
  try {
    Do(words);
  } catch (const std::runtime_error&) {
    while (!words.AtEnd()) words.Take("");
  }
}

// ---- time

// The clocks wait for transfers, so that a run does not depend on their speed.
void Script::Step() {
  while (app.engine.transfers.IsBusy()) std::this_thread::sleep_for(std::chrono::microseconds(100));
  app.Step();
}

void Script::Wait(Words& words) {
  // IsOver uses up the words, so each round begins again from this copy.
  const Words begin = words;
  for (int steps = 0; !IsOver(words, steps * Pace::kStep, 60); ++steps) {
    words = begin;
    Step();
  }
}

// After a time, or when a condition holds; that may take so long, or as long as it says itself. All in seconds.
bool Script::IsOver(Words& words, double passed, double longest) {
  passed += Pace::kStep / 2;  // so that sums of steps are no shorter than they should be
  const Words begin = words;
  double seconds;
  // A number alone is a time. With more words after it, it is the left side of a comparison, so
  // the words are read again as a condition.
  if (ReadNumber(words.Take("a time or a condition"), seconds) && words.AtEnd()) return passed >= seconds;
  words = begin;
  const bool holds = answers.Holds(words);
  // A number after the condition replaces the caller's limit: "wait visible door 20" gives up
  // after 20 s instead of 60.
  if (!words.AtEnd()) longest = words.TakeNumber("the longest time");
  if (holds || passed < longest) return holds;
  words = begin;
  // The time is up. Expect asks the condition again so that its fault tells what was found
  // instead.
  Expect(words);
  return true;
}

void Script::Away(Words& words) {
  const double seconds = words.TakeNumber("a time");
  app.SetAway(true);
  Step();
  // The time away passes in one jump with no step in between; the game meets the whole gap in the
  // step after its return.
  app.engine.clock.Skip(int64_t(seconds * 1000));
  app.SetAway(false);
  Step();
}

void Script::Restart(Words& words) {
  // This is all that sets it apart from Kill, which starts the new process without Quit.
  app.engine.Quit();
  Kill(words);
}

// In a new process, which goes on with the next line. Nothing of this one gets a chance to be saved.
void Script::Kill(Words& words) {
  const double seconds = words.TakeNumber("a time");
  Options life = app.options;
  // Without a second word the next life stays on the device of this one.
  std::string device = life.rest ? life.rest->device : "";
  if (!words.AtEnd()) {
    device = words.Take("");
    if (life.services.empty()) life.services = app.home / "services";  // all devices have the same cloud
  }
  // `next` is already the line to go on with. The new clock begins later by the given time: 5 s
  // add 5000 ms.
  life.rest = {int(next), app.engine.clock.Now() + int64_t(seconds * 1000), device, app.home};
  life.seed = uint32_t(app.engine.random.Below(1 << 30));
  std::vector<std::string> options = life.Words();
  std::vector<char*> arguments{const_cast<char*>("spaceport")};
  // These pointers lead into the strings of `options`, which must stay unchanged until execv.
  for (auto& word : options) arguments.push_back(word.data());
  arguments.push_back(nullptr);
  // execv throws away what still waits in the buffer, so earlier answers would be lost.
  std::fflush(stdout);
  // All files but the three standard streams close once the new program begins; they are only
  // marked here, so a failed execv leaves them open.
  close_range(3, ~0u, CLOSE_RANGE_CLOEXEC);
  execv("/proc/self/exe", arguments.data());
  // execv returns only when it fails.
  throw std::runtime_error("the game could not be started again");
}

// ---- fingers

vec2 Script::ToPixel(vec2 canvas) const { return app.engine.Screens().toScreen * vec3(canvas, 1); }

void Script::Tap(vec2 pixel) {
  if (!Rect{vec2(0), vec2(app.engine.device.pixels)}.Holds(pixel)) throw std::invalid_argument("outside the screen");
  app.engine.pointer.ForgetTap();  // a script means what it names
  app.engine.input.Down(0, pixel);
  // The finger stays down for a step before it is lifted, so down and up do not fall into the same
  // one.
  Step();
  app.engine.input.Up(0, pixel);
  Step();
}

// Careful buttons get the moment that they need.
vec2 Script::Reach(const std::string& name) {
  constexpr int kLongest = 300;  // steps
  vec2 pixel = TapPoint::Of(app.engine, name);
  // The place is asked for anew after each step, because the target may have moved or been covered
  // meanwhile.
  for (int steps = 0; app.engine.pointer.At(pixel).early; ++steps) {
    if (steps == kLongest) throw std::runtime_error(name + " does not stand still");
    Step();
    pixel = TapPoint::Of(app.engine, name);
  }
  return pixel;
}

void Script::Tap(Words& words) {
  const std::string first = words.Take("a name or a point");
  if (words.AtEnd()) return Tap(Reach(first));
  // With more than one word the first was x, not a name, so it goes back to be read as a number.
  words.Back();
  const float x = float(words.TakeNumber("x")), y = float(words.TakeNumber("y"));
  Tap(ToPixel({x, y}));
}

// Unlike tap, this goes to the middle of the widget without asking whether a finger there reaches
// it.
void Script::Touch(Words& words) {
  const std::string name = words.Take("a name");
  auto* widget = dynamic_cast<Widget*>(Names::FindVisible(app.engine.Root(), name));
  if (!widget) throw std::runtime_error(name + " is not to be seen");
  Tap(widget->ToScreen() * vec3(widget->Size() * 0.5f, 1));
}

void Script::Drag(Words& words) {
  float points[4];
  for (float& value : points) value = float(words.TakeNumber("x or y of an end"));
  const vec2 from = ToPixel({points[0], points[1]}), to = ToPixel({points[2], points[3]});
  // At least one step, or a very short time would lift the finger without any move before.
  const long steps = std::max(1l, std::lround(words.TakeNumber("a time") / Pace::kStep));
  app.engine.input.Down(0, from);
  Step();
  for (long i = 1; i <= steps; ++i) {
    app.engine.input.Move(0, glm::mix(from, to, float(i) / float(steps)));
    Step();
  }
  app.engine.input.Up(0, to);
  Step();
}

// Two fingers above each other, about the middle of the screen.
void Script::Pinch(Words& words) {
  constexpr float kWidest = 500;  // canvas units from the middle
  const float factor = float(words.TakeNumber("a factor"));
  if (factor <= 0) throw std::invalid_argument("a pinch needs a factor above 0");
  const long steps = std::max(1l, std::lround(words.TakeNumber("a time") / Pace::kStep));
  // The wider of the two spans is always 500: a factor of 2 goes from 250 to 500, a factor of 0.5
  // from 500 to 250.
  const float from = kWidest / std::max(1.f, factor), to = from * factor;
  const vec2 middle = app.engine.Screens().size * 0.5f;
  Input& input = app.engine.input;
  // Both fingers act before the step, so the game sees them together.
  const auto both = [&](void (Input::*act)(int, vec2), float away) {
    (input.*act)(0, ToPixel(middle - vec2(0, away)));
    (input.*act)(1, ToPixel(middle + vec2(0, away)));
    Step();
  };
  both(&Input::Down, from);
  for (long i = 1; i <= steps; ++i) both(&Input::Move, glm::mix(from, to, float(i) / float(steps)));
  both(&Input::Up, to);
}

// A tap on the field, what its text needs of the keyboard, and the back key, which ends it.
void Script::Type(Words& words) {
  const std::string name = words.Take("a name"), text = Json::Unquote(words.Take("a text in quotes"));
  Object* object = Names::FindVisible(app.engine.Root(), name);
  // The name may belong to something around the field; the first field in it is taken.
  const auto fields = object ? object->GetAll<TextField>() : std::vector<TextField*>();
  if (fields.empty()) throw std::runtime_error(name + (object ? " takes no text" : " is not to be seen"));
  Tap(TapPoint::On(app.engine, *fields[0]->object, name));
  // The backspaces remove the old value, so the text replaces it and is not added to it.
  app.engine.input.Type(std::string(fields[0]->Value().size(), '\b') + text + "\x1b");
  Step();
}

void Script::Choose(Words& words) {
  Tap(TapPoint::Of(app.engine, words.Take("a name")));
  Step();
  // The quotes make it a whole name, for which TapPoint also scrolls lists until the entry is in
  // sight.
  Tap(TapPoint::Of(app.engine, Json::Quote("Item_" + Json::Unquote(words.Take("an entry in quotes")))));
}

void Script::Back(Words&) {
  app.engine.input.Back();
  Step();
}

// ---- answers

void Script::Expect(Words& words) {
  std::string found;
  if (!answers.Holds(words, &found)) throw std::runtime_error(found);
}

void Script::Show(Words& words) {
  std::printf("%s\n", answers.Value(words).c_str());
  // Written out at once, so that an answer stands before the fault of a later line.
  std::fflush(stdout);
}

void Script::Picture(Words& words) {
  const std::string path = words.Take("a file");
  if (!app.Look().Save(path)) throw std::runtime_error(path + " cannot be written");
}

void Script::Measure(Words& words) {
  std::printf("%s\n", MeasureGame(app, words.TakeNumber("a time")).c_str());
  std::fflush(stdout);
}
