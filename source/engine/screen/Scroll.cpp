#include "engine/screen/Scroll.h"

#include <cmath>

#include "engine/draw/Painter.h"
#include "engine/tree/Component.h"
#include "engine/tree/Engine.h"

namespace {
// What is left of a value after a second is e to the power of minus these.
constexpr float kPullBack = 12;    // the way back from beyond an end
constexpr float kSlowing = 2;      // the speed of what slides
constexpr float kBraking = 20;     // the same beyond an end
constexpr float kStandstill = 20;  // units a second
constexpr float kRounded = 0.5f;   // widgets stand on whole units, their middles may not
constexpr float kStretch = 0.55f;  // how far content follows a finger beyond its end

// How far off its end the content is, by a finger that is this much beyond it.
float Stretched(float over, float room) {
  return room * (1 - 1 / (std::abs(over) * kStretch / room + 1)) * (over < 0 ? -1.f : 1.f);
}
}  // namespace

void Mask::Draw(Painter& painter) const { painter.Cut(Area(), corners); }

// Follows the finger, and moves the content while it slides or pulls back.
class Scroll::Slide : public Component {
public:
  explicit Slide(Scroll& scroll) : scroll(scroll) {}

  void OnPointerDown(const Touch& touch) override {
    if (!scroll.enabled || !scroll.Content()) return;
    held = true;
    finger = touch.finger;
    speed = dragged = vec2(0);
    wanted = scroll.Content()->Position();
  }
  void OnDrag(const Touch& touch) override {
    if (!held || touch.finger != finger) return;
    const vec2 by = scroll.FromScreen(touch.at) - scroll.FromScreen(touch.at - touch.moved);
    Widget& content = *scroll.Content();
    vec2 to = content.Position();
    for (int axis : {0, 1}) {
      if (!scroll.Scrolls(axis)) continue;
      wanted[axis] += by[axis];
      dragged[axis] += by[axis];
      const float over = Over(axis, wanted[axis] - to[axis]);
      to[axis] = wanted[axis] - over + (over ? Stretched(over, scroll.Size()[axis]) : 0);
    }
    content.SetPosition(to);
  }
  void OnPointerUp(const Touch& touch) override {
    if (touch.finger == finger) held = false;
  }
  void OnDisable() override { Stop(); }

  void OnFrame() override {
    Widget* content = scroll.Content();
    const float seconds = GetEngine().clock.Frame();
    if (!content || !scroll.enabled || seconds <= 0) return;
    if (held) {
      speed = glm::mix(speed, dragged / seconds, std::min(1.f, 10 * seconds));
      dragged = vec2(0);
      return;
    }
    vec2 to = content->Position();
    for (int axis : {0, 1}) {
      if (!scroll.Scrolls(axis)) continue;
      const float over = Over(axis, 0);
      to[axis] += speed[axis] * seconds;
      if (std::abs(over) > kRounded) to[axis] -= over * (1 - std::exp(-kPullBack * seconds));
      speed[axis] *= std::exp(-(over ? kBraking : kSlowing) * seconds);
      if (std::abs(speed[axis]) < kStandstill) speed[axis] = 0;
    }
    content->SetPosition(to);
  }

  void Stop() {
    held = false;
    speed = dragged = vec2(0);
  }

  // How far beyond an end the content would be, moved by so much; 0 between the ends.
  float Over(int axis, float moved) const {
    const Rect at = scroll.Content()->InParent();
    const float low = at.low[axis] + moved, spare = at.Size()[axis] - scroll.Size()[axis];
    if (spare <= 0) return low + spare * scroll.Content()->GetPlace().pivot[axis];  // it keeps to its own point
    return low > 0 ? low : std::min(0.f, low + spare);
  }

private:
  Scroll& scroll;
  bool held = false;
  int finger = 0;
  vec2 wanted{0};   // where the content would be without the ends
  vec2 dragged{0};  // in this frame
  vec2 speed{0};    // units a second
};

Scroll::Scroll(std::string name) : Mask(std::move(name)) {
  slide = static_cast<Slide*>(&Add(std::make_unique<Slide>(*this)));
}

Widget* Scroll::Content() const { return Children().empty() ? nullptr : dynamic_cast<Widget*>(Children()[0].get()); }

void Scroll::LetGo() { slide->Stop(); }

vec2 Scroll::Normalized() const {
  vec2 share(0, 1);
  if (const Widget* content = Content()) {
    const Rect at = content->InParent();
    const vec2 spare = at.Size() - Size();
    for (int axis : {0, 1})
      if (spare[axis] > 0) share[axis] = -at.low[axis] / spare[axis];
  }
  return share;
}

bool Scroll::SetNormalized(vec2 wanted) {
  Widget* content = Content();
  if (!content) return false;
  LetGo();
  const Rect at = content->InParent();
  const vec2 spare = at.Size() - Size();
  vec2 to = content->Position();
  for (int axis : {0, 1})
    if (spare[axis] > 0)
      to[axis] -= at.low[axis] + spare[axis] * wanted[axis];
    else if (Scrolls(axis))  // all of it is to be seen
      to[axis] -= slide->Over(axis, 0);
  return content->SetPosition(to);
}

void Scroll::Reveal(const Widget& inside) {
  Move(Size() * 0.5f - FromScreen(inside.ToScreen() * vec3(inside.Size() * 0.5f, 1)));
}

void Scroll::Move(vec2 way) {
  Widget* content = Content();
  if (!content) return;
  LetGo();
  vec2 to = content->Position();
  for (int axis : {0, 1})
    if (Scrolls(axis)) to[axis] += way[axis] - slide->Over(axis, way[axis]);
  content->SetPosition(to);
}
