/*
 * Opens the models and loads the scene named in the options into the port, then moves its lines in
 * every frame. What goes wrong while loading is collected in the loaders' faults, which also
 * decide whether the demo has begun.
 */
#include "debug/demo/DemoScene.h"

#include "core/startup/Loaders.h"
#include "engine/app/Application.h"
#include "engine/base/File.h"
#include "ground/lines/LineWayPoints.h"

DemoScene::DemoScene(Application& app) : app(app) {}
DemoScene::~DemoScene() = default;

// Only to be asked after OnCreate, which makes the loaders.
bool DemoScene::HasBegun() const { return loaders->faults.IsEmpty(); }

void DemoScene::OnCreate() {
  Engine& engine = app.engine;
  const auto models = engine.assets.Path("../models/model0");  // as the build has made them
  engine.models.OpenWorld("0", [models](auto& file) { return File::Read(models / file); });
  engine.view.middle = vec2(0);
  engine.view.size = 24;
  loaders = std::make_unique<Loaders>(engine);
  loaders->scene.Load(app.options.scene, engine.Port(), loaders->faults);
  loaders->faults.Warn();
}

void DemoScene::OnFrame() {
  for (LineWayPoints* line : app.engine.Port().GetAll<LineWayPoints>()) line->DoUpdate();
}
