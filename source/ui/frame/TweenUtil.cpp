/*
 * Builds the shared widget movements as chains of tween steps. A Moves component, added to a
 * widget on first need, holds the busy flag, a bar's goal and the last stored tweens. Guarded
 * movements take the flag with Begin and give it back in the end action that Free wraps; where the
 * flag is already taken they return an empty tween and drop the callback, though Progress may go
 * on. PopInFlyOut, SlideIn and ScrollVertical take no flag, and Kill and Pause reach just the
 * tweens kept in sequence.
 */
#include "ui/frame/TweenUtil.h"

#include "core/util/AlterUtility.h"
#include "engine/screen/Image.h"
#include "engine/screen/Scroll.h"
#include "engine/screen/Text.h"
#include "engine/tree/Engine.h"

namespace {

// What we know about a widget that has been moved.
class Moves : public Component {
public:
  bool animating = false;
  float value = 0;  // that a bar is on its way to
  Tween sequence, delayed;
};

Moves* Find(const Widget& target) { return const_cast<Widget&>(target).Get<Moves>(); }

Moves& Of(Widget& target) {
  Moves* known = Find(target);
  // The component is made here and not in Find, so asking about a widget that never moved leaves
  // it unchanged.
  return known ? *known : target.AddComponent<Moves>();
}

// Whether the target was free; it is taken now.
bool Begin(Widget& target) { return !std::exchange(Of(target).animating, true); }

Tween Start(Widget& target) { return target.GetEngine().tweens.Start(target); }

// When a guarded movement ends.
Callback<> Free(Widget& target, Callback<> then) {
  // Frees the target before the callback, so that the callback can begin another guarded movement
  // on it. An empty Callback must bear being called, as the defaults are empty.
  return [&target, then] {
    Of(target).animating = false;
    then();
  };
}

Color ColorOf(const Widget& image) {
  // Text is tried first; a widget that is neither Text nor Image makes the reference cast throw
  // std::bad_cast.
  if (auto* text = dynamic_cast<const Text*>(&image)) return text->GetColor();
  return dynamic_cast<const Image&>(image).GetColor();
}

}  // namespace

bool TweenUtil::isAnimating(const Widget& target) {
  const Moves* known = Find(target);
  return known && known->animating;
}

bool TweenUtil::isAnimatingValue(const Widget& target, float value) {
  // The order matters: Find is sure to give a component only once isAnimating was true. The
  // comparison is exact, so ask with the very number given to Progress.
  return isAnimating(target) && Find(target)->value == value;
}

void TweenUtil::Kill(Widget& target, bool complete) {
  Moves* known = Find(target);
  if (!known) return;
  // A copy, as the end action may store a new tween in known->sequence while the old one is
  // ending.
  Tween sequence = known->sequence;
  complete ? sequence.Complete() : sequence.End();
}

void TweenUtil::Pause(Widget& target, bool pause) {
  if (Moves* known = Find(target)) pause ? known->sequence.Pause() : known->sequence.Play();
}

Tween TweenUtil::Delay(Widget& target, Callback<> callback, float delay) {
  // Uses its own slot and no busy flag, so a wait can run beside a movement. KillDelay reaches the
  // newest wait.
  return Of(target).delayed = Start(target).Wait(delay).OnEnd(std::move(callback));
}

void TweenUtil::KillDelay(Widget& target) {
  if (Moves* known = Find(target)) Tween(known->delayed).End();
}

Tween TweenUtil::PopInFlyOut(Widget& target, bool inPort, float stay, float flyOutSpeed, float delay,
                             Callback<> callBack) {
  constexpr float kRise = 200, kRiseInPort = 220;
  // Earlier runs of this movement are not stored, so Kill does not end them; a caller that repeats
  // it ends the old tween first, as Toast does, or the rest position would be read in mid-rise.
  Kill(target);
  const vec2 rest = target.Position();
  const auto reset = [&target, rest] {
    target.SetActive(false);
    target.SetScale(vec2(1));
    target.SetPosition(rest);
    target.SetAlpha(1);
  };
  // With the defaults this takes 0.2 + 0.2 + 0.5 + 1 = 1.9 s; flyOutSpeed is a duration. From y
  // 100 the target rises to 300, or to 320 with inPort.
  return Start(target)
      .ScaleTo(1.2f, 0.2f, Easing::InOutQuad)
      .ScaleTo(1, 0.2f, Easing::InOutQuad)
      .Wait(stay)
      .MoveY(rest.y + (inPort ? kRiseInPort : kRise), flyOutSpeed)
      .And()
      .FadeTo(0, flyOutSpeed)
      .Delay(delay)
      .OnStart([&target] {
        target.SetActive(true);
        target.SetAlpha(1);
        target.SetScale(vec2(0));
      })
      .OnEnd(callBack ? callBack : Callback<>(reset));
}

static constexpr float kOvershoot = 50;  // of slides, in canvas units

Tween TweenUtil::SlideIn(Widget& target, float startingX, float speed, Callback<> onComplete) {
  // A target 600 wide with startingX 0 goes from -600 to 50 and back to 0, each leg taking half of
  // speed, which is a duration.
  return Start(target)
      .MoveX(startingX + kOvershoot, speed / 2, Easing::InOutQuad)
      .MoveX(startingX, speed / 2, Easing::InOutQuad)
      .OnStart([&target, startingX] {
        AlterUtility::ReplaceAnchorX(target, startingX - target.Size().x);
        target.SetActive(true);
      })
      .OnEnd([&target, startingX, onComplete] {
        target.SetActive(true);
        AlterUtility::ReplaceAnchorX(target, startingX);
        onComplete();
      });
}

Tween TweenUtil::SlideOut(Widget& target, float startingX, float speed, Callback<> onComplete) {
  if (!Begin(target)) return {};
  return Start(target)
      .MoveX(startingX + kOvershoot, speed / 2, Easing::InOutQuad)
      .MoveX(startingX - target.Size().x, speed / 2, Easing::InOutQuad)
      .OnStart([&target] { target.SetActive(true); })
      .OnEnd(Free(target, [&target, startingX, onComplete] {
        target.SetActive(false);
        // Hidden by now, it goes back to its shown place for the next time.
        AlterUtility::ReplaceAnchorX(target, startingX);
        onComplete();
      }));
}

Tween TweenUtil::PopPunch(Widget& target, Callback<> callBack, float delay, int repeat, bool yoyoEffect, float size) {
  if (!Begin(target)) return {};
  // With repeat -1 the end action waits for a Kill, and until then other guarded movements on the
  // target are refused.
  return Of(target).sequence = Start(target)
                                   .ScaleTo(size, 0.15f, Easing::InOutQuad)
                                   .ScaleTo(1, 0.15f, Easing::InOutQuad)
                                   .Delay(delay)
                                   .Loop(repeat, yoyoEffect ? Tween::Again::BackAndForth : Tween::Again::Restart)
                                   .OnStart([&target] {
                                     target.SetScale(vec2(1));
                                     target.SetActive(true);
                                   })
                                   .OnEnd(Free(target, callBack));
}

Tween TweenUtil::PopPunch(Widget& target, float size) { return PopPunch(target, {}, 0, 0, false, size); }

Tween TweenUtil::PopIn(Widget& target, float delay, Callback<> callBack) {
  if (!Begin(target)) return {};
  return Of(target).sequence = Start(target)
                                   .ScaleTo(1.1f, 0.2f, Easing::InOutQuad)
                                   .ScaleTo(1, 0.2f, Easing::InOutQuad)
                                   .Delay(delay)
                                   .OnStart([&target] {
                                     target.SetScale(vec2(0));
                                     target.SetActive(true);
                                   })
                                   .OnEnd(Free(target, callBack));
}

Tween TweenUtil::PopOut(Widget& target, float delay, Callback<> callBack) {
  if (!Begin(target)) return {};
  return Of(target).sequence = Start(target)
                                   .ScaleTo(1.1f, 0.2f, Easing::InOutQuad)
                                   .ScaleTo(0, 0.2f, Easing::InOutQuad)
                                   .Delay(delay)
                                   .OnStart([&target] {
                                     target.SetScale(vec2(1));
                                     target.SetActive(true);
                                   })
                                   .OnEnd(Free(target, [&target, callBack] {
                                     target.SetActive(false);
                                     // Back to full size while hidden, or a later plain SetActive
                                     // would show it at scale 0.
                                     target.SetScale(vec2(1));
                                     callBack();
                                   }));
}

Tween TweenUtil::ScrollVertical(Scroll& scrollRect, float endValue, float speed, Callback<> onComplete) {
  const auto set = [&scrollRect](float y) { scrollRect.SetNormalized({scrollRect.Normalized().x, y}); };
  return Start(scrollRect)
      .Change(scrollRect.Normalized().y, endValue, speed, set, Easing::OutCubic)
      .OnEnd([set, endValue, onComplete] {
        set(endValue);
        onComplete();
      });
}

// A bar on its way to full is never interrupted.
Tween TweenUtil::Progress(Bar& slider, float endValue, Callback<> onComplete) {
  if (isAnimatingValue(slider, 1)) return {};
  // Its answer is not used: a bar on its way to 0.4 may be sent on to 0.7, starting from the value
  // it has now.
  Begin(slider);
  Of(slider).value = endValue;
  return Start(slider)
      .Change(slider.Value(), endValue, 0.2f, [&slider](float value) { slider.SetValue(value); })
      .OnEnd(Free(slider, [&slider, endValue, onComplete] {
        slider.SetValue(endValue);
        onComplete();
      }));
}

Tween TweenUtil::BlinkColor(Widget& image, Color blinkColor, int repeat, Callback<> onComplete, float speed) {
  if (!Begin(image)) return {};
  // Read after Begin has refused a running blink, whose passing tint would else be taken for the
  // rest colour.
  const Color rest = ColorOf(image);
  return Of(image).sequence = Start(image)
                                  .TintTo(blinkColor, speed)
                                  .TintTo(rest, speed)
                                  .Loop(repeat)
                                  .OnEnd(Free(image, [&image, rest, speed, onComplete] {
                                    // Needed when the blink is ended early, with the image still
                                    // tinted.
                                    Start(image).TintTo(rest, speed);
                                    onComplete();
                                  }));
}

Tween TweenUtil::PunchFadeInOut(Widget& image, float speed, Callback<> onMiddle, Callback<> onComplete) {
  if (!Begin(image)) return {};
  Widget& around = *image.Around();
  // For 0.2 the fade takes 0.1 s and the punch 0.05 s each way; speed has to stay above 0.1, or
  // punch is no longer positive.
  const float fade = speed / 2, punch = (speed - 0.1f) / 2;
  return Of(image).sequence = Start(image)
                                  .FadeTo(1, fade)
                                  .And()
                                  .On(around)
                                  .ScaleTo(1.05f, punch)
                                  .Call(onMiddle)
                                  .On(image)
                                  .FadeTo(0, fade)
                                  .And()
                                  .On(around)
                                  .ScaleTo(1, punch)
                                  .OnStart([&image, &around] {
                                    image.SetActive(true);
                                    around.SetScale(vec2(1));
                                  })
                                  .OnEnd(Free(image, [&image, &around, onComplete] {
                                    image.SetActive(false);
                                    around.SetScale(vec2(1));
                                    // The image was faded to 0; this makes it opaque again for its
                                    // next use, while it is hidden.
                                    Start(image).FadeTo(1, 0.1f);
                                    onComplete();
                                  }));
}
