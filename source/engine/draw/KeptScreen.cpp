/*
 * Keeps the quads a widget drew last time, finds where the new ones differ, and repaints those
 * spots in a texture of its own. Update leads: the painter fills `now`, NoteChanges turns
 * differences into `changes`, the picture is cleared and drawn there, FindCells lists the cells
 * worth showing, and `now` becomes `before`. Show then puts those cells on a target and needs
 * nothing but what Update left behind.
 */
#include "engine/draw/KeptScreen.h"

#include <algorithm>
#include <cstring>

#include "engine/draw/SpritePages.h"
#include "engine/screen/Widget.h"

KeptScreen::KeptScreen(ivec2 pixels) : size(pixels) {
  glGenVertexArrays(1, &cells);
  glGenBuffers(1, &buffer);
  glBindVertexArray(cells);
  glBindBuffer(GL_ARRAY_BUFFER, buffer);
  glEnableVertexAttribArray(0);
  glVertexAttribPointer(0, 4, GL_FLOAT, false, sizeof(vec4), nullptr);
  // One vec4 per rectangle, not per corner: Show draws four corners for each instance.
  glVertexAttribDivisor(0, 1);
}

KeptScreen::~KeptScreen() {
  glDeleteFramebuffers(1, &target);
  glDeleteTextures(1, &picture.id);
  glDeleteVertexArrays(1, &cells);
  glDeleteBuffers(1, &buffer);
}

// Overwrites `picture` and `target` without deleting them, so call it while HasPicture() is false.
// A new texture has undefined contents, hence the clear.
void KeptScreen::MakePicture(QuadPainter& quadPainter) {
  picture = MakeTexture(GL_RGBA8, size);
  target = MakeTarget({picture});
  const Rect whole{vec2(0), vec2(1)};
  quadPainter.Clear({target, size, whole}, whole);
}

void KeptScreen::Rehearse(const Quads& quads, QuadPainter& quadPainter) const {
  const Rect whole{vec2(0), vec2(1)};
  quadPainter.Draw(quads, {target, picture.size, whole}, whole);
}

// An owner's quads end where the next owner's begin: with firsts 0 and 3 and five quads in all,
// the owners have three and two. The bytes are compared, so even 0 and -0 differ, which costs just
// a redraw.
static bool Same(const Quads& a, size_t i, const Quads& b, size_t j, int& firstA, int& firstB, int& count) {
  const auto end = [](const Quads& q, size_t owner) {
    return owner + 1 < q.owners.size() ? q.owners[owner + 1].first : int(q.all.size());
  };
  firstA = a.owners[i].first, firstB = b.owners[j].first, count = end(a, i) - firstA;
  if (count != end(b, j) - firstB) return false;
  return count == 0 || std::memcmp(&a.all[firstA], &b.all[firstB], size_t(count) * sizeof(Quad)) == 0;
}

// Merges the area with those it meets and starts over after each merge, as the grown area may now
// meet one already passed. With six in the list it merges regardless, so there are never more than
// six.
void KeptScreen::Changed(Rect area) {
  constexpr size_t kMost = 6;
  if (area.low.x >= area.high.x) return;
  for (size_t i = 0; i < changes.size();)
    if (changes[i].Meets(area) || changes.size() >= kMost) {
      area.Grow(changes[i].low), area.Grow(changes[i].high);
      changes[i] = changes.back(), changes.pop_back();
      i = 0;
    } else {
      ++i;
    }
  changes.push_back(area);
}

void KeptScreen::Changed(const Quads& quads, size_t owner) {
  Rect area = Rect::Nothing();
  const int end = owner + 1 < quads.owners.size() ? quads.owners[owner + 1].first : int(quads.all.size());
  for (int i = quads.owners[owner].first; i < end; ++i) {
    const Rect bounds = quads.all[i].Bounds();
    area.Grow(bounds.low), area.Grow(bounds.high);
  }
  Changed(area);
}

// Compares what the widgets draw now with what they drew before, from both ends up to where widgets came or went.
void KeptScreen::NoteChanges() {
  // With 1 2 3 4 before and 1 2 5 3 4 now, the front pairs 1 and 2, the back pairs 4 and 3, and 5
  // alone is new. Differing pairs mark both places: the old one must be wiped, the new one
  // painted.
  size_t start = 0, endNow = now.owners.size(), endBefore = before.owners.size();
  int a, b, count;
  const auto compare = [&](size_t i, size_t j) {
    if (!Same(now, i, before, j, a, b, count)) Changed(now, i), Changed(before, j);
  };
  for (; start < std::min(endNow, endBefore) && now.owners[start].id == before.owners[start].id; ++start)
    compare(start, start);
  while (endNow > start && endBefore > start && now.owners[endNow - 1].id == before.owners[endBefore - 1].id)
    compare(--endNow, --endBefore);
  for (size_t i = start; i < endNow; ++i) Changed(now, i);
  for (size_t i = start; i < endBefore; ++i) Changed(before, i);
}

void KeptScreen::Update(const Widget& of, const Rect& canvas, Painter& painter, QuadPainter& quadPainter,
                        SpritePages& pages) {
  const vec2 place = of.Area().low;
  changes.clear();
  // `again` starts out true, so the first update gets past this. `changes` is already empty here,
  // so Changes() reports nothing for a skipped update.
  if (widget == of.id && shown == canvas && corner == place && looks == of.Looks() && !again) return;
  // Old quads mean nothing for another widget or canvas. With `before` empty and the picture
  // wiped, all that is drawn counts as new.
  if (widget != of.id || shown != canvas) {
    before.Clear();
    cellCount = 0;
    if (HasPicture()) quadPainter.Clear({target, size, canvas}, canvas);
  }
  widget = of.id, shown = canvas, corner = place, looks = of.Looks();
  // Quads hold places in the pages, so if the edition changes during the first pass they are
  // collected once more.
  for (int attempt = 0, edition = -1; attempt < 2 && edition != pages.Edition(); ++attempt) {
    edition = pages.Edition();
    now.Clear();
    again = painter.Draw(of, glm::mat3(1), canvas, float(size.x) / canvas.Size().x, now);
  }
  NoteChanges();
  if (!changes.empty() && !HasPicture()) MakePicture(quadPainter);
  const Target picture{target, size, canvas};
  const vec2 pixel = canvas.Size() / vec2(size);
  for (auto& change : changes) {
    // Rounds outwards: with pixels of 0.5 units, 10.3 to 20.1 becomes 10 to 20.5.
    change = {glm::floor(change.low / pixel) * pixel, glm::ceil(change.high / pixel) * pixel};  // whole pixels
    quadPainter.Clear(picture, change);
    quadPainter.Draw(now, picture, change);
  }
  // Must come before the swap, since FindCells reads `now`.
  if (!changes.empty()) FindCells(canvas);
  std::swap(now, before);
}

// Which parts of the canvas show anything at all: only these are put on the screen.
void KeptScreen::FindCells(const Rect& canvas) {
  constexpr float kCell = 40;
  // A canvas of 100 by 50 gets 3 by 2 cells; the last ones reach beyond it and are clipped below.
  const ivec2 grid = glm::ceil(canvas.Size() / kCell);
  touched.assign(size_t(grid.x) * grid.y, false);
  for (auto& quad : now.all) {
    const Rect bounds = quad.Bounds();
    const ivec2 low = glm::max(ivec2(glm::floor((bounds.low - canvas.low) / kCell)), ivec2(0));
    const ivec2 high = glm::min(ivec2(glm::ceil((bounds.high - canvas.low) / kCell)), grid);
    for (int y = low.y; y < high.y; ++y)
      std::fill(touched.begin() + y * grid.x + low.x, touched.begin() + y * grid.x + std::max(low.x, high.x), true);
  }
  used.clear();
  for (int y = 0; y < grid.y; ++y)
    for (int x = 0; x < grid.x; ++x) {
      if (!touched[y * grid.x + x]) continue;
      const int first = x;  // neighbours in a row become one
      while (x + 1 < grid.x && touched[y * grid.x + x + 1]) ++x;
      used.push_back(
          vec4(glm::min(vec2(first, y) * kCell, canvas.Size()), glm::min(vec2(x + 1, y + 1) * kCell, canvas.Size())) /
          vec4(canvas.Size(), canvas.Size()));
    }
  cellCount = int(used.size());
  glBindBuffer(GL_ARRAY_BUFFER, buffer);
  glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(used.size() * sizeof(vec4)), used.data(), GL_DYNAMIC_DRAW);
}

void KeptScreen::Show(const glm::mat3& motion, float alpha, const Target& on, Program& program) const {
  if (!cellCount || alpha <= 0) return;
  glBindFramebuffer(GL_FRAMEBUFFER, on.id);
  glViewport(0, 0, on.size.x, on.size.y);
  glDisable(GL_DEPTH_TEST);
  glEnable(GL_BLEND);
  // The picture's colours already carry their alpha, so the source is not multiplied by it again.
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  program.Use();
  BindTexture(0, picture);
  // Unmoved, texels are taken as they are; moved or scaled, they are blended. SetFilter works on
  // the texture bound last, so it must follow BindTexture.
  SetFilter(motion == glm::mat3(1) ? GL_NEAREST : GL_LINEAR);
  program.Set("uPicture", 0);
  program.Set("uCanvas", vec4(shown.low, shown.Size()));
  program.Set("uRight", motion[0]);
  program.Set("uUp", motion[1]);
  program.Set("uShift", motion[2]);
  program.Set("uAlpha", alpha);
  glBindVertexArray(cells);
  glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, cellCount);
  glDisable(GL_BLEND);
}
