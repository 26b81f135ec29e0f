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

  void Update();                      // looks at what has changed since the last picture
  void Refresh() { layers.clear(); }  // the next picture is all new
  bool HidesPort() const { return curtain; }
  float News() const;        // how much of the screen looks different: 0 to 1, always 1 while the port can be seen
  void Draw(GLuint target);  // onto what is there
  int Calls() const { return quadPainter.calls; }

private:
  // One of the pictures that lie upon each other.
  struct Layer {
    const KeptScreen* screen = nullptr;  // none: this only darkens what is behind it
    int widget = 0;
    glm::mat3 motion{1};
    float alpha = 1;
    float dark = 0;
    bool operator==(const Layer&) const = default;
  };
  void Prepare(ivec2 pixels);
  void Tidy();
  void Gather(const Widget& around, const glm::mat3& motion, float alpha);
  void FindNews();
  void DrawNews(GLuint target);
  void ForgetWhole();
  void DrawSheets(const Target& target);
  void Darken(float opacity, const Target& target);
  void DrawLayers(const Target& target, const Rect& part);
  KeptScreen& Keep(const Widget& widget);

  Engine& engine;
  SpritePages pages;
  Painter painter;
  QuadPainter quadPainter;
  Program show, darken;
  ivec2 pixels{0};
  std::vector<std::unique_ptr<KeptScreen>> kept;
  const Widget* curtain = nullptr;  // the last screen that hides all behind it
  bool isBehind = false;            // what is being looked at
  std::vector<Layer> layers, layersBefore;
  std::vector<Rect> news;  // parts of the canvas that look different
  int calm = 0;            // frames since a layer last moved, while they hide the port
  Texture whole;           // then: what they show together
  GLuint wholeTarget = 0;
  Quads loose;  // of the labels
  int spriteChanges = 0;
  GLuint empty = 0;  // for shapes that need no corners
};
