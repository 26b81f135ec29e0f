#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

// The fingers on the screen as the game sees them in this frame. The mouse is a finger, too.
class Input {
public:
  const std::vector<Touch>& Touches() const { return touches; }
  float wheel = 0;     // notches in this frame, up is positive; 0 when a list has taken them
  vec2 wheelAt{0};     // screen pixels
  Callbacks<> onBack;  // the back key, or Escape

  // The taker of typed text, with \b for the key that rubs out, \n for Enter and \x1b for the back key.
  Callback<const std::string&> typist;

  // From the window or a script, whenever it happens. A finger begins or ends once a frame: what comes faster waits.
  void Down(int finger, vec2 at) { events.push_back({finger, Touch::Began, at}); }
  void Move(int finger, vec2 at) { events.push_back({finger, Touch::Moved, at}); }
  void Up(int finger, vec2 at) { events.push_back({finger, Touch::Ended, at}); }
  void Turn(float notches, vec2 at) { turned += notches, wheelAt = at; }
  void Back() { ++backs; }
  void Type(std::string_view text) { typed += text; }
  void Cancel();  // the window is gone, fingers with it

  void Step();

private:
  bool Take(const Touch& event);

  std::vector<Touch> touches, events;
  float turned = 0;
  int backs = 0;
  std::string typed;
};
