#pragma once
#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

// Tells others when the clips of its object begin and end: the events of the clips name these operations.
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
