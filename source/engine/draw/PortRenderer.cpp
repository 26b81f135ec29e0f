#include "engine/draw/PortRenderer.h"

#include <algorithm>
#include <utility>

// Shadows on the still scene: the same place once more, as it looks in the shade.
static const char* const kGroundPixelShader = R"(#version 300 es
precision highp float;
precision mediump sampler2DArray;
uniform sampler2D uStill;
uniform vec4 uToStill;                   // from the screen's pixels to that picture
uniform vec3 uTint;
out vec4 color;
#ifdef FIGURES
in vec3 vPlace;
uniform sampler2DArray uPictures;
#endif
void main() {
    vec4 lit = texture(uStill, gl_FragCoord.xy * uToStill.xy + uToStill.zw);
    color = vec4(lit.rgb * (1.0 - (1.0 - lit.a) * uTint), 1);
#ifdef FIGURES
    color.a = texture(uPictures, vPlace).a;
#endif
}
)";

// The area in which people and moving things can get into shadows.
static Rect PortUnderTheSun(const Plane& sun) {
  Rect r = Rect::Nothing();
  for (float x : {-90.f, 100.f})
    for (float z : {-155.f, 10.f}) r.Grow(sun.At({x, 0, z}));
  return r;
}

// What level ground loses in the shade, where shadows lie; the still picture's alpha says how much of it is left.
static vec3 ShadeTint(const Lighting& light) {
  const auto color = [](const float* v) { return vec3(v[0], v[1], v[2]); };
  const vec3 sun = color(light.world->sun), sky = color(light.world->sky);
  const vec3 lost = 1.f - glm::sqrt(sky / (sky + sun * -light.sun.ahead.y));
  return lost / lost.g;
}

// All that the player can ever see, on the picture plane.
static const Rect kPort{{-175, -130}, {75, 72}};
static constexpr float kFarPixels = 4;

// The same, seen from another side.
static Rect PortFrom(const Plane& eye) {
  vec3 middle = kEye.right * kPort.Middle().x + kEye.up * kPort.Middle().y;
  middle -= kEye.ahead * (middle.y / kEye.ahead.y);
  const vec2 moved = eye.At(middle) - kPort.Middle();
  return {kPort.low + moved, kPort.high + moved};
}

static ivec2 SquaresFor(ivec2 pixels, int spare) {
  return (pixels + StillPainter::kSquare - 1) / StillPainter::kSquare + spare;
}

static Plane SunOf(const WorldLight& world) { return SunPlane({world.toSun[0], world.toSun[1], world.toSun[2]}); }

PortRenderer::PortRenderer()
    : light{&kWorlds[0], {}, SunOf(kWorlds[0])},  // the sun stands in the same place everywhere
      still(light),
      painter(still, light),
      far(SquaresFor(kPort.Size() * kFarPixels, 1)),
      crowd(light),
      sunMap(MakeShadowMap({2048, 2048})),
      sunTarget(MakeTarget({}, &sunMap)),
      sunMapShown(PortUnderTheSun(light.sun)),
      picture(kPictureVertexShader, kPicturePixelShader),
      ground(kShadowVertexShader, kGroundPixelShader),
      groundFigures(kGroundVertexShader, kGroundPixelShader, "#define FIGURES\n"),
      solid(kVertexShader, kPixelShader),
      soft(kVertexShader, kPixelShader, "#define SOFT\n"),
      fine(kVertexShader, kPixelShader, "#define FINE\n"),
      shadow(kShadowVertexShader, kShadowPixelShader) {
  glBindFramebuffer(GL_FRAMEBUFFER, sunTarget);
  glClear(GL_DEPTH_BUFFER_BIT);
}

// A small window has time to spare for a picture of twice its size, which smooths the edges of all that moves.
static ivec2 PictureFor(ivec2 window, int quality) {
  constexpr int kMost = 2'250'000, kLeast = 500'000;  // pixels; with less, people are blots
  const int pixels = window.x * window.y;
  if (quality > 1) return pixels * 4 <= kMost ? window * 2 : window;
  return pixels * 4 / 9 >= kLeast ? window * 2 / 3 : window;
}

void PortRenderer::SetScreen(ivec2 pixels, int quality) {
  screen = PictureFor(pixels, quality);
  const bool isFine = screen.x > pixels.x;
  painter.fine = quality > 1 && !isFine ? 2 : 1;
  models = isFine ? &fine : &solid;
  still.wind = quality > 2;
  glDeleteFramebuffers(1, &frame);
  glDeleteTextures(1, &color.id), glDeleteTextures(1, &depth.id);
  color = MakeTexture(GL_RGBA8, screen), depth = MakeTexture(GL_DEPTH24_STENCIL8, screen);
  frame = MakeTarget({color}, &depth);
  now.reset(), next.reset();  // first: their memory is wanted again
  now = std::make_unique<StillPicture>(SquaresFor(screen, 2));
  next = std::make_unique<StillPicture>(SquaresFor(screen, 2));
  lastSize = 0;
}

void PortRenderer::SetWorld(const WorldLight& world, ivec2 size, const uint8_t* palette) {
  light.world = &world;
  glDeleteTextures(1, &light.palette.id);
  light.palette = MakeTexture(GL_RGBA8, size, GL_LINEAR);
  glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, size.x, size.y, GL_RGBA, GL_UNSIGNED_BYTE, palette);
  now->Start(0), far.Start(0);
  crowd.Forget();
  lastSize = 0;
}

bool PortRenderer::Turn(const View& view) {
  const bool isSame = light.eye.right == view.eye.right && light.eye.up == view.eye.up;
  if (isSame && light.background == view.background) return false;
  light.eye = view.eye;
  light.background = view.background;
  return true;
}

// The sun's view of the whole port: tells people and moving things where they are in the shade. Draws what has changed,
// but no more than this share of it. Says whether there was anything.
bool PortRenderer::DrawSun(float most) {
  const Rect news = still.TakeSunChanges();
  if (news.low.x < news.high.x) sunChanges.Grow(news.low), sunChanges.Grow(news.high);
  if (sunChanges.low.y >= sunChanges.high.y) return false;
  Rect changed = sunChanges;
  changed.high.y = std::min(changed.high.y, changed.low.y + sunMapShown.Size().y * most);
  sunChanges.low.y = changed.high.y;
  if (sunChanges.low.y >= sunChanges.high.y) sunChanges = Rect::Nothing();

  const vec2 texels = vec2(sunMap.size) / sunMapShown.Size();
  const ivec2 low = glm::max(ivec2((changed.low - sunMapShown.low) * texels), ivec2(0));
  const ivec2 high = glm::min(ivec2((changed.high - sunMapShown.low) * texels) + 1, sunMap.size);
  if (low.x >= high.x || low.y >= high.y) return false;
  glBindFramebuffer(GL_FRAMEBUFFER, sunTarget);
  glViewport(0, 0, sunMap.size.x, sunMap.size.y);
  glEnable(GL_SCISSOR_TEST);
  glScissor(low.x, low.y, high.x - low.x, high.y - low.y);
  glEnable(GL_DEPTH_TEST);
  glDisable(GL_CULL_FACE);
  glClear(GL_DEPTH_BUFFER_BIT);
  shadow.Use();
  shadow.Set("uSunView", light.sun.View(sunMapShown));
  still.DrawStillShadows({sunMapShown.low + vec2(low) / texels, sunMapShown.low + vec2(high) / texels});
  glDisable(GL_SCISSOR_TEST);
  return true;
}

// Paints what is missing in the still pictures, as much as fits into one frame.
void PortRenderer::ChooseStill(const View& view) {
  constexpr int kCalm = 2, kBusy = 8;  // squares: while all can be seen already, and while some cannot
  constexpr int kPatience = 16;        // frames, about, in which large changes are to be seen
  if (now->Scale() == 0) now->Start(scale), next->Start(0), far.Start(kFarPixels), farRests = 0;
  const auto changes = still.TakeChanges();
  for (auto& change : changes)
    for (auto* p : {now.get(), next.get(), &far}) p->Refresh(change);
  if (!changes.empty()) painter.ForgetLight();
  if (wantsAll) {
    if (now->Scale() != scale) now->Start(scale);
    now->DropStale(), far.DropStale();
    farRests = 0;
  }

  const bool isFirst = lastSize == 0 || wantsAll;
  steady = view.size == lastSize ? steady + 1 : 0;
  lastSize = view.size;
  int& wanted = counts.squares;
  if (now->Scale() == scale) {
    changing = false;
    const int most = now->Covers(seen) ? std::clamp(now->Missing(seen) / kPatience, kCalm, kBusy) : kBusy;
    wanted = now->Fill(painter, seen, isFirst ? StillPicture::kAll : most);
    const vec2 margin(StillPainter::kSquare / 2 / scale);
    if (!wanted) wanted = now->Fill(painter, {seen.low - margin, seen.high + margin}, kCalm);
  } else {
    // Stretch the old picture, and take a new one as soon as the zoom rests or the old one is too far off.
    const float stretch = scale / now->Scale();
    const bool rests = steady > 1, isFarOff = stretch > 1.7f || stretch < 0.75f;
    if (rests ? next->Scale() != scale : !changing && isFarOff) next->Start(scale), changing = true;
    if (rests) changing = true;
    if (changing) wanted = next->Fill(painter, seen, kBusy);
    if (changing && !wanted) std::swap(now, next), changing = false;
  }
  if (isFirst)
    DrawSun(1);
  else if (!wanted && !DrawSun(0.1f) && now->Scale() == scale)  // never in one frame
    FillFar(1);
  if (std::exchange(wantsAll, false)) FillFar(StillPicture::kAll);
}

// Shows only after a fling or a zoom, so it follows changes now and then.
void PortRenderer::FillFar(int most) {
  constexpr int kPause = 600;  // frames
  if (farRests-- > 0) return;
  counts.squares = far.Fill(painter, PortFrom(light.eye), most);
  if (!counts.squares) farRests = kPause;
}

void PortRenderer::DrawStill(ivec2 low) {
  glBindFramebuffer(GL_FRAMEBUFFER, frame);
  glViewport(0, 0, screen.x, screen.y);
  glDisable(GL_CULL_FACE);
  glDisable(GL_BLEND);
  glEnable(GL_DEPTH_TEST);
  const bool whole = now->Covers(seen);
  under = whole ? now.get() : &far;
  if (whole && now->Scale() == scale) return now->Copy(low, screen);
  const vec3 back = light.Clear();
  glClearColor(back.r, back.g, back.b, 1);
  glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
  if (!whole) far.Draw(picture, seen);
  now->Draw(picture, seen);
}

bool PortRenderer::IsInSight(const Mover& m) const {
  const mat4 flatten = OntoGround(light.sun, m.ground.value_or(0));
  Rect r = Rect::Nothing();
  for (auto& mesh : m.look.model->meshes)
    if (m.Shows(mesh))
      EachCorner(mesh.low, mesh.high, m.look.Place(mesh), [&](vec3 p) {
        r.Grow(light.eye.At(p));
        if (m.ground) r.Grow(light.eye.At(vec3(flatten * vec4(p, 1))));
      });
  return r.Meets(seen);
}

// Shadows on the ground. They overlap without harm.
void PortRenderer::DrawGroundShadows() {
  const vec2 sheet(under->Colors().size);
  const vec2 stretch = under->Scale() * seen.Size() / vec2(screen) / sheet;
  glDepthMask(GL_FALSE);
  glDisable(GL_CULL_FACE);
  for (Program* p : {&groundFigures, &ground}) {
    p->Use();
    BindTexture(PictureUnit, under->Colors());
    SetFilter(under->Scale() == scale ? GL_NEAREST : GL_LINEAR);
    p->Set("uStill", PictureUnit);
    p->Set("uToStill", vec4(stretch, seen.low * under->Scale() / sheet));
    p->Set("uTint", ShadeTint(light));
  }
  glEnable(GL_CULL_FACE);  // the sides in the sun cast the whole shadow
  for (auto* m : movers) {
    if (!m->ground) continue;
    ground.Set("uSunView", light.eye.View(seen, 0.35f) * OntoGround(light.sun, *m->ground));
    for (auto& mesh : m->look.model->meshes) {
      if (!m->Shows(mesh) || !CastsShadow(m->look.Look(mesh))) continue;
      SetPlace(m->look.Place(mesh));
      DrawMesh(*m->look.model, mesh);
      ++counts.calls;
    }
  }
  glDisable(GL_CULL_FACE);
  groundFigures.Use();
  groundFigures.Set("uSeen", vec4(seen.low, seen.high));
  glEnable(GL_BLEND);
  glBlendFunc(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA);
  crowd.DrawShadows(groundFigures);
  glDisable(GL_BLEND);
  glDepthMask(GL_TRUE);
}

// Its share of the light that stays away.
static vec3 FilterOf(Color tint) { return 1.f - vec3(tint.r, tint.g, tint.b) / 255.f; }

void PortRenderer::DrawMovers(bool clear) {
  for (auto* m : movers)
    for (auto& mesh : m->look.model->meshes) {
      const int look = m->look.Look(mesh);
      if (!m->Shows(mesh) || IsSolid(look) == clear) continue;
      const auto blend = kLooks[look].blend;
      Program& p = blend == Look::Dark || blend == Look::Light ? soft : *models;
      p.Use();
      SetLook(p, look);
      glBlendFunc(GL_SRC_ALPHA, blend == Look::Light ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA);
      SetPlace(m->look.Place(mesh));
      if (m->look.IsTinted()) p.Set("uFilter", FilterOf(m->look.tint));
      DrawMesh(*m->look.model, mesh);
      if (m->look.IsTinted()) p.Set("uFilter", vec3(0));
      ++counts.calls;
    }
}

void PortRenderer::DrawFrame(const View& view, std::span<const DrawnBody> people, std::span<const Mover* const> all,
                             float seconds) {
  counts = {};
  scale = view.PixelsPerUnit(screen);
  const ivec2 low = view.Corner(screen);
  seen = {vec2(low) / scale, vec2(low + screen) / scale};
  ChooseStill(view);
  // Fewer in a frame that also paints squares of the still picture.
  crowd.Prepare(people, seen, now->Scale(), now->Scale() != scale, counts.squares ? 4 : 16);
  movers.clear();
  for (auto* m : all)
    if (IsInSight(*m)) movers.push_back(m);
  counts.pictures = crowd.Painted(), counts.people = crowd.People(), counts.movers = int(movers.size());

  DrawStill(low);
  DrawGroundShadows();
  glFlush();  // painted by the other cores while this one prepares what moves

  glEnable(GL_CULL_FACE);
  for (Program* p : {&soft, models}) {
    SetLight(*p, light);
    SetSunMap(*p, light, sunMap, sunMapShown);
    p->Set("uView", light.eye.View(seen));
    p->Set("uTime", seconds);
  }
  glEnable(GL_STENCIL_TEST);  // marks the pixels of all that moves
  glStencilFunc(GL_ALWAYS, 1, 1);
  glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
  DrawMovers(false);
  if (still.wind) counts.calls += still.DrawLeaves(*models, seen);
  glDisable(GL_CULL_FACE);
  crowd.DrawBodies(seen, sunMap, sunMapShown);
  BindTexture(PaletteUnit, light.palette);

  // The still picture has its glass already. Only what moves behind it needs it once more.
  glEnable(GL_CULL_FACE);
  glStencilFunc(GL_EQUAL, 1, 1);
  glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
  counts.calls += still.DrawClear(*models, soft, seen);
  glDisable(GL_STENCIL_TEST);
  glEnable(GL_BLEND);
  glDepthMask(GL_FALSE);
  DrawMovers(true);
  glDepthMask(GL_TRUE);
  glDisable(GL_BLEND);
  glDisable(GL_CULL_FACE);
  glDisable(GL_DEPTH_TEST);
}

void PortRenderer::Draw(const View& view, std::span<const DrawnBody> people, std::span<const Mover* const> all,
                        float seconds) {
  if (lastSize == 0) {  // drivers finish a shader when it first draws: better now than under the player's fingers
    DrawFrame(view, people, all, seconds);
    View nearer = view;
    nearer.size *= 0.9f;
    DrawFrame(nearer, people, all, seconds);
  }
  DrawFrame(view, people, all, seconds);
}

void PortRenderer::Show(GLuint target, ivec2 size) const {
  glBindFramebuffer(GL_READ_FRAMEBUFFER, frame);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, target);
  glBlitFramebuffer(0, 0, screen.x, screen.y, 0, 0, size.x, size.y, GL_COLOR_BUFFER_BIT,
                    screen == size ? GL_NEAREST : GL_LINEAR);
}
