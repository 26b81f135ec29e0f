#pragma once
#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

// Makes a thing of the port answer taps.
class WorldObjectClick : public Component {
public:
  void SetOnClick(Callback<> callback) { onClick = std::move(callback); }
  void OnPointerClick(const Touch&) override { onClick(); }

protected:
  void Bind(Binder&) override;

private:
  Callback<> onClick;
};
