/*
 * Cuts each thing into pieces, one for each range of its meshes, and notes where every piece lies
 * as seen by the eye and by the sun. Add and Remove collect the areas that have changed, and
 * TakeChanges hands them over and also sorts the pieces, so it has to run before drawing. The
 * public draw methods differ only in which pieces they pick; one shared loop sets the state and
 * makes the calls. Pieces point into the model, which must live until they are removed.
 */
#include "engine/draw/StillScene.h"

#include <algorithm>
#include <tuple>
#include <utility>

// The table is indexed by the blend value, so its entries must follow the order of that
// enumeration.
static int Rank(int look) {  // solid, then soft shadows, then see-through, then light
  constexpr int kRanks[] = {0, 2, 3, 1};
  return kRanks[kLooks[look].blend];
}

int StillScene::Add(const Appearance& thing) { return Add(thing, false); }
int StillScene::AddShadow(const Appearance& thing) { return Add(thing, true); }

int StillScene::Add(const Appearance& thing, bool shadowOnly) {
  constexpr float kSea = -1;  // no shadow reaches lower
  Rect changed = Rect::Nothing();
  ++last;
  for (auto& mesh : thing.model->meshes) {
    if (!thing.Shows(mesh)) continue;
    const mat4 at = thing.Place(mesh);
    for (auto& range : mesh.ranges) {
      Piece piece{last,
                  thing.Look(mesh),
                  thing.model,
                  &mesh,
                  range.first,
                  range.count,
                  at,
                  Rect::Nothing(),
                  Rect::Nothing(),
                  light.eye.Depth(vec3(at[3])),
                  shadowOnly};
      EachCorner(range.low, range.high, at, [&](vec3 p) {
        piece.eye.Grow(light.eye.At(p)), piece.sun.Grow(light.sun.At(p));
        // Slides the corner along the sunlight down to the sea, to take in the farthest shadow.
        // From height 3 with ahead.y at -0.5 it goes (-1 - 3) / -0.5 = 8 steps, which ends at -1.
        changed.Grow(light.eye.At(p + light.sun.ahead * ((kSea - p.y) / light.sun.ahead.y)));
      });
      changed.Grow(piece.eye.low), changed.Grow(piece.eye.high);
      NoteShadow(piece);
      pieces.push_back(piece);
    }
  }
  changes.push_back(things[last] = changed);
  return last;
}

void StillScene::Remove(int number) {
  auto known = things.extract(number);
  if (!known) return;
  std::erase_if(pieces, [&](const Piece& p) {
    if (p.thing == number) NoteShadow(p);
    return p.thing == number;
  });
  changes.push_back(known.mapped());
}

void StillScene::NoteShadow(const Piece& p) {
  // Shadow-only pieces are left out here just as in DrawStillShadows, so they never make that sun
  // map outdated.
  if (!p.shadowOnly && CastsShadow(p.look)) sunChanges.Grow(p.sun.low), sunChanges.Grow(p.sun.high);
}

Rect StillScene::TakeSunChanges() { return std::exchange(sunChanges, Rect::Nothing()); }

std::vector<Rect> StillScene::TakeChanges() {
  if (changes.empty()) return {};
  // See-through pieces must go far to near to blend rightly. The others are grouped by look to
  // change programs less often, and by thing and first index so that neighbours can be joined.
  std::ranges::stable_sort(pieces, [](const Piece& a, const Piece& b) {
    const int rank = Rank(a.look);
    if (rank != Rank(b.look)) return rank < Rank(b.look);
    if (rank == 2 && a.depth != b.depth) return a.depth > b.depth;
    return std::tie(a.look, a.thing, a.first) < std::tie(b.look, b.thing, b.first);
  });
  return std::exchange(changes, {});
}

template <class Wanted>
int StillScene::Draw(Program* solid, Program* soft, Wanted wanted) const {
  int look = -1, calls = 0;
  for (size_t i = 0; i < pieces.size(); ++i) {
    const Piece& p = pieces[i];
    if (!wanted(p)) continue;
    if (solid && p.look != look) {
      look = p.look;
      const auto blend = kLooks[look].blend;
      Program& program = blend == Look::Dark || blend == Look::Light ? *soft : *solid;
      program.Use();
      SetLook(program, look);
      if (blend == Look::Solid)
        glDisable(GL_BLEND);
      else
        glEnable(GL_BLEND);
      glDepthMask(blend == Look::Solid);
      // The factors for alpha keep what the target has, because the picture stores there how much
      // a place darkens in the shade.
      glBlendFuncSeparate(GL_SRC_ALPHA, blend == Look::Light ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA, GL_ZERO, GL_ONE);
      program.Set("uSolid", blend == Look::Solid ? 1.f : 0.f);
    }
    // Ranges 0 to 300 and 300 to 450 become one call of 450 indices. Look and place need no check,
    // as both are the same throughout a mesh of one thing.
    uint32_t end = p.first + p.count;  // neighbours in the same mesh go along
    for (; i + 1 < pieces.size(); ++i) {
      const Piece& next = pieces[i + 1];
      if (next.thing != p.thing || next.mesh != p.mesh || next.first != end || !wanted(next)) break;
      end += next.count;
    }
    SetPlace(p.place);
    DrawTriangles(*p.model, p.first, end - p.first);
    ++calls;
  }
  glDisable(GL_BLEND);
  // A depth mask left off would also keep later clears from touching the depth.
  glDepthMask(GL_TRUE);
  return calls;
}

int StillScene::DrawSolid(Program& solid, Program& soft, const Rect& seen) const {
  return Draw(&solid, &soft, [&](const Piece& p) {
    return Rank(p.look) < 2 && !p.shadowOnly && !(wind && p.mesh->sways) && p.eye.Meets(seen);
  });
}

int StillScene::DrawLeaves(Program& solid, const Rect& seen) const {
  // Does not ask for `wind`: without it, DrawSolid already takes the solid leaves along.
  return Draw(&solid, &solid, [&](const Piece& p) { return p.mesh->sways && p.eye.Meets(seen); });
}

int StillScene::DrawClear(Program& solid, Program& soft, const Rect& seen) const {
  return Draw(&solid, &soft, [&](const Piece& p) { return Rank(p.look) >= 2 && !p.shadowOnly && p.eye.Meets(seen); });
}

// Without programs the loop sets no look, so the caller's own program stays in use.
int StillScene::DrawShadows(const Rect& sunned) const {
  return Draw(nullptr, nullptr, [&](const Piece& p) { return CastsShadow(p.look) && p.sun.Meets(sunned); });
}

int StillScene::DrawStillShadows(const Rect& sunned) const {
  return Draw(nullptr, nullptr,
              [&](const Piece& p) { return CastsShadow(p.look) && !p.shadowOnly && p.sun.Meets(sunned); });
}
