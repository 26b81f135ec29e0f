#pragma once
#include "engine/base/OrderedTexts.h"

// An event of the analytics with what it tells. What one sending has set goes out again with the next, unless it is
// set anew.
struct TrackingItem {
  std::string eventName;
  OrderedTexts payload;
};
