/*
 * Sets up a port that can be looked at without the game's managers: services start first, then the
 * land's bundles are opened, then the "port" scene is loaded and its "small" view is shown. A
 * component in the object tree owns the loaders, so they live on after the setup returns and can
 * read changed files again while frames run. Problems found on the way gather in one Faults
 * object, which is reported once at the end.
 */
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
// Field order matters here, because C++ initialises members in the order of their declaration:
// fields reports into faults, layouts takes fields, and scene takes both.
class Loaders : public Component {
public:
  explicit Loaders(Engine& engine)
      : fields(ClassFields::Load(engine.assets, faults)), layouts(engine, fields), scene(engine, layouts, fields) {}

  // A changed file counts while the game runs, so that things can be tuned by looking.
  void OnFrame() override {
    constexpr double kPatience = 0.5;  // s
    const Clock& clock = GetEngine().clock;
    // Skips driven clocks, and reloads at most twice per played second: after a look at 10.0 s the
    // next comes at 10.5 s or later.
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
}  // namespace

// Earth's own land, cars and colours.
static void OpenWorld(Engine& engine) {
  for (const char* bundle : {"model0", "texture0"})
    KVX.Asset->LoadBundle(bundle, engine.assets.Path("../online/zentara/bundle/android/live/1.4.0") / bundle);
  // The callback reads from the two bundles loaded above: names ending in ".png" come from
  // texture0, all others from model0.
  engine.models.OpenWorld("0", [](const std::string& file) {
    const char* bundle = file.ends_with(".png") ? "texture0" : "model0";
    return KVX.Asset->GetText(bundle, file);
  });
}

void VisitPort(Application& app) {
  Engine& engine = app.engine;
  auto& services = engine.Root().Add(std::make_unique<Object>("AppManager")).AddComponent<AppManager>();
  // Without working services nothing further is built.
  if (!services.Init(app.data)) return;
  services.BootUp();
  OpenWorld(engine);

  Object& home = engine.Root().Add(std::make_unique<Object>("loaders"));
  // The cast holds because the component added here is the Loaders just made.
  auto& loaders = static_cast<Loaders&>(home.Add(std::make_unique<Loaders>(engine)));
  loaders.layouts.SetTexts([](const std::string& name) {
    const std::string& text = KVX.Copy->GetCopy(name);
    // The text "null" stands for a missing entry and becomes an empty optional; other texts are
    // copied into the result.
    return text == "null" ? std::nullopt : std::optional(text);
  });
  PlacedObject& port = loaders.scene.Load("port", engine.Port(), loaders.faults);
  loaders.scene.ShowView(port, "small");
  loaders.faults.Warn();
}
