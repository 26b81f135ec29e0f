#pragma once
#include <vector>

#include "engine/tree/Component.h"

class SceneObject;

// A round body that meets others: its object and theirs hear when they begin to touch and when they part. One that is
// hidden just leaves; nobody is told.
class Body : public Component {
public:
  float radius = 0.6f;
  const std::vector<Body*>& Touched() const { return touched; }

  void OnEnable() override;
  void OnDisable() override;
  void Bind(Binder&) override;

private:
  friend class Contacts;
  bool Touches(const Body& other) const;

  SceneObject* place = nullptr;
  vec2 at{0};  // in this frame, seen from above
  bool hasMoved = false;
  std::vector<Body*> touched;
};
