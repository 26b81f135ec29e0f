/*
 * Turns what arrives between frames into one steady list of touches for a frame. Down, Move and Up
 * only queue their events; Step goes through the queue in order, and Take decides whether an event
 * fits into this frame or has to wait for the next one.
 */
#include "engine/tree/Input.h"

#include <algorithm>
#include <utility>

#include "engine/base/Attempt.h"

void Input::Cancel() {
  events.clear();
  for (auto& touch : touches) events.push_back({touch.finger, Touch::Cancelled, touch.at});
  turned = 0;
  backs = 0;
}

void Input::Step() {
  std::erase_if(touches, [](const Touch& t) { return t.phase == Touch::Ended || t.phase == Touch::Cancelled; });
  for (auto& touch : touches) touch.phase = Touch::Stationary, touch.moved = {};

  std::vector<Touch> waiting;
  for (const Touch& event : std::exchange(events, {})) {
    const bool queued = std::ranges::find(waiting, event.finger, &Touch::finger) != waiting.end();
    // Once one event of a finger waits, its later ones wait behind it and keep their order. A tap
    // that arrives whole as Began, Moved, Ended shows Began in this frame, Moved and Ended
    // together in the next.
    if (queued || !Take(event)) waiting.push_back(event);
  }
  events.insert(events.begin(), waiting.begin(), waiting.end());

  wheel = std::exchange(turned, 0.f);
  if (const std::string text = std::exchange(typed, ""); !text.empty()) typist(text);
  for (int presses = std::exchange(backs, 0); presses > 0; --presses)
    Attempt("the back key", [this] { typist ? typist("\x1b") : onBack(); });
}

// False when the finger has to do something else first.
bool Input::Take(const Touch& event) {
  auto touch = std::ranges::find(touches, event.finger, &Touch::finger);
  if (touch == touches.end()) {
    if (event.phase == Touch::Began) touches.push_back(event);
    return true;
  }
  const bool isOver = touch->phase == Touch::Ended || touch->phase == Touch::Cancelled;
  if (event.phase == Touch::Began || touch->phase == Touch::Began || isOver) return false;
  touch->phase = event.phase;
  touch->moved += event.at - touch->at;
  touch->at = event.at;
  return true;
}
