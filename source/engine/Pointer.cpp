/*
 * Turns touches into presses and tells buttons, scrolls and components about them. Begin asks At
 * what lies under the finger: first the screens, then the sheets, then the nearest tap box of the
 * port. Follow then leads each press through Move to End or Cancel. Both mark the press as over,
 * and Step erases such presses after all touches are handled.
 */
#include "engine/Pointer.h"

#include <algorithm>
#include <limits>

#include "engine/Button.h"
#include "engine/Canvas.h"
#include "engine/Engine.h"
#include "engine/SceneObject.h"
#include "engine/Scroll.h"
#include "engine/TapBox.h"

namespace {
constexpr float kLeastButton = 96;  // canvas units, for a finger
constexpr float kDrag = 10;         // pixels at 160 dots per inch: from here on a touch is no tap

// Goes through widgets front to back until one takes the finger with its own rectangle. A button counts with a margin
// when it is small, but a neighbour that the finger is really on goes first.
struct Search {
  vec2 pixel;
  Widget* near = nullptr;
  Widget* exact = nullptr;

  // A button hit exactly wins over one that was only reached by its margin. Anything else that is
  // hit exactly, such as a panel, yields to a small button in front whose margin the finger
  // touches.
  Widget* Found() const { return dynamic_cast<Button*>(exact) ? exact : near; }

  bool Look(Widget& widget) {
    if (!widget.IsActive()) return false;
    // Children outside a mask are cut off and cannot be hit. The last child is drawn on top, so it
    // is asked first.
    if (!dynamic_cast<Mask*>(&widget) || widget.Covers(pixel))
      for (auto child = widget.Children().rbegin(); child != widget.Children().rend(); ++child)
        if (auto* inner = dynamic_cast<Widget*>(child->get()); inner && Look(*inner)) return true;
    // Only noted: the search goes on, as something further back may lie exactly under the finger.
    if (dynamic_cast<Button*>(&widget) && !near && widget.Covers(pixel, kLeastButton)) near = &widget;
    if (!Takes(widget)) return false;
    exact = &widget;
    if (!near) near = &widget;
    return true;
  }

  bool Takes(Widget& widget) const {
    if (widget.cover > 0) return true;
    auto* scroll = dynamic_cast<Scroll*>(&widget);
    return (widget.solid || (scroll && scroll->enabled) || dynamic_cast<Button*>(&widget)) && widget.Covers(pixel);
  }
};

// How far along the camera's ray the box begins, if the ray meets it.
float Meets(const TapBox& box, vec3 from, vec3 ahead) {
  constexpr float kNever = std::numeric_limits<float>::infinity();
  auto* thing = dynamic_cast<SceneObject*>(box.object);
  if (!thing) return kNever;
  const mat4 inside = glm::inverse(thing->World());
  const vec3 start = inside * vec4(from, 1), way = inside * vec4(ahead, 0);
  float enter = -kNever, leave = kNever;
  for (int i = 0; i < 3; ++i) {
    // A ray along the planes never crosses them, and dividing by zero would be no use: it lies
    // between them or misses.
    if (way[i] == 0) {
      if (start[i] < box.low[i] || start[i] > box.high[i]) return kNever;
      continue;
    }
    const float a = (box.low[i] - start[i]) / way[i], b = (box.high[i] - start[i]) / way[i];
    enter = std::max(enter, std::min(a, b));
    leave = std::min(leave, std::max(a, b));
  }
  return enter <= leave ? enter : kNever;
}
}  // namespace

Hit Pointer::At(vec2 pixel) const {
  Search search{pixel};
  search.Look(engine.Screens());
  if (!search.Found())
    for (Canvas* sheet : Sheets())
      if (search.Look(*sheet)) break;
  if (Widget* found = search.Found()) return {found};

  const vec3 from = engine.view.ToGround(pixel, engine.device.pixels);
  Hit hit;
  float nearest = std::numeric_limits<float>::infinity();
  for (TapBox* box : engine.Port().GetAll<TapBox>()) {
    if (!box->object->IsActiveInTree() || !box->receiver) continue;
    const float distance = Meets(*box, from, kEye.ahead);
    if (distance < nearest) nearest = distance, hit = {box->object, box->receiver};
  }
  return hit;
}

bool Pointer::IsOnScreens(int finger) const {
  auto press = std::ranges::find(presses, finger, &Press::finger);
  return press != presses.end() && press->onScreens;
}

// Cancels presses on what is going away. They are marked, not erased, since a hook can lead here
// while Step walks through them.
void Pointer::Drop(const Object& object) {
  for (Press& press : presses)
    if (!press.over && press.taker && press.taker->IsBelow(object)) Cancel(press, {press.finger, Touch::Cancelled});
}

void Pointer::Step(float seconds) {
  for (const Touch& touch : engine.input.Touches()) {
    if (touch.phase == Touch::Began) Begin(touch);
    for (Press& press : presses)
      if (press.finger == touch.finger && !press.over) Follow(press, touch, seconds);
  }
  std::erase_if(presses, [](const Press& press) { return press.over; });
  if (engine.input.wheel != 0) TurnWheel();
}

void Pointer::Begin(const Touch& touch) {
  const Hit hit = At(touch.at);
  if (!hit) return;
  Press& press = presses.emplace_back();
  press.finger = touch.finger;
  press.start = touch.at;
  press.onScreens = hit.object->IsBelow(engine.Screens());
  if (hit.leaving) return;
  press.taker = hit.object;
  // A tap box names its one receiver. For a widget, the components of all objects from it up to
  // its canvas listen, innermost first; StartScroll relies on that order.
  if (hit.receiver)
    press.hearers = {hit.receiver};
  else
    for (Object* at = hit.object; !dynamic_cast<Canvas*>(at); at = at->Parent())
      for (auto& component : at->Components()) press.hearers.push_back(component.get());

  for (Scroll* scroll : ScrollsAround(*hit.object)) scroll->OnPointerDown(touch);
  if (auto* button = dynamic_cast<Button*>(hit.object)) button->Down();
  Tell(press, &Component::OnPointerDown, touch);
}

void Pointer::Follow(Press& press, const Touch& touch, float seconds) {
  // Checked before the phase, so a finger lifted from something hidden meanwhile makes no click.
  if (!press.taker || !press.taker->IsActiveInTree() || touch.phase == Touch::Cancelled) return Cancel(press, touch);
  if (touch.phase == Touch::Ended) return End(press, touch);
  if (touch.phase == Touch::Moved) Move(press, touch);
  auto* button = dynamic_cast<Button*>(press.taker.Get());
  if (button && press.inside) button->Hold(seconds);
}

void Pointer::Move(Press& press, const Touch& touch) {
  // On the port the thing stays under the finger while the view moves: a long way makes it a pan.
  const float tap = kDrag * std::max(1.f, engine.device.dotsPerInch / 160);
  const float far = press.onScreens ? tap : std::max(tap, engine.view.PixelsPerUnit(engine.device.pixels));
  // Stays set once reached: on the port, coming back to the start does not make it a tap again.
  press.far |= glm::distance(press.start, touch.at) > far;

  if (!press.scroll) StartScroll(press, touch.at - press.start, tap, touch);
  if (press.scroll) press.scroll->OnDrag(touch);
  const bool inside = !press.scroll && (press.onScreens || !press.far) && IsOn(*press.taker.Get(), touch.at);
  if (inside != press.inside) Cross(press, inside, touch);
  if (press.far) Tell(press, &Component::OnDrag, touch);
}

// A list takes the finger from what lies in it.
void Pointer::StartScroll(Press& press, vec2 way, float least, const Touch& touch) {
  for (Scroll* scroll : ScrollsAround(*press.taker.Get())) {
    // Only a way along the scroll's own direction counts. With `least` at 10, a way of (4, 12)
    // passes by a horizontal list and starts a vertical one around it.
    if (!(scroll->horizontal && std::abs(way.x) > least) && !(scroll->vertical && std::abs(way.y) > least)) continue;
    press.scroll = scroll;
    // The hearers are split in two. Those inside the list get their exit and release now through
    // this copy, and those from the first one that holds the list stay with the press and hear the
    // drag.
    Press inner = press;
    auto outer = std::ranges::find_if(inner.hearers, [&](auto& hearer) { return hearer && scroll->IsBelow(*hearer->object); });
    press.hearers.assign(outer, inner.hearers.end());
    inner.hearers.erase(outer, inner.hearers.end());
    if (inner.inside) Cross(inner, false, touch);
    Tell(inner, &Component::OnPointerUp, touch);
    // The copy has already told the exit, so the press must not tell it again; this also rules out
    // a click at the end.
    press.inside = false;
    return;
  }
}

void Pointer::Cross(Press& press, bool inside, const Touch& touch) {
  press.inside = inside;
  if (auto* button = dynamic_cast<Button*>(press.taker.Get())) inside ? button->Return() : button->Leave();
  if (!inside) Tell(press, &Component::OnPointerExit, touch);
}

void Pointer::End(Press& press, const Touch& touch) {
  press.over = true;
  // The last position still counts: it can start a scroll or leave the button, and then there is
  // no click. At is asked as well, because something else may have come to lie over the taker.
  Move(press, touch);
  const bool click = press.inside && At(touch.at).object == press.taker.Get();
  if (!click) return Cancel(press, touch);

  for (Scroll* scroll : ScrollsAround(*press.taker.Get())) scroll->OnPointerUp(touch);
  Tell(press, &Component::OnPointerUp, touch);
  if (auto* button = dynamic_cast<Button*>(press.taker.Get())) button->Up();
  Tell(press, &Component::OnPointerClick, touch);
}

// Marked as over first, so that a hook which leads to Drop does not cancel the same press twice.
// Whoever still had the finger inside hears the exit before the release.
void Pointer::Cancel(Press& press, const Touch& touch) {
  press.over = true;
  if (!press.taker) return;
  if (press.inside) Cross(press, false, touch);
  for (Scroll* scroll : ScrollsAround(*press.taker.Get())) scroll->OnPointerUp(touch);
  Tell(press, &Component::OnPointerUp, touch);
}

void Pointer::Tell(const Press& press, void (Component::*hook)(const Touch&), const Touch& touch) {
  // Goes through a copy, as a hook may change the press, and looks at each hearer just before its
  // call, as an earlier hook may have removed it.
  for (auto hearer : std::vector(press.hearers))
    if (hearer) (hearer.Get()->*hook)(touch);
}
