#pragma once
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/tree/Component.h"

struct Clip;
struct ClipSet;
struct Tracks;
class Sparks;
class Widget;

// Plays the motion clips of a set on its object and on named ones below, for screens and port alike. Code fires
// triggers; clips answer by calling operations of the component that owns the animator. Hiding the object resets it.
class Animator : public Component {
public:
  void SetTrigger(std::string_view name);    // on a hidden object it waits until the object shows
  void ResetTrigger(std::string_view name);  // takes back one that still waits
  void SetBool(std::string_view name, bool value);
  bool GetBool(std::string_view name) const { return Number(name, 0) != 0; }
  void SetInteger(std::string_view name, int value) { SetFloat(name, float(value)); }
  void SetFloat(std::string_view name, float value);
  bool IsInState(std::string_view name) const;         // playing it, or about to
  void Play(std::string_view state, float share = 0);  // from there on; events before it do not come
  void Rebind();                                       // back to the state in which it shows, triggers cleared
  void SetEnabled(bool on);                            // a disabled animator keeps its pose

  Component* owner = nullptr;  // hears the events
  std::string set;             // name of its clip set

  void OnEnable() override { Go(); }
  void OnDisable() override { Reset(); }
  void OnFrame() override;

protected:
  struct Cue {
    const Clip* clip;
    float share;  // of its time, to begin with
  };
  const Clip* Find(std::string_view triggerOrState);
  void Follow(Cue cue);
  void End();  // pieces in the air finish
  bool IsPlaying() const { return clip && !ended; }

  const Clip* shown = nullptr;  // instead of the set's start: what a yes or no of code has chosen

private:
  struct Posed {
    Handle<Object> object;
    std::string_view part;  // of its model; empty: itself
    const Tracks* tracks;
    bool revealed = false;  // it is hidden without the clip

    void Show(float time);
    void Rest();
    void Hide();
    bool operator==(const Posed& o) const { return object.Get() == o.object.Get() && part == o.part; }
  };

  const ClipSet* Clips();
  void Go();
  void Start(Cue cue);
  void Reset();
  Widget* Stage() const;
  void Advance(float seconds);
  bool TellEvents(float until);  // false when one of them has changed the clip
  std::string Next() const;
  float Number(std::string_view name, float otherwise) const;

  void FindPosed();
  void FindPosedBelow(Object& above);
  void FindPosedFields(const Object& of);
  void AddPosed(Object& found, std::string_view name);
  void ShowPose();

  const ClipSet* clips = nullptr;
  const Clip* clip = nullptr;  // the last pose of one that has ended stays
  std::vector<Cue> waiting;
  std::vector<std::pair<std::string, float>> numbers;
  std::vector<Posed> posed;
  Sparks* sparks = nullptr;

  float time = 0;
  size_t nextEvent = 0;
  int starts = 0;  // so far
  int edition = 0;
  bool enabled = true, ended = false;
};
