/*
 * Keeps screens as pictures and lays these over one another, moved and faded. Update comes first
 * in a frame: it lays out, frees old pictures, finds the curtain, gathers the layers and compares
 * them with the last ones. Draw then puts them on the target; after 30 calm frames it repaints
 * just the news on a stored whole and copies that. Without a curtain the labels are drawn beneath,
 * straight from quads.
 */
#include "engine/draw/ScreenView.h"

#include <malloc.h>

#include <algorithm>

#include "engine/screen/Canvas.h"
#include "engine/tree/Engine.h"

// Goes from the cell to canvas units, moves the point by the matrix whose columns are uRight, uUp
// and uShift, and ends in clip space. On a canvas of 1000 by 2000 from 0, 0, the middle lies at
// 500, 1000 and, unmoved, lands on 0, 0.
static const char* const kKeptVertexShader = R"(#version 300 es
precision highp float;
layout(location = 0) in vec4 iCell;   // of the picture, 0 to 1
uniform vec4 uCanvas;                 // lower left corner and size
uniform vec3 uRight, uUp, uShift;     // how the picture has moved on it
out vec2 vPlace;
void main() {
  vPlace = mix(iCell.xy, iCell.zw, vec2(gl_VertexID & 1, gl_VertexID >> 1));
  vec2 at = uCanvas.xy + vPlace * uCanvas.zw;
  at = at.x * uRight.xy + at.y * uUp.xy + uShift.xy;
  gl_Position = vec4((at - uCanvas.xy) / uCanvas.zw * 2.0 - 1.0, 0, 1);
}
)";

static const char* const kDarkPixelShader = R"(#version 300 es
precision mediump float;
uniform float uOpacity;
out vec4 colour;
void main() { colour = vec4(vec3(0.043, 0.118, 0.180) * uOpacity, uOpacity); }
)";

static constexpr int kReady = 3;       // pictures of screens
static constexpr int kPatience = 600;  // frames until one that nobody shows makes room
static constexpr int kDense = 2400;    // pixels; above, pictures take four times the room

// pixels stays 0 here, so the first Update calls Prepare. quadPainter refers to pages, which must
// stay declared before it.
ScreenView::ScreenView(Engine& engine)
    : engine(engine),
      pages(engine.sprites, engine.device.pixels.y > kDense ? 4 : 2),
      painter(engine.sprites, engine.typefaces, pages),
      quadPainter(pages),
      show(kKeptVertexShader, kFadedPixelShader),
      darken(kWholeVertexShader, kDarkPixelShader) {
  glGenVertexArrays(1, &empty);
}

ScreenView::~ScreenView() {
  ForgetWhole();
  glDeleteVertexArrays(1, &empty);
}

// A box that holds windows: each is a screen of its own.
static bool HoldsScreens(const Widget& widget) {
  return std::any_of(widget.Children().begin(), widget.Children().end(), [](auto& child) {
    auto* window = dynamic_cast<const Widget*>(child.get());
    return window && window->cover > 0;
  });
}

static bool IsShown(const Widget& widget) { return widget.IsActiveInTree() && widget.GetPose().on; }
static float Opacity(const Widget& widget) { return widget.Alpha() * widget.GetPose().alpha; }

// Goes through the tree in drawing order, so the last find wins. Opacity multiplies on the way
// down: a cover of 1 in a box faded to 0.9 is no curtain. Null means that the port can be seen.
static const Widget* Curtain(const Widget& around, float alpha) {
  const Widget* last = nullptr;
  for (auto& child : around.Children()) {
    auto* widget = dynamic_cast<const Widget*>(child.get());
    if (!widget || !IsShown(*widget)) continue;
    const float faded = alpha * Opacity(*widget);
    if (widget->cover * faded >= 1) last = widget;
    if (!HoldsScreens(*widget)) continue;
    if (const Widget* inside = Curtain(*widget, faded)) last = inside;
  }
  return last;
}

void ScreenView::Update() {
  if (pixels != engine.device.pixels) Prepare(engine.device.pixels);
  const Canvas& screens = engine.Screens();
  screens.LayOut();
  // Must precede the swap: when sprites change, it empties layers, so that layersBefore is empty
  // and everything counts as new.
  Tidy();
  curtain = Curtain(screens, 1);
  isBehind = curtain;
  std::swap(layers, layersBefore);
  layers.clear();
  Gather(screens, glm::mat3(1), 1);
  FindNews();
}

// Lets go of pictures that nobody needs.
void ScreenView::Tidy() {
  pages.EndFrame();
  const bool newSprites = spriteChanges != engine.sprites.Changes();
  spriteChanges = engine.sprites.Changes();
  if (newSprites) Refresh();
  for (auto& screen : kept) {
    ++screen->unused;
    screen->blank = screen->IsBlank() ? screen->blank + 1 : 0;
    if (newSprites) screen->widget = 0, ++screen->unused;  // free for anybody
  }
  auto pictures = std::ranges::count_if(kept, [](auto& screen) { return screen->HasPicture(); });
  // The count falls as screens go, so three pictures are spared: of five with four too old, two
  // go.
  const auto given = std::erase_if(kept, [&](auto& screen) {
    if (pictures <= kReady || std::max(screen->unused, screen->blank) <= kPatience) return false;
    pictures -= screen->HasPicture();
    return true;
  });
  if (given) malloc_trim(0);  // or the system gets back neither this memory nor what loading took
}

// Layers that stand as before only show what has changed in them.
void ScreenView::FindNews() {
  const Rect canvas{vec2(0), engine.Screens().size};
  news.clear();
  // Layers are compared by address and widget id, so a picture taken over by another widget counts
  // as new. Without a curtain nothing is calm.
  calm = curtain && layers == layersBefore ? calm + 1 : 0;
  if (!calm) return news.assign(1, canvas);
  for (auto& layer : layers) {
    if (!layer.screen || layer.screen->Changes().empty()) continue;
    // Changes are used as parts of the canvas, which holds only while the screen lies where it
    // rests.
    if (layer.motion != glm::mat3(1)) return news.assign(1, canvas);
    news.insert(news.end(), layer.screen->Changes().begin(), layer.screen->Changes().end());
  }
}

float ScreenView::News() const {
  const vec2 size = engine.Screens().size;
  float area = 0;
  // Parts that overlap count twice, hence the limit of 1.
  for (auto& part : news) area += part.Size().x * part.Size().y;
  return std::min(area / (size.x * size.y), 1.f);
}

void ScreenView::Draw(GLuint target) {
  constexpr int kCalm = 30;  // frames, before the memory for the whole is worth it
  if (calm >= kCalm) {
    DrawNews(target);
  } else {
    const Rect canvas{vec2(0), engine.Screens().size};
    ForgetWhole();
    if (!curtain) DrawSheets({target, pixels, {vec2(0), vec2(pixels)}});
    DrawLayers({target, pixels, canvas}, canvas);
  }
  glBindFramebuffer(GL_FRAMEBUFFER, target);
}

void ScreenView::DrawNews(GLuint target) {
  const Rect canvas{vec2(0), engine.Screens().size};
  if (!whole.id) {
    whole = MakeTexture(GL_RGBA8, pixels);
    wholeTarget = MakeTarget({whole});
    // A new texture holds nothing yet, so all of it is news.
    news.assign(1, canvas);
  }
  // Nothing needs clearing: this runs only with a curtain, whose darkness is fully opaque and
  // covers what was there.
  for (auto& part : news) DrawLayers({wholeTarget, pixels, canvas}, part);
  glBindFramebuffer(GL_READ_FRAMEBUFFER, wholeTarget);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, target);
  // The scissor test would cut a blit too; DrawLayers has turned it off.
  glBlitFramebuffer(0, 0, pixels.x, pixels.y, 0, 0, pixels.x, pixels.y, GL_COLOR_BUFFER_BIT, GL_NEAREST);
}

// Deleting 0 does nothing, so repeated calls do no harm, and an id of 0 makes DrawNews start anew.
void ScreenView::ForgetWhole() {
  glDeleteFramebuffers(1, &wholeTarget), wholeTarget = 0;
  glDeleteTextures(1, &whole.id), whole = {};
}

// Large textures and a shader's first use take time, so the first picture pays for both, and no window later.
void ScreenView::Prepare(ivec2 wanted) {
  pixels = wanted;
  // Refresh drops the layers too, as they point at the screens that are going.
  kept.clear(), Refresh(), ForgetWhole();
  for (int i = 0; i < kReady; ++i)
    kept.push_back(std::make_unique<KeptScreen>(pixels)), kept.back()->MakePicture(quadPainter);
  Quads one;
  const Quad quad{.right = {1, 0}, .up = {0, 1}, .place = pages.White().area};
  one.all = {quad, quad, quad};
  one.all[2].cut = vec4(1);
  // A group faded by half needs a sheet and the merging shader; the third quad, with a cut, stays
  // outside it.
  one.groups = {{0, 2, 0.5f}};
  kept[0]->Rehearse(one, quadPainter);
}

// Labels may reach over their sheet by its own size.
static bool IsNear(const Canvas& sheet, const Rect& screen) {
  Rect area = Rect::Nothing();
  // A sheet of 200 by 100 is taken from -200, -100 to 400, 200. All four corners count, since it
  // may be turned.
  for (vec2 corner : {vec2(-1, -1), vec2(-1, 2), vec2(2, -1), vec2(2, 2)})
    area.Grow(sheet.toScreen * vec3(corner * sheet.size, 1));
  return screen.Meets(area);
}

void ScreenView::DrawSheets(const Target& target) {
  // Painting can fill the pages, which then start anew and void the places already in loose, so
  // all is painted once more. It stops after two attempts, or sheets that never fit would loop for
  // ever.
  for (int attempt = 0, edition = -1; attempt < 2 && edition != pages.Edition(); ++attempt) {
    edition = pages.Edition();
    loose.Clear();
    for (const Canvas* sheet : engine.sheets.FarToNear()) {
      if (!IsNear(*sheet, target.shown)) continue;
      sheet->LayOut();
      painter.Draw(*sheet, glm::mat3(sheet->toScreen), target.shown, 1, loose);
    }
  }
  quadPainter.Draw(loose, target, target.shown);
}

// What lies behind a window.
void ScreenView::Darken(float opacity, const Target& target) {
  glBindFramebuffer(GL_FRAMEBUFFER, target.id);
  glViewport(0, 0, target.size.x, target.size.y);
  glDisable(GL_DEPTH_TEST);
  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  darken.Use();
  darken.Set("uOpacity", opacity);
  glBindVertexArray(empty);
  glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
  ++quadPainter.calls;
  glDisable(GL_BLEND);
}

void ScreenView::DrawLayers(const Target& target, const Rect& part) {
  glEnable(GL_SCISSOR_TEST);
  Limit(target, part);
  for (auto& layer : layers) {
    if (layer.dark > 0) Darken(layer.dark, target);
    if (!layer.screen) continue;
    layer.screen->Show(layer.motion, layer.alpha, target, show);
    ++quadPainter.calls;
  }
  glDisable(GL_SCISSOR_TEST);
}

// Brings the pictures of all screens that can be seen up to date.
void ScreenView::Gather(const Widget& around, const glm::mat3& motion, float alpha) {
  const vec2 corner = around.Area().low;
  for (auto& child : around.Children()) {
    auto* widget = dynamic_cast<const Widget*>(child.get());
    if (!widget || !IsShown(*widget)) continue;
    if (widget == curtain) isBehind = false;
    // Before the curtain, only boxes that hold it are entered, or it would never be reached.
    if (isBehind && !curtain->IsBelow(*widget)) continue;
    const float faded = alpha * Opacity(*widget);
    if (faded <= 0) continue;
    // How it stands now, seen from where it rests.
    glm::mat3 moved = widget->ToParent();
    const vec2 rest = widget->InParent().low;
    // Compared first, as rounding could spoil the exact identity that FindNews looks for.
    // Otherwise the matrix goes from the resting place into the widget, then out to where it
    // stands now: with corner 100, rest 20 and the widget now at 25 in its parent, the picture
    // moves by 100 + 25 - 120 = 5.
    if (moved == glm::mat3({1, 0, 0}, {0, 1, 0}, {rest, 1}))
      moved = motion;
    else
      moved = motion * glm::mat3({1, 0, 0}, {0, 1, 0}, {corner, 1}) * moved *
              glm::mat3({1, 0, 0}, {0, 1, 0}, {-corner - rest, 1});
    const float dark = widget->cover * faded;
    if (HoldsScreens(*widget)) {
      // Comes before the children, to lie behind them.
      if (dark > 0) layers.push_back({.dark = dark});
      Gather(*widget, moved, faded);
      continue;
    }
    KeptScreen& screen = Keep(*widget);
    screen.Update(*widget, {vec2(0), engine.Screens().size}, painter, quadPainter, pages);
    // The address holds while kept grows, since kept stores pointers.
    layers.push_back({&screen, widget->id, moved, faded, dark});
  }
}

// The widget's own picture, or else one that nobody needs any more.
KeptScreen& ScreenView::Keep(const Widget& widget) {
  KeptScreen* oldest = nullptr;
  for (auto& screen : kept) {
    if (screen->widget == widget.id) return screen->unused = 0, *screen;
    // The picture counts before the age: a screen with one, unused for 5 frames, beats one without
    // after 90.
    const auto worth = [](const KeptScreen& one) { return std::pair(one.HasPicture(), one.unused); };
    // Tidy has added 1 this frame, so 1 means shown in the last frame and perhaps still to come in
    // this one.
    if (screen->unused > 1 && (!oldest || worth(*screen) > worth(*oldest))) oldest = screen.get();
  }
  if (!oldest) oldest = kept.emplace_back(std::make_unique<KeptScreen>(pixels)).get();
  if (!oldest->HasPicture()) {
    const auto blank = std::ranges::find_if(kept, [](auto& one) { return one->HasPicture() && one->IsBlank(); });
    if (blank != kept.end()) oldest->TakePicture(**blank);
  }
  oldest->unused = 0;
  return *oldest;
}
