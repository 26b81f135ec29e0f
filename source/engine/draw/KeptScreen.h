#pragma once
#include <glm/mat3x3.hpp>
#include <utility>
#include <vector>

#include "engine/draw/Gl.h"
#include "engine/draw/Painter.h"
#include "engine/draw/QuadPainter.h"

// A window or display as a finished picture. When something in it changes, only that spot is drawn anew; when it
// slides, pops or fades as a whole, the picture does.
class KeptScreen {
public:
  explicit KeptScreen(ivec2 pixels);  // takes memory for a picture once there is something to show
  ~KeptScreen();
  KeptScreen(const KeptScreen&) = delete;

  void Update(const Widget& widget, const Rect& canvas, Painter& painter, QuadPainter& quadPainter, SpritePages& pages);
  void Rehearse(const Quads& quads, QuadPainter& quadPainter) const;  // draws for nobody to see
  void Show(const glm::mat3& motion, float alpha, const Target& target, Program& program) const;

  bool HasPicture() const { return target; }
  void MakePicture(QuadPainter& quadPainter);
  void TakePicture(KeptScreen& from) { std::swap(picture, from.picture), std::swap(target, from.target); }
  bool IsBlank() const { return !cellCount; }
  const std::vector<Rect>& Changes() const { return changes; }  // of the picture, by the last update

  int widget = 0;  // whose picture it is: its id
  int unused = 0;  // frames since it was shown
  int blank = 0;   // and since it had anything to show

private:
  void NoteChanges();
  void Changed(const Quads& quads, size_t owner);
  void Changed(Rect area);
  void FindCells(const Rect& canvas);

  ivec2 size;
  Texture picture;
  GLuint target = 0, cells = 0, buffer = 0;
  int cellCount = 0;
  Rect shown;
  vec2 corner{0};  // where the widget lay when it was drawn
  unsigned looks = 0;
  bool again = true;
  Quads now, before;
  std::vector<Rect> changes;
  std::vector<vec4> used;
  std::vector<bool> touched;
};
