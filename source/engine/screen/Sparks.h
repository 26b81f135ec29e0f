#pragma once
#include <vector>

#include "engine/motion/Clip.h"
#include "engine/screen/Widget.h"

// Pieces that fly out of the middle of the widget above and vanish, as the bursts of a clip tell.
class Sparks : public Widget {
public:
  Sparks();

  void Start(const Clip& clip, float from, float to);  // those that are due between these moments
  void Move(float seconds);
  void Clear();
  bool IsEmpty() const { return pieces.empty(); }

protected:
  void Draw(Painter&) const override;

private:
  struct Piece {
    const Burst* burst;
    const std::string* picture;
    vec2 shape;         // of the picture: 1 wide
    vec2 start, speed;  // the middle of its parent is 0
    float age, life, size, turn, spin;
  };
  std::vector<Piece> pieces;
};
