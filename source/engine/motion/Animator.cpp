/*
 * Turns triggers, states and numbers from code into motion. Each request becomes a cue that waits
 * until the object shows and the animator is enabled; then Go starts the newest one. Start gathers
 * the objects and model parts that the clip names and poses them, and OnFrame moves the time on,
 * tells events to the owner and passes to the following clip. Events and poses can call back into
 * this class and change the clip midway, so `starts` counts each change and loops check for it or
 * go by index.
 */
#include "engine/motion/Animator.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/motion/Clip.h"
#include "engine/scene/Model.h"
#include "engine/scene/SceneObject.h"
#include "engine/screen/Sparks.h"
#include "engine/tree/Engine.h"

void Animator::SetTrigger(std::string_view name) {
  if (auto* wanted = Find(name)) Follow({wanted, 0});
}

void Animator::ResetTrigger(std::string_view name) {
  std::erase_if(waiting, [name](auto& cue) { return cue.clip->trigger == name; });
}

void Animator::Play(std::string_view state, float share) {
  if (auto* wanted = Find(state)) Follow({wanted, share});
}

// The first value counts as one that was always so: its pose shows at once, without a motion.
void Animator::SetBool(std::string_view name, bool value) {
  // -1 stands for a value never set, so a first "false" is not taken for unchanged.
  const float before = Number(name, -1);
  if (before == float(value)) return;
  SetFloat(name, value);
  // Asks the set directly, since a missing clip is no mistake here and should not warn. Go then
  // falls back on the start of the set.
  shown = Clips() ? clips->Find((value ? "" : "not ") + std::string(name)) : nullptr;
  if (shown) Follow({shown, before < 0 ? 1.f : 0.f});
}

void Animator::SetFloat(std::string_view name, float value) {
  auto known = std::ranges::find_if(numbers, [name](auto& number) { return number.first == name; });
  if (known == numbers.end())
    numbers.emplace_back(name, value);
  else if (std::exchange(known->second, value) == value)
    return;
  if (clip && clips->by == name) ShowPose();
}

float Animator::Number(std::string_view name, float otherwise) const {
  for (auto& [known, value] : numbers)
    if (known == name) return value;
  return otherwise;
}

bool Animator::IsInState(std::string_view name) const {
  // Only the last cue counts, because Go drops the earlier ones.
  auto* next = waiting.empty() ? clip : waiting.back().clip;
  return next && next->state == name;
}

void Animator::Rebind() {
  Reset();
  Go();
}

void Animator::SetEnabled(bool on) {
  if (std::exchange(enabled, on) != on && on) Go();
}

const ClipSet* Animator::Clips() {
  auto& sets = GetEngine().clipSets;
  edition = sets.Edition();
  return clips = set.empty() ? nullptr : sets.Find(set);
}

const Clip* Animator::Find(std::string_view triggerOrState) {
  if (!Clips()) return nullptr;
  auto* found = clips->Find(triggerOrState);
  if (!found) Log::WarnOnce("The clips \"" + set + "\" have no \"" + std::string(triggerOrState) + "\"");
  return found;
}

void Animator::Follow(Cue cue) {
  waiting.push_back(cue);
  Go();
}

// On with what waits, or with what always plays when the object shows.
void Animator::Go() {
  // The cues stay in the list until OnEnable or SetEnabled comes back here.
  if (!enabled || !object->IsActiveInTree()) return;
  if (waiting.empty() && !clip) {
    const Clip* first = shown || !Clips() || clips->start.empty() ? shown : Find(clips->start);
    if (first) waiting.push_back({first, shown ? 1.f : 0.f});
  }
  if (!waiting.empty()) {
    // Copied and cleared before Start, as the new pose may fire a trigger that adds a cue of its
    // own.
    const Cue last = waiting.back();
    waiting.clear();
    Start(last);
  }
  WantFrames(true);
}

void Animator::End() {
  waiting.clear();
  clip = nullptr;
  ++starts;
  // The list is emptied first, so that whatever hiding an object sets off finds nothing posed any
  // more.
  for (auto& old : std::exchange(posed, {})) old.Rest();
}

void Animator::Reset() {
  End();
  if (sparks) sparks->Clear();
}

void Animator::Start(Cue cue) {
  clip = cue.clip;
  time = cue.share * clip->time;
  // A clip that a number moves never counts as playing: SetFloat shows its pose, not the clock.
  ended = !clips->by.empty();
  ++starts;
  // A start partway skips the events up to that time; a start at 0 keeps those at time 0.
  nextEvent = 0;
  while (cue.share > 0 && nextEvent < clip->events.size() && clip->events[nextEvent].first <= time) ++nextEvent;
  FindPosed();
  ShowPose();
  if (auto* stage = sparks || clip->bursts.empty() ? nullptr : Stage())
    sparks = &static_cast<Sparks&>(stage->Add(std::make_unique<Sparks>()));
}

// Where pieces fly: over the widget itself, or over the sheet that hangs on a thing of the port.
Widget* Animator::Stage() const {
  if (auto* widget = dynamic_cast<Widget*>(object)) return widget;
  for (auto& child : object->Children())
    if (auto* sheet = dynamic_cast<Widget*>(child.get())) return sheet;
  return nullptr;
}

void Animator::OnFrame() {
  const float seconds = GetEngine().clock.Frame();
  auto moves = [this] { return enabled && IsPlaying(); };
  if (moves()) Advance(seconds * Number(clips->pace, 1));
  if (sparks) sparks->Move(seconds);
  WantFrames(moves() || (sparks && !sparks->IsEmpty()));
}

void Animator::Advance(float seconds) {
  // Goes on at the same second of the renewed clip, or at its end if it has become shorter: 0.6 of
  // 0.8 seconds is a share of 0.75.
  if (edition != GetEngine().clipSets.Edition())  // its file has changed
    if (auto* renewed = Find(clip->trigger)) Start({renewed, renewed->time ? std::min(1.f, time / renewed->time) : 0});
  while (true) {
    const float from = time, left = clip->time - from;
    // What is left of the frame carries over: at 0.9 of a looping 1 second clip, a step of 0.25
    // ends the round and goes on to 0.15.
    const bool through = seconds >= left - kRounding;
    time = through ? clip->time : from + seconds;
    if (sparks) sparks->Start(*clip, from, time);
    if (!TellEvents(time)) return;
    if (!through) break;
    seconds = std::max(0.f, seconds - left);
    if (clip->loops && clip->time > 0) {
      time = 0;
      nextEvent = 0;
      continue;
    }
    const Clip* next = clip->then.empty() ? nullptr : Find(Next());
    ended = !next;
    if (ended) break;
    Start({next, 0});
    // Start has shown the first pose already. Leaving at a clip without length keeps a ring of
    // such clips from turning forever within one frame.
    if (seconds <= 0 || next->time <= 0) return;
  }
  ShowPose();
}

bool Animator::TellEvents(float until) {
  const int start = starts;
  while (nextEvent < clip->events.size() && clip->events[nextEvent].first <= until) {
    // Counted before the call, since the operation may start a clip and set nextEvent back to 0.
    auto& operation = clip->events[nextEvent++].second;
    if (owner) owner->Call(operation);
    if (starts != start) return false;
  }
  return true;
}

// "Idle{Count}" with the number that code has set.
std::string Animator::Next() const {
  std::string name = clip->then;
  const auto open = name.find('{'), close = name.find('}');
  if (open == name.npos || close == name.npos) return name;
  // With Count at 3, "Idle{Count}" becomes "Idle3"; a number not set gives "Idle0", and fractions
  // are cut off.
  const int number = int(Number(std::string_view(name).substr(open + 1, close - open - 1), 0));
  return name.replace(open, close - open + 1, std::to_string(number));
}

// ---- what it moves

void Animator::ShowPose() {
  // A number of 0.25 puts a 2 second clip at 0.5; values outside 0 to 1 stop at its ends.
  if (!clips->by.empty()) time = std::clamp(Number(clips->by, 0), 0.f, 1.f) * clip->time;
  for (size_t i = 0; i < posed.size(); ++i) posed[i].Show(time);  // what begins to show may fire another trigger
}

void Animator::Posed::Show(float time) {
  if (!object) return;
  const Pose pose = tracks->At(time);
  if (!part.empty())
    static_cast<SceneObject*>(object.Get())->SetPartPose(part, pose);
  else if (object->SetPose(pose); tracks->reveals && pose.on && !object->IsActive())
    revealed = true, object->SetActive(true);
}

void Animator::Posed::Rest() {
  if (!object) return;
  if (part.empty())
    object->SetPose({});
  else
    static_cast<SceneObject*>(object.Get())->ResetPart(part);
  Hide();
}

// Hides only what a clip has revealed, and once; what was visible by itself stays so.
void Animator::Posed::Hide() {
  if (std::exchange(revealed, false) && object) object->SetActive(false);
}

void Animator::FindPosed() {
  auto before = std::exchange(posed, {});
  if (!clip->own.IsEmpty()) posed.push_back({object, {}, &clip->own});
  if (!clip->nodes.empty()) {
    for (Object* above = object->Parent(); above; above = above->Parent()) FindPosedFields(*above);
    FindPosedBelow(*object);
  }
  // What the new clip moves too keeps its pose until ShowPose sets the next, without a jump to
  // rest. It is still hidden if it was revealed, as the new entry starts without that mark.
  for (auto& old : before) std::ranges::find(posed, old) == posed.end() ? old.Rest() : old.Hide();
}

void Animator::FindPosedBelow(Object& above) {
  FindPosedFields(above);
  auto* thing = dynamic_cast<SceneObject*>(&above);
  if (auto* model = thing ? thing->GetModel() : nullptr)
    for (auto& [name, tracks] : clip->nodes)
      if (model->Find(name) >= 0) posed.push_back({thing, name, &tracks});
  for (auto& child : above.Children()) {
    AddPosed(*child, child->name);
    FindPosedBelow(*child);
  }
}

void Animator::FindPosedFields(const Object& of) {
  for (auto& component : of.Components())
    for (auto& field : component->fields) AddPosed(*field.object, field.name);
}

void Animator::AddPosed(Object& found, std::string_view name) {
  for (auto& [wanted, tracks] : clip->nodes) {
    // Fields of components above may name things elsewhere; only those below the object count. The
    // object itself is moved by `own`.
    if (wanted != name || &found == object || !found.IsBelow(*object)) continue;
    const Posed one{&found, {}, &tracks};
    // A thing found both by field and by name is taken once, with the tracks matched first.
    if (std::ranges::find(posed, one) == posed.end()) posed.push_back(one);
  }
}
