/*
 * Keeps two lists: timers that end once, and updaters that run at each Update. The first timer
 * starts a routine that passes over the list every tenth of a second until it is empty.
 * Unregistering only marks an entry, and the walks alone erase, so callbacks can register and
 * unregister freely in the midst of a walk.
 */
#include "core/time/ScheduleManager.h"

#include <algorithm>

#include "core/startup/GameManager.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "core/time/Timer.h"
#include "engine/base/Attempt.h"

namespace {
constexpr float kTickInterval = 0.1f;  // s

auto* FindEntry(auto& list, auto member, const auto& key) {
  const auto found = std::ranges::find(list, key, member);
  return found == list.end() ? nullptr : &*found;
}
}  // namespace

void ScheduleManager::RegisterTimer(std::shared_ptr<Timer> t, Callback<> onFinish) {
  if (auto* known = FindEntry(timers, &Waiting::timer, t))
    known->dropped = false;
  else
    timers.push_back({std::move(t), std::move(onFinish)});
  if (isTimerActive) return;
  // Set before the routine starts: its first pass runs inside this call, and a callback that
  // registers a timer there would start a second routine.
  isTimerActive = true;
  game->StartRoutine(CheckTimers());
}

void ScheduleManager::UnregisterTimer(const std::shared_ptr<Timer>& t) {
  if (auto* known = FindEntry(timers, &Waiting::timer, t)) known->dropped = true;
}

void ScheduleManager::StartTimer(const std::shared_ptr<Timer>& t, int64_t ms, Callback<> onFinish) {
  // Set comes first, or a reused timer that has run out would end in the pass that registering may
  // run at once.
  t->Set(ms, game->timeManager->now, *game->timeManager);
  RegisterTimer(t, std::move(onFinish));
}

void ScheduleManager::AwaitMidnight(std::shared_ptr<Timer>& t, Callback<> onMidnight) {
  // The old timer must be marked while t still points to it. A fresh object follows because a
  // registered one would keep its old callback.
  UnregisterTimer(t);
  t = std::make_shared<Timer>();
  StartTimer(t, TimeUtil::UntilMidnight(game->timeManager->now), std::move(onMidnight));
}

Routine ScheduleManager::CheckTimers() {
  for (; !timers.empty(); co_await Wait{kTickInterval}) Pass();
  isTimerActive = false;
}

// The newest first. Callbacks may register and drop timers meanwhile: new ones come to the end, behind the walk.
void ScheduleManager::Pass() {
  for (size_t i = timers.size(); i-- > 0;) {
    // A copy, since the entry is erased before its callback runs; the callback may thus register
    // the same timer anew.
    const Waiting waiting = timers[i];
    if (!waiting.dropped && !waiting.timer->Refresh(*game->timeManager)) continue;
    timers.erase(timers.begin() + long(i));
    if (!waiting.dropped) Attempt("a timer's end", waiting.onFinish);
  }
}

void ScheduleManager::RegisterUpdater(Callback<> u) {
  if (auto* known = FindEntry(updaters, &Updater::update, u))
    known->dropped = false;
  else
    updaters.push_back({std::move(u)});
}

void ScheduleManager::UnregisterUpdater(const Callback<>& u) {
  if (auto* known = FindEntry(updaters, &Updater::update, u)) known->dropped = true;
}

void ScheduleManager::Update() {
  for (size_t i = updaters.size(); i-- > 0;) {
    if (updaters[i].dropped) {
      updaters.erase(updaters.begin() + long(i));
    } else {
      const auto update = updaters[i].update;  // its own copy: the list may grow and move meanwhile
      if (!Attempt("an updater", update)) UnregisterUpdater(update);  // it would fail again in every frame
    }
  }
}
