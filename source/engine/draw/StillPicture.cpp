/*
 * Keeps the picture in one texture that works as a ring in both directions: each square of the
 * endless plane goes to the slot at its remainder, and the slot remembers which square it holds.
 * Start sets the scale and comes before all else. Refresh marks squares as out of date, Fill has
 * the painter renew them, and Copy or Draw brings them to the bound target. An outdated square can
 * still be shown until it is repainted, dropped or replaced.
 */
#include "engine/draw/StillPicture.h"

#include <algorithm>

// Vertices 0 to 3 become the corners (0,0), (1,0), (0,1) and (1,1) of a strip, so the buffer holds
// only one entry per square. uSeen.xy lands on -1 and uSeen.zw on 1.
const char* const kPictureVertexShader = R"(#version 300 es
precision highp float;
layout(location = 0) in vec4 iSeen;      // per square: its area on the picture plane
layout(location = 1) in vec2 iPlace;     // and its corner in the texture
uniform vec4 uSeen;                      // what the screen shows
uniform vec2 uShare;                     // of one square in the texture
out vec2 vPlace;
void main() {
    vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1);
    vPlace = iPlace + corner * uShare;
    gl_Position = vec4((mix(iSeen.xy, iSeen.zw, corner) - uSeen.xy) / (uSeen.zw - uSeen.xy) * 2.0 - 1.0, 0, 1);
}
)";
const char* const kPicturePixelShader = R"(#version 300 es
precision highp float;
in vec2 vPlace;
uniform sampler2D uColor, uDepth;
out vec4 color;
void main() {
    color = texture(uColor, vPlace);
    gl_FragDepth = texture(uDepth, vPlace).r;
}
)";

// The remainder keeps the sign of its left side: with 5 squares, -1 stays -1, and adding 5 makes
// it 4. The second remainder brings back what was not negative.
static ivec2 Wrap(ivec2 a, ivec2 n) { return (a % n + n) % n; }

StillPicture::StillPicture(ivec2 squares)
    : squares(squares),
      slots(squares.x * squares.y),
      color(MakeTexture(GL_RGBA8, squares * kSquare, GL_LINEAR)),
      depth(MakeTexture(GL_DEPTH24_STENCIL8, squares * kSquare)),
      target(MakeTarget({color}, &depth)) {
  glClear(GL_STENCIL_BUFFER_BIT);  // stays empty: the frame that it is copied into marks pixels there
  glGenVertexArrays(1, &quads);
  glGenBuffers(1, &quadBuffer);
  glBindVertexArray(quads);
  glBindBuffer(GL_ARRAY_BUFFER, quadBuffer);
  for (int i = 0; i < 2; ++i) {
    glEnableVertexAttribArray(i);
    // The 24 bytes are one Quad of Draw: four floats of area, then two of place at offset 16.
    glVertexAttribPointer(i, i ? 2 : 4, GL_FLOAT, GL_FALSE, 24, reinterpret_cast<void*>(i * sizeof(vec4)));
    glVertexAttribDivisor(i, 1);
  }
}

StillPicture::~StillPicture() {
  glDeleteFramebuffers(1, &target);
  glDeleteTextures(1, &color.id), glDeleteTextures(1, &depth.id);
  glDeleteVertexArrays(1, &quads), glDeleteBuffers(1, &quadBuffer);
}

// No more than the sheet can hold, around the middle.
StillPicture::Span StillPicture::SpanOf(const Rect& seen) const {
  // Keeps an edge that lies right on a border from taking in the next square: a view that ends at
  // pixel 256 stops in square 1.
  constexpr float kSlack = 0.01f;
  const vec2 middle = seen.Middle() * pixels;
  // One square less than the sheet, as a span off the grid touches one more: 5 squares allow 512
  // pixels, and pixels 44 to 556 touch squares 0 to 4.
  const vec2 half = glm::min(seen.Size() * 0.5f * pixels, vec2((squares - 1) * kSquare) * 0.5f);
  return {ivec2(glm::floor((middle - half + kSlack) / float(kSquare))),
          ivec2(glm::floor((middle + half - kSlack) / float(kSquare)))};
}

StillPicture::Square& StillPicture::Slot(ivec2 at) {
  at = Wrap(at, squares);
  return slots[at.y * squares.x + at.x];
}

void StillPicture::Start(float pixelsPerUnit) {
  pixels = pixelsPerUnit;
  for (auto& s : slots) s.there = false;
}

void StillPicture::Refresh(const Rect& seen) {
  if (pixels == 0) return;
  for (auto& s : slots)
    if (Area(s.at).Meets(seen)) s.fresh = false;
}

void StillPicture::DropStale() {
  for (auto& s : slots) s.there &= s.fresh;
}

bool StillPicture::Covers(const Rect& seen) const {
  const Span span = SpanOf(seen);
  bool all = true;
  span.Each([&](ivec2 at) { all &= Has(at); });
  // SpanOf cuts a view that is larger than the sheet, so it is not enough that its squares are
  // there: their joint area must hold the view too.
  return all && Rect{Area(span.from).low - 0.01f, Area(span.to).high + 0.01f}.Holds(seen);
}

int StillPicture::Missing(const Rect& seen) const {
  int count = 0;
  SpanOf(seen).Each([&](ivec2 at) { count += !IsFresh(at); });
  return count;
}

int StillPicture::Fill(StillPainter& painter, const Rect& seen, int most) {
  constexpr int kFrames = 2;  // that one sun map serves
  std::vector<ivec2> wanted;
  SpanOf(seen).Each([&](ivec2 at) {
    if (!IsFresh(at)) wanted.push_back(at);
  });
  if (wanted.empty()) return 0;
  const auto lit = std::ranges::find_if(wanted, [&](ivec2 at) { return painter.IsLit(Area(at), pixels); });
  // Begins at a square that the present sun map already reaches, if there is one, so that the map
  // is used before another is drawn.
  const ivec2 start = lit == wanted.end() ? wanted.front() : *lit;
  std::ranges::stable_sort(wanted, {}, [&](ivec2 at) {
    const ivec2 way = glm::abs(at - start);
    return std::max(way.x, way.y);
  });
  const int count = int(wanted.size()), first = std::min(count, most);
  const auto around = [&](int n) {
    Rect r = Rect::Nothing();
    for (int i = 0; i < std::min(count, n); ++i) r.Grow(Area(wanted[i]).low), r.Grow(Area(wanted[i]).high);
    return r;
  };
  if (!painter.IsLit(around(first), pixels)) {
    painter.Light(around(most < kAll ? most * kFrames : count), pixels);
    // Nothing is painted yet, so the caller has to come again. The count is taken before painting
    // in either case: only a call that found nothing to do returns 0.
    if (most < kAll) return count;
  }
  wanted.resize(first);
  for (ivec2 at : wanted) {
    painter.Paint(Area(at), target, Wrap(at, squares) * kSquare);
    Slot(at) = {at, true, true};
  }
  return count;
}

void StillPicture::Copy(ivec2 low, ivec2 size) const {
  const ivec2 sheet = squares * kSquare, at = Wrap(low, sheet), first = glm::min(size, sheet - at);
  glBindFramebuffer(GL_READ_FRAMEBUFFER, target);
  for (int part = 0; part < 4; ++part) {  // the joined ends may lie in the middle of the screen
    const ivec2 second(part & 1, part >> 1);
    const ivec2 to = second * first, from = at * (1 - second);
    // The first part gets `first`, the second the rest. On a sheet 640 wide, 100 pixels from 600
    // on become 40 from 600 and 60 from 0.
    const ivec2 extent = first + second * (size - 2 * first);
    if (extent.x <= 0 || extent.y <= 0) continue;
    const ivec2 fromEnd = from + extent, toEnd = to + extent;
    glBlitFramebuffer(from.x, from.y, fromEnd.x, fromEnd.y, to.x, to.y, toEnd.x, toEnd.y,
                      GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT, GL_NEAREST);
  }
}

void StillPicture::Draw(Program& p, const Rect& seen) {
  struct Quad {
    Rect seen;
    vec2 place;
  };
  std::vector<Quad> list;
  for (auto& s : slots)
    if (s.there && Area(s.at).Meets(seen)) list.push_back({Area(s.at), vec2(Wrap(s.at, squares)) / vec2(squares)});
  if (list.empty()) return;
  glBindBuffer(GL_ARRAY_BUFFER, quadBuffer);
  glBufferData(GL_ARRAY_BUFFER, list.size() * sizeof(Quad), list.data(), GL_STREAM_DRAW);
  p.Use();
  p.Set("uSeen", vec4(seen.low, seen.high));
  p.Set("uShare", 1.f / vec2(squares));
  p.Set("uColor", PictureUnit), p.Set("uDepth", DepthUnit);
  BindTexture(DepthUnit, depth), BindTexture(PictureUnit, color);
  SetFilter(GL_LINEAR);
  glBindVertexArray(quads);
  // The depth of the picture replaces what the target holds instead of being compared with it.
  glDepthFunc(GL_ALWAYS);
  glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, int(list.size()));
  glDepthFunc(GL_LEQUAL);
}
