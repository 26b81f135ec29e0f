#pragma once

class SceneObject;

// Whoever draws the port hears what happens in it: nobody needs to ask all things in every frame.
class SceneWatcher {
public:
  virtual void OnChange(SceneObject&) = 0;  // once, until it has looked at the object
  virtual void OnGone(SceneObject&) = 0;

protected:
  ~SceneWatcher() = default;
};
