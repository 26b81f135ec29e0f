#pragma once
#include "engine/draw/Gl.h"
#include "engine/draw/Shading.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Model.h"

// Light and paint of one world, and the side from which it is seen.
struct Lighting {
  const WorldLight* world = nullptr;
  Texture palette;
  Plane sun;
  Plane eye = kEye;
  std::optional<Color> background;  // in place of the world's

  vec3 Clear() const {  // where nothing stands
    const float* own = world->clear;
    return background ? vec3(background->r, background->g, background->b) / 255.f : vec3(own[0], own[1], own[2]);
  }
};

// A model as it stands in the port at this moment.
struct Appearance {
  const Model* model = nullptr;
  mat4 place{1};
  std::vector<mat4> poses;     // of its parts; may be empty
  std::vector<uint8_t> looks;  // of its slots, as places in kLooks
  uint32_t parts = ~0u;        // those that show, a bit each
  Color tint;                  // only movers show it

  bool IsTinted() const { return tint != Color(); }
  bool Shows(const Model::Mesh& mesh) const { return parts >> mesh.part & 1; }
  int Look(const Model::Mesh& mesh) const { return looks[mesh.slot]; }
  mat4 Place(const Model::Mesh& mesh) const { return place * model->PartPlace(mesh.part, poses); }
  bool operator==(const Appearance&) const = default;
};

// The looks of a model that wears these materials; what the list leaves out stays as it was modelled.
std::vector<uint8_t> LooksOf(const Model& model, const std::vector<std::string>& materials = {});
inline bool IsSolid(int look) { return kLooks[look].blend == Look::Solid; }
bool CastsShadow(int look);  // all that is solid, but not the sea

Plane SunPlane(vec3 toSun);
// Presses things flat onto the ground, along the sun's rays: there lies their shadow.
mat4 OntoGround(const Plane& sun, float height);

// Calls back with the corners of a box that stands at a place.
template <class Do>
void EachCorner(vec3 low, vec3 high, const mat4& place, Do act) {
  for (int c = 0; c < 8; ++c)
    act(vec3(place * vec4(c & 1 ? low.x : high.x, c & 2 ? low.y : high.y, c & 4 ? low.z : high.z, 1)));
}

// Units of the textures that the shaders of the port read.
enum Unit { PaletteUnit, SunUnit, PictureUnit, DepthUnit };

void SetLight(Program& program, const Lighting& light);  // the program is in use afterwards
// The sun map that the pixels look into: the part of the sun plane that it shows.
void SetSunMap(Program& program, const Lighting& light, const Texture& map, const Rect& shown);
void SetLook(Program& program, int look);
void SetPlace(const mat4& place, vec2 step = {});  // of what is drawn next; step: phase in radians, 0..1 walking
void DrawTriangles(const Model& model, uint32_t first, uint32_t count);
void DrawMesh(const Model& model, const Model::Mesh& mesh);
