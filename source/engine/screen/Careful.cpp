/*
 * Makes a button answer after it has stood still and in full view for a moment. OnLateFrame
 * restarts the wait on movement or fading, and Answers counts from that restart or the last change
 * of windows, whichever is later.
 */
#include "engine/screen/Careful.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "engine/screen/Canvas.h"
#include "engine/tree/Engine.h"

static bool IsFullyShown(const Widget& button) {
  constexpr float kFull = 0.95f;
  float alpha = 1;
  // Alphas multiply up the tree: two of 0.97 give 0.94, which is not enough.
  for (const Widget* at = &button; at; at = at->Around())
    alpha *= at->GetPose().on ? at->Alpha() * at->GetPose().alpha : 0;
  return alpha > kFull;
}

bool Careful::Answers() const {
  constexpr float kMoment = 0.6f;  // s
  return GetEngine().clock.Played() - std::max(since, GetEngine().pointer.windowsChanged) >= kMoment;
}

void Careful::Restart() { since = GetEngine().clock.Played(); }

void Careful::Restart(Object& place) {
  for (Careful* button : place.GetAll<Careful>()) button->Restart();
}

void Careful::OnLateFrame() {
  constexpr float kSway = 24;  // canvas units; some bounce where they stand
  const auto& button = static_cast<const Widget&>(*object);
  const float far = kSway * GetEngine().Screens().toScreen[0][0];
  const glm::mat3 toScreen = button.ToScreen();
  const std::pair<vec2, vec2> place{toScreen * vec3(0, 0, 1), toScreen * vec3(button.Size(), 1)};
  if (glm::distance(place.first, corners.first) < far && glm::distance(place.second, corners.second) < far &&
      IsFullyShown(button))
    return;
  // Stored on a restart alone, so slow drift adds up: 10 units a frame restart the wait in the
  // third.
  corners = place;
  Restart();
}
