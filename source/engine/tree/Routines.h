#pragma once
#include <memory>
#include <vector>

#include "engine/tree/Routine.h"

class Object;

// All running routines, in the order of their start.
class Routines {
public:
  RoutineHandle Start(Object& host, Routine routine);  // up to its first wait, now; nothing on an inactive object
  void StopAll(const Object& host);
  void Step(float seconds);

private:
  std::vector<std::shared_ptr<RunningRoutine>> running;
};
