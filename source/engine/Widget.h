#pragma once
#include <optional>

#include "engine/Geometry.h"
#include "engine/Object.h"
#include "engine/Pose.h"

class Painter;

// Where a widget lies in its parent, in canvas units with y up. Points are 0..1 from the lower left.
struct Place {
  vec2 at{0.5f}, pivot{0.5f}, xy{0};
  vec2 size{0};                              // 0 or less: the parent's plus this
  bool fitWidth = false, fitHeight = false;  // as large as what the row, column or grid in it takes
  std::optional<vec4> edges;  // instead of all these: distances left, top, right, bottom from the parent's edges
  bool insideInsets = false;  // instead of all these: the screen without its insets
  bool operator==(const Place&) const = default;
};

// Rows, columns and grids lay their shown children out.
struct Stack {
  enum Kind { None, Row, Column, Grid } kind = None;
  int columns = 3;
  vec2 gap{0};
  float pad = 0;
  float align = 0;  // 0 packs at the start, 0.5 in the middle, 1 at the end
};

// Something on a screen: a place that holds others. Every setter does nothing and answers false when nothing changes.
class Widget : public Object {
public:
  using Object::Object;

  bool SetPosition(vec2 xy);
  bool SetSize(vec2 size);
  bool SetPlace(const Place& place);
  bool SetScale(vec2 scale);
  bool SetTurn(float degrees);  // clockwise
  bool SetAlpha(float alpha);   // with all below as one
  bool SetPose(const Pose& pose) override;
  bool SetStack(const Stack& stack);

  const Place& GetPlace() const { return place; }
  vec2 Position() const { return place.xy; }
  vec2 Scale() const { return scale; }
  float Turn() const { return turn; }
  float Alpha() const { return alpha; }
  const Pose& GetPose() const { return pose; }

  // After layout. Asking lays out at once whatever has changed.
  Rect Area() const;            // its rectangle on the canvas, before any scale and turn
  vec2 ScreenPosition() const;  // its pivot in screen pixels, after them
  bool Covers(vec2 screenPoint) const;

  float cover = 0;     // opacity of the dark layer over the whole screen behind it; takes all touches
  bool solid = false;  // takes the touches that nothing in front takes

protected:
  virtual void Draw(Painter&) const {}  // itself, without its children
  void Redraw();                        // looks different, keeps its place
  void Rearrange();                     // it or its neighbours may have moved
  void OnParentChanged() override;

private:
  friend class Painter;
  Place place;
  Stack stack;
  vec2 scale{1};
  float turn = 0, alpha = 1;
  Pose pose;
};
