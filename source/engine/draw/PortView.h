#pragma once
#include <memory>
#include <vector>

#include "engine/draw/PortRenderer.h"
#include "engine/scene/SceneWatcher.h"

class Engine;

// Follows the things of the port and draws them. What rests stands in the still picture; what moves is drawn anew in
// every frame until it has rested a while; people are a crowd.
class PortView final : public SceneWatcher {
public:
  explicit PortView(Engine& engine);  // with OpenGL ready
  ~PortView();

  void SetQuality(int wanted);           // 1 to 3, see PortRenderer
  void Draw(GLuint target, ivec2 size);  // what the engine's view shows
  const PortRenderer::Counts& Counts() const { return renderer.counts; }

private:
  struct Thing;

  void OnChange(SceneObject& object) override;
  void OnGone(SceneObject& object) override;
  void FollowAll();
  void FitScreen(ivec2 size);
  void FitWorld();

  void LookAt(SceneObject& object);
  Thing& Add(SceneObject& object);
  void Drop(SceneObject& object);
  void Forget(Thing& thing);  // in the still scene
  bool WalksOn(Thing& thing);
  void Follow(Thing& thing);
  void Divide(Thing& thing);
  void LayShadow(Thing& thing);
  void KeepShadow(Thing& thing);
  void Settle();
  void Walk();

  Engine& engine;
  PortRenderer renderer;
  int quality = 2;
  ivec2 screen{0}, wantedScreen{0};
  int framesWanted = 0;
  int modelChanges = -1;
  bool isNewWorld = false;  // until its still picture is complete
  double drawn = 0;         // s played, when the last frame was drawn

  std::vector<SceneObject*> changed;
  Appearance before;  // of the thing that is being looked at
  std::vector<std::unique_ptr<Thing>> things;
  std::vector<Thing*> people, moving;
  std::vector<DrawnBody> bodies;
  std::vector<const Mover*> movers;
};
