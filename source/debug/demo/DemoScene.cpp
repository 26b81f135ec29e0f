#include "debug/demo/DemoScene.h"

#include <fstream>
#include <iterator>

#include "core/startup/Loaders.h"
#include "engine/app/Application.h"
#include "ground/lines/LineWayPoints.h"

DemoScene::DemoScene(Application& app) : app(app) {}
DemoScene::~DemoScene() = default;

bool DemoScene::HasBegun() const { return loaders->faults.IsEmpty(); }

// The models of the first world, as the build has made them.
static std::optional<std::string> ReadModel(const std::filesystem::path& packaged, const std::string& file) {
  for (auto& path : {packaged / "../models/model0" / file, packaged / "textures" / file})
    if (std::ifstream found(path, std::ios::binary); found)
      return std::string(std::istreambuf_iterator<char>(found), {});
  return {};
}

void DemoScene::OnCreate() {
  Engine& engine = app.engine;
  engine.models.OpenWorld("0", [root = engine.assets.Path("")](auto& file) { return ReadModel(root, file); });
  engine.view.middle = vec2(0);
  engine.view.size = 24;
  loaders = std::make_unique<Loaders>(engine);
  loaders->scene.Load(app.options.scene, engine.Port(), loaders->faults);
  loaders->faults.Warn();
}

void DemoScene::OnFrame() {
  for (LineWayPoints* line : app.engine.Port().GetAll<LineWayPoints>()) line->DoUpdate();
}
