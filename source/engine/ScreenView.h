#pragma once
#include <memory>
#include <vector>

#include "engine/KeptScreen.h"
#include "engine/Painter.h"

class Canvas;
class Engine;

// Draws everything flat that the player sees: the labels that hang in the port, and the screens over it.
class ScreenView {
public:
  explicit ScreenView(Engine& engine);
  ~ScreenView();

  void Draw(GLuint target, ivec2 pixels, const std::vector<Canvas*>& sheets = {});  // sheets: far ones first

private:
  void DrawSheets(const Target& target, const std::vector<Canvas*>& sheets);
  void DrawScreens(const Widget& around, const glm::mat3& motion, float alpha, const Target& target);
  KeptScreen& Keep(const Widget& widget, ivec2 pixels);

  Engine& engine;
  Pages pages;
  Painter painter;
  QuadPainter quadPainter;
  Program show;
  std::vector<std::unique_ptr<KeptScreen>> kept;
  Quads loose;
};
