#pragma once
#include "engine/screen/Canvas.h"
#include "engine/tree/Engine.h"

// A place for a button, with its middle at this share of the screen.
inline Widget& AddSpot(Engine& engine, vec2 middle) {
  auto spot = std::make_unique<Widget>();
  spot->SetPlace({.at = middle, .size = {300, 100}});
  return static_cast<Widget&>(engine.Screens().Add(std::move(spot)));
}
