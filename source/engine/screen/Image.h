#pragma once
#include <string>

#include "engine/draw/Painter.h"
#include "engine/screen/Widget.h"

// A picture, or a plain rectangle in its colour. A picture that nobody has is a warning and shows nothing.
class Image : public Widget {
public:
  using Widget::Widget;
  enum class Fit { Inside, Over, Stretch };

  bool SetPicture(std::string_view sprite);
  bool SetColor(Color color);
  bool ResetColor();  // to none: the picture as it is
  bool SetGray(bool gray);
  bool SetFit(Fit fit);
  bool SetFlip(bool x, bool y);
  const std::string& Picture() const { return picture; }
  Color GetColor() const { return color; }
  vec2 NativeSize() const override;

protected:
  void Draw(Painter&) const override;
  std::string_view Shown() const;  // the name of its picture, or of the one that a clip has put there
  Brush Look() const;
  void DrawPicture(Painter& painter, std::string_view name) const;

  std::string picture;
  Color color;
  bool colored = false;  // shows its colour, even without a picture
  Fit fit = Fit::Inside;
  bool gray = false, flipX = false, flipY = false;
};

// A picture that is shown as far as its value, 0 to 1: stretched or uncovered in a direction.
class Bar : public Image {
public:
  using Image::Image;
  enum class Direction { Right, Left, Up, Down };
  bool SetValue(float value);
  float Value() const { return value; }

  std::string back;  // a picture under it; a bar lies a little inside
  Direction direction = Direction::Right;
  bool uncovered = false;  // instead of stretched; always when it grows up or down

protected:
  void Draw(Painter&) const override;
  float ShownValue() const;  // where a clip has put it
  float value = 1;
};

// A picture uncovered clockwise from the top.
class Ring : public Bar {
public:
  using Bar::Bar;

protected:
  void Draw(Painter&) const override;
};
