#include "engine/scene/Pointer.h"

#include <algorithm>
#include <cmath>
#include <glm/vector_relational.hpp>
#include <limits>
#include <ranges>
#include <utility>

#include "engine/base/Attempt.h"
#include "engine/motion/Animator.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/TapBox.h"
#include "engine/screen/Aim.h"
#include "engine/screen/Button.h"
#include "engine/screen/Canvas.h"
#include "engine/screen/Careful.h"
#include "engine/screen/Scroll.h"
#include "engine/tree/Engine.h"

namespace {
constexpr float kLeastButton = 96;  // canvas units, for a finger
constexpr float kDrag = 10;         // pixels at 160 dots per inch: from here on a touch is no tap
constexpr float kTwice = 0.25f;     // s between the two taps of a double one

// A magnified one needs less of a margin.
bool IsNear(const Widget& button, vec2 pixel) {
  const float magnified = glm::length(button.ToScreen()[0]) / glm::length(button.GetEngine().Screens().toScreen[0]);
  const vec2 size = button.Size(), away = glm::abs(button.FromScreen(pixel) - size * 0.5f);
  return glm::all(glm::lessThanEqual(away, glm::max(size, kLeastButton / std::max(magnified, 1.f)) * 0.5f));
}

// Goes through widgets front to back until one takes the finger with its own rectangle. A button counts with a margin
// when it is small, but a neighbour that lies right under the finger goes first.
struct Search {
  vec2 pixel;
  Widget* aiming = nullptr;  // has the fingers that miss its target
  Object* target = nullptr;  // all that still answers behind it
  Widget* near = nullptr;
  Widget* exact = nullptr;

  Widget* Found() const { return dynamic_cast<Button*>(exact) ? exact : near; }

  bool Look(Widget& widget) {
    if (!widget.IsActive() || !widget.GetPose().on) return false;
    if (!dynamic_cast<Mask*>(&widget) || widget.Covers(pixel))
      for (auto child = widget.Children().rbegin(); child != widget.Children().rend(); ++child)
        if (auto* inner = dynamic_cast<Widget*>(child->get()); inner && Look(*inner)) return true;
    if (target && !widget.IsBelow(*target)) return false;
    if (dynamic_cast<Button*>(&widget) && !near && IsNear(widget, pixel)) near = &widget;
    if (auto* aim = widget.Get<Aim>(); aim && aim->target) aiming = &widget, target = aim->target.Get();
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

// A window that is about to go lets nothing through, and nothing in it clicks any more.
bool IsLeaving(const Object& widget) {
  for (const Object* at = &widget; at; at = at->Parent())
    for (auto& component : at->Components())
      if (auto* animator = dynamic_cast<Animator*>(component.get()); animator && animator->IsInState("Exiting"))
        return true;
  return false;
}

Object* ListAround(Object& widget) {
  Object* at = &widget;
  while (at && !dynamic_cast<Scroll*>(at)) at = at->Parent();
  return at;
}

// Nothing has covered it since it took the finger, it is not about to go, and means what it meant.
bool MayClick(const Object* taker, const Hit& underFinger) {
  return underFinger.object == taker && !underFinger.leaving && !underFinger.early;
}

// Something with a model or a label on it. What cannot be seen takes no finger.
bool IsSeen(const Object& object) {
  if (!object.IsActive()) return false;
  if (auto* thing = dynamic_cast<const SceneObject*>(&object); thing && thing->GetModel() && thing->IsShown())
    return true;
  if (auto* widget = dynamic_cast<const Widget*>(&object); widget && !widget->GetPose().on) return false;
  if (dynamic_cast<const Image*>(&object)) return true;
  return std::ranges::any_of(object.Children(), [](auto& child) { return IsSeen(*child); });
}

bool Answers(const TapBox& box) { return box.object->IsActiveInTree() && box.receiver && IsSeen(*box.object); }

// How far along the camera's ray the box begins, if the ray meets it.
float Meets(const TapBox& box, vec3 from, vec3 ahead) {
  constexpr float kNever = std::numeric_limits<float>::infinity();
  auto* thing = dynamic_cast<SceneObject*>(box.object);
  if (!thing) return kNever;
  const mat4 inside = glm::inverse(thing->World());
  const vec3 start = inside * vec4(from, 1), way = inside * vec4(ahead, 0);
  float enter = -kNever, leave = kNever;
  for (int i = 0; i < 3; ++i) {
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

TapBox* Nearest(Object& place, vec3 from, vec3 ahead, bool yielding = true) {
  TapBox* found = nullptr;
  float nearest = std::numeric_limits<float>::infinity();
  for (TapBox* box : place.GetAll<TapBox>()) {
    const float distance = Meets(*box, from, ahead);
    if (distance < nearest && Answers(*box) && (yielding || !box->yields)) nearest = distance, found = box;
  }
  return found;
}
}  // namespace

// A sign in the port that is no button speaks for the thing that it belongs to.
Hit Pointer::At(vec2 pixel) const {
  Hit hit = Find(pixel);
  if (hit && !hit.receiver && !dynamic_cast<Button*>(hit.object))
    if (auto* sheet = hit.object->GetAround<Sheet>()) hit.receiver = sheet->receiver;
  return hit;
}

Hit Pointer::Find(vec2 pixel) const {
  Search search{pixel};
  bool taken = search.Look(engine.Screens());
  for (Canvas* sheet : std::views::reverse(engine.sheets.FarToNear()))
    if (!taken) taken = search.Look(*sheet);
  if (Widget* found = search.Found()) {
    auto* careful = found->Get<Careful>();
    return {.object = found, .leaving = IsLeaving(*found), .early = careful && !careful->Answers()};
  }

  const vec3 from = engine.view.ToGround(pixel, engine.device.pixels), ahead = engine.view.eye.ahead;
  TapBox* box = Nearest(search.target ? *search.target : engine.Port(), from, ahead);
  if (box && box->yields)
    if (TapBox* neighbour = Nearest(*box->receiver->object->Parent(), from, ahead, false)) box = neighbour;
  if (box) return {box->object, box->receiver};
  return {.object = search.aiming};
}

// What stands in it and has taps of its own does not belong to it. A hidden thing stands for its place.
Rect Pointer::Around(Object& thing) const {
  Rect area = Rect::Nothing();
  for (TapBox* box : thing.GetAll<TapBox>()) {
    const auto* outer = box->object->Parent()->GetAround<TapBox>();
    if (box->object != &thing && !Answers(*box)) continue;
    if (outer && outer->receiver != box->receiver) continue;
    const mat4& place = static_cast<SceneObject*>(box->object)->World();
    for (int i = 0; i < 8; ++i) {
      const vec3 corner = glm::mix(box->low, box->high, vec3(i & 1, i >> 1 & 1, i >> 2));
      area.Grow(engine.view.ToScreen(place * vec4(corner, 1), engine.device.pixels));
    }
  }
  for (Button* button : thing.GetAll<Button>()) {
    if (!button->IsActiveInTree()) continue;
    const vec2 middle = button->Area().Middle(), half = button->Size() * button->Scale() / 2.f;  // at rest
    for (vec2 corner : {middle - half, middle + half})
      area.Grow(button->GetAround<Canvas>()->toScreen * vec3(corner, 1));
  }
  return area;
}

// Whether what has taken a finger is still under it.
bool Pointer::IsOn(const Object& object, vec2 pixel) const {
  if (auto* widget = dynamic_cast<const Widget*>(&object))
    return dynamic_cast<const Button*>(widget) ? IsNear(*widget, pixel) : widget->cover > 0 || widget->Covers(pixel);
  auto* box = const_cast<Object&>(object).Get<TapBox>();
  return box && std::isfinite(Meets(*box, engine.view.ToGround(pixel, engine.device.pixels), engine.view.eye.ahead));
}

bool Pointer::IsOnScreens(int finger) const {
  auto press = std::ranges::find(presses, finger, &Press::finger);
  return press != presses.end() && press->onScreens;
}

void Pointer::Drop(const Object& object) {
  for (Press& press : presses)
    if (!press.over && press.taker && press.taker->IsBelow(object)) Cancel(press, {press.finger, Touch::Cancelled});
  if (lastTap && lastTap->taker && lastTap->taker->IsBelow(object)) lastTap->taker = {};  // it means something new now
}

// The second of two quick taps was meant for what took the first one, not for what has come in its place. Only in the
// port things come and go under the finger all the time.
bool Pointer::IsSecondTap(vec2 pixel, bool onScreens) {
  const float near = kLeastButton * engine.Screens().toScreen[0][0];
  if (!lastTap || !(onScreens || lastTap->onScreens) || glm::distance(pixel, lastTap->at) > near) return false;
  if (At(lastTap->at).object == lastTap->taker.Get()) return false;
  lastTap->ago = 0;
  return true;
}

void Pointer::Step(float seconds) {
  if (lastTap && (lastTap->ago += seconds) > kTwice) lastTap.reset();
  const auto& touches = engine.input.Touches();  // each belongs to what it began on, also when that has gone
  std::erase_if(presses, [&touches](const Press& press) {
    const auto touch = std::ranges::find(touches, press.finger, &Touch::finger);
    return touch == touches.end() || touch->phase == Touch::Began;
  });
  for (const Touch& touch : touches) {
    if (touch.phase == Touch::Began) Attempt("a touch", [&] { Begin(touch); });
    for (Press& press : presses)
      if (press.finger == touch.finger && !press.over)
        if (!Attempt("a touch", [&] { Follow(press, touch, seconds); })) press.over = true;
  }
  if (engine.input.wheel != 0) TurnWheel();
}

void Pointer::Begin(const Touch& touch) {
  const Hit hit = At(touch.at);
  if (!hit) return;
  Press& press = presses.emplace_back();
  press.finger = touch.finger;
  press.start = touch.at;
  press.onScreens = hit.object->IsBelow(engine.Screens());
  if (hit.early) hit.object->Get<Careful>()->Refuse();
  if (hit.leaving || IsSecondTap(touch.at, press.onScreens)) return;
  press.taker = hit.early ? ListAround(*hit.object) : hit.object;
  if (!press.taker) return;
  if (hit.receiver)
    press.hearers = {hit.receiver};
  else
    for (Object* at = press.taker.Get(); !dynamic_cast<Canvas*>(at); at = at->Parent())
      for (auto& component : at->Components()) press.hearers.push_back(component.get());

  if (auto* button = dynamic_cast<Button*>(press.taker.Get())) button->Down();
  Tell(press, &Component::OnPointerDown, touch);
}

void Pointer::Follow(Press& press, const Touch& touch, float seconds) {
  if (!press.taker || !press.taker->IsActiveInTree() || touch.phase == Touch::Cancelled) return Cancel(press, touch);
  if (touch.phase == Touch::Ended) return End(press, touch);
  if (touch.phase == Touch::Moved) Move(press, touch);
  auto* button = dynamic_cast<Button*>(press.taker.Get());
  if (button && button->repeat > 0 && press.inside && MayClick(button, At(touch.at))) button->Hold(seconds);
}

void Pointer::Move(Press& press, const Touch& touch) {
  // On the port the thing stays under the finger while the view moves: a long way makes it a pan.
  const float tap = kDrag * std::max(1.f, engine.device.dotsPerInch / 160);
  const float far = press.onScreens ? tap : std::max(tap, engine.view.PixelsPerUnit(engine.device.pixels));
  press.far |= glm::distance(press.start, touch.at) > far;

  if (!press.scroll) StartScroll(press, touch, tap);
  const bool inside = !press.scroll && (press.onScreens || !press.far) && IsOn(*press.taker.Get(), touch.at);
  if (inside != press.inside) Cross(press, inside, touch);
  if (press.far) Tell(press, &Component::OnDrag, touch);
}

// The innermost list that the finger drags along its way takes it from what lies in it.
void Pointer::StartScroll(Press& press, const Touch& touch, float least) {
  const vec2 way = glm::abs(touch.at - press.start);
  for (Object* at = press.taker.Get(); at; at = at->Parent()) {
    auto* scroll = dynamic_cast<Scroll*>(at);
    if (!scroll || !scroll->enabled) continue;
    if (!(scroll->horizontal && way.x > least) && !(scroll->vertical && way.y > least)) continue;
    Press inner = press;
    auto outer = std::ranges::find_if(inner.hearers, [&](auto& h) { return h && scroll->IsBelow(*h->object); });
    press.hearers.assign(outer, inner.hearers.end());
    press.scroll = scroll;
    press.inside = false;
    inner.hearers.erase(outer, inner.hearers.end());
    return Cancel(inner, touch);
  }
}

void Pointer::Cross(Press& press, bool inside, const Touch& touch) {
  press.inside = inside;
  if (auto* button = dynamic_cast<Button*>(press.taker.Get())) inside ? button->Return() : button->Leave();
  if (!inside) Tell(press, &Component::OnPointerExit, touch);
}

void Pointer::End(Press& press, const Touch& touch) {
  press.over = true;
  if (touch.moved != vec2(0)) Move(press, touch);
  if (!press.inside || !MayClick(press.taker.Get(), At(touch.at))) return Cancel(press, touch);

  lastTap = Tap{touch.at, press.taker, press.onScreens};
  Tell(press, &Component::OnPointerUp, touch);
  if (auto* button = dynamic_cast<Button*>(press.taker.Get())) button->Up();
  Tell(press, &Component::OnPointerClick, touch);
}

void Pointer::Cancel(Press& press, const Touch& touch) {
  press.over = true;
  if (!press.taker) return;
  if (press.inside) Cross(press, false, touch);
  Tell(press, &Component::OnPointerUp, touch);
}

void Pointer::Tell(const Press& press, void (Component::*hook)(const Touch&), const Touch& touch) {
  for (auto hearer : std::vector(press.hearers)) {
    if (!hearer) continue;
    const bool otherList = hook == &Component::OnDrag && dynamic_cast<Scroll*>(hearer->object) != press.scroll.Get() &&
                           dynamic_cast<Scroll*>(hearer->object);
    if (!otherList) (hearer.Get()->*hook)(touch);
  }
}

// Turns the list under the mouse up and down; one that goes sideways only where it lies in no such list. What lies on a
// screen keeps the wheel from the port.
void Pointer::TurnWheel() {
  constexpr float kNotch = 120;  // canvas units
  const Hit hit = At(engine.input.wheelAt);
  if (!hit || !hit.object->IsBelow(engine.Screens())) return;
  const float way = std::exchange(engine.input.wheel, 0.f) * kNotch;
  Scroll* turned = nullptr;
  for (Object* at = hit.object; at && !(turned && turned->vertical); at = at->Parent())
    if (auto* scroll = dynamic_cast<Scroll*>(at); scroll && scroll->enabled && (!turned || scroll->vertical))
      turned = scroll;
  if (turned) turned->Move(turned->vertical ? vec2(0, -way) : vec2(way, 0));
}
