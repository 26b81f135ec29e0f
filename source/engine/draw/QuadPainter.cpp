/*
 * Draws lists of quads as instances through OpenGL, joining neighbours that share a batch and a
 * shader into one call. Draw picks the quads that meet the part, uploads them once, and DrawRange
 * walks them in order. Where a group begins, DrawGroup collects it on a sheet, through DrawRange
 * again one level deeper, and lays that on the target faded as one. Both move the same group
 * counter on, so groups must come sorted by their first quad, outer before inner. Colours are
 * multiplied by alpha throughout.
 */
#include "engine/draw/QuadPainter.h"

#include <algorithm>
#include <cstddef>

#include "engine/draw/SpritePages.h"

// gl_VertexID 0 to 3 gives the corners (0,0), (1,0), (0,1), (1,1), the order of a triangle strip;
// the inputs come once per quad.
static const char* const kQuadVertexShader = R"(#version 300 es
precision highp float;
layout(location = 0) in vec4 iCornerRight;
layout(location = 1) in vec2 iUp;
layout(location = 2) in vec4 iPlace;
layout(location = 3) in vec4 iCut;
layout(location = 4) in vec2 iShape;
layout(location = 5) in vec3 iKind;
layout(location = 6) in vec4 iTint;
uniform vec4 uShown;
out vec3 vPlace;
out vec4 vTint;
out vec2 vEdge;     // letters: distance at the edge, steepness in pixels; grey pictures: -1
out vec2 vAt;       // from the middle of the cut
out vec4 vCut;      // half size, radius, part of a ring
void main() {
  vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1);
  vec2 at = iCornerRight.xy + corner.x * iCornerRight.zw + corner.y * iUp;
  vPlace = vec3(mix(iPlace.xy, iPlace.zw, corner), iKind.x);
  vTint = vec4(iTint.rgb * iTint.a, iTint.a);
  vEdge = iKind.yz;
  vAt = at - iCut.xy;
  vCut = vec4(iCut.zw, iShape);
  gl_Position = vec4((at - uShown.xy) / (uShown.zw - uShown.xy) * 2.0 - 1.0, 0, 1);
}
)";
// Letters keep a distance in alpha: right at vEdge.x a pixel is half covered, and with a steepness
// of 8 it goes from none to full across an eighth of alpha. For shapes, outside is the distance
// past the border in units, negative within, and uPixels makes the soft edge one pixel wide. A
// ring runs clockwise from the top, so a part of 0.25 ends at the right.
static const char* const kQuadPixelShader = R"(#version 300 es
precision highp float;
precision mediump sampler2DArray;
in vec3 vPlace;
in vec4 vTint;
in vec2 vEdge;
in vec2 vAt;
in vec4 vCut;
uniform sampler2DArray uPages;
uniform float uPixels;
out vec4 colour;
void main() {
  vec4 c = texture(uPages, vPlace);
  if (vEdge.y > 0.0) c = vec4(clamp((c.a - vEdge.x) * vEdge.y + 0.5, 0.0, 1.0));
  colour = c * vTint;
  if (vEdge.y < 0.0) colour.rgb = vec3(dot(colour.rgb, vec3(0.213, 0.715, 0.072)));
#ifdef SHAPED
  float outside;
  if (vCut.w > 0.0) {
    float turn = fract(atan(vAt.x, vAt.y) / 6.2831853);
    outside = (turn - vCut.w) * 6.2831853 * length(vAt);
  } else {
    vec2 corner = abs(vAt) - vCut.xy + vCut.z;
    outside = length(max(corner, 0.0)) + min(max(corner.x, corner.y), 0.0) - vCut.z;
  }
  colour *= clamp(0.5 - outside * uPixels, 0.0, 1.0);
#endif
}
)";

static const char* const kMergeVertexShader = R"(#version 300 es
precision highp float;
out vec2 vPlace;
void main() {
  vPlace = vec2(gl_VertexID & 1, gl_VertexID >> 1);
  gl_Position = vec4(vPlace * 2.0 - 1.0, 0, 1);
}
)";
// Fades all four channels alike, as the colours already contain their alpha. A vertex shader
// paired with it must pass on vPlace.
const char* const kFadedPixelShader = R"(#version 300 es
precision mediump float;
in highp vec2 vPlace;
uniform sampler2D uPicture;
uniform float uAlpha;
out vec4 colour;
void main() { colour = texture(uPicture, vPlace) * uAlpha; }
)";

QuadPainter::QuadPainter(SpritePages& pages)
    : pages(pages),
      plain(kQuadVertexShader, kQuadPixelShader),
      shaped(kQuadVertexShader, kQuadPixelShader, "#define SHAPED\n"),
      merge(kMergeVertexShader, kFadedPixelShader) {
  glGenVertexArrays(1, &shape);
  glGenVertexArrays(1, &empty);
  glGenBuffers(1, &buffer);
  glBindVertexArray(shape);
  // A divisor of 1 moves on per quad instead of per vertex. PointAt sets where the fields lie
  // before a batch is drawn.
  for (GLuint i = 0; i < 7; ++i) glEnableVertexAttribArray(i), glVertexAttribDivisor(i, 1);
}

QuadPainter::~QuadPainter() {
  glDeleteVertexArrays(1, &shape);
  glDeleteVertexArrays(1, &empty);
  glDeleteBuffers(1, &buffer);
  for (auto& sheet : sheets) glDeleteFramebuffers(1, &sheet.target), glDeleteTextures(1, &sheet.texture.id);
}

// Rounds outwards to whole pixels, but forgives a hundredth: an upper edge at 100.004 ends at 100,
// not 101. The size stops at zero, as glScissor refuses negative ones. The caller turns the
// scissor test on.
void Limit(const Target& target, const Rect& part) {
  const vec2 pixels = vec2(target.size) / target.shown.Size();
  const ivec2 low =
      glm::clamp(ivec2(glm::floor((part.low - target.shown.low) * pixels + 0.01f)), ivec2(0), target.size);
  const ivec2 high =
      glm::clamp(ivec2(glm::ceil((part.high - target.shown.low) * pixels - 0.01f)), ivec2(0), target.size);
  glScissor(low.x, low.y, std::max(high.x - low.x, 0), std::max(high.y - low.y, 0));
}

// glClear obeys the scissor box, so the rest of the target stays. The test is off afterwards, but
// the box remains set, which DrawGroup relies on.
void QuadPainter::Clear(const Target& target, const Rect& part) {
  glBindFramebuffer(GL_FRAMEBUFFER, target.id);
  glEnable(GL_SCISSOR_TEST);
  Limit(target, part);
  glClearColor(0, 0, 0, 0);
  glClear(GL_COLOR_BUFFER_BIT);
  glDisable(GL_SCISSOR_TEST);
}

// numbers[i] counts the picked quads before quad i, with one more entry for groups that reach the
// end. Keeping quads 0, 2 and 3 of five gives 0, 1, 1, 2, 3, 3, so a group from 1 to 4 becomes 1
// to 3, and one from 1 to 2 is left out as empty.
void QuadPainter::Pick(const Quads& quads, const Rect& part) {
  picked.Clear();
  numbers.clear();
  for (auto& quad : quads.all) {
    numbers.push_back(int(picked.all.size()));
    if (part.Meets(quad.Bounds())) picked.all.push_back(quad);
  }
  numbers.push_back(int(picked.all.size()));
  for (auto& group : quads.groups)
    if (numbers[group.first] < numbers[group.last])
      picked.groups.push_back({numbers[group.first], numbers[group.last], group.alpha});
}

void QuadPainter::Draw(const Quads& quads, const Target& target, const Rect& part) {
  Pick(quads, part);
  if (picked.all.empty()) return;
  glBindBuffer(GL_ARRAY_BUFFER, buffer);
  glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(picked.all.size() * sizeof(Quad)), picked.all.data(), GL_STREAM_DRAW);
  glDisable(GL_DEPTH_TEST);
  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glEnable(GL_SCISSOR_TEST);
  glBindFramebuffer(GL_FRAMEBUFFER, target.id);
  glViewport(0, 0, target.size.x, target.size.y);
  Limit(target, part);
  size_t group = 0;
  DrawRange(0, int(picked.all.size()), group, target, part, 0);
  glDisable(GL_SCISSOR_TEST);
  glDisable(GL_BLEND);
}

void QuadPainter::DrawRange(int first, int last, size_t& group, const Target& target, const Rect& part, size_t depth) {
  for (int i = first; i < last;) {
    if (group < picked.groups.size() && picked.groups[group].first == i) {
      // Read before the call, which moves the counter past this group and those inside it.
      const int end = picked.groups[group].last;
      DrawGroup(group, target, part, depth);
      i = end;
      continue;
    }
    const int until = group < picked.groups.size() ? std::min(picked.groups[group].first, last) : last;
    const Quad& one = picked.all[i];
    int end = i + 1;
    // Only neighbours are joined, since quads must keep their order to cover each other rightly.
    while (end < until && SpritePages::Batch(picked.all[end].kind.x) == SpritePages::Batch(one.kind.x) &&
           picked.all[end].IsShaped() == one.IsShaped())
      ++end;
    DrawBatch(i, end, target);
    i = end;
  }
}

// OpenGL ES 3.0 cannot start at a later instance, so the fields are pointed at the first quad of
// the batch instead. The table follows the locations in kQuadVertexShader.
void QuadPainter::PointAt(int first) {
  static constexpr struct {
    GLint count;
    GLenum type;
    size_t at;
  } kFields[] = {{4, GL_FLOAT, offsetof(Quad, corner)},      {2, GL_FLOAT, offsetof(Quad, up)},
                 {4, GL_FLOAT, offsetof(Quad, place)},       {4, GL_FLOAT, offsetof(Quad, cut)},
                 {2, GL_FLOAT, offsetof(Quad, shape)},       {3, GL_FLOAT, offsetof(Quad, kind)},
                 {4, GL_UNSIGNED_BYTE, offsetof(Quad, tint)}};
  glBindBuffer(GL_ARRAY_BUFFER, buffer);
  GLuint place = 0;
  for (auto& field : kFields)
    glVertexAttribPointer(place++, field.count, field.type, field.type == GL_UNSIGNED_BYTE, sizeof(Quad),
                          reinterpret_cast<void*>(first * sizeof(Quad) + field.at));
}

void QuadPainter::DrawBatch(int first, int last, const Target& target) {
  Program& program = picked.all[first].IsShaped() ? shaped : plain;
  program.Use();
  program.Set("uPages", 0);
  program.Set("uShown", vec4(target.shown.low, target.shown.high));
  program.Set("uPixels", float(target.size.x) / target.shown.Size().x);
  pages.Bind(SpritePages::Batch(picked.all[first].kind.x));
  glBindVertexArray(shape);
  PointAt(first);
  glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, last - first);
  ++calls;
}

// Puts the group together on a sheet of its own, and that on the target.
void QuadPainter::DrawGroup(size_t& number, const Target& target, const Rect& part, size_t depth) {
  // The counter must move on first, or DrawRange would meet this group again and never end.
  const Quads::Group group = picked.groups[number++];
  Rect bounds = Rect::Nothing();
  for (int i = group.first; i < group.last; ++i) {
    const Rect one = picked.all[i].Bounds();
    bounds.Grow(one.low), bounds.Grow(one.high);
  }
  bounds = {glm::max(bounds.low, part.low), glm::min(bounds.high, part.high)};

  // Groups inside this one may enlarge sheets and move its elements, so they are reached by index
  // throughout.
  if (depth >= sheets.size()) sheets.resize(depth + 1);
  // A sheet is as large as the target, so that pixels match one to one when merged.
  if (sheets[depth].texture.size != target.size) {
    glDeleteFramebuffers(1, &sheets[depth].target);
    glDeleteTextures(1, &sheets[depth].texture.id);
    sheets[depth].texture = MakeTexture(GL_RGBA8, target.size);
    sheets[depth].target = MakeTarget({sheets[depth].texture});
  }
  const Target sheet{sheets[depth].target, target.size, target.shown};
  Clear(sheet, bounds);
  glEnable(GL_SCISSOR_TEST);
  DrawRange(group.first, group.last, number, sheet, bounds, depth + 1);

  glBindFramebuffer(GL_FRAMEBUFFER, target.id);
  Limit(target, bounds);
  merge.Use();
  merge.Set("uPicture", 0);
  merge.Set("uAlpha", group.alpha);
  BindTexture(0, sheets[depth].texture);
  glBindVertexArray(empty);
  glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
  ++calls;
  // The quads after the group may fill the whole part again.
  Limit(target, part);
}
