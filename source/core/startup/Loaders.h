#pragma once
#include "engine/base/Faults.h"
#include "engine/scene/SceneLoader.h"
#include "engine/screen/LayoutLoader.h"
#include "engine/tree/Component.h"

// Builds the port and the screens from their files, as long as the game lives.
class Loaders : public Component {
public:
  explicit Loaders(Engine& engine);

  Object* LoadTemplate(const std::string& file, Object& parent);  // a screen that can be copied

  Faults faults;  // of the content
  const std::shared_ptr<const ClassFields> fields;
  LayoutLoader layouts;
  SceneLoader scene;

private:
  void OnFrame() override;

  double looked = 0;  // s played
};
