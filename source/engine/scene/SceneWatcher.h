#pragma once

class SceneObject;

// Tells the renderer what happens in the port, so that it need not ask everything in every frame.
class SceneWatcher {
public:
  virtual void OnChange(SceneObject&) = 0;  // once, until it has looked at the object
  virtual void OnGone(SceneObject&) = 0;

protected:
  ~SceneWatcher() = default;
};
