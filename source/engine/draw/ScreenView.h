#pragma once
#include <memory>
#include <vector>

#include "engine/draw/KeptScreen.h"
#include "engine/draw/Painter.h"

class Engine;

// Draws everything flat that the player sees: the labels that hang in the port, and the screens over it.
class ScreenView {
public:
  explicit ScreenView(Engine& engine);
  ~ScreenView();

  void FindCurtain();
  bool HidesPort() const { return curtain; }
  void Draw(GLuint target);  // onto what is there
  int Calls() const { return quadPainter.calls; }

private:
  void Prepare(ivec2 pixels);
  void DrawSheets(const Target& target);
  void Darken(float opacity, const Target& target);
  void DrawScreens(const Widget& around, const glm::mat3& motion, float alpha, const Target& target);
  KeptScreen& Keep(const Widget& widget);

  Engine& engine;
  SpritePages pages;
  Painter painter;
  QuadPainter quadPainter;
  Program show, darken;
  ivec2 pixels{0};
  std::vector<std::unique_ptr<KeptScreen>> kept;
  const Widget* curtain = nullptr;  // the last screen that hides all behind it
  bool isBehind = false;            // what is being drawn
  Quads loose;                      // of the labels
  int spriteChanges = 0;
  GLuint empty = 0;  // for shapes that need no corners
};
