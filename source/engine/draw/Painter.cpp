/*
 * Walks a widget tree and turns it into a flat list of quads, back to front, noting which widget
 * drew which run and which runs fade together. Draw resets the state, then Contents and Visit call
 * each other down the tree. Visit restores the state afterwards, so what a widget does with Cut,
 * Shift or Grow reaches its children but not its siblings. Pictures, fills and letters end up in
 * Put, which maps them to the target and has Trim cut them.
 */
#include "engine/draw/Painter.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/screen/Sprites.h"
#include "engine/screen/TextLayout.h"
#include "engine/screen/Typeface.h"
#include "engine/screen/Typefaces.h"
#include "engine/screen/Widget.h"

static glm::mat3 Moved(vec2 by) { return {{1, 0, 0}, {0, 1, 0}, {by, 1}}; }
// A third component of 1 lets the shift count; Along uses 0, so directions only turn and scale.
static vec2 At(const glm::mat3& place, vec2 point) { return vec2(place * vec3(point, 1)); }
static vec2 Along(const glm::mat3& place, vec2 way) { return vec2(place * vec3(way, 0)); }

// Areas that don't meet give a low above the high, which Trim tests for.
static Rect Overlap(const Rect& a, const Rect& b) { return {glm::max(a.low, b.low), glm::min(a.high, b.high)}; }

Painter::Painter(const Sprites& sprites, const Typefaces& typefaces, SpritePages& pages)
    : sprites(sprites), typefaces(typefaces), pages(pages) {}

bool Painter::Draw(const Widget& widget, const glm::mat3& toTarget, const Rect& target, float pixels, Quads& into) {
  quads = &into;
  pixelsPerUnit = pixels;
  state = {.place = toTarget, .window = target};
  again = false;
  Contents(widget, widget.Area().low);
  return again;
}

void Painter::Contents(const Widget& widget, vec2 corner) {
  // An owner without quads hands its entry to the next one, so just the last entry can stay empty.
  if (quads->owners.empty() || quads->owners.back().first < int(quads->all.size()))
    quads->owners.push_back({widget.id, int(quads->all.size())});
  else
    quads->owners.back().id = widget.id;  // the one before drew nothing
  // The widget draws before its children, so they lie on top and inherit its cuts and shifts.
  widget.Draw(*this);
  for (auto& child : widget.Children())
    if (child->IsActive())
      if (auto* below = dynamic_cast<const Widget*>(child.get())) Visit(*below, corner);
}

void Painter::Visit(const Widget& widget, vec2 parentCorner) {
  const float alpha = widget.Alpha() * widget.GetPose().alpha;
  if (alpha <= 0 || !widget.GetPose().on) return;
  const State before = state;
  // An index, not a reference: groups further down may make the vector move.
  const size_t group = quads->groups.size();
  if (alpha < 1) quads->groups.push_back({int(quads->all.size())});
  // Drawn before the widget's own entry exists, so this quad counts among the previous owner's. It
  // lies inside the group and fades along with the widget.
  if (widget.cover > 0) Fill({vec2(-1e4f), vec2(1e4f)}, {0x0B, 0x1E, 0x2E, uint8_t(std::lround(widget.cover * 255))});

  const vec2 corner = parentCorner + widget.InParent().low;
  const glm::mat3 toParent = widget.ToParent();
  // Widgets draw in canvas units, so one that merely stands at its place needs no matrix.
  // Otherwise points go from the canvas to the widget's own units, through its pose into the
  // parent, and back to the canvas.
  if (toParent != Moved(widget.InParent().low))
    state.place = state.place * Moved(parentCorner) * toParent * Moved(-corner);
  Contents(widget, corner);
  if (alpha < 1) EndGroup(group, std::min(alpha, 1.f));
  state = before;
}

// Overlapping quads must fade as one, so two or more keep their group, and each quad's alpha
// gathers the product of the groups around it. A single quad takes the alpha into its tint: 200 at
// 0.5 becomes 100.
void Painter::EndGroup(size_t number, float alpha) {
  auto& group = quads->groups[number];
  const int last = int(quads->all.size());
  if (last - group.first > 1) {
    group.last = last, group.alpha = alpha;
    for (int i = group.first; i < last; ++i) quads->all[i].alpha *= alpha;
    return;
  }
  if (last > group.first) {
    Color& tint = quads->all.back().tint;
    tint.a = uint8_t(std::lround(float(tint.a) * alpha));
  }
  quads->groups.pop_back();  // a single quad needs no group, nor can there be one in it
}

void Painter::Shift(vec2 by) { state.place = state.place * Moved(by); }

// Read from right to left: `about` goes to the origin, is scaled and goes back, so it stays put.
// Doubling about x = 10 takes 15 to 20.
void Painter::Grow(float factor, vec2 about) {
  state.place = state.place * Moved(about) * glm::mat3({factor, 0, 0}, {0, factor, 0}, {0, 0, 1}) * Moved(-about);
}

void Painter::Cut(const Rect& area, float corners) {
  Quad whole{.corner = At(state.place, area.low),
             .right = Along(state.place, {area.Size().x, 0}),
             .up = Along(state.place, {0, area.Size().y})};
  const Rect window = whole.Bounds();
  // Cuts can only narrow the window. The rounded rectangle is kept whole, so its corners stay in
  // place even where an outer cut hides them; a later cut without corners leaves it in force.
  state.window = Overlap(state.window, window);
  if (corners > 0) state.round = window, state.corners = corners * glm::length(vec2(state.place[0]));
}

// Takes the longer axis, so pictures are sharp enough in both directions.
float Painter::Scale() const {
  return pixelsPerUnit * std::max(glm::length(vec2(state.place[0])), glm::length(vec2(state.place[1])));
}

void Painter::Put(const Rect& area, const SpritePages::Place& place, vec3 kind, Color tint, float turn, vec2 about) {
  glm::mat3 to = state.place;
  if (turn != 0) {
    const float angle = glm::radians(turn), s = std::sin(angle), c = std::cos(angle);
    to = to * Moved(about) * glm::mat3({c, -s, 0}, {s, c, 0}, {0, 0, 1}) * Moved(-about);
  }
  Quad quad{.corner = At(to, area.low),
            .right = Along(to, {area.Size().x, 0}),
            .up = Along(to, {0, area.Size().y}),
            .place = place.area,
            .kind = kind,
            .tint = tint};
  if (ring > 0) {
    const Rect bounds = quad.Bounds();
    // Set before Trim, so that the ring keeps the middle of the whole picture even when part of it
    // is cut away.
    quad.cut = vec4(bounds.Middle(), bounds.Size() * 0.5f), quad.shape = {0, ring};
  }
  Trim(quad);
  // Trim sets `right` to zero when nothing is left to see.
  if (quad.right != vec2(0) && quad.up != vec2(0)) quads->all.push_back(quad);
}

// Upright quads are cut here; turned ones, and those at round corners, pixel by pixel.
void Painter::Trim(Quad& quad) const {
  const Rect bounds = quad.Bounds(), shown = Overlap(bounds, state.window);
  if (shown.low.x >= shown.high.x || shown.low.y >= shown.high.y) {
    quad.right = vec2(0);
    return;
  }
  if (!quad.IsShaped() && state.corners > 0) {
    const float r = state.corners;
    // Whatever lies within `wide` or `tall` touches no corner. For a square of 100 with radius 10,
    // a quad from (20, 0) to (40, 5) fits `tall` and needs no test per pixel; one from (0, 0) to
    // (20, 20) fits neither.
    const Rect wide{state.round.low + vec2(0, r), state.round.high - vec2(0, r)};
    const Rect tall{state.round.low + vec2(r, 0), state.round.high - vec2(r, 0)};
    if (!wide.Holds(shown) && !tall.Holds(shown))
      quad.cut = vec4(state.round.Middle(), state.round.Size() * 0.5f), quad.shape.x = r;
  }
  if (shown == bounds) return;
  if (quad.right.y == 0 && quad.up.x == 0 && quad.right.x > 0 && quad.up.y > 0) {
    // The picture is cut in proportion: if 100 units show 0 to 0.5 and the first 20 are hidden, it
    // starts at 0.1.
    const vec2 from(quad.place), texel = (vec2(quad.place.z, quad.place.w) - from) / bounds.Size();
    quad.place = vec4(from + (shown.low - bounds.low) * texel, from + (shown.high - bounds.low) * texel);
    quad.corner = shown.low, quad.right.x = shown.Size().x, quad.up.y = shown.Size().y;
  } else if (!quad.IsShaped()) {
    quad.cut = vec4(state.window.Middle(), state.window.Size() * 0.5f);
  }
}

void Painter::Fill(const Rect& area, Color color) {
  if (color.a > 0) Put(area, pages.White(), {pages.White().page, 0, 0}, color);
}

void Painter::PicturePart(std::string_view sprite, const Rect& area, const Rect& shown, const Brush& brush) {
  const State before = state;
  Cut(shown);
  Picture(sprite, area, brush);
  state = before;
}

void Painter::Ring(std::string_view sprite, const Rect& area, float part, const Brush& brush) {
  if (part <= 0) return;
  // Put reads `ring` for each quad, so it must be back at 0 afterwards. 0 also stands for the
  // whole picture, which needs no ring.
  ring = part < 1 ? part : 0;
  Picture(sprite, area, brush);
  ring = 0;
}

void Painter::Picture(std::string_view name, const Rect& area, const Brush& brush) {
  const Sprite* sprite = sprites.Find(name);
  const vec2 size = area.Size();
  if (!sprite || size.x <= 0 || size.y <= 0 || brush.tint.a == 0) return;
  const vec2 stretch = size / sprite->size;
  // Borders keep their size unless the area is smaller than the sprite; then the tighter direction
  // shrinks them all.
  const float shrink = std::min({1.f, stretch.x, stretch.y});
  float sharpness = Scale() * (sprite->Stretches() ? shrink : std::max(stretch.x, stretch.y));
  // A late picture is taken at sharpness 0 for now, and another frame is asked for.
  if (pages.IsLate(*sprite, sharpness)) Again(), sharpness = 0;
  const auto place = pages.Picture(*sprite, sharpness);
  const vec3 kind(place.page, 0, brush.gray ? -1 : 0);
  const vec2 low(place.area), high(place.area.z, place.area.w);
  const auto put = [&](Rect part, vec2 from, vec2 to) {
    // Mirrors the part within the area and swaps the picture's ends: in 0 to 100, 0 to 10 becomes
    // 90 to 100. The quad's sides stay positive, which Trim needs to cut upright ones.
    if (brush.flipX)
      part = {{area.low.x + area.high.x - part.high.x, part.low.y},
              {area.low.x + area.high.x - part.low.x, part.high.y}},
      std::swap(from.x, to.x);
    if (brush.flipY)
      part = {{part.low.x, area.low.y + area.high.y - part.high.y},
              {part.high.x, area.low.y + area.high.y - part.low.y}},
      std::swap(from.y, to.y);
    Put(part, {.area = vec4(from, to)}, kind, brush.tint, brush.turn, area.Middle());
  };
  if (!sprite->Stretches()) return put(area, low, high);

  // Borders run left, high y, right, low y. A sprite 30 wide with borders of 10 fills 100 units as
  // 10, 80 and 10; strips without width or height are skipped.
  const vec4 borders = sprite->borders, drawn = glm::round(borders * shrink);
  const vec2 texel = (high - low) / sprite->size;
  const float x[] = {area.low.x, area.low.x + drawn.x, area.high.x - drawn.z, area.high.x};
  const float y[] = {area.low.y, area.low.y + drawn.w, area.high.y - drawn.y, area.high.y};
  const float u[] = {low.x, low.x + borders.x * texel.x, high.x - borders.z * texel.x, high.x};
  const float v[] = {low.y, low.y + borders.w * texel.y, high.y - borders.y * texel.y, high.y};
  for (int j = 0; j < 3; ++j)
    for (int i = 0; i < 3; ++i)
      if (x[i + 1] > x[i] && y[j + 1] > y[j])
        put({{x[i], y[j]}, {x[i + 1], y[j + 1]}}, {u[i], v[j]}, {u[i + 1], v[j + 1]});
}

void Painter::Text(const TextLayout& text, vec2 lowerLeft) {
  const TextStyle& style = text.Box().style;
  const Typeface& face = typefaces.Of(style.weight);
  const float factor = text.Size() / style.size, scale = Scale();
  // Runs parallel to Marks(), with an empty place for sprites, so all layers share one lookup per
  // letter.
  letters.clear();
  for (auto& mark : text.Marks())
    letters.push_back(mark.letter ? pages.Letter(face, mark.letter) : SpritePages::Place());

  // In the picture of a letter 0.5 is the edge, and a length of 1 changes it by 1 / (2 reach).
  const auto layer = [&](float down, float wider, bool isFace) {
    for (size_t i = 0; i < letters.size(); ++i) {
      const auto& mark = text.Marks()[i];
      if (mark.sprite)
        Stamp(mark.sprite->name, lowerLeft + mark.at - vec2(0, down), mark.size, wider,
              isFace ? mark.color : mark.edge);
      if (!mark.letter || letters[i].size.x <= 0) continue;
      // With a reach of 8, widening by 1 lowers the threshold from 0.5 to 0.375. At 2 pixels a
      // unit the steepness is 16, and the threshold stays at or above 0.03125.
      const float reach = 2 * Typeface::kReach * mark.size.x, steepness = reach * scale;
      const float widest = std::min(0.5f / steepness, 0.5f);  // beyond it the letter's rectangle would show
      const vec2 low = lowerLeft + mark.at - vec2(0, down) + letters[i].low * mark.size;
      Put({low, low + letters[i].size * mark.size}, letters[i],
          {letters[i].page, std::max(0.5f - wider / reach, widest), steepness}, isFace ? mark.color : mark.edge);
    }
  };
  // Whole layers go down in turn, shadow, outline, then faces, so no letter's outline covers its
  // neighbour's face.
  if (style.outline > 0) {
    if (style.shadow > 0) layer(style.shadow * factor, style.outline / 2 * factor, false);
    layer(0, style.outline / 2 * factor, false);
  }
  layer(0, 0, true);
}

// A picture in one colour, made wider on all sides by drawing it around its place.
void Painter::Stamp(std::string_view name, vec2 low, vec2 size, float wider, Color color) {
  constexpr int kSteps = 8;
  // Eight copies stand 45 degrees apart at distance `wider`; without widening, one copy at its
  // place will do.
  for (int i = 0; i < (wider > 0 ? kSteps : 1); ++i) {
    const float angle = 2 * std::numbers::pi_v<float> * float(i) / kSteps;
    const vec2 at = low + wider * vec2(std::cos(angle), std::sin(angle));
    Picture(name, {at, at + size}, {.tint = color});
  }
}
