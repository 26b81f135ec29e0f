#pragma once
#include <string>
#include <string_view>

#include "engine/Component.h"

// Plays the motion clips of a set on its object and on named ones below, for screens and port alike. Code fires
// triggers; clips answer by calling operations of the component that owns the animator.
class Animator : public Component {
public:
  void SetTrigger(std::string_view name);    // on a hidden object it waits until the object shows
  void ResetTrigger(std::string_view name);  // takes back one that still waits
  void SetBool(std::string_view name, bool value);
  void SetInteger(std::string_view name, int value);
  void SetFloat(std::string_view name, float value);
  bool IsInState(std::string_view name) const;         // playing it, or about to
  void Play(std::string_view state, float share = 0);  // from there on; events before it do not come
  void Rebind();                                       // back to the pose of the layout, triggers cleared
  void SetEnabled(bool on);                            // a disabled animator keeps its pose

  Component* owner = nullptr;  // hears the events
  std::string set;             // name of its clip set
};
