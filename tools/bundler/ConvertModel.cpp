/*
 * Reads a binary glTF file and returns the game's own model file as a string. Convert adds a part
 * for each node, ties the parts together and then cuts the primitives into meshes, which all
 * append to the one list of corners and the one order of `model`. Numbers of nodes and materials
 * are used unchanged for parts and slots, so none may be skipped or reordered. The finished model
 * is moved out, so a Converter serves for one conversion.
 */
#include "ConvertModel.h"

#include <tiny_gltf.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/scene/ModelFile.h"

namespace {

class Converter {
public:
  explicit Converter(const std::filesystem::path& file) : file(file) {
    std::string error, warning;
    if (!tinygltf::TinyGLTF().LoadBinaryFromFile(&gltf, &error, &warning, file.string()))
      Fail("cannot be read: " + error);
  }

  Model Convert() {
    // Pieces name their material by its number, so even an unused one keeps its slot.
    for (auto& material : gltf.materials) model.slots.push_back(material.name);
    if (gltf.nodes.size() > 32) Fail("has more than 32 parts");
    for (auto& node : gltf.nodes) AddPart(node);
    for (size_t i = 0; i < gltf.nodes.size(); ++i)
      for (int child : gltf.nodes[i].children) {
        // Keeps each part behind the one that holds it, so that a single pass from the front meets
        // the holder first. Node 3 with child 2 is refused.
        if (child <= int(i)) Fail("names a part before the one that holds it");
        model.parts[child].above = int(i);
      }
    for (size_t i = 0; i < gltf.nodes.size(); ++i)
      if (gltf.nodes[i].mesh >= 0)
        for (auto& piece : gltf.meshes[gltf.nodes[i].mesh].primitives) AddPiece(int(i), piece);
    return std::move(model);
  }

private:
  [[noreturn]] void Fail(const std::string& what) const { throw std::runtime_error(file.string() + " " + what); }

  // The file is right-handed, the game left-handed: z changes its sign, the order of the corners stays.
  void AddPart(const tinygltf::Node& node) {
    Model::Part part{.name = node.name};
    if (auto& t = node.translation; t.size() == 3) part.pivot = {t[0], t[1], -t[2]};
    if (node.extras.IsObject()) {
      part.hidden = node.extras.Has("hidden");
      if (node.extras.Has("placing")) model.placing = node.extras.Get("placing").Get<std::string>();
    }
    model.parts.push_back(part);
  }

  // The start of the view in its buffer plus the start of the accessor in that view. Callers read
  // on from there without a stride, so the values have to lie close together.
  const unsigned char* Data(const tinygltf::Accessor& a) const {
    auto& view = gltf.bufferViews[a.bufferView];
    return gltf.buffers[view.buffer].data.data() + view.byteOffset + a.byteOffset;
  }
  const tinygltf::Accessor& Attribute(const tinygltf::Primitive& piece, const char* name) const {
    auto found = piece.attributes.find(name);
    if (found == piece.attributes.end()) Fail(std::string("has a mesh without ") + name);
    return gltf.accessors[found->second];
  }

  void AddPiece(int part, const tinygltf::Primitive& piece) {
    auto& places = Attribute(piece, "POSITION");
    auto* position = reinterpret_cast<const float*>(Data(places));
    auto* normal = reinterpret_cast<const float*>(Data(Attribute(piece, "NORMAL")));
    auto* cell = reinterpret_cast<const float*>(Data(Attribute(piece, "TEXCOORD_0")));
    // Read as four bytes for each corner, while the three attributes above are read as floats. The
    // fourth byte is not used; 255 takes its place.
    auto* baked = Data(Attribute(piece, "COLOR_0"));
    std::vector<Model::Corner> corners(places.count);
    for (size_t i = 0; i < corners.size(); ++i) {
      auto* n = normal + 3 * i;
      corners[i] = {{position[3 * i], position[3 * i + 1], -position[3 * i + 2]},
                    Packed({n[0], n[1], -n[2]}),
                    {Share(cell[2 * i]), Share(cell[2 * i + 1])},
                    {baked[4 * i], baked[4 * i + 1], baked[4 * i + 2], 255}};
    }
    auto& indices = gltf.accessors[piece.indices];
    auto* order = Data(indices);
    // Indices must have 16 or 32 bits: what is not marked as 32 is read as 16.
    const bool wide = indices.componentType == TINYGLTF_COMPONENT_TYPE_UNSIGNED_INT;
    std::vector<Triangle> still, leaves;
    const bool isSea = gltf.materials[piece.material].name == "Beach";  // the wind moves its edge, not all of it
    for (size_t i = 0; i + 2 < indices.count; i += 3) {
      Triangle t{};
      for (size_t k = 0; k < 3; ++k)
        t.corners[k] =
            wide ? reinterpret_cast<const uint32_t*>(order)[i + k] : reinterpret_cast<const uint16_t*>(order)[i + k];
      // One corner with a third colour byte above zero is enough to make the whole triangle sway.
      const bool sways = !isSea && std::any_of(t.corners, t.corners + 3, [&](auto c) { return corners[c].baked[2]; });
      (sways ? leaves : still).push_back(t);
    }
    AddMesh({.part = part, .slot = piece.material}, corners, still);
    AddMesh({.part = part, .slot = piece.material, .sways = true}, corners, leaves);
  }

  struct Triangle {
    uint32_t corners[3];
    int cell = 0;
  };

  // Triangles over one square of the ground stand together. Small meshes stay in one piece.
  void AddMesh(Model::Mesh mesh, const std::vector<Model::Corner>& corners, std::vector<Triangle> triangles) {
    constexpr float kSquare = 8;
    constexpr size_t kFew = 200;
    if (triangles.empty()) return;
    // This box takes in all corners of the piece, even those that only its other mesh uses. The
    // ranges below get closer boxes of their own.
    for (auto& c : corners) mesh.low = glm::min(mesh.low, c.position), mesh.high = glm::max(mesh.high, c.position);
    const vec3 size = mesh.high - mesh.low;
    // Split only with more than 200 triangles and more than 12 units along x or z; otherwise every
    // cell stays 0.
    if (triangles.size() > kFew && std::max(size.x, size.z) > 1.5f * kSquare)
      for (auto& t : triangles) {
        // The first corner decides for the whole triangle. Measured from the low end it is never
        // negative: 17 along x and 9 along z give 2 * 1000 + 1 = 2001.
        const vec3 p = corners[t.corners[0]].position - mesh.low;
        t.cell = int(p.x / kSquare) * 1000 + int(p.z / kSquare);
      }
    // Stable, so that triangles of one cell, or of a mesh that is not split, keep their order from
    // the file.
    std::ranges::stable_sort(triangles, [](auto& a, auto& b) { return a.cell < b.cell; });

    // -1 stands for a corner not copied yet. The numbers start afresh for each mesh, so a corner
    // that two meshes use is stored twice.
    std::vector<int> numbers(corners.size(), -1);  // of the corners in the model, in the order of their use
    for (size_t i = 0; i < triangles.size(); ++i) {
      // After the sorting each cell comes up once, so a change of cell begins a new range at the
      // present end of the order.
      if (i == 0 || triangles[i].cell != triangles[i - 1].cell) mesh.ranges.push_back({uint32_t(model.order.size())});
      auto& range = mesh.ranges.back();
      range.count += 3;
      for (uint32_t corner : triangles[i].corners) {
        if (numbers[corner] < 0) {
          numbers[corner] = int(model.corners.size());
          model.corners.push_back(corners[corner]);
        }
        model.order.push_back(numbers[corner]);
        const vec3 p = corners[corner].position;
        range.low = glm::min(range.low, p), range.high = glm::max(range.high, p);
      }
    }
    model.meshes.push_back(std::move(mesh));
  }

  // Spreads 0 to 1 over 16 bits, so 0.5 becomes 32768; values outside are cut off.
  static uint16_t Share(float v) { return uint16_t(std::lround(glm::clamp(v, 0.f, 1.f) * 65535)); }
  // Ten bits for each axis, x lowest, negative ones in two's complement: -1 becomes -511 & 1023 =
  // 513.
  static uint32_t Packed(vec3 n) {
    uint32_t all = 0;
    for (int i = 0; i < 3; ++i) all |= (uint32_t(std::lround(glm::clamp(n[i], -1.f, 1.f) * 511)) & 1023) << (10 * i);
    return all;
  }

  std::filesystem::path file;
  tinygltf::Model gltf;
  Model model;
};

}  // namespace

std::string ConvertModel(const std::filesystem::path& glb) {
  Model model = Converter(glb).Convert();
  ModelFile::Writer file;
  file(model);
  return std::move(file.text);
}
