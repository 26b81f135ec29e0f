/*
 * Reads the command line, sets up logging and runs the application with Begin as its starting
 * step. Begin hangs one object under the engine's root and puts either the demo scene or the real
 * game on it. The process ends with 2 for bad options, 1 for an exception and 0 after the help
 * text; otherwise Run gives the code.
 */
#include <cstdio>
#include <exception>

#include "core/startup/Main.h"
#include "debug/demo/DemoScene.h"
#include "engine/app/Application.h"
#include "engine/base/Log.h"

// Run receives this function; its result tells whether the chosen component has begun.
static bool Begin(Application& app) {
  Object& home = app.engine.Root().Add(std::make_unique<Object>("Main"));
  // A scene named in the options takes the place of the whole game, so Main is not created then.
  if (!app.options.scene.empty()) return static_cast<DemoScene&>(home.Add(std::make_unique<DemoScene>(app))).HasBegun();
  return static_cast<Main&>(home.Add(std::make_unique<Main>(app))).HasBegun();
}

int main(int count, char** words) {
  Options options;
  // The first word is the program's own name, so reading starts at the second.
  const std::string fault = options.Read({words + 1, words + count});
  if (!fault.empty()) {
    std::fprintf(stderr, "%s\n", fault.c_str());
    return 2;
  }
  if (options.help) {
    std::printf("%s", Options::Help().c_str());
    return 0;
  }
  // This must come before the options are moved into the Application below.
  Log::ShowMessages(options.debug);
  try {
    return Application(std::move(options)).Run(Begin);
  } catch (const std::exception& fault) {
    std::fprintf(stderr, "%s\n", fault.what());
    return 1;
  }
}
