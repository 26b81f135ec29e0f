/*
 * Holds the place, pose, model and look of a thing in the port, and tells a watcher when something
 * visible changes. Setters store a value and mark places as outdated; World works a place out when
 * it is asked for and keeps it until the next mark. An object can stand for a part of the model
 * above it: then its place goes through that model, and its pose and activity decide whether the
 * part shows. News therefore runs both ways, down to what hangs below and up to the object whose
 * part has moved.
 */
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/scene/Model.h"
#include "engine/scene/SceneWatcher.h"
#include "engine/tree/Engine.h"

template <class T>
static bool Assign(T& value, const T& wanted) {
  if (value == wanted) return false;
  value = wanted;
  return true;
}

// How a pose turns and shifts; `y` stays upright and is added by the callers.
static mat4 Bend(const Pose& p) {
  mat4 m = glm::translate(mat4(1), {p.shift.x, 0, p.shift.z});
  if (p.turn || p.turnX || p.turnZ) m *= Turn({p.turnX, p.turn, p.turnZ});
  return m;
}

SceneObject::~SceneObject() {
  // The watcher must hear of an object that it has in its books or has yet to look at, since it
  // would otherwise keep a pointer to it.
  if ((changes || shown >= 0) && GetEngine().sceneWatcher) GetEngine().sceneWatcher->OnGone(*this);
}

bool SceneObject::SetPosition(vec3 local) {
  if (!Assign(position, local)) return false;
  Moved();
  return true;
}

bool SceneObject::SetRotation(glm::quat local) {
  if (!Assign(rotation, local)) return false;
  Moved();
  return true;
}

bool SceneObject::SetEuler(vec3 degrees) {
  const vec3 a = glm::radians(degrees);
  return SetRotation(glm::angleAxis(a.y, vec3(0, 1, 0)) * glm::angleAxis(a.x, vec3(1, 0, 0)) *
                     glm::angleAxis(a.z, vec3(0, 0, 1)));
}

bool SceneObject::SetScale(vec3 local) {
  if (!Assign(scale, local)) return false;
  Moved();
  return true;
}

bool SceneObject::SetWorldPosition(vec3 at) {
  // Brings the point into the space of the object above; without one, world and local are the
  // same.
  if (auto* above = Above()) at = glm::inverse(above->World()) * vec4(at, 1);
  return SetPosition(at);
}

bool SceneObject::SetPose(const Pose& wanted) {
  const bool wasOn = pose.on;
  if (!Assign(pose, wanted)) return false;
  Moved();
  // A pose that goes on or off changes what is seen of all below, which a new place alone does not
  // tell.
  if (pose.on != wasOn) Redress();
  return true;
}

bool SceneObject::SetModel(const Model* wanted) {
  if (!Assign(model, wanted)) return false;
  // A placed model stands by its own constants, and parts below are looked up in it, so a new
  // model shifts places as well.
  Moved();
  Report(Dress);
  return true;
}

bool SceneObject::SetLooks(std::vector<std::string> materials) {
  if (looks == materials) return false;
  looks = std::move(materials);
  Report(Dress);
  return true;
}

bool SceneObject::SetTint(Color color) {
  if (!Assign(tint, color)) return false;
  Report(Dress);
  return true;
}

bool SceneObject::SetPlaced(bool on) {
  if (!Assign(placed, on)) return false;
  Moved();
  return true;
}

// ---- parts

bool SceneObject::SetPartPose(std::string_view name, const Pose& wanted) {
  const int found = model ? model->Find(name) : -1;
  if (found < 0) return false;
  auto known = std::ranges::find_if(partPoses, [&](auto& p) { return p.part == found; });
  // A first pose counts as a change even when it is the default one, for it can bring out a part
  // that the model hides.
  if (known == partPoses.end())
    partPoses.push_back({found, wanted});
  else if (!Assign(known->pose, wanted))
    return false;
  PartsMoved();
  return true;
}

bool SceneObject::ResetPart(std::string_view name) {
  const int found = model ? model->Find(name) : -1;
  if (!std::erase_if(partPoses, [&](auto& p) { return p.part == found; })) return false;
  PartsMoved();
  return true;
}

bool SceneObject::SetPart(std::string_view name) {
  if (part == name) return false;
  part = name;
  // Whether the place goes through a part has changed, so the same is outdated as after a new
  // parent.
  OnParentChanged();
  return true;
}

mat4 SceneObject::PartWorld(std::string_view name) const {
  const int found = model ? model->Find(name) : -1;
  return found < 0 ? World() : PartPlace(found);
}

mat4 SceneObject::PartPlace(int found) const {
  std::vector<mat4> poses;
  TakePartPoses(poses);
  return ModelWorld() * model->PartPlace(found, poses);
}

const SceneObject::PartPose* SceneObject::FindPose(int found) const {
  for (auto& p : partPoses)
    if (p.part == found) return &p;
  return nullptr;
}

uint32_t SceneObject::ShownParts() const {
  if (!model) return 0;
  uint32_t shownParts = 0;
  // One bit for each part in 32, so this holds for models of up to 32 parts.
  for (size_t i = 0; i < model->parts.size(); ++i) {
    auto* posed = FindPose(int(i));
    if (posed ? posed->pose.on : !model->parts[i].hidden) shownParts |= 1u << i;
  }
  EachBelow([&](SceneObject& below) {
    const int found = below.part.empty() ? -1 : model->Find(below.part);
    if (found < 0) return;
    // An object that stands for a part has the last word on it, but a pose set for that part by
    // name can still hide it.
    const bool on = below.IsActive() && below.pose.on && (!FindPose(found) || FindPose(found)->pose.on);
    shownParts = on ? shownParts | 1u << found : shownParts & ~(1u << found);
  });
  for (size_t i = 0; i < model->parts.size(); ++i)  // what hangs on a hidden part is hidden, too
    for (int above = model->parts[i].above; above >= 0; above = model->parts[above].above)
      if (!(shownParts >> above & 1)) shownParts &= ~(1u << i);
  return shownParts;
}

void SceneObject::TakePartPoses(std::vector<mat4>& to) const {
  to.clear();
  const auto add = [&](int found, const mat4& m) {
    // Grows with the first pose found, so the list stays empty when nothing is posed.
    to.resize(model->parts.size(), mat4(1));
    to[found] = to[found] * m;
  };
  for (auto& [found, p] : partPoses) {
    if (found >= int(model->parts.size())) continue;  // of the model before
    mat4 m = Bend(p);
    m[3].y += p.shift.y;
    add(found, glm::scale(m, p.scale));
  }
  EachBelow([&](SceneObject& below) {
    const int found = below.part.empty() ? -1 : model->Find(below.part);
    if (found >= 0) add(found, below.Local());
  });
}

// ---- place

SceneObject* SceneObject::Above() const {
  // Otherwise plain objects may lie in between, and the search goes past them.
  if (above) return above;
  for (Object* at = Parent(); at; at = at->Parent())
    if (auto* found = dynamic_cast<SceneObject*>(at)) return found;
  return nullptr;
}

template <class Do>
void SceneObject::EachBelow(Do act) const {
  for (auto& child : Children())
    if (auto* below = dynamic_cast<SceneObject*>(child.get())) act(*below);
}

mat4 SceneObject::Local() const {
  mat4 m = glm::mat4_cast(rotation);
  m[3] = vec4(position, 1);
  vec3 size = scale;
  if (!(pose == Pose{})) {
    m *= Bend(pose);
    // The shift in x and z turns with the object's rotation; y is added after that, so a tilted
    // object still rises straight up in the space above it.
    m[3].y += pose.shift.y;
    size *= pose.scale;
  }
  return glm::scale(m, size);
}

const mat4& SceneObject::World() const {
  if (!std::exchange(worldIsOld, false)) return world;
  world = Local();
  if (auto* above = Above()) {
    const int found = part.empty() || !above->model ? -1 : above->model->Find(part);
    // TakePartPoses of the one above has already worked in this object's local place, so it must
    // not be multiplied in again here.
    world = found < 0 ? above->World() * world : above->PartPlace(found);
  }
  return world;
}

mat4 SceneObject::ModelWorld() const { return placed && model ? World() * model->Placing() : World(); }

void SceneObject::OnParentChanged() {
  above = dynamic_cast<SceneObject*>(Parent());
  Moved();
  Redress();
}

void SceneObject::OnActiveChanged() {
  Report(Dress);
  // ShownParts of the one above asks whether this object is active, so it has to be drawn anew,
  // too.
  if (auto* above = part.empty() ? nullptr : Above()) above->Report(Dress);
}

// Below an outdated place all places are outdated, and everything that can be seen has been reported.
void SceneObject::Moved() {
  Report(Place);
  // Must be marked before the call upwards: PartsMoved comes back down to parts that are not yet
  // outdated, and would call this one again without end.
  const bool wasOld = std::exchange(worldIsOld, true);
  if (auto* above = part.empty() ? nullptr : Above()) above->PartsMoved();
  if (!wasOld) EachBelow([](SceneObject& below) { below.Moved(); });
}

void SceneObject::PartsMoved() {
  Report(Dress);
  EachBelow([](SceneObject& below) {
    // Parts can hang on each other in the model, so one that moves may carry its neighbours.
    if (!below.part.empty() && !below.worldIsOld) below.Moved();
  });
}

void SceneObject::Redress() {
  Report(Dress);
  EachBelow([](SceneObject& below) { below.Redress(); });
}

bool SceneObject::IsShown() const {
  for (auto* at = this; at; at = at->Above())
    if (!at->pose.on) return false;
  return true;
}

void SceneObject::Report(Change change) {
  if (shown < 0 && !(model && IsActiveInTree())) return;  // nothing to see, before or now
  auto* watcher = GetEngine().sceneWatcher;
  // The watcher is told once, until it clears the changes: a Place after nothing (0 to 1) calls
  // it, a Dress after that (1 to 3) is merely noted.
  if (watcher && !std::exchange(changes, changes | change)) watcher->OnChange(*this);
}
