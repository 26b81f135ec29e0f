#pragma once
#include <functional>
#include <glm/gtc/quaternion.hpp>
#include <memory>

#include "engine/base/Callback.h"
#include "engine/base/Easing.h"
#include "engine/base/Geometry.h"

class Object;

// A movement made of steps, one after another unless And() joins them. It goes on while its object is hidden and ends
// quietly when the object dies. Copies name the same movement; an empty one can be steered, too, and does nothing.
class Tween {
public:
  Tween() = default;

  // Steps, each from where things are when its turn comes.
  Tween& MoveTo(vec2 to, float seconds, Easing easing = Easing::OutQuad);  // on a screen
  Tween& MoveTo(vec3 to, float seconds, Easing easing = Easing::OutQuad);  // in the port
  Tween& MoveX(float to, float seconds, Easing easing = Easing::OutQuad);
  Tween& MoveY(float to, float seconds, Easing easing = Easing::OutQuad);
  Tween& TurnTo(float to, float seconds, Easing easing = Easing::OutQuad);      // on a screen: degrees, the short way
  Tween& TurnTo(glm::quat to, float seconds, Easing easing = Easing::OutQuad);  // in the port, the short way
  Tween& ScaleTo(float to, float seconds, Easing easing = Easing::OutQuad);
  Tween& FadeTo(float alpha, float seconds, Easing easing = Easing::OutQuad);
  Tween& TintTo(Color to, float seconds, Easing easing = Easing::OutQuad);  // a picture or a text
  Tween& PunchScale(vec2 strength, float seconds, int vibrato = 10, float elasticity = 1);
  template <class T, class Set>  // numbers, points and colours; an int takes whole steps
  Tween& Change(T from, T to, float seconds, Set set, Easing easing = Easing::OutQuad) {
    return Add(seconds, easing, [=](float share) { set(Mix(from, to, share)); });
  }
  Tween& Wait(float seconds);
  Tween& Call(Callback<> callback);
  Tween& And();               // the next step starts together with the last one
  Tween& On(Object& object);  // the next steps move this object

  // The movement as a whole.
  enum class Again { Restart, BackAndForth, Onward };    // onward: each time from where the last one ended
  Tween& Loop(int times, Again again = Again::Restart);  // -1: for ever
  Tween& Delay(float seconds);
  Tween& OnStart(Callback<> callback);  // after the delay, before the first step
  Tween& OnStep(Callback<> callback);   // after every change
  Tween& OnEnd(Callback<> callback);

  void SetSpeed(float factor);
  void Pause();
  void Play();
  bool IsPlaying() const;  // neither paused nor over
  void Kill();             // stops where it is
  void End();              // the same, and OnEnd runs
  void Complete();         // jumps to its last moment, and OnEnd runs

private:
  friend class Tweens;
  struct State;
  explicit Tween(Object* object);
  void Step(float seconds);
  bool IsOver() const;
  bool IsFor(const Object& object) const;

  template <class T, class V, class Get, class Set>
  Tween& Lead(V to, float seconds, Easing easing, Get get, Set set);
  Tween& Add(float seconds, Easing easing, std::function<void(float share)> change);

  std::shared_ptr<State> state;
};
