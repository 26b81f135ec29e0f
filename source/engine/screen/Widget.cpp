/*
 * Lays widgets out lazily and works out where they stand on the screen. Setters store a value,
 * then mark boxes as untidy through ArrangeChildren or count up looks through Redraw; nothing is
 * measured at that point. Asking for a box settles the chain of parents from the top down, while
 * LayOut also goes through the marked, shown widgets below. PutChildren gives children their
 * boxes, with sizes from SizeIn.
 */
#include "engine/screen/Widget.h"

#include <cmath>
#include <glm/matrix.hpp>
#include <glm/trigonometric.hpp>

#include "engine/screen/Canvas.h"
#include "engine/tree/Engine.h"

namespace {

template <class T>
bool Change(T& value, const T& wanted) {
  if (value == wanted) return false;
  value = wanted;
  return true;
}

vec2 Whole(vec2 v) { return glm::floor(v + 0.5f); }

glm::mat3 Move(vec2 by) { return {{1, 0, 0}, {0, 1, 0}, {by, 1}}; }

}  // namespace

bool Widget::SetPosition(vec2 xy) {
  if (!Change(place.xy, xy)) return false;
  Rearrange();
  return true;
}

bool Widget::SetSize(vec2 size) {
  Place wanted = place;
  wanted.size = size;
  // These three would override the size in SizeIn. Edges and insets stay set and still win over it
  // in PutChildren.
  wanted.fitWidth = wanted.fitHeight = wanted.likePicture = false;
  return SetPlace(wanted);
}

bool Widget::SetPlace(const Place& wanted) {
  if (!Change(place, wanted)) return false;
  Rearrange();
  return true;
}

bool Widget::SetStack(const Stack& wanted) {
  if (!Change(stack, wanted)) return false;
  ArrangeChildren();
  return true;
}

bool Widget::SetScale(vec2 wanted) {
  if (!Change(scale, wanted)) return false;
  // The widget's own rectangle looks the same inside, so only the looks of what is around it count
  // up. Boxes leave out the scale, so nothing is laid out again.
  if (around) around->Redraw();
  return true;
}

bool Widget::SetTurn(float degrees) {
  if (!Change(turn, degrees)) return false;
  if (around) around->Redraw();
  return true;
}

bool Widget::SetAlpha(float wanted) {
  if (!Change(alpha, wanted)) return false;
  if (around) around->Redraw();
  return true;
}

bool Widget::SetPose(const Pose& wanted) {
  if (pose == wanted) return false;
  // A new value or picture changes what the widget itself shows; shift, scale and turn only change
  // how its parent shows it.
  const bool looksDifferent = pose.value != wanted.value || pose.picture != wanted.picture;
  pose = wanted;
  if (looksDifferent)
    Redraw();
  else if (around)
    around->Redraw();
  return true;
}

void Widget::Redraw() const {
  for (const Widget* at = this; at; at = at->around) {
    ++at->looks;
    // A hidden widget counts the change for itself, but nothing above it looks different.
    if (!at->IsActive()) break;
  }
}

void Widget::Rearrange() {
  if (around) around->ArrangeChildren();
}

void Widget::OnParentChanged() { around = dynamic_cast<Widget*>(Parent()); }

void Widget::OnChildrenChanged() {
  ArrangeChildren();
  Redraw();
}

void Widget::OnActiveChanged() {
  if (cover > 0) GetEngine().pointer.windowsChanged = GetEngine().clock.Played();
}

void Widget::ArrangeChildren() {
  untidy = true;
  // A parent that fits its content may change size with it, which moves it among its own
  // neighbours. So the mark climbs until it has reached the parent of the first widget that does
  // not fit.
  for (Widget* at = this; at->around && (at->place.fitWidth || at->place.fitHeight); at = at->around)
    at->around->untidy = true;  // it may need another size
  // SettleBelow turns back at widgets without this mark, so it has to lead from the top down to
  // the change.
  for (Widget* at = this; at && !at->untidyBelow; at = at->around) at->untidyBelow = true;
}

// ---------------------------------------------------------------- what the layout finds out

Rect Widget::InParent() const {
  SettleBox();
  return box;
}

vec2 Widget::Size() const { return InParent().Size(); }

Rect Widget::Area() const {
  Rect area = InParent();
  // InParent has settled the whole chain, so the boxes further up can be read directly.
  for (const Widget* at = around; at; at = at->around) area.low += at->box.low, area.high += at->box.low;
  return area;
}

void Widget::LayOut() const {
  SettleBox();
  SettleBelow();
}

void Widget::SettleBox() const {
  // A root's box is worked out anew on each call, which is why Rearrange has nothing to mark for
  // it.
  if (!around) return void(Put({vec2(0), SizeIn(vec2(0))}));
  // The parent's box comes first, because PutChildren measures the children against its size.
  around->SettleBox();
  if (around->untidy) around->PutChildren();
}

void Widget::SettleBelow() const {
  if (untidy) PutChildren();
  if (!std::exchange(untidyBelow, false)) return;
  for (auto& child : Children())
    if (auto* widget = dynamic_cast<Widget*>(child.get()); widget && widget->IsActive()) widget->SettleBelow();
}

bool Widget::Put(const Rect& wanted) const {
  if (box == wanted) return false;
  // Children's boxes count from this one's lower left corner, so a mere move leaves them right and
  // only a new size unsettles them.
  if (box.Size() != wanted.Size()) {
    untidy = untidyBelow = true;
    ++looks;
  }
  box = wanted;
  return true;
}

vec2 Widget::SizeIn(vec2 room) const {
  if (place.likePicture) {
    const vec2 native = NativeSize();
    return native.x > 0 ? native : room;
  }
  vec2 size = place.size;
  // With a room of 300, a size of 0 gives 300, -20 gives 280, and 120 stays 120.
  for (int axis : {0, 1})
    if (size[axis] <= 0) size[axis] += room[axis];
  if (place.fitWidth) size.x = SizeOfStack(room).x;
  // The height is measured with the width just found, so this has to come second.
  if (place.fitHeight) size.y = SizeOfStack({size.x, room.y}).y;
  return size;
}

// Its shown children but for those that keep to its edges.
std::vector<Widget*> Widget::InStack() const {
  std::vector<Widget*> row;
  for (auto& child : Children())
    if (auto* widget = dynamic_cast<Widget*>(child.get()))
      if (widget->IsActive() && !widget->place.edges && !widget->place.insideInsets) row.push_back(widget);
  return row;
}

vec2 Widget::SizeOfStack(vec2 room) const {
  const auto row = InStack();
  const vec2 around(2 * stack.pad);
  if (stack.kind == Stack::Grid) {
    // Rounds up to full lines: 7 children in 3 columns make (7 + 2) / 3 = 3.
    const int lines = (int(row.size()) + stack.columns - 1) / stack.columns;
    const vec2 cell = row.empty() ? vec2(0) : row[0]->SizeIn(room);
    // Each cell brings a gap and the last one is taken off again. Without children that would
    // leave a height below zero, hence the max.
    return around + glm::max(vec2(0), vec2(stack.columns, lines) * (cell + stack.gap) - stack.gap);
  }
  const int along = stack.kind == Stack::Row ? 0 : 1;
  vec2 size(0);
  for (auto* widget : row) {
    const vec2 one = widget->SizeIn(room);
    size[along] += one[along] + stack.gap[along];
    size[1 - along] = std::max(size[1 - along], one[1 - along]);
  }
  // Three children of 100 with gaps of 10 add up to 330, of which the last gap goes: 320. The pad
  // counts only along the row, not across it.
  if (!row.empty()) size[along] -= stack.gap[along];
  size[along] += 2 * stack.pad;
  return size;
}

void Widget::PutChildren() const {
  untidy = false;
  const vec2 room = box.Size();
  const auto row = stack.kind == Stack::None ? std::vector<Widget*>() : InStack();
  const int along = stack.kind == Stack::Row ? 0 : 1;
  float start = stack.pad;
  // In a room of 400 with a pad of 10 and a stack of 320, an align of 0.5 starts at 10 + 80 * 0.5
  // = 50.
  if (!row.empty() && stack.kind != Stack::Grid) start += (room[along] - SizeOfStack(room)[along]) * stack.align;
  const vec2 cell = stack.kind == Stack::Grid && !row.empty() ? row[0]->SizeIn(room) : vec2(0);
  const Canvas* canvas = CanvasAround();
  size_t number = 0;
  bool moved = false;

  for (auto& child : Children()) {
    auto* widget = dynamic_cast<Widget*>(child.get());
    if (!widget) continue;
    const Place& its = widget->place;
    vec2 size, corner;  // the upper left one, y down
    if (its.edges || its.insideInsets) {
      const vec4 edges = its.edges ? *its.edges : canvas ? canvas->insets : vec4(0);
      corner = {edges.x, edges.y};
      size = room - corner - vec2(edges.z, edges.w);
    } else {
      size = widget->SizeIn(room);
      // The row keeps the order of the children, so comparing with the next one in it is enough.
      const bool inRow = number < row.size() && row[number] == widget;
      if (inRow && stack.kind == Stack::Grid) size = cell;
      corner = its.at * room + its.xy - its.pivot * size;
      // So far y was the lower edge, counted upwards. In a room 200 high, a child of 50 at 20 gets
      // its upper edge at 200 - 20 - 50 = 130.
      corner.y = room.y - corner.y - size.y;
      if (inRow && stack.kind == Stack::Grid) {
        // Centres the columns: 3 cells of 100 with gaps of 10 in a room of 400 leave (400 - 330 +
        // 10) / 2 = 40.
        const float left = (room.x - stack.columns * (cell.x + stack.gap.x) + stack.gap.x) / 2;
        corner = vec2(left, stack.pad) + vec2(number % stack.columns, number / stack.columns) * (cell + stack.gap) +
                 vec2(its.xy.x, -its.xy.y);
      } else if (inRow) {
        // Only the place along the row is replaced; across it the child keeps its own. Its xy
        // shifts it alone, as the start of the next one leaves xy out.
        corner[along] = start + (along ? -its.xy.y : its.xy.x);
        start += size[along] + stack.gap[along];
      }
      number += inRow;
    }
    corner = Whole(corner);
    size = Whole(size);
    const vec2 low(corner.x, room.y - corner.y - size.y);
    // Put stands first so that it runs for every widget, even after one has moved. Hidden ones get
    // their boxes too, but cause no redraw.
    moved = (widget->Put({low, low + size}) && widget->IsActive()) || moved;
  }
  if (moved) Redraw();
}

// ---------------------------------------------------------------- on the screen

const Canvas* Widget::CanvasAround() const {
  const Widget* top = this;
  while (top->around) top = top->around;
  return dynamic_cast<const Canvas*>(top);
}

glm::mat3 Widget::ToParent() const {
  SettleBox();
  const vec2 size = vec2(pose.scale) * scale, pin = place.pivot * box.Size();
  const float angle = glm::radians(turn + pose.turn), c = std::cos(angle), s = std::sin(angle);
  // Positive angles turn clockwise with y up: at 90 degrees c is 0 and s is 1, so the x axis
  // points down.
  const glm::mat3 turnAndScale{{c * size.x, -s * size.x, 0}, {s * size.y, c * size.y, 0}, {0, 0, 1}};
  // Read from the right: the pivot goes to the origin, is scaled before it is turned, and then
  // goes to its place in the parent with the pose's shift.
  return Move(box.low + vec2(pose.shift) + pin) * turnAndScale * Move(-pin);
}

glm::mat3 Widget::ToScreen() const {
  glm::mat3 all = ToParent();
  for (const Widget* at = around; at; at = at->around) all = at->ToParent() * all;
  const Canvas* canvas = CanvasAround();
  return canvas ? glm::mat3(canvas->toScreen) * all : all;
}

vec2 Widget::ScreenPosition() const { return ToScreen() * vec3(place.pivot * Size(), 1); }

vec2 Widget::FromScreen(vec2 pixel) const {
  const glm::mat3 toScreen = ToScreen();
  if (glm::determinant(toScreen) == 0) return vec2(NAN);  // scaled to nothing
  return glm::inverse(toScreen) * vec3(pixel, 1);
}

bool Widget::Covers(vec2 pixel) const { return Rect{vec2(0), Size()}.Holds(FromScreen(pixel)); }
