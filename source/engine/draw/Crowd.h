#pragma once
#include <map>
#include <span>

#include "engine/draw/Lighting.h"

// Somebody who stands or walks in the port.
struct DrawnBody {
  const Model* model = nullptr;
  vec3 feet{0};
  float yaw = 0;      // degrees, 0 looks to +z
  float phase = 0;    // of the step, radians
  float walking = 0;  // 0 stands, 1 walks
};

// People as pictures. Each pose of each figure is painted once for the current zoom, when somebody first needs it, and
// then shown as a rectangle with a depth for every pixel.
class Crowd {
public:
  explicit Crowd(const Lighting& light);

  // Chooses the pictures for all bodies in sight and paints some that are missing. Meanwhile another step of the same
  // figure serves; where there is none, it is painted at once. `stretched`: the screen has another zoom for the moment;
  // blurred people cannot wait, so then `most` are painted in every frame. Changes the bound target.
  void Prepare(std::span<const DrawnBody> all, const Rect& seen, float pixelsPerUnit, bool stretched, int most);
  void DrawShadows(Program& ground);  // with the shader below
  void DrawBodies(const Rect& seen, const Texture& sunMap, const Rect& sunMapShown);
  void Forget() { figures.clear(); }
  int Painted() const { return painted; }  // pictures, in the last Prepare
  int People() const { return int(bodies.size()); }

private:
  static constexpr int kHeadings = 16, kSteps = 7;
  static constexpr int kShadow = -1;  // in place of a step
  struct Picture {
    int sheet = -1, age = 0;  // it is lost when its sheet is begun anew
    int wished = 0;           // the round that last asked for it
    float pixels = 0;         // zoom for which it was painted
    ivec2 at{0}, size{0};     // place in the sheet
    Rect area;                // around the feet, in u
  };
  struct Figure {
    Picture steps[kSteps], shadow;
    int urgent = 0;
  };
  struct Wish {
    const Model* model;
    int heading, step;
    Picture* picture;
    bool urgent;
  };
  struct Sheet {
    int age = 1, x = 0, y = 0, row = 0;
    GLuint target = 0;
  };
  struct Shown {
    Rect area, place;
    vec3 feet;
    float sheet;
  };

  bool IsGood(const Picture& p) const { return p.sheet >= 0 && sheets[p.sheet].age == p.age; }
  void Choose(const DrawnBody& body, float pixelsPerUnit, bool& stretched);
  Rect Measure(const Wish& wish) const;
  size_t Arrange(std::span<const Wish> wishes);
  void Paint(std::span<const Wish> wishes);
  void PaintStrip(std::span<const Wish> batch);
  void Upload(const std::vector<Shown>& list);

  const Lighting& light;
  int current = 0, painted = 0, rounds = 0, frame = 0;
  float pixels = 0;
  std::map<std::pair<const Model*, int>, Figure> figures;
  Sheet sheets[2];
  Texture pictures, color, shade, depth, sunMap;
  GLuint scratch, sunTarget, quads, quadBuffer;
  Program figure, shadow, flat, shrink, body;
  std::vector<Shown> bodies, shadows;
  std::vector<Wish> wishes;
};

extern const char* const kGroundVertexShader;  // for Crowd::DrawShadows
