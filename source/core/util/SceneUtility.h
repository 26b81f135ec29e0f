#pragma once
#include <cstdint>
#include <string>

#include "engine/base/Callback.h"

class Animator;
class Text;

// What screens and scene need beyond the engine's own setters.
namespace SceneUtility {

// Written anew only when the duration has changed. `last` belongs to the caller; s.
void DurationText(Text& label, int64_t& last, int64_t dur);                                         // " 1h 5m 0s"
void DigitalClockText(Text& label, int64_t& last, int64_t dur, const std::string& format = "{0}");  // "01:05:00"

// Holds a yes or no of the animator for so long. Nothing while it is held already.
void TriggerAnimation(Animator& animator, const std::string& anim, float duration, Callback<> onComplete = {});  // s

// Long texts go to the log in pieces, each with the prefix.
void Log(const std::string& text, const std::string& prefixIfLong);

}  // namespace SceneUtility
