/*
 * Runs a movement as a list of parts on one time line. The step methods put parts in through Add;
 * Step then takes the time through the delay and on to Pass, which may cover several loops and
 * uses Forth or Back to hand the parts it touches to Set. All copies of a Tween share one State.
 * Its `over` flag ends the movement, and callbacks may set it midway, so the loops keep testing
 * it.
 */
#include "engine/motion/Tween.h"

#include <algorithm>
#include <functional>
#include <optional>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"

// Has to stand above Lead: quat belongs to glm, so the template would not find one declared later.
// slerp goes the short way.
static glm::quat Mix(glm::quat from, glm::quat to, float share) { return glm::slerp(from, to, share); }

namespace {

// An object that may die before the movement ends.
struct Led {
  Object* object = nullptr;
  std::weak_ptr<const void> life;
  explicit Led(Object* object) : object(object) {
    if (object) life = object->Life();
  }
  // Without an object nothing can die, so such a movement goes on.
  bool IsDead() const { return object && life.expired(); }
};

struct Part {
  float start, seconds;
  Easing easing;
  std::function<void(float share)> change;
  Led led;
  float End() const { return start + seconds; }
  // Holds for any step of no length, which Back therefore leaves out.
  bool IsCall() const { return seconds == 0; }
};

}  // namespace

struct Tween::State {
  explicit State(Object* object) : main(object), led(object) {}

  std::vector<Part> parts;
  Led main, led;          // whose movement it is; what the next step moves
  bool together = false;  // the next step starts with the last one
  float length = 0;

  int passes = 0, loops = 1;
  Again again = Again::Restart;
  // Below 0 so that a call at 0 still passes the test End() > from in Forth.
  float time = -1;  // in the pass; -1 before its first step
  float delay = 0, speed = 1;
  bool begun = false, paused = false, over = false;
  Callback<> onStart, onStep, onEnd;

  bool IsBackward() const { return again == Again::BackAndForth && passes % 2; }

  void Run(float seconds) {
    if (main.IsDead()) over = true;
    if (over) return;
    // Time beyond the delay goes into the first pass: with 0.5 to wait and a frame of 0.75, 0.25
    // is left.
    if (delay > 0) {
      delay -= seconds;
      if (delay > kRounding) return;
      seconds = std::max(0.f, -delay);
      delay = 0;
    }
    if (!std::exchange(begun, true)) onStart();
    const bool ended = Pass(seconds);
    if (!over) onStep();
    if (ended) Finish();
  }

  // Goes on through as many passes as there is time for; true when the last one is through.
  bool Pass(float seconds) {
    // With a length of 1, a time of 0.75 and a frame of 0.5, the pass is closed at 1 and the next
    // one starts with the 0.25 left over.
    while (!over) {
      const float at = std::max(time, 0.f), left = IsBackward() ? at : length - at;
      if (seconds < left - kRounding) {
        IsBackward() ? Back(at - seconds) : Forth(at + seconds);
        return false;
      }
      IsBackward() ? Back(0) : Forth(length);
      seconds = std::max(0.f, seconds - left);
      // Returns before any rewinding, so things stay at their last values.
      if (++passes == loops) return true;
      if (again == Again::Restart) Back(0);
      if (!IsBackward()) time = -1;
      // An endless movement of no length would never leave this loop, so it does one pass a frame.
      if (loops < 0 && length <= kRounding) return false;
    }
    return false;
  }

  void Forth(float to) {
    const float from = std::exchange(time, to);
    // Takes in parts that ended since the last change, so that a long frame still brings them to
    // their last value.
    for (size_t i = 0; i < parts.size() && !over; ++i)
      if (parts[i].start <= to && parts[i].End() > from) Set(parts[i]);
  }
  void Back(float to) {
    const float from = std::exchange(time, to);
    // Last part first: where several move the same thing, the earliest is set last and its start
    // value stays.
    for (size_t i = parts.size(); i-- > 0 && !over;)
      if (parts[i].start < from && parts[i].End() >= to && !parts[i].IsCall()) Set(parts[i]);
  }
  void Set(const Part& part) {
    if (part.led.IsDead()) {
      over = true;
      return;
    }
    // A call has no seconds, but its end is reached whenever Forth sets it, so nothing is divided
    // by 0.
    const float share = time >= part.End() ? 1 : std::max(0.f, (time - part.start) / part.seconds);
    // Onward adds the passes already done: an eased share of 0.5 in the second pass arrives as
    // 1.5.
    part.change(Ease(part.easing, share) + (again == Again::Onward ? passes : 0));
  }

  void Finish() {
    // Marked over first and the callback taken out, so it runs once even if it calls End itself.
    if (!std::exchange(over, true)) std::exchange(onEnd, {})();
  }
};

Tween::Tween(Object* object) : state(std::make_shared<State>(object)) {}

void Tween::Step(float seconds) {
  if (!state->paused) state->Run(seconds * state->speed);
}

bool Tween::IsOver() const { return state->over; }
bool Tween::IsFor(const Object& object) const { return state->main.object == &object; }

void Tween::SetSpeed(float factor) {
  if (state) state->speed = factor;
}
void Tween::Pause() {
  if (state) state->paused = true;
}
void Tween::Play() {
  if (state) state->paused = false;
}
bool Tween::IsPlaying() const { return state && !state->paused && !state->over; }
void Tween::Kill() {
  if (state) state->over = true, state->onEnd = {};
}
void Tween::End() {
  if (state) state->Finish();
}
void Tween::Complete() {
  if (!state || state->over) return;
  // Makes the present pass the last one; otherwise the huge time below would be spent on endless
  // passes.
  if (state->loops < 0) state->loops = state->passes + 1;
  state->delay = 0;
  // Goes past Step, so a paused movement is completed, too.
  state->Run(1e9f);
}

Tween& Tween::Add(float seconds, Easing easing, std::function<void(float)> change) {
  auto& s = *state;
  // After a first step of 1 s, And() lets the next one start at 0 as well; the one after them
  // starts at the latest end so far. And() needs a step before it.
  const float start = std::exchange(s.together, false) ? s.parts.back().start : s.length;
  s.parts.push_back({start, seconds, easing, std::move(change), s.led});
  s.length = std::max(s.length, s.parts.back().End());
  return *this;
}
Tween& Tween::Wait(float seconds) {
  return Add(seconds, Easing::Linear, [](float) {});
}
Tween& Tween::Call(Callback<> callback) {
  return Add(0, Easing::Linear, [callback](float) { callback(); });
}
Tween& Tween::And() { return state->together = true, *this; }
// Steps already added keep their object, and IsFor still goes by the one the movement was started
// with.
Tween& Tween::On(Object& object) { return state->led = Led(&object), *this; }
Tween& Tween::Loop(int times, Again again) { return state->loops = times ? times : 1, state->again = again, *this; }
Tween& Tween::Delay(float seconds) { return state->delay = seconds, *this; }
Tween& Tween::OnStart(Callback<> callback) { return state->onStart = std::move(callback), *this; }
Tween& Tween::OnStep(Callback<> callback) { return state->onStep = std::move(callback), *this; }
Tween& Tween::OnEnd(Callback<> callback) { return state->onEnd = std::move(callback), *this; }

// From where things are at the first change.
template <class T, class V, class Get, class Set>
Tween& Tween::Lead(V to, float seconds, Easing easing, Get get, Set set) {
  // The type is checked when the step is added: a wrong one throws here, not in a later frame.
  // There must be an object by now.
  auto* leader = &dynamic_cast<T&>(*state->led.object);
  // Kept from the first change on, so that each loop starts from the same place.
  return Add(seconds, easing, [=, from = std::optional<V>()](float share) mutable {
    if (!from) from = std::invoke(get, *leader);
    std::invoke(set, *leader, Mix(*from, to, share));
  });
}

Tween& Tween::MoveTo(vec2 to, float seconds, Easing easing) {
  return Lead<Widget>(to, seconds, easing, &Widget::Position, &Widget::SetPosition);
}
Tween& Tween::MoveTo(vec3 to, float seconds, Easing easing) {
  return Lead<SceneObject>(to, seconds, easing, &SceneObject::Position, &SceneObject::SetPosition);
}
Tween& Tween::MoveX(float to, float seconds, Easing easing) {
  // The other axis is read anew at each change, so MoveX and MoveY can run together.
  auto set = [](Widget& w, float x) { w.SetPosition(vec2(x, w.Position().y)); };
  return Lead<Widget>(
      to, seconds, easing, [](Widget& w) { return w.Position().x; }, set);
}
Tween& Tween::MoveY(float to, float seconds, Easing easing) {
  auto set = [](Widget& w, float y) { w.SetPosition(vec2(w.Position().x, y)); };
  return Lead<Widget>(
      to, seconds, easing, [](Widget& w) { return w.Position().y; }, set);
}
Tween& Tween::TurnTo(float to, float seconds, Easing easing) {
  // Shifts the turn by full circles: from 350 to 10 the remainder is 20, so it starts at -10 and
  // goes 20 degrees.
  auto near = [to](Widget& w) { return to - std::remainder(to - w.Turn(), 360.f); };
  return Lead<Widget>(to, seconds, easing, near, &Widget::SetTurn);
}
Tween& Tween::TurnTo(glm::quat to, float seconds, Easing easing) {
  return Lead<SceneObject>(to, seconds, easing, &SceneObject::Rotation, &SceneObject::SetRotation);
}
Tween& Tween::ScaleTo(float to, float seconds, Easing easing) {
  if (dynamic_cast<Widget*>(state->led.object))
    return Lead<Widget>(vec2(to), seconds, easing, &Widget::Scale, &Widget::SetScale);
  return Lead<SceneObject>(vec3(to), seconds, easing, &SceneObject::Scale, &SceneObject::SetScale);
}
Tween& Tween::FadeTo(float alpha, float seconds, Easing easing) {
  return Lead<Widget>(alpha, seconds, easing, &Widget::Alpha, &Widget::SetAlpha);
}
Tween& Tween::TintTo(Color to, float seconds, Easing easing) {
  if (dynamic_cast<Text*>(state->led.object)) return Lead<Text>(to, seconds, easing, &Text::GetColor, &Text::SetColor);
  if (dynamic_cast<SceneObject*>(state->led.object))
    return Lead<SceneObject>(to, seconds, easing, &SceneObject::Tint, &SceneObject::SetTint);
  return Lead<Image>(to, seconds, easing, &Image::GetColor, &Image::SetColor);
}

// Swings about the scale that it finds, less and less. `vibrato`: swings a second; `elasticity`: how far they go to the
// other side.
Tween& Tween::PunchScale(vec2 strength, float seconds, int vibrato, float elasticity) {
  auto* w = &dynamic_cast<Widget&>(*state->led.object);
  const int swings = std::max(2, int(std::lround(vibrato * seconds)));
  return Add(seconds, Easing::Linear, [=, rest = std::optional<vec2>()](float share) mutable {
    if (!rest) rest = w->Scale();
    const float at = share * swings;
    const int swing = int(at);
    // With 4 swings and an elasticity of 1 the sizes are 1, -0.75, 0.5 and -0.25, each for half a
    // sine wave.
    const float size = (1 - float(swing) / swings) * (swing % 2 ? -elasticity : 1);
    w->SetScale(share == 1 ? *rest : *rest + strength * size * std::sin((at - swing) * glm::pi<float>()));
  });
}
