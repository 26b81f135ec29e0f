#pragma once
#include <memory>
#include <vector>

#include "core/startup/Manager.h"
#include "engine/base/Callback.h"
#include "engine/tree/Routine.h"

struct Timer;

// Calls back when timers run out, and calls its updaters every frame.
class ScheduleManager : public Manager {
public:
  void Init() {}

  // Calls once, and forgets the timer before it does. A registered timer keeps its first callback. When no other timer
  // runs, one that has run out already calls back inside this call.
  void RegisterTimer(std::shared_ptr<Timer> t, Callback<> onFinish);
  void UnregisterTimer(const std::shared_ptr<Timer>& t);  // gone at the next pass, unless it is registered again before

  // Sets the timer to run from now on, and registers it.
  void StartTimer(const std::shared_ptr<Timer>& t, int64_t ms, Callback<> onFinish);
  // Puts a new timer in the place of the last one. Midnight is that of UTC.
  void AwaitMidnight(std::shared_ptr<Timer>& t, Callback<> onMidnight);

  void RegisterUpdater(Callback<> u);
  void UnregisterUpdater(const Callback<>& u);
  void Update();  // every frame of the running game

private:
  struct Waiting {
    std::shared_ptr<Timer> timer;
    Callback<> onFinish;
    bool dropped = false;
  };
  struct Updater {
    Callback<> update;
    bool dropped = false;
  };
  Routine CheckTimers();
  void Pass();

  std::vector<Waiting> timers;  // these two in the order of registration
  std::vector<Updater> updaters;
  bool isTimerActive = false;
};
