/*
 * Shows people as flat pictures, painted from their models and kept in two sheets. Prepare looks
 * up pictures for the bodies in sight through Choose, which lists what can be shown and what is
 * still wished for; Arrange gives the wishes places in a sheet and PaintStrip paints them.
 * DrawShadows and DrawBodies show the lists that the last Prepare left, so it has to come first.
 * When a sheet runs full the other begins anew: its age rises, and IsGood refuses pictures that
 * carry the old one.
 */
#include "engine/draw/Crowd.h"

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <glm/gtc/matrix_transform.hpp>

static constexpr ivec2 kSheet(2048, 1024);  // a sheet of pictures; there are two, each with a lit and a shaded layer
static constexpr ivec2 kStrip(512, 256);    // painted in one go
static constexpr int kFine = 2;             // painted twice as fine, then shrunk
static constexpr int kSunCell = 128, kSunRow = 8;
static constexpr float kSharpest = 72;  // pixels per u; nearer views magnify
static constexpr float kStride = 0.34f, kBob = 0.1f;

// Color in the sun and in the shade, and in the last channel how far the pixel lies before or behind the feet.
static const char* const kFigurePixelShader = R"(#version 300 es
precision highp float;
precision highp sampler2DShadow;
in vec4 vLit, vShade;
in vec3 vSunPlace;
uniform sampler2DShadow uShadow;
uniform vec2 uTexel;
uniform float uFeet;
layout(location = 0) out vec4 color;
layout(location = 1) out vec4 shade;
void main() {
    float sun = texture(uShadow, vSunPlace + vec3(-0.4, -1.1, 0) * uTexel.xyx) + texture(uShadow, vSunPlace + vec3(1.1, -0.4, 0) * uTexel.xyx)
              + texture(uShadow, vSunPlace + vec3(0.4, 1.1, 0) * uTexel.xyx) + texture(uShadow, vSunPlace + vec3(-1.1, 0.4, 0) * uTexel.xyx);
    color = vec4(mix(vShade, vLit, sun * 0.25).rgb, 1);
    shade = vec4(vShade.rgb, (gl_FragCoord.z - uFeet) * 500.0 / 6.0 + 0.5);
}
)";

// A shadow has no relief, so its second layer stays zero; its depth comes from
// kGroundVertexShader.
static const char* const kFlatPixelShader = R"(#version 300 es
precision lowp float;
layout(location = 0) out vec4 color;
layout(location = 1) out vec4 shade;
void main() { color = vec4(0, 0, 0, 1); shade = vec4(0); }
)";

// With uFine at 2 a pixel reads the point where four fine texels meet, and linear filtering gives
// their mean: the centre 0.5 becomes 1.0. As the background is all zero, colors come out already
// multiplied by the coverage in alpha.
static const char* const kShrinkFiguresPixelShader = R"(#version 300 es
precision highp float;
uniform sampler2D uColor, uShade;
uniform vec2 uCorner;
uniform float uFine;
layout(location = 0) out vec4 color;
layout(location = 1) out vec4 shade;
void main() {
    vec2 place = (gl_FragCoord.xy - uCorner) * uFine / vec2(textureSize(uColor, 0));
    color = texture(uColor, place);
    shade = texture(uShade, place);
}
)";

// vFeet spreads 500 u over the depth range, the same scale as in the two shaders that write and
// read the relief, so these numbers must change together. The sun is tested 0.5 u above the feet
// for the lower corners and 1.7 u above them for the upper ones.
static const char* const kBodyVertexShader = R"(#version 300 es
precision highp float;
precision highp sampler2DShadow;
layout(location = 0) in vec4 iArea;       // on the picture plane
layout(location = 1) in vec4 iPlace;      // in the sheet
layout(location = 2) in vec3 iFeet;
layout(location = 3) in float iSheet;
uniform vec4 uSeen;
uniform mat4 uSunView;
uniform sampler2DShadow uShadow;
uniform vec2 uTexel;
out vec3 vPlace;
out float vFeet, vSun;
void main() {
    vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1);
    vPlace = vec3(mix(iPlace.xy, iPlace.zw, corner), iSheet);
    // Does the sun reach the feet? The head? In between it fades.
    vec3 p = (uSunView * vec4(iFeet + vec3(0, 0.5 + 1.2 * corner.y, 0), 1)).xyz * 0.5 + 0.5;
    vSun = (texture(uShadow, p + vec3(-2, 0, 0) * uTexel.xyx) + texture(uShadow, p + vec3(2, 0, 0) * uTexel.xyx)
          + texture(uShadow, p + vec3(0, -2, 0) * uTexel.xyx) + texture(uShadow, p + vec3(0, 2, 0) * uTexel.xyx)) * 0.25;
    vFeet = (dot(iFeet, vec3(-0.57735, -0.57735, 0.57735)) + 30.0 - 0.12) / 500.0 + 0.5;   // a little before the floor
    gl_Position = vec4((mix(iArea.xy, iArea.zw, corner) - uSeen.xy) / (uSeen.zw - uSeen.xy) * 2.0 - 1.0, 0, 1);
}
)";
// Shrinking thins the relief at the edges, and dividing by the coverage undoes it: 0.75 in a half
// covered pixel is stored as 0.375, and 0.375 / 0.5 is 0.75 again, 1.5 u behind the feet. Nearly
// empty pixels are dropped, or they would still write a depth around the figure.
static const char* const kBodyPixelShader = R"(#version 300 es
precision highp float;
precision mediump sampler2DArray;
in vec3 vPlace;
in float vFeet, vSun;
uniform sampler2DArray uPictures;
out vec4 color;
void main() {
    vec4 lit = texture(uPictures, vPlace);
    if (lit.a < 0.06) discard;
    vec4 shade = texture(uPictures, vPlace + vec3(0, 0, 1));
    color = vec4(mix(shade.rgb, lit.rgb, vSun), lit.a);
    gl_FragDepth = vFeet + (shade.a / lit.a - 0.5) * 6.0 / 500.0;
}
)";

// The rectangle lies along the ground, so 1 u further up on the picture plane is 1.41421 u further
// away. Dividing by 250 fits clip space, which runs from -1 to 1, and so matches the 500 u of the
// bodies.
const char* const kGroundVertexShader = R"(#version 300 es
precision highp float;
layout(location = 0) in vec4 iArea;
layout(location = 1) in vec4 iPlace;
layout(location = 2) in vec3 iFeet;
layout(location = 3) in float iSheet;
uniform vec4 uSeen;
out vec3 vPlace;
void main() {
    vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1);
    vPlace = vec3(mix(iPlace.xy, iPlace.zw, corner), iSheet);
    vec2 at = mix(iArea.xy, iArea.zw, corner);
    float behind = (at.y - dot(iFeet, vec3(-0.408248, 0.816497, 0.408248))) * 1.41421;   // along the ground
    float depth = dot(iFeet, vec3(-0.57735, -0.57735, 0.57735)) + behind + 30.0 - 0.35;
    gl_Position = vec4((at - uSeen.xy) / (uSeen.zw - uSeen.xy) * 2.0 - 1.0, depth / 250.0, 1);
}
)";

// Members are made in the order of their declaration, so the textures exist before the targets
// that attach them.
Crowd::Crowd(const Lighting& light)
    : light(light),
      pictures(MakeTextures(GL_RGBA8, kSheet, 4, GL_LINEAR)),
      color(MakeTexture(GL_RGBA8, kStrip * kFine, GL_LINEAR)),
      shade(MakeTexture(GL_RGBA8, kStrip * kFine, GL_LINEAR)),
      depth(MakeTexture(GL_DEPTH_COMPONENT24, kStrip * kFine)),
      sunMap(MakeShadowMap(ivec2(kSunCell * kSunRow))),
      scratch(MakeTarget({color, shade}, &depth)),
      sunTarget(MakeTarget({}, &sunMap)),
      figure(kVertexShader, kFigurePixelShader),
      shadow(kShadowVertexShader, kShadowPixelShader),
      flat(kShadowVertexShader, kFlatPixelShader),
      shrink(kWholeVertexShader, kShrinkFiguresPixelShader),
      body(kBodyVertexShader, kBodyPixelShader) {
  // Sheet 0 paints into layers 0 and 1, sheet 1 into 2 and 3, lit before shaded. Choose passes on
  // twice the sheet number, and the body shader adds 1 for the shade.
  for (int i = 0; i < 2; ++i) {
    glGenFramebuffers(1, &sheets[i].target);
    glBindFramebuffer(GL_FRAMEBUFFER, sheets[i].target);
    const GLenum both[] = {GL_COLOR_ATTACHMENT0, GL_COLOR_ATTACHMENT1};
    for (int k = 0; k < 2; ++k) glFramebufferTextureLayer(GL_FRAMEBUFFER, both[k], pictures.id, 0, 2 * i + k);
    glDrawBuffers(2, both);
  }
  glGenVertexArrays(1, &quads);
  glGenBuffers(1, &quadBuffer);
  glBindVertexArray(quads);
  glBindBuffer(GL_ARRAY_BUFFER, quadBuffer);
  // Counts and offsets follow the shader locations 0 to 3 and must change with Shown. The divisor
  // gives each rectangle one Shown, while its four corners come from gl_VertexID.
  const int count[] = {4, 4, 3, 1};
  const size_t at[] = {offsetof(Shown, area), offsetof(Shown, place), offsetof(Shown, feet), offsetof(Shown, sheet)};
  for (int i = 0; i < 4; ++i) {
    glEnableVertexAttribArray(i);
    glVertexAttribPointer(i, count[i], GL_FLOAT, GL_FALSE, sizeof(Shown), reinterpret_cast<void*>(at[i]));
    glVertexAttribDivisor(i, 1);
  }
}

// ---- painting

// The figure with its feet on the origin.
static Appearance Stand(const Model& model, float yaw) {
  // The feet move to the origin before the turn, so that the figure turns about them.
  const mat4 up = glm::translate(mat4(1), -model.Feet());
  return {&model, Turn({0, yaw, 0}) * up * model.Placing(), {}, LooksOf(model), model.FirstParts()};
}

// Measure and PaintStrip both choose their meshes here, so the measured area belongs to the same
// meshes that are painted.
template <class Do>
static void EachMesh(const Appearance& figure, Do act) {
  for (auto& mesh : figure.model->meshes)
    if (IsSolid(figure.Look(mesh)) && figure.Shows(mesh)) act(mesh, figure.Place(mesh));
}

// Spreads the steps evenly from -1 to 1: of seven, step 0 gives -1, step 3 gives 0 and step 6
// gives 1. kShadow is negative and gets the legs at rest.
static float SwingOf(int step, int steps) { return step < 0 ? 0 : 2.f * step / (steps - 1) - 1; }

// What the figure or its shadow takes on the picture plane.
Rect Crowd::Measure(const Wish& w) const {
  const mat4 flatten = OntoGround(light.sun, 0);
  const float stride = kStride * SwingOf(w.step, kSteps);
  Rect around = Rect::Nothing();
  EachMesh(Stand(*w.model, 360.f * w.heading / kHeadings), [&](const Model::Mesh& mesh, const mat4& at) {
    const vec3 ahead = -glm::normalize(vec3(at[1]));
    for (auto& range : mesh.ranges)
      for (uint32_t i = 0; i < range.count; ++i) {
        auto& corner = w.model->corners[w.model->order[range.first + i]];
        // The baked value says how far a corner goes along: 0 becomes -1, 255 becomes 1, and those
        // in the middle hardly move.
        const float swing = corner.baked[1] / 127.5f - 1;
        vec4 p = at * vec4(corner.position, 1) + vec4(ahead * (swing * stride), 0);
        if (w.step == kShadow) p = flatten * p;
        around.Grow(light.eye.At(vec3(p)));
      }
  });
  return around;
}

// Gives as many pictures a place as fit side by side into one strip of the sheet.
size_t Crowd::Arrange(std::span<const Wish> all) {
  // The pictures of a batch must lie side by side in one row of one sheet, because PaintStrip
  // copies them as a single rectangle.
  size_t count = 0;
  int start = 0;
  for (; count < all.size() && count < kSunRow * kSunRow; ++count) {
    const Rect around = Measure(all[count]);
    // Whole pixels, with one more on each side so that linear filtering finds nothing of a
    // neighbour: from -10.3 to 9.2 becomes -12 to 11, 23 pixels wide.
    const vec2 low = glm::floor(around.low * pixels) - 1.f, high = glm::ceil(around.high * pixels) + 1.f;
    // What is larger than a strip is cut off at its high side, not squeezed, since the area below
    // is worked out from this size.
    const ivec2 size = glm::min(ivec2(high - low), kStrip);
    Sheet* s = &sheets[current];
    if (s->x + size.x > kSheet.x || s->y + size.y > kSheet.y) {
      // The batch ends here, and the next call starts with this wish in a new row.
      if (count) break;
      s->x = 0, s->y += s->row, s->row = 0;
      if (s->y + size.y > kSheet.y) {  // full: begin the other sheet anew
        current = 1 - current;
        s = &sheets[current];
        // The new age makes all pictures of that sheet count as lost, though its pixels stay until
        // they are painted over.
        s->x = s->y = s->row = 0, ++s->age;
      }
    }
    if (!count) start = s->x;
    // Two pictures of 300 and 220 pixels would need 520 of the 512, so the second waits for the
    // next strip.
    if (s->x + size.x - start > kStrip.x) break;
    Picture& p = *all[count].picture;
    p = {current, s->age, p.wished, pixels, {s->x, s->y}, size, {low / pixels, (low + vec2(size)) / pixels}};
    s->x += size.x, s->row = std::max(s->row, size.y);
  }
  return count;
}

void Crowd::Paint(std::span<const Wish> all) {
  // Arrange takes at least one wish, for a single picture is never larger than a strip, and so the
  // loop comes to an end.
  while (!all.empty()) {
    const size_t count = Arrange(all);
    PaintStrip(all.first(count));
    all = all.subspan(count);
    painted += int(count);
  }
}

// Only what is used: clearing a whole target takes longer than painting a few figures.
static void ClearCorner(ivec2 size, GLbitfield what) {
  glEnable(GL_SCISSOR_TEST);
  glScissor(0, 0, size.x, size.y);
  glClear(what);
  // Left on, the scissor would cut off what is painted next.
  glDisable(GL_SCISSOR_TEST);
}

void Crowd::PaintStrip(std::span<const Wish> batch) {
  // Without a program the looks are left out: the sun map and the flat shadow need only the shape.
  const auto draw = [&](const Wish& w, Program* p) {
    const vec2 step(1.5707963f, SwingOf(w.step, kSteps));  // swings without bobbing
    const Appearance stand = Stand(*w.model, 360.f * w.heading / kHeadings);
    EachMesh(stand, [&](const Model::Mesh& mesh, const mat4& at) {
      if (p) SetLook(*p, stand.Look(mesh));
      SetPlace(at, step);
      DrawMesh(*w.model, mesh);
    });
  };
  // A cell of the sun map for each, 3.6 u wide.
  const auto sunned = [&](size_t i) {
    constexpr float kCell = 3.6f;
    // The view covers all 8 by 8 cells but is shifted so that the figure falls into its own. For i
    // = 9 the cell is (1, 1) and the figure lies 5.4 u into 28.8, at pixel 192 of 1024, the middle
    // of 128 to 256. Nothing cuts it off there, so a figure must keep within its 3.6 u.
    const vec2 cell(i % kSunRow, i / kSunRow), low = light.sun.At({0, 1, 0}) - kCell / 2 - kCell * cell;
    return Rect{low, low + kCell * kSunRow};
  };
  glEnable(GL_DEPTH_TEST);
  glDisable(GL_BLEND);
  glDisable(GL_CULL_FACE);
  glBindFramebuffer(GL_FRAMEBUFFER, sunTarget);
  glViewport(0, 0, sunMap.size.x, sunMap.size.y);
  const int count = int(batch.size());
  // Ten wishes take 8 columns and 2 rows, 1024 by 256 pixels. Arrange stops at 64, which just
  // fills the map.
  ClearCorner(ivec2(std::min(count, kSunRow), (count - 1) / kSunRow + 1) * kSunCell, GL_DEPTH_BUFFER_BIT);
  shadow.Use();
  for (size_t i = 0; i < batch.size(); ++i) {
    // A flat shadow is never lit; its cell stays unused so that cells keep the numbers of the
    // wishes.
    if (batch[i].step == kShadow) continue;
    shadow.Set("uSunView", light.sun.View(sunned(i)));
    draw(batch[i], nullptr);
  }

  const Picture &first = *batch.front().picture, &last = *batch.back().picture;
  int high = 0;
  for (auto& w : batch) high = std::max(high, w.picture->size.y);
  const ivec2 strip(last.at.x + last.size.x - first.at.x, high);
  glBindFramebuffer(GL_FRAMEBUFFER, scratch);
  glClearColor(0, 0, 0, 0);
  ClearCorner(strip * kFine, GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
  SetLight(figure, light);
  // Stand puts the feet on the origin, so its depth is the zero of the relief.
  figure.Set("uFeet", light.eye.Depth(vec3(0)));
  figure.Set("uTime", 0.f);
  for (size_t i = 0; i < batch.size(); ++i) {
    const Picture& p = *batch[i].picture;
    // The viewport puts each picture at its distance from the first, in fine pixels: 40 pixels
    // further on in the sheet is 80 here.
    glViewport((p.at.x - first.at.x) * kFine, 0, p.size.x * kFine, p.size.y * kFine);
    if (batch[i].step == kShadow) {
      flat.Use();
      flat.Set("uSunView", light.eye.View(p.area) * OntoGround(light.sun, 0));
      draw(batch[i], nullptr);
    } else {
      glEnable(GL_CULL_FACE);
      figure.Use();
      SetSunMap(figure, light, sunMap, sunned(i));
      figure.Set("uView", light.eye.View(p.area));
      draw(batch[i], &figure);
      glDisable(GL_CULL_FACE);
    }
  }

  // Blending is off, so empty pixels are copied too and wipe out what an older picture left in the
  // sheet.
  glBindFramebuffer(GL_FRAMEBUFFER, sheets[first.sheet].target);
  glViewport(first.at.x, first.at.y, strip.x, strip.y);
  glDisable(GL_DEPTH_TEST);
  shrink.Use();
  BindTexture(PictureUnit, color), BindTexture(DepthUnit, shade);
  shrink.Set("uColor", PictureUnit), shrink.Set("uShade", DepthUnit);
  shrink.Set("uCorner", vec2(first.at));
  shrink.Set("uFine", float(kFine));
  glBindVertexArray(0);
  glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
  glEnable(GL_DEPTH_TEST);
}

// ---- showing

void Crowd::Prepare(std::span<const DrawnBody> all, const Rect& seen, float pixelsPerUnit, bool stretched, int most) {
  // Nearer views keep pictures of 72 pixels per u: at 100 nothing is painted afresh, and the
  // pictures are enlarged.
  pixels = std::min(pixelsPerUnit, kSharpest);
  painted = 0, ++frame;
  // Bodies rise from their feet, so feet up to 3 u below the view still count, but only 1 u above
  // it.
  const Rect near{seen.low - vec2(3, 3), seen.high + vec2(3, 1)};
  // Painting moves pictures and may begin a sheet anew, which spoils places already listed, so the
  // lists are made again after it. The new number in rounds lets Choose tell this round's wishes
  // from earlier ones.
  for (int round = 0; round < 3; ++round) {  // look, paint, look again
    bodies.clear(), shadows.clear(), wishes.clear(), ++rounds;
    for (const DrawnBody& b : all)
      if (near.Holds(light.eye.At(b.feet))) Choose(b, pixelsPerUnit, stretched);
    // Urgent ones first; shadows apart from bodies, for they are lower and share rows of the sheet.
    std::ranges::sort(wishes, [](const Wish& a, const Wish& b) {
      return a.urgent != b.urgent ? a.urgent : (a.step == kShadow) < (b.step == kShadow);
    });
    constexpr int kTogether = 8;  // take little longer than one
    // Choose may have set stretched by now, and nothing in this call resets it. Otherwise wishes
    // that can wait get their turn in every eighth frame.
    const int some = stretched ? most : frame % kTogether ? 0 : kTogether;
    const size_t urgent = std::ranges::count_if(wishes, [](const Wish& w) { return w.urgent; });
    // Urgent wishes come first after sorting and are all kept: with room for 8, 3 urgent ones
    // leave 5 places for others, and 12 are painted regardless.
    wishes.resize(std::min(wishes.size(), std::max(urgent, size_t(round ? 0 : some))));
    if (wishes.empty()) break;
    Paint(wishes);
  }
  // Pixel by pixel where that fits: sharper and faster.
  BindTexture(PaletteUnit, pictures, GL_TEXTURE_2D_ARRAY);
  SetFilter(stretched ? GL_LINEAR : GL_NEAREST, GL_TEXTURE_2D_ARRAY);
  // Far ones first, so that soft edges lie over what is behind them.
  std::ranges::sort(bodies, [this](const Shown& a, const Shown& b) {
    return glm::dot(a.feet, light.eye.ahead) > glm::dot(b.feet, light.eye.ahead);
  });
}

void Crowd::Choose(const DrawnBody& b, float pixelsPerUnit, bool& stretched) {
  // The second addition brings negative angles into range: -30 degrees rounds to -1 and becomes
  // 15, while 350 rounds to 16 and becomes 0.
  const int heading = int(std::lround(b.yaw / 360 * kHeadings) % kHeadings + kHeadings) % kHeadings;
  // Who stands gets step 3, the middle one; a full walk swings between 0 and 6.
  const int step = int(std::lround((std::sin(b.phase) * b.walking + 1) * 0.5f * (kSteps - 1)));
  // A std::map does not move its values when others are added, so the pictures that wishes point
  // to stay in place.
  Figure& f = figures[{b.model, heading}];
  const auto show = [&](Picture& wanted, int number, std::vector<Shown>& list, float bob) {
    const Picture* p = IsGood(wanted) ? &wanted : nullptr;
    if (!p && number != kShadow)
      for (auto& other : f.steps)
        if (IsGood(other)) p = &other;
    // A picture of another zoom is shown meanwhile but wished for again. Many bodies may share it,
    // so it is listed once a round.
    if ((!IsGood(wanted) || wanted.pixels != pixels) && wanted.wished != rounds) {
      // Once one step is painted, the next look can use it for the figure's other steps, so these
      // need not be urgent.
      const bool urgent = !p && (number == kShadow || f.urgent != rounds);  // one step is enough
      if (urgent && number != kShadow) f.urgent = rounds;
      wishes.push_back({b.model, heading, number, &wanted, urgent});
      wanted.wished = rounds;
    }
    if (!p) return;
    stretched |= p->pixels != pixelsPerUnit;
    // Feet snap to whole screen pixels, so that texels and pixels coincide: at 40 pixels per u,
    // 1.234 becomes 49 / 40 = 1.225. The bob lifts only the picture; the depth still follows the
    // true feet.
    const vec2 foot =
        glm::round((light.eye.At(b.feet) + vec2(0, bob * light.eye.up.y)) * pixelsPerUnit) / pixelsPerUnit;
    const vec2 place = vec2(p->at) / vec2(kSheet), size = vec2(p->size) / vec2(kSheet);
    list.push_back({{foot + p->area.low, foot + p->area.high}, {place, place + size}, b.feet, float(2 * p->sheet)});
  };
  // The body is highest, by 0.1 u at a full walk, when the legs pass each other, and lowest at the
  // widest stride.
  show(f.steps[step], step, bodies, std::abs(std::cos(b.phase)) * kBob * b.walking);
  show(f.shadow, kShadow, shadows, 0);
}

// Replaces the whole buffer and draws at once, so the caller must have its program and textures
// ready.
void Crowd::Upload(const std::vector<Shown>& list) {
  glBindBuffer(GL_ARRAY_BUFFER, quadBuffer);
  glBufferData(GL_ARRAY_BUFFER, list.size() * sizeof(Shown), list.data(), GL_STREAM_DRAW);
  glBindVertexArray(quads);
  glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, int(list.size()));
}

// The program must be in use already, with its view set by the caller.
void Crowd::DrawShadows(Program& ground) {
  if (shadows.empty()) return;
  BindTexture(PaletteUnit, pictures, GL_TEXTURE_2D_ARRAY);
  ground.Set("uPictures", PaletteUnit);
  Upload(shadows);
}

void Crowd::DrawBodies(const Rect& seen, const Texture& map, const Rect& shown) {
  if (bodies.empty()) return;
  body.Use();
  SetSunMap(body, light, map, shown);
  body.Set("uShadow", SunUnit);
  body.Set("uSeen", vec4(seen.low, seen.high));
  BindTexture(PaletteUnit, pictures, GL_TEXTURE_2D_ARRAY);
  body.Set("uPictures", PaletteUnit);
  glEnable(GL_BLEND);
  // The colors already carry their coverage, so multiplying by alpha again would darken the edges.
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  Upload(bodies);
  glDisable(GL_BLEND);
}
