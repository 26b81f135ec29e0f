/*
 * Runs the game in a window at the pace of real time, or lets a script drive it. The constructor
 * settles the player's folder, the chances and the picture size; Run opens window and sound unless
 * a script plays, lets `begin` fill the engine and hands over to Play or the script. Play turns
 * the time that has passed into fixed steps and paints when enough of them have gathered. Paint
 * does the drawing for Play as well as for Draw and Look, which make do with a hidden window.
 */
#include "engine/app/Application.h"

#include <GLES3/gl3.h>
#include <time.h>

#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <stdexcept>
#include <thread>

#include "engine/app/Window.h"
#include "engine/draw/PortView.h"
#include "engine/draw/ScreenView.h"
#include "engine/screen/Canvas.h"
#include "engine/script/Script.h"

namespace {
constexpr ivec2 kPicture{1080, 1920};

// Since the machine was switched on, with those that it has slept.
double Seconds() {
  timespec now;
  clock_gettime(CLOCK_BOOTTIME, &now);
  return double(now.tv_sec) + now.tv_nsec * 1e-9;
}
}  // namespace

struct Application::Views {
  explicit Views(Engine& engine) : port(engine), screens(engine) {}
  PortView port;
  ScreenView screens;
};

// A script plays in a new folder, with a copy of what lies in the one that is named like it.
static std::filesystem::path PlayersFolder(const Options& options) {
  if (!options.data.empty()) return options.data;
  if (options.script.empty()) return Options::UsualData();
  if (options.rest) return options.rest->folder;
  std::string made = std::filesystem::temp_directory_path() / "spaceport-XXXXXX";
  // mkdtemp writes the real name over the six X, so `made` is the folder's path afterwards.
  if (!mkdtemp(made.data())) throw std::runtime_error("no folder for the script's player");
  // For plays/first.txt this is the folder plays/first.
  const auto prepared = std::filesystem::path(options.script).replace_extension();
  if (is_directory(prepared)) copy(prepared, made, std::filesystem::copy_options::recursive);
  return made;
}

// Members are set in the order of their declaration: home is found from options, and data from
// home, so these three must keep their order in the class.
Application::Application(Options given)
    : options(std::move(given)), home(PlayersFolder(options)), data(options.rest ? home / options.rest->device : home) {
  engine.assets.Open(std::filesystem::canonical("/proc/self/exe").parent_path() / "content/packaged");
  if (!options.script.empty()) {
    engine.clock.Drive(options.rest ? options.rest->clock : Script::kStart);
    engine.random.Seed(Script::kSeed);
  }
  // Stands after the script's fixed seed, so that --seed wins over it.
  if (options.seed) engine.random.Seed(*options.seed);
  engine.device.pixels = options.size.x ? options.size : kPicture;
  engine.Screens().FitScreen(engine.device.pixels);
}

// Takes away a script's whole folder, one taken over through --rest included. A folder given with
// --data stays, and so does that of a player without a script.
Application::~Application() {
  if (options.data.empty() && !options.script.empty()) std::filesystem::remove_all(home);
}

int Application::Run(bool (*begin)(Application&)) {
  if (options.script.empty()) {
    std::string fault;
    window = Window::Open(options.size, fault);
    if (!window) {
      std::fprintf(stderr, "%s To get pictures without one: ./play --script FILE, with a line `picture out.png`.\n",
                   fault.c_str());
      return 1;
    }
    if (const Sprite* icon = engine.sprites.Find("game_emblem"))
      if (const auto picture = engine.sprites.Read(*icon, 0)) window->SetIcon(*picture);
    // Before `begin`, which thus finds the window's true size instead of the one the constructor
    // assumed.
    Fit();
    engine.sound.Open();
  }
  if (!begin(*this)) return 1;
  const int status = options.script.empty() ? Play() : Script(*this).Run();
  engine.Quit();
  return status;
}

int Application::Play() {
  constexpr double kAbsence = 30;  // s; a longer one is not caught up with, but paid as time away
  Pace pace;
  double last = Seconds(), painted = last;
  int undrawn = 0;  // steps since the last picture
  while (true) {
    window->Listen(engine.input);
    if (window->WasClosed()) return 0;
    const double now = Seconds(), passed = now - std::exchange(last, now);
    // After a gap of 40 s the pace gets nothing. The game is set away, and the next line ends that
    // at once if the window is not away, which sets cameBack.
    passed > kAbsence ? SetAway(true) : pace.Pass(passed);
    SetAway(window->IsAway());
    engine.Focus(window->IsFocused());
    Fit();

    const double before = engine.clock.Played();
    // Step notes the played time of a touch, so `touched > before` turns true as soon as a step of
    // this round has met one.
    for (double spent = 0; pace.TakeStep(spent, touched > before); spent = Seconds() - now) {
      engine.clock.behind = spent + pace.Behind();
      Step();
      ++undrawn;
    }
    engine.clock.behind = 0;
    if (engine.device.quits) return 0;
    if (engine.device.toBackground) return 0;  // on a desktop the game ends instead, as if its window were closed
    if (const auto page = std::exchange(engine.device.openPage, ""); !page.empty()) Window::OpenPage(page);
    if (const auto text = std::exchange(engine.device.copiedText, ""); !text.empty()) Window::CopyText(text);

    if (away) {
      std::this_thread::sleep_for(std::chrono::milliseconds(50));
    } else if (undrawn * PicturesPerSecond() < 60) {
      std::this_thread::sleep_for(std::chrono::duration<double>(pace.Wait()));
    } else {
      if (window->WasUncovered() && views) views->screens.Refresh();
      const bool wasCovered = engine.view.isRevealed;
      Paint();
      if (wasCovered && !engine.view.isRevealed) {  // whoever tapped meanwhile has not seen the port yet
        // Listening first gathers the touches that came in during the painting, so that Cancel
        // drops them too.
        window->Listen(engine.input);
        engine.input.Cancel();
      }
      if (news > 0) window->Show();
      undrawn = 0;
      engine.device.pictureTime = float(now - std::exchange(painted, now));
    }
  }
}

// A player who works in another window needs few, and so does one who only watches while little moves.
int Application::PicturesPerSecond() const {
  constexpr int kUnfocused = 8, kCalm = 15;
  constexpr float kLittle = 0.3f;  // of the screen
  constexpr double kPatience = 1;  // s
  if (!window->IsFocused()) return kUnfocused;
  // With 0.2 of the screen new, the game is calm 2 s after the last touch, but not half a second
  // after it.
  const bool isCalm = news < kLittle && engine.clock.Played() - touched > kPatience;
  return isCalm ? kCalm : engine.device.picturesPerSecond;
}

void Application::Step() {
  if (engine.device.quits) return;
  engine.Step(Pace::kStep);
  if (!engine.input.Touches().empty() || engine.input.wheel != 0) touched = engine.clock.Played();
}

void Application::SetAway(bool on) {
  // Play calls this every round, but the input may be cancelled and the engine paused or woken
  // only when the state changes.
  if (away == on) return;
  away = on;
  if (away) engine.input.Cancel();
  engine.device.cameBack = !away;
  engine.Pause(away);
}

void Application::Fit() {
  const ivec2 pixels = window->Pixels();
  // An empty window is passed over, so the screens keep the last size that had pixels.
  if (engine.device.pixels == pixels || pixels.x < 1 || pixels.y < 1) return;
  engine.device.pixels = pixels;
  engine.device.dotsPerInch = window->DotsPerInch();
  engine.Screens().FitScreen(pixels);
}

DrawCost Application::Draw() {
  if (!window) {
    std::string fault;
    window = Window::OpenHidden(engine.device.pixels, fault);
    if (!window) throw std::runtime_error("no pictures: " + fault);
  }
  const DrawCost cost = Paint();
  // Waits until the graphics are done, so that whoever times Draw gets the drawing and not just
  // the handing over of commands.
  glFinish();
  return cost;
}

DrawCost Application::Paint() {
  // Waits for the first picture because glGetString needs a current context, and both callers see
  // to a window before they come here.
  if (!views) {
    views = std::make_unique<Views>(engine);
    engine.device.graphics = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    engine.device.graphicsVersion = reinterpret_cast<const char*>(glGetString(GL_VERSION));
  }
  auto& [port, screens] = *views;
  // The count runs on from picture to picture, so the cost of this one is the difference.
  const int before = screens.Calls();
  port.SetQuality(engine.device.quality);
  screens.Update();
  news = screens.News();
  if (!screens.HidesPort()) port.Draw(0, engine.device.pixels);
  if (news > 0) screens.Draw(0);
  const auto counts = screens.HidesPort() ? PortRenderer::Counts() : port.Counts();
  return {.drawCalls = counts.calls + screens.Calls() - before, .bodies = counts.people};
}

// The port fills its still picture over several frames, and begins only when the zoom has come to rest. A player sees
// those frames pass, a script may not.
Picture Application::Look() {
  constexpr int kMostFrames = 200, kAtRest = 3;
  // One busy frame sets idle back to 0. If frames 0 to 9 fill squares and the next three do not,
  // the loop ends after 13 frames; it gives up waiting after 200.
  for (int i = 0, idle = 0; i < kMostFrames && idle < kAtRest; ++i) {
    Draw();
    idle = views->port.Counts().squares > 0 && !views->screens.HidesPort() ? 0 : idle + 1;
  }
  Picture picture{engine.device.pixels};
  picture.pixels.resize(size_t(picture.size.x) * picture.size.y * 4);
  // GL hands over the lowest row first, with four bytes for each pixel.
  glReadPixels(0, 0, picture.size.x, picture.size.y, GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels.data());
  return picture;
}
