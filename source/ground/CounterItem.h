#pragma once
#include "engine/Record.h"

// One gate of the check-in hall.
struct CounterItem {
  RECORD(CounterItem)
};
