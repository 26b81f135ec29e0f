#pragma once
#include <string>

#include "framework/platform/Analytics.h"

// An event as it goes out. Its values stay until they are set anew.
struct TrackingItem {
  std::string eventName;
  Analytics::Parameters payload;
};
