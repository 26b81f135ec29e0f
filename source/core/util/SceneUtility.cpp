/*
 * Small helpers for labels, an animator flag and the log. They keep no state of their own: the
 * label writers compare with a value the caller holds, and the animation helper takes the
 * animator's own flag as its lock.
 */
#include "core/util/SceneUtility.h"

#include "core/util/TextUtility.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Text.h"
#include "engine/tree/Engine.h"

void SceneUtility::DurationText(Text& label, int64_t& last, int64_t dur) {
  // The new duration is stored before the comparison, so `last` is current either way. A `last`
  // that starts out equal to the first duration leaves the label unwritten.
  if (std::exchange(last, dur) != dur) label.SetText(TextUtility::DurationFormatter(dur, false));
}

void SceneUtility::DigitalClockText(Text& label, int64_t& last, int64_t dur, const std::string& format) {
  if (std::exchange(last, dur) != dur) label.SetText(Format(format, TextUtility::DigitalClockFormatter(double(dur))));
}

void SceneUtility::TriggerAnimation(Animator& animator, const std::string& anim, float duration,
                                    Callback<> onComplete) {
  if (animator.GetBool(anim)) return;
  animator.SetBool(anim, true);
  // The animator is held by reference and must outlive the wait. The flag drops after onComplete.
  animator.GetEngine().tweens.Start(*animator.object).Wait(duration).OnEnd([&animator, anim, onComplete] {
    onComplete();
    animator.SetBool(anim, false);
  });
}

void SceneUtility::Log(const std::string& text, const std::string& prefixIfLong) {
  constexpr int kLong = 900;
  const auto pieces = TextUtility::SplitByLength(text, kLong);
  if (pieces.size() <= 1) return ::Log::Message(text);
  for (const std::string& piece : pieces) ::Log::Message(prefixIfLong + ": " + piece);
}
