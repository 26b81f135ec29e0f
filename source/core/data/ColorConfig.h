/*
 * Fixes two notification colours at compile time for shared use.
 */
#pragma once
#include "engine/base/Geometry.h"

// Badges.
namespace ColorConfig {
constexpr Color NOTIFICATION_RED{255, 81, 0};
constexpr Color NOTIFICATION_GREEN{6, 136, 0};
}  // namespace ColorConfig
