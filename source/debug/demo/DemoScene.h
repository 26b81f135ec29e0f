#pragma once
#include <memory>

#include "engine/tree/Component.h"

class Application;
class Loaders;

// Shows a scene file by itself, without the game, and keeps its walking lines going.
class DemoScene : public Component {
public:
  explicit DemoScene(Application& app);
  ~DemoScene() override;
  bool HasBegun() const;  // not when there is no such scene

private:
  void OnCreate() override;
  void OnFrame() override;

  Application& app;
  std::unique_ptr<Loaders> loaders;
};
