#pragma once
#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

// Tells somebody else when the clips of its object begin and end: their events name these operations.
class AnimUtility : public Component {
public:
  void Init(Callback<> start, Callback<> finish) { onStart = std::move(start), onFinish = std::move(finish); }
  void AnimStart() { onStart(); }
  void AnimEnd() { onFinish(); }

private:
  void Bind(Binder&) override;
  bool Call(std::string_view operation) override;

  Callback<> onStart, onFinish;
};
