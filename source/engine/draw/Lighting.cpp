/*
 * Hands light, materials and places to the shaders and draws a model's triangles. SetLight comes
 * first because it puts the program in use, which SetSunMap and SetLook rely on; SetPlace then
 * sets the attributes that the next DrawMesh or DrawTriangles reads. A model's buffers are made
 * when it is first drawn and kept with the model.
 */
#include "engine/draw/Lighting.h"

#include <cstddef>
#include <string_view>

#include "engine/base/Log.h"

static int LookNamed(const std::string& material) {
  for (size_t i = 0; i < std::size(kLooks); ++i)
    if (material == kLooks[i].name) return int(i);
  // An unknown name falls back to the first look, so the result is an index into kLooks either
  // way.
  Log::WarnOnce("there is no material " + material);
  return 0;
}

// Gives one look per slot: with three slots and one material, slots 1 and 2 keep the model's own,
// while surplus materials are ignored.
std::vector<uint8_t> LooksOf(const Model& model, const std::vector<std::string>& materials) {
  std::vector<uint8_t> looks;
  for (size_t i = 0; i < model.slots.size(); ++i)
    looks.push_back(LookNamed(i < materials.size() ? materials[i] : model.slots[i]));
  return looks;
}

bool CastsShadow(int look) { return IsSolid(look) && std::string_view(kLooks[look].name) != "Beach"; }

// Takes the eye's right and removes its part along the ray, which leaves a right angle. The sun
// must not lie along kEye.right, or nothing remains to normalize.
Plane SunPlane(vec3 toSun) {
  const vec3 ray = -glm::normalize(toSun);
  const vec3 right = glm::normalize(kEye.right - ray * glm::dot(kEye.right, ray));
  return {right, glm::cross(right, ray), ray};
}

// Moves a point along the ray until its y is `height`. With the ray (0.6, -0.8, 0) and height 0,
// (0, 4, 0) lands on (3, 0, 0). The ray must not be level, as its y is the divisor.
mat4 OntoGround(const Plane& sun, float height) {
  const vec3 slope = sun.ahead / sun.ahead.y;
  mat4 m(1);
  m[1] -= vec4(slope, 0);
  m[3] += vec4(slope * height, 0);
  return m;
}

void SetLight(Program& p, const Lighting& light) {
  const auto color = [](const float* v) { return vec3(v[0], v[1], v[2]); };
  p.Use();
  p.Set("uToSun", -light.sun.ahead);
  p.Set("uToEye", -light.eye.ahead);
  p.Set("uSun", color(light.world->sun));
  p.Set("uSky", color(light.world->sky));
  p.Set("uGround", color(light.world->ground));
  p.Set("uCrease", color(light.world->crease));
  p.Set("uPalette", PaletteUnit);
  p.Set("uShadow", SunUnit);
  BindTexture(PaletteUnit, light.palette);
}

// `shown` must be the part the map was drawn with, or shadows land elsewhere. uTexel is one
// texel's share of the map.
void SetSunMap(Program& p, const Lighting& light, const Texture& map, const Rect& shown) {
  BindTexture(SunUnit, map);
  p.Set("uSunView", light.sun.View(shown));
  p.Set("uTexel", 1.f / vec2(map.size));
}

void SetLook(Program& p, int number) {
  const Look& look = kLooks[number];
  p.Set("uGloss", look.gloss);
  p.Set("uGlow", look.blend == Look::Dark ? 1 : look.glow);
  p.Set("uAlpha", look.alpha);
  p.Set("uRim", look.rim);
  p.Set("uRow", look.row);
}

void SetPlace(const mat4& place, vec2 step) {  // constant attributes: no buffer for single things
  // Attributes 4 to 7 are the matrix columns. ModelBuffers enables arrays for 0 to 3 only, so
  // these constants hold until they are set again.
  for (int i = 0; i < 4; ++i) glVertexAttrib4fv(4 + i, &place[i][0]);
  glVertexAttrib2f(8, step.x, step.y);
}

namespace {

// A model's triangles where OpenGL can draw them.
class ModelBuffers {
public:
  explicit ModelBuffers(const Model& model) {
    using Corner = Model::Corner;
    glGenVertexArrays(1, &array);
    glGenBuffers(2, buffers);
    // The vertex array remembers the index buffer, so it must be bound before that buffer is.
    glBindVertexArray(array);
    glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
    glBufferData(GL_ARRAY_BUFFER, model.corners.size() * sizeof(Corner), model.corners.data(), GL_STATIC_DRAW);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, model.order.size() * 4, model.order.data(), GL_STATIC_DRAW);
    const auto attribute = [](int place, int size, GLenum type, bool normalized, size_t at) {
      glEnableVertexAttribArray(place);
      glVertexAttribPointer(place, size, type, normalized, sizeof(Corner), reinterpret_cast<void*>(at));
    };
    attribute(0, 3, GL_FLOAT, false, offsetof(Corner, position));
    attribute(1, 4, GL_INT_2_10_10_10_REV, true, offsetof(Corner, normal));
    attribute(2, 2, GL_UNSIGNED_SHORT, true, offsetof(Corner, cell));
    attribute(3, 4, GL_UNSIGNED_BYTE, true, offsetof(Corner, baked));
  }
  ~ModelBuffers() {
    glDeleteVertexArrays(1, &array);
    glDeleteBuffers(2, buffers);
  }
  ModelBuffers(const ModelBuffers&) = delete;

  GLuint array, buffers[2];
};

}  // namespace

// Buffers are filled once, so later changes to corners or order don't reach them while `drawn` is
// set. `first` counts indices; OpenGL wants bytes, so 6 becomes 24.
void DrawTriangles(const Model& model, uint32_t first, uint32_t count) {
  if (!model.drawn) model.drawn = std::make_shared<ModelBuffers>(model);
  glBindVertexArray(static_cast<ModelBuffers*>(model.drawn.get())->array);
  glDrawElements(GL_TRIANGLES, count, GL_UNSIGNED_INT, reinterpret_cast<void*>(first * sizeof(uint32_t)));
}

// Draws all ranges in one call, from the start of the first to the end of the last: {10, 20} and
// {30, 6} give 26 indices from 10. There must be at least one range, and they must follow each
// other without gaps.
void DrawMesh(const Model& model, const Model::Mesh& mesh) {
  const uint32_t first = mesh.ranges.front().first;
  DrawTriangles(model, first, mesh.ranges.back().first + mesh.ranges.back().count - first);
}
