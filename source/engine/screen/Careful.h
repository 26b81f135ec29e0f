#pragma once
#include <utility>

#include "engine/tree/Component.h"

// Keeps a button that takes something from the player from answering fingers that meant what was there before: it
// answers once it has stood still, fully shown and with the same meaning, for a moment. Whoever changes what it means
// says so.
class Careful : public Component {
public:
  static void Restart(Object& place);  // the careful buttons there mean something else now
  bool Answers() const;
  void Refuse() {  // a tap that came too early
    if (strict) Restart();
  }

  void OnEnable() override { Restart(); }
  void OnLateFrame() override;
  void OnPointerClick(const Touch&) override {
    if (!again) Restart();
  }

  bool again = false;   // taps may follow one another, as long as they mean the same
  bool strict = false;  // fingers tap on and on where it appears: only one that has paused is meant for it

private:
  void Restart();

  std::pair<vec2, vec2> corners;  // screen pixels
  double since = 0;               // s played, when it last was something else
};
