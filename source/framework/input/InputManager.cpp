/*
 * Turns each frame's touches into calls on the listeners: positions in pixels for the input
 * listeners, distances as parts of the screen for the gesture listeners. A touch has to begin
 * before it moves or ends, because Began sets the points from which drags and swipes are measured.
 */
#include "framework/input/InputManager.h"

#include <algorithm>

#include "engine/tree/Component.h"
#include "framework/input/GestureListener.h"
#include "framework/input/InputListener.h"

// A listener registered twice is told once. Registering during a callback may move the list that
// Update is walking.
static void AddOnce(auto& listeners, auto& listener) {
  if (std::ranges::find(listeners, &listener) == listeners.end()) listeners.push_back(&listener);
}

void InputManager::RegisterInputListener(InputListener& listener) { AddOnce(inputListeners, listener); }
void InputManager::RegisterGestureListener(GestureListener& listener) { AddOnce(gestureListeners, listener); }

void InputManager::Update(std::span<const Touch> touches, vec2 screen) {
  for (const Touch& touch : touches) {
    switch (touch.phase) {
      case Touch::Began:
        startPoint = touch.at / screen;
        midPoint = touch.at;
        for (auto* listener : inputListeners) listener->OnStartDrag(touch.at);
        break;
      case Touch::Moved:
        // Measured before midPoint moves on: from 100 to 160 on a screen 600 wide gives 0.1.
        for (auto* listener : gestureListeners) listener->OnDragGesture((touch.at - midPoint) / screen);
        midPoint = touch.at;
        for (auto* listener : inputListeners) listener->OnMoveDrag(touch.at);
        break;
      case Touch::Stationary:
        for (auto* listener : inputListeners) listener->OnHold(touch.at);
        break;
      case Touch::Ended:
        endPoint = touch.at / screen;
        for (auto* listener : gestureListeners) listener->OnSwipeGesture(endPoint - startPoint);
        // A touch that was dragged ends in a click as well.
        for (auto* listener : inputListeners) listener->OnStopDrag(touch.at), listener->OnClick(touch.at);
        break;
      case Touch::Cancelled:
        break;
    }
  }
}
