#pragma once
#include <glm/mat3x3.hpp>
#include <optional>

#include "engine/base/Geometry.h"
#include "engine/motion/Pose.h"
#include "engine/tree/Object.h"

class Canvas;
class Data;
class Painter;

// Where a widget lies in its parent, in canvas units with y up. Points are 0..1 from the lower left.
struct Place {
  vec2 at{0.5f}, pivot{0.5f}, xy{0};
  vec2 size{0};                              // 0 or less: the parent's plus this
  bool fitWidth = false, fitHeight = false;  // as large as what the row, column or grid in it takes
  bool likePicture = false;                  // as large as its picture, or as its parent when it has none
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
  bool operator==(const Stack&) const = default;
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
  virtual vec2 NativeSize() const { return vec2(0); }  // of its picture
  Widget* Around() const { return around; }            // its parent, when that is a widget

  // After layout. Asking lays out at once whatever has changed on the way to it.
  Rect InParent() const;              // its rectangle from the parent's lower left corner, before any scale and turn
  Rect Area() const;                  // the same on the canvas
  vec2 Size() const;                  // of that rectangle
  glm::mat3 ToParent() const;         // from its own lower left corner to the parent's, with scale, turn and pose
  glm::mat3 ToScreen() const;         // to screen pixels, with those of all around
  vec2 ScreenPosition() const;        // its pivot in screen pixels
  vec2 FromScreen(vec2 pixel) const;  // a point of the screen, from its own lower left corner
  bool Covers(vec2 screenPoint) const;

  // Counts up whenever something in its rectangle looks different. That it moves, turns or fades as a whole counts for
  // what is around it.
  unsigned Looks() const { return looks; }
  void LayOut() const;  // it and all shown below, as far as needed
  void Redraw() const;  // it looks different, and keeps its place

  float cover = 0;     // opacity of the dark layer over the whole screen behind it; takes all touches
  bool solid = false;  // takes the touches that nothing in front takes

  std::shared_ptr<const Data> line;  // of its layout file; a part's holds what its own file says, too
  bool isCopy = false;               // of a template

protected:
  virtual void Draw(Painter&) const {}  // itself, without its children
  void Rearrange();                     // it or its neighbours may have moved
  void OnParentChanged() override;
  void OnChildrenChanged() override;
  void OnActiveChanged() override;
  virtual vec2 SizeIn(vec2 room) const;  // its own in a parent of this size

private:
  friend class Painter;
  void ArrangeChildren();
  void SettleBox() const;
  void SettleBelow() const;
  void PutChildren() const;
  bool Put(const Rect& newBox) const;
  vec2 SizeOfStack(vec2 room) const;
  std::vector<Widget*> InStack() const;
  const Canvas* CanvasAround() const;

  Widget* around = nullptr;
  Place place;
  Stack stack;
  vec2 scale{1};
  float turn = 0, alpha = 1;
  Pose pose;
  // What the layout has found out; settled when somebody asks.
  mutable Rect box;  // in its parent
  mutable unsigned looks = 0;
  mutable bool untidy = true;       // its children want arranging
  mutable bool untidyBelow = true;  // or those of some widget below
};
