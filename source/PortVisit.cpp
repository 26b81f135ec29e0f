#include "PortVisit.h"

#include "engine/Application.h"
#include "engine/Binder.h"
#include "engine/ClassFields.h"
#include "engine/Faults.h"
#include "engine/LayoutLoader.h"
#include "engine/PlacedObject.h"
#include "engine/SceneLoader.h"
#include "framework/AppManager.h"
#include "framework/AssetBundleManager.h"
#include "framework/CopyManager.h"
#include "framework/KVX.h"

namespace {
class Loaders : public Component {
public:
  explicit Loaders(Engine& engine)
      : fields(ClassFields::Load(engine.assets, faults)), layouts(engine, fields), scene(engine, layouts, fields) {}

  // A changed file counts while the game runs, so that things can be tuned by looking.
  void OnFrame() override {
    constexpr double kPatience = 0.5;  // s
    const Clock& clock = GetEngine().clock;
    if (clock.IsDriven() || clock.Played() < looked + kPatience) return;
    looked = clock.Played();
    layouts.Reload();
    scene.Reload();
    GetEngine().clipSets.Reload();
  }

  Faults faults;
  std::shared_ptr<const ClassFields> fields;
  LayoutLoader layouts;
  SceneLoader scene;

private:
  double looked = 0;  // s played
};

// Moves the view with the ground under the finger, and lets it glide on.
class Look : public Component {
public:
  void OnFrame() override {
    const Input& input = GetEngine().input;
    const auto& touches = input.Touches();
    const bool onPort = !touches.empty() && !GetEngine().pointer.IsOnScreens(touches[0].finger);
    if (touches.size() == 2 && onPort)
      Pinch(touches[0], touches[1]);
    else if (touches.size() == 1 && onPort)
      Pan(touches[0]);
    else
      Glide();
    if (input.wheel != 0) Zoom(GetEngine().view.size - kNotch * input.wheel, input.wheelAt);
  }

  void Bind(Binder& bind) override {
    bind("mainCamera", mainCamera);
    bind("minPosX", minPosX);
    bind("maxPosX", maxPosX);
    bind("minPosZ", minPosZ);
    bind("maxPosZ", maxPosZ);
    bind("camSpeed", camSpeed);
    bind("orthoZoomMin", orthoZoomMin);
    bind("orthoZoomMax", orthoZoomMax);
    bind("orthoZoomDefault", orthoZoomDefault);
    bind("orthoZoomSpeed", orthoZoomSpeed);
    bind("useOrthographicsCamera", useOrthographicsCamera);
  }

private:
  static constexpr float kNotch = 2;  // u

  vec3 Ground(vec2 pixel) { return GetEngine().view.ToGround(pixel, GetEngine().device.pixels); }

  void MoveBy(vec2 way) {
    vec2& middle = GetEngine().view.middle;
    middle = glm::clamp(middle + way, vec2(minPosX, minPosZ), vec2(maxPosX, maxPosZ));
  }
  void Pan(const Touch& touch) {
    const vec3 way = Ground(touch.at - touch.moved) - Ground(touch.at);
    MoveBy({way.x, way.z});
    speed = glm::mix(speed, vec2(way.x, way.z), 0.4f);
  }
  void Glide() {
    MoveBy(speed);
    speed *= 1 - camSpeed * 0.5f * GetEngine().clock.Frame();
    if (glm::length(speed) < 0.001f) speed = vec2(0);
  }
  void Pinch(const Touch& a, const Touch& b) {
    const float before = glm::distance(a.at - a.moved, b.at - b.moved), now = glm::distance(a.at, b.at);
    if (now > 0) Zoom(GetEngine().view.size * before / now, (a.at + b.at) * 0.5f);
    speed = vec2(0);
  }
  void Zoom(float size, vec2 about) {
    const vec3 before = Ground(about);
    GetEngine().view.size = glm::clamp(size, orthoZoomMin, orthoZoomMax);
    const vec3 way = before - Ground(about);
    MoveBy({way.x, way.z});
  }

  vec2 speed{0};  // u in a frame
  Object* mainCamera = nullptr;
  float minPosX = -12, maxPosX = 12, minPosZ = -12, maxPosZ = 12, camSpeed = 10;
  float orthoZoomMin = 10, orthoZoomMax = 42, orthoZoomDefault = 37, orthoZoomSpeed = 0.5f;
  bool useOrthographicsCamera = true;
};
const bool registered = Classes::Register<Look>("CameraController");
}  // namespace

// Earth's own land, cars and colours.
static void OpenWorld(Engine& engine) {
  for (const char* bundle : {"model0", "texture0"})
    KVX.Asset->LoadBundle(bundle, engine.assets.Path("../online/zentara/bundle/android/live/1.4.0") / bundle);
  engine.models.OpenWorld("0", [](const std::string& file) {
    const char* bundle = file.ends_with(".png") ? "texture0" : "model0";
    return KVX.Asset->GetText(bundle, file);
  });
}

void VisitPort(Application& app) {
  Engine& engine = app.engine;
  auto& services = engine.Root().Add(std::make_unique<Object>("AppManager")).AddComponent<AppManager>();
  if (!services.Init(app.data)) return;
  services.BootUp();
  OpenWorld(engine);

  Object& home = engine.Root().Add(std::make_unique<Object>("loaders"));
  auto& loaders = static_cast<Loaders&>(home.Add(std::make_unique<Loaders>(engine)));
  loaders.layouts.SetTexts([](const std::string& name) {
    const std::string& text = KVX.Copy->GetCopy(name);
    return text == "null" ? std::nullopt : std::optional(text);
  });
  PlacedObject& port = loaders.scene.Load("port", engine.Port(), loaders.faults);
  loaders.scene.ShowView(port, "small");
  loaders.faults.Warn();
}
