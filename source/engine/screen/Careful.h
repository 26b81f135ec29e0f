#pragma once
#include <utility>

#include "engine/tree/Component.h"

// Keeps a button that takes something from the player from answering fingers that meant what was there before: it
// answers once it has stood still, fully shown and with the same words on it, for a moment.
class Careful : public Component {
public:
  bool Answers() const;
  void Restart();  // it means something else now

  void OnEnable() override { Restart(); }
  void OnLateFrame() override;
  void OnPointerClick(const Touch&) override {
    if (!again) Restart();
  }

  bool again = false;  // taps may follow one another, as long as they mean the same

private:
  bool MeansTheSame();

  std::pair<vec2, vec2> corners;  // screen pixels
  size_t words = 0;
  double told = 0;   // s played, when they last changed
  double since = 0;  // the same, when it last was something else
};
