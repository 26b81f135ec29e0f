#include "engine/tree/Routines.h"

#include "engine/tree/Object.h"

RoutineHandle Routines::Start(Object& host, Routine routine) {
  if (!host.IsActiveInTree()) return {};
  auto started = std::make_shared<RunningRoutine>(std::move(routine), &host);
  running.push_back(started);
  started->routine.Resume();
  return RoutineHandle(started);
}

void Routines::StopAll(const Object& host) {
  for (auto& entry : running)
    if (entry->host == &host) entry->host = nullptr;
}

// What ends or is stopped meanwhile stays until the end of the pass: its own code may still be running.
void Routines::Step(float seconds) {
  for (size_t i = 0, count = running.size(); i < count; ++i) {
    auto entry = running[i];
    if (!entry->IsDone()) entry->routine.Step(seconds);
  }
  std::erase_if(running, [](auto& entry) { return entry->IsDone(); });
}
