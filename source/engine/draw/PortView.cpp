#include "engine/draw/PortView.h"

#include <malloc.h>
#include <stb_image.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/tree/Component.h"
#include "engine/tree/Engine.h"

static constexpr double kRest = 2;   // s without a change, after which a thing stands still
static constexpr int kRestless = 4;  // journeys, up to which that time doubles with each; what travels starts there

// One object with a model that shows.
struct PortView::Thing {
  SceneObject* object;
  bool isNew = true;
  Mover mover{.parts = 0};
  double changed = 0;         // s played, when it last looked different
  int still = 0, shadow = 0;  // its numbers in the still scene
  uint32_t shadowParts = 0;   // that move, while their shadow stays
  vec3 shadowPlace{0};

  bool mayWalk = false;  // looks as the crowd paints it
  bool walks = false;    // belongs to the crowd
  mat4 toUpright{1};     // undoes the placing of its model
  DrawnBody body;
  vec3 lastFeet{0};
};

PortView::PortView(Engine& engine) : engine(engine) {
  engine.sceneWatcher = this;
  FollowAll();
}

PortView::~PortView() {
  engine.sceneWatcher = nullptr;
  for (auto* object : changed) object->changes = 0;
  for (auto& thing : things) thing->object->shown = -1;
}

void PortView::OnChange(SceneObject& object) { changed.push_back(&object); }

void PortView::OnGone(SceneObject& object) {
  if (object.changes) {
    *std::ranges::find(changed, &object) = changed.back();
    changed.pop_back();
  }
  if (object.shown >= 0) Drop(object);
}

void PortView::FollowAll() {
  for (auto* object : engine.Root().GetAll<SceneObject>()) object->Report(SceneObject::Dress);
}

void PortView::SetQuality(int wanted) {
  if (std::exchange(quality, wanted) != wanted) screen = ivec2(0);
}

void PortView::Draw(GLuint target, ivec2 size) {
  FitScreen(size);
  FitWorld();
  for (auto* object : changed) LookAt(*object);
  changed.clear();
  Settle();
  Walk();
  if (std::exchange(engine.view.isRevealed, false)) renderer.PaintAll();
  renderer.Draw(engine.view, bodies, movers, float(engine.clock.Played()));
  renderer.Show(target, size);
  if (isNewWorld && !Counts().squares) malloc_trim(0), isNewWorld = false;  // returns the memory that loading took
}

// New pictures take a while to fill: a window that is being pulled larger shows the old ones stretched.
void PortView::FitScreen(ivec2 size) {
  constexpr int kSteadyFrames = 10;
  framesWanted = size == std::exchange(wantedScreen, size) ? framesWanted + 1 : 0;
  if (size == screen || (screen.x && framesWanted < kSteadyFrames)) return;
  screen = size;
  renderer.SetScreen(size, quality);
}

void PortView::FitWorld() {
  if (renderer.Turn(engine.view)) modelChanges = -1;
  if (std::exchange(modelChanges, engine.models.Changes()) == modelChanges) return;
  while (!things.empty()) Drop(*things.back()->object);
  FollowAll();

  const std::string file = engine.models.Palette();
  ivec2 size{1};
  int channels;
  std::unique_ptr<uint8_t, decltype(&stbi_image_free)> palette(
      stbi_load_from_memory(reinterpret_cast<const uint8_t*>(file.data()), int(file.size()), &size.x, &size.y,
                            &channels, 4),
      stbi_image_free);
  if (!palette) Log::WarnOnce("world " + engine.models.World() + " has no palette");
  const uint8_t white[] = {255, 255, 255, 255};
  const auto* world = std::ranges::find_if(kWorlds, [&](auto& w) { return engine.models.World() == w.name; });
  renderer.SetWorld(world == std::end(kWorlds) ? kWorlds[0] : *world, size, palette ? palette.get() : white);
  isNewWorld = true;
}

// ---- things

// Where its shadow falls: streets, lawns and rails are all that moving things are above.
static float GroundBelow(const Appearance& look) {
  constexpr float kStreet = -0.35f, kRail = 0.5f;
  float low = kRail;
  for (auto& mesh : look.model->meshes)
    if (look.Shows(mesh)) EachCorner(mesh.low, mesh.high, look.Place(mesh), [&](vec3 p) { low = std::min(low, p.y); });
  return std::max(low, kStreet);
}

PortView::Thing& PortView::Add(SceneObject& object) {
  object.shown = int(things.size());
  things.push_back(std::make_unique<Thing>(Thing{&object}));
  return *things.back();
}

void PortView::Drop(SceneObject& object) {
  Thing& thing = *things[object.shown];
  Forget(thing);
  if (thing.walks) std::erase(people, &thing);
  if (thing.mover.parts) std::erase(moving, &thing);
  things.back()->object->shown = object.shown;
  std::swap(things[object.shown], things.back());
  things.pop_back();
  object.shown = -1;
}

void PortView::Forget(Thing& thing) {
  renderer.Still().Remove(std::exchange(thing.still, 0));
  renderer.Still().Remove(std::exchange(thing.shadow, 0));
}

void PortView::LookAt(SceneObject& object) {
  const bool dressed = std::exchange(object.changes, 0) & SceneObject::Dress;
  object.World();  // from now on it reports again
  const Model* model = object.GetModel();
  if (dressed || object.shown < 0) {
    const bool isSeen = model && object.IsActiveInTree() && object.IsShown();
    if (isSeen && model->IsEmpty() && modelChanges > 0) Log::WarnOnce("there is no model " + model->name);
    if (!isSeen || model->IsEmpty()) {
      if (object.shown >= 0) Drop(object);
      return;
    }
  }
  Thing& thing = object.shown < 0 ? Add(object) : *things[object.shown];
  Appearance& look = thing.mover.look;
  before = look;
  look.place = object.ModelWorld();
  if (dressed || thing.isNew) {
    look.model = model;
    look.looks = LooksOf(*model, object.Looks());
    look.parts = object.ShownParts();
    object.TakePartPoses(look.poses);
    look.tint = object.Tint();
    const bool isFigure = model->placing == "passenger" || model->placing == "manager";
    thing.mayWalk = isFigure && !look.IsTinted() && look.poses.empty() && look.looks == LooksOf(*model);
    thing.toUpright = glm::inverse(model->Placing());
  }
  if (!WalksOn(thing)) Follow(thing);
  thing.isNew = false;
}

// ---- people

// The crowd takes figures that stand upright at their true size; the others are drawn like any model.
bool PortView::WalksOn(Thing& thing) {
  const auto about = [](float value, float wanted) { return std::abs(value - wanted) < 0.1f; };
  const mat4 stand = thing.mover.look.place * thing.toUpright;
  const bool walks = thing.mayWalk && about(stand[1].y, 1) && about(glm::length(vec3(stand[2])), 1);
  if (walks) {
    thing.body.model = thing.mover.look.model;
    thing.body.feet = stand * vec4(thing.body.model->Feet(), 1);
    thing.body.yaw = glm::degrees(std::atan2(stand[2].x, stand[2].z));
  }
  if (walks == thing.walks) return walks;
  thing.walks = walks;
  if (walks) {
    Forget(thing);
    if (std::exchange(thing.mover.parts, 0)) std::erase(moving, &thing);
    people.push_back(&thing);
    thing.lastFeet = thing.body.feet;
    thing.body.phase = float(thing.object->id);  // not all in step
  } else {
    std::erase(people, &thing);
    thing.isNew = true;
  }
  return walks;
}

// Legs swing with the ground that they cover. People who ride up or down stand still.
void PortView::Walk() {
  constexpr float kSwing = 3.6f;  // radians for 1 u
  constexpr float kLeap = 3;      // u; nobody walks that far between two frames
  constexpr float kEase = 10;     // a second
  const float seconds = float(engine.clock.Played() - std::exchange(drawn, engine.clock.Played()));
  bodies.clear();
  for (Thing* thing : people) {
    DrawnBody& body = thing->body;
    const vec3 way = body.feet - std::exchange(thing->lastFeet, body.feet);
    const float ground = glm::length(vec2(way.x, way.z));
    const bool strides = ground > 0 && ground < kLeap && std::abs(way.y) < 0.15f * ground;
    if (strides) body.phase += ground * kSwing;
    body.walking += (float(strides) - body.walking) * std::min(1.f, seconds * kEase);
    bodies.push_back(body);
  }
}

// ---- still or moving

static uint32_t Differences(const Appearance& a, const Appearance& b) {
  if (a.model != b.model || a.looks != b.looks || a.place != b.place || a.tint != b.tint) return ~0u;
  uint32_t different = a.parts ^ b.parts;
  const auto pose = [](const Appearance& look, size_t part) {
    return part < look.poses.size() ? look.poses[part] : mat4(1);
  };
  for (size_t i = 0; i < a.model->parts.size(); ++i) {
    const int above = a.model->parts[i].above;
    if (pose(a, i) != pose(b, i) || (above >= 0 && different >> above & 1)) different |= 1u << i;
  }
  return different;
}

// A first change is a new place. A second one soon after it is motion: what moves is drawn anew from then on. A thing
// that has moved before counts as moving at once. The still scene knows no tints.
void PortView::Follow(Thing& thing) {
  const uint32_t different = thing.isNew ? ~0u : Differences(before, thing.mover.look);
  if (!different) return;
  SceneObject& object = *thing.object;
  const bool isSoon = engine.clock.Played() - thing.changed < kRest;
  const bool isMotion =
      thing.mover.parts || thing.mover.look.IsTinted() || (thing.isNew ? object.travels : isSoon || object.journeys);
  thing.changed = engine.clock.Played();
  if (isMotion && different & ~thing.mover.parts) {
    if (!thing.mover.parts) moving.push_back(&thing), object.journeys += !thing.isNew;
    thing.mover.parts |= different;
    Divide(thing);
    if (!thing.isNew || object.travels) thing.shadowPlace = before.place[3];
  } else if (!isMotion) {
    Divide(thing);
  }
  if (thing.mover.parts) KeepShadow(thing);
}

// What rests goes into the still scene.
void PortView::Divide(Thing& thing) {
  Forget(thing);
  Appearance rest = thing.mover.look;
  rest.parts &= ~thing.mover.parts;
  if (rest.parts) thing.still = renderer.Still().Add(rest);
  thing.shadowPlace = rest.place[3];
  thing.mover.ground.reset();
  thing.shadowParts = thing.mover.look.parts & thing.mover.parts;
}

void PortView::LayShadow(Thing& thing) {
  renderer.Still().Remove(std::exchange(thing.shadow, 0));
  if (!thing.shadowParts) return;
  Appearance shadow = thing.mover.look;
  shadow.parts = thing.shadowParts;
  thing.shadow = renderer.Still().AddShadow(shadow);
}

// What turns on the spot leaves its shadow in the still scene. Things that leave their place take it along.
void PortView::KeepShadow(Thing& thing) {
  constexpr float kTurning = 0.01f, kBobbing = 0.5f, kSwinging = 1;  // u
  const Appearance& look = thing.mover.look;
  const vec3 way = vec3(look.place[3]) - thing.shadowPlace;
  uint32_t stay = thing.shadowParts;
  if (!thing.mover.ground && (glm::length(vec2(way.x, way.z)) > kTurning || std::abs(way.y) > kBobbing)) {
    thing.mover.ground = GroundBelow(look);
    thing.object->travels = true;
    stay = 0;
  }
  for (size_t i = 0; i < look.poses.size(); ++i)
    if (glm::length(vec3(look.poses[i][3])) > kSwinging) stay &= ~(1u << i);
  if (stay == thing.shadowParts && (thing.shadow || !stay)) return;
  thing.shadowParts = stay;
  LayShadow(thing);
}

// Each return to the still scene paints a part of it anew, so what sets out time and again has to rest longer.
void PortView::Settle() {
  std::erase_if(moving, [this](Thing* thing) {
    const int journeys = thing->object->travels ? kRestless : std::clamp(thing->object->journeys - 1, 0, kRestless);
    const double rest = kRest * (1 << journeys);
    if (engine.clock.Played() - thing->changed < rest || thing->mover.look.IsTinted()) return false;
    thing->mover.parts = 0;
    Divide(*thing);
    return true;
  });
  movers.clear();
  for (Thing* thing : moving) movers.push_back(&thing->mover);
}
