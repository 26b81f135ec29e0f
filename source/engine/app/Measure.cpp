/*
 * Plays the game step by step, draws after each step and reports the times as JSON. Two Times
 * gather the milliseconds of logic and drawing apart, so neither counts in the other.
 */
#include "engine/app/Measure.h"

#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <fstream>
#include <vector>

#include "engine/app/Application.h"

namespace {
class Times {
public:
  template <class Work>
  void Add(Work work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    all.push_back(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
    sum += all.back();
  }
  std::string Json() {
    std::ranges::sort(all);
    char text[80];
    // Needs at least one time, which MeasureGame's minimum of one frame provides. Of 600 sorted
    // times, the median is number 300 and p99 number 594, counted from 0.
    std::snprintf(text, sizeof text, R"({"median":%.3f,"p99":%.3f})", all[all.size() / 2], all[all.size() * 99 / 100]);
    return text;
  }
  double sum = 0;  // ms

private:
  std::vector<double> all;
};

// Without the libraries' code, which all programs share.
double MemoryMB() {
  long pages = 0, resident = 0, files = 0;
  std::ifstream("/proc/self/statm") >> pages >> resident >> files;
  // statm counts pages: 30000 resident less 10000 shared, at 4096 bytes each, are 81.92 MB.
  return double(resident - files) * double(sysconf(_SC_PAGESIZE)) / 1e6;
}
}  // namespace

std::string MeasureGame(Application& app, double seconds) {
  const long frames = std::max(1l, std::lround(seconds / Pace::kStep));
  Times logic, drawing;
  DrawCost cost;
  app.Draw();  // the first picture prepares what the others use
  for (long i = 0; i < frames; ++i) {
    logic.Add([&] { app.Step(); });
    drawing.Add([&] { cost = app.Draw(); });
  }
  char text[400];
  // Speed sets game time against logic time: 600 steps are 10 s, and if they took 500 ms it is 20.
  std::snprintf(text, sizeof text,
                R"({"frames":%ld,"logicMs":%s,"drawMs":%s,"drawCalls":%d,"bodies":%d,"memoryMB":%.0f,"speed":%.1f})",
                frames, logic.Json().c_str(), drawing.Json().c_str(), cost.drawCalls, cost.bodies, MemoryMB(),
                frames * Pace::kStep / (logic.sum / 1000));  // as a script plays that draws nothing
  return text;
}
