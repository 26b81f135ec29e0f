#include "core/startup/Loaders.h"

#include "engine/screen/Widget.h"
#include "engine/tree/ClassFields.h"
#include "engine/tree/Engine.h"

Loaders::Loaders(Engine& engine)
    : fields(ClassFields::Load(engine.assets, faults)), layouts(engine, fields), scene(engine, layouts, fields) {}

Object* Loaders::LoadTemplate(const std::string& file, Object& parent) {
  Object& made = layouts.Load(file, parent);
  made.SetBlueprint(std::make_shared<const Object::Blueprint>(
      [this, file](Object& under, const Object&) -> Object& { return layouts.Load(file, under); }));
  return &made;
}

// A changed file counts while the game runs, so that things can be tuned by looking.
void Loaders::OnFrame() {
  constexpr double kPatience = 0.5;  // s
  const Clock& clock = GetEngine().clock;
  if (clock.IsDriven() || clock.Played() < looked + kPatience) return;
  looked = clock.Played();
  layouts.Reload();
  scene.Reload();
  GetEngine().clipSets.Reload();
}
