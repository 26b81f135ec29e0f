/*
 * Works out the pose for a moment of a clip from its stops and pictures, and looks clips up by
 * name.
 */
#include "engine/motion/Clip.h"

#include <algorithm>

float Track::At(float time) const {
  auto next = std::ranges::find_if(stops, [time](auto& stop) { return stop.time > time; });
  // Before the first stop and after the last, their values hold.
  if (next == stops.begin()) return next->value;
  auto& last = *std::prev(next);
  if (next == stops.end()) return last.value;
  return Mix(last.value, next->value, Ease(next->easing, (time - last.time) / (next->time - last.time)));
}

Pose Tracks::At(float time) const {
  Pose pose;
  for (auto& track : tracks) track.put(pose, track.At(time));
  // The first picture shows even before its time; later ones replace it in list order.
  for (auto& [from, picture] : pictures)
    if (from <= time || pose.picture.empty()) pose.picture = picture;
  return pose;
}

const Clip* ClipSet::Find(std::string_view wanted) const {
  // A trigger in any clip wins over a state of the same name.
  for (auto& clip : clips)
    if (clip.trigger == wanted) return &clip;
  for (auto& clip : clips)
    if (clip.state == wanted) return &clip;
  return nullptr;
}
