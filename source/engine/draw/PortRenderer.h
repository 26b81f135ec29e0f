#pragma once
#include <memory>
#include <optional>
#include <span>

#include "engine/draw/Crowd.h"
#include "engine/draw/StillPicture.h"

// A model that moves as a whole or in parts: trains, rockets, cars, lids, planets.
struct Mover {
  Appearance look;
  uint32_t parts = ~0u;         // those that move, a bit each; the others stand in the still scene
  std::optional<float> ground;  // highest level that its shadow falls on; none: it has no shadow of its own

  bool Shows(const Model::Mesh& mesh) const { return look.Shows(mesh) && parts >> mesh.part & 1; }
};

// Draws the port: a still picture with people, moving models and glass on top. art/renderer.md tells how.
class PortRenderer {
public:
  PortRenderer();
  StillScene& Still() { return still; }

  // Quality 1: fewer pixels, hard edges. 2: smooth edges. 3: also wind in the leaves.
  void SetScreen(ivec2 pixels, int quality);
  void SetWorld(const WorldLight& world, ivec2 size, const uint8_t* palette);  // the next frame paints everything anew
  void PaintAll() { wantsAll = true; }  // the next frame leaves nothing for later, in sight or out of it

  // Says whether the port is seen otherwise now: then it wants its world, and all things of the still scene, anew.
  bool Turn(const View& view);

  // Draws one frame into a target of its own. `seconds` moves the leaves.
  void Draw(const View& view, std::span<const DrawnBody> people, std::span<const Mover* const> movers, float seconds);
  void Show(GLuint target, ivec2 size) const;

  struct Counts {
    int squares = 0, pictures = 0;  // of the last frame: still to paint, painted
    int people = 0, movers = 0;     // in sight
    int calls = 0;                  // to draw moving things, people and glass
  } counts;

private:
  void DrawFrame(const View& view, std::span<const DrawnBody> people, std::span<const Mover* const> all, float seconds);
  void ChooseStill(const View& view);
  void FillFar(int most);
  void DrawStill(ivec2 low);
  bool DrawSun(float most);
  void DrawGroundShadows();
  bool IsInSight(const Mover& mover) const;
  void DrawMovers(bool clear);

  ivec2 screen{0};  // the port's own picture; smaller than the window at quality 1
  float scale = 0;  // its pixels for 1 u
  Lighting light;
  StillScene still;
  StillPainter painter;
  // The zoom that is shown, the one to come, and the whole port, coarse, for whatever the others do not have yet.
  std::unique_ptr<StillPicture> now, next;
  StillPicture far;
  const StillPicture* under = nullptr;  // the one of them that has the ground for all shadows
  Crowd crowd;
  Texture color, depth, sunMap;
  GLuint frame = 0, sunTarget;
  Rect seen, sunMapShown;
  Rect sunChanges = Rect::Nothing();  // what the sun map does not show yet
  std::vector<const Mover*> movers;  // in sight
  float lastSize = 0;
  int farRests = 0;       // frames until `far` is looked after again
  int steady = 0;         // frames since the zoom last changed
  bool changing = false;  // `next` is being filled
  bool wantsAll = false;  // in one frame
  Program picture, ground, groundFigures, solid, soft, fine, shadow;
  Program* models = &solid;  // draws what moves; `fine` when the window shrinks the picture
};
