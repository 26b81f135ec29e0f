#pragma once
#include <memory>
#include <string>

#include "engine/base/Callback.h"
#include "progression/modifiers/Buff.h"

struct Timer;

// A bonus that runs for a while. The timer is the one in the record of whoever gives it.
struct BuffTimer {
  std::string id;
  Buff buff;
  std::shared_ptr<Timer> timer;
  Callback<> onFinishCallback;
};
