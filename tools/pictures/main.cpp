// Draws a view of the port or of a screen as the game does, without playing it:
//   pictures port/big out.png COFFEE mars        the camera stands there, in that world
//   pictures PopupMap/ready out.png              with nothing in motion
#include <cstdio>

#include "engine/app/Application.h"
#include "engine/base/Faults.h"
#include "engine/base/File.h"
#include "engine/motion/Animator.h"
#include "engine/scene/SceneLoader.h"
#include "engine/screen/Canvas.h"
#include "engine/screen/LayoutLoader.h"
#include "engine/tree/ClassFields.h"
#include "framework/copy/CopyManager.h"

namespace {

void Point(Engine& engine, const std::string& place) {
  std::string fault;
  const Data port = Data::Parse(engine.assets.Read("scene/port.json").value_or("{}"), fault);
  if (port["camera"].Has(place)) engine.view.middle = port["camera"][place].Pair();
}

// Every widget stands where its layout says, and no clip moves it.
void Rest(Widget& screen) {
  for (Widget* widget : screen.GetAll<Widget>()) {
    for (auto& component : widget->Components())
      if (auto* animator = dynamic_cast<Animator*>(component.get())) animator->SetEnabled(false);
    widget->SetPose({});
  }
}

}  // namespace

int main(int count, char** words) {
  if (count < 3) return std::fprintf(stderr, "pictures NAME/VIEW OUT.png [CAMERA [earth | mars | event]]\n"), 2;
  const std::string wanted = words[1], name = wanted.substr(0, wanted.find('/'));
  const std::string view = name == wanted ? "" : wanted.substr(name.size() + 1);
  const std::string world = count > 4 ? words[4] : "earth";
  const int number = world == "event" ? 2 : world == "mars";

  Options options;
  options.script = words[1];  // no window, clocks that move with the frames
  Application app(std::move(options));
  Engine& engine = app.engine;
  const std::string suffix = number == 2 ? "event" : std::to_string(number);
  const auto models = engine.assets.Path("../models/model" + suffix);
  engine.models.OpenWorld(suffix, [models](auto& file) { return File::Read(models / file); });
  if (count > 3) Point(engine, words[3]);

  Faults faults;
  auto fields = ClassFields::Load(engine.assets, faults);
  fields->onlyStandIns = true;
  LayoutLoader layouts(engine, fields);
  SceneLoader scene(engine, layouts, fields);
  layouts.SetWorld(number);
  CopyManager copies(engine.assets, {});
  copies.Init();
  layouts.SetTexts([&](const std::string& identifier) -> std::optional<std::string> {
    const std::string& text = copies.GetCopy(identifier);
    return text == "null" ? std::nullopt : std::optional(text);
  });
  if (name == "port") {
    scene.ShowView(scene.Load(name, engine.Port(), faults), view);
  } else {
    Widget& screen = layouts.Load(name, engine.Screens(), faults);
    layouts.ShowView(screen, Data(view));
    Rest(screen);
  }
  faults.Warn();
  for (int i = 0; i < 12; ++i) app.Step(), app.Draw();  // what rests settles down
  const bool saved = app.Look().Save(words[2]);
  std::filesystem::remove_all(app.data);
  return saved ? 0 : 1;
}
