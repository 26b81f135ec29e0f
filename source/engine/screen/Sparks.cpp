/*
 * Turns the bursts of a clip into pieces, ages them and paints them. Start adds the pieces that
 * are due, Move must follow to bring their ages up to date, and Draw works out place, size and
 * opacity from the age alone. Pieces keep pointers into the clip, so its bursts must stay where
 * they are until the pieces are gone.
 */
#include "engine/screen/Sparks.h"

#include <algorithm>

#include "engine/draw/Painter.h"
#include "engine/tree/Engine.h"

Sparks::Sparks() : Widget("sparks") { SetPlace({.edges = vec4(0)}); }

void Sparks::Start(const Clip& clip, float from, float to) {
  auto& random = GetEngine().random;
  auto pick = [&random](vec2 range) { return range.x == range.y ? range.x : random.Between(range.x, range.y); };
  for (auto& burst : clip.bursts)
    for (int i = 0; i < burst.count; ++i) {
      const float start = burst.Start(i);
      // The end is left out, so windows that follow each other start a piece only once.
      if (start < from || start >= to) continue;
      const std::string& picture = burst.pictures[i % burst.pictures.size()];
      const Sprite* sprite = GetEngine().sprites.Find(picture);
      const float angle = glm::radians(pick(burst.angle));
      pieces.push_back({.burst = &burst,
                        .picture = &picture,
                        .shape = sprite ? sprite->size / sprite->size.x : vec2(1),
                        .start = burst.xy + burst.from * vec2(random.Unit() - 0.5f, random.Unit() - 0.5f),
                        .speed = pick(burst.speed) * vec2(std::cos(angle), std::sin(angle)),
                        .age = from - start,  // Move brings it to the end of the frame
                        .life = pick(burst.life),
                        .size = pick(burst.size),
                        .turn = pick(burst.turn),
                        .spin = pick(burst.spin)});
    }
}

void Sparks::Move(float seconds) {
  if (pieces.empty()) return;
  for (auto& piece : pieces) piece.age += seconds;
  std::erase_if(pieces, [](auto& piece) { return piece.age >= piece.life; });
  Redraw();
}

void Sparks::Clear() {
  if (pieces.empty()) return;
  pieces.clear();
  Redraw();
}

void Sparks::Draw(Painter& painter) const {
  const vec2 middle = Area().Middle();
  for (auto& p : pieces) {
    const Burst& b = *p.burst;
    const float share = p.age / p.life;
    // The speed falls as exp(-drag * age), and this is its sum over time: with drag 2 it nears 0.5
    // s. Drag 0 would divide by zero.
    const float flown = b.drag ? (1 - std::exp(-b.drag * p.age)) / b.drag : p.age;  // s at its first speed
    const vec2 at = middle + p.start + p.speed * flown - vec2(0, b.gravity * p.age * p.age / 2);
    const vec2 half = p.shape * p.size * Mix(b.grow.x, b.grow.y, share) / 2.f;
    Brush brush{.tint = b.color, .turn = p.turn + p.spin * p.age};
    // With fade 0.25 a piece pales from share 0.75 on; with rise 0.2 it is full from share 0.2.
    const float shown = std::min({1.f, b.fade ? (1 - share) / b.fade : 1, b.rise ? share / b.rise : 1});
    brush.tint.a = uint8_t(std::lround(brush.tint.a * std::max(0.f, shown)));
    painter.Picture(*p.picture, {at - half, at + half}, brush);
  }
}
