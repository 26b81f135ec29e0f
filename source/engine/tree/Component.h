#pragma once
#include <string_view>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/tree/Object.h"

class Binder;

// A finger or the mouse.
struct Touch {
  enum Phase { Began, Moved, Stationary, Ended, Cancelled };
  int finger = 0;
  Phase phase = Began;
  vec2 at{0};     // screen pixels from the lower left
  vec2 moved{0};  // since the last frame
};

// What an object is in the game: a gate, a popup, a camera. Its hooks are called by the engine; those that a class
// leaves alone cost nothing. Frame hooks come only while the object is active in the tree.
class Component {
public:
  virtual ~Component() = default;

  Object* object = nullptr;
  Engine& GetEngine() const { return object->GetEngine(); }
  RoutineHandle StartRoutine(Routine routine) { return object->StartRoutine(std::move(routine)); }

  virtual void OnCreate() {}  // once, when all fields are bound; on inactive objects, too
  virtual void OnStart() {}   // once, before the first frame in which the object is active
  virtual void OnEnable() {}
  virtual void OnDisable() {}
  virtual void OnFrame() { hooks &= ~Frame; }
  virtual void OnLateFrame() { hooks &= ~LateFrame; }  // after every OnFrame and routine
  virtual void OnPause(bool /*paused*/) {}
  virtual void OnFocus(bool /*focused*/) {}
  virtual void OnQuit() {}

  // Bodies that touch; both sides hear of it, after the frame's updates.
  virtual void OnContactBegin(Object& /*other*/) {}
  virtual void OnContactEnd(Object& /*other*/) {}

  // Fingers on the object. Down takes the finger; up comes only to the taker, exit if it leaves before.
  virtual void OnPointerDown(const Touch&) {}
  virtual void OnPointerUp(const Touch&) {}
  virtual void OnPointerExit(const Touch&) {}
  virtual void OnPointerClick(const Touch&) {}  // down and up on the same object
  virtual void OnDrag(const Touch&) {}

  // Lists the fields that the layout or the scene fills; see BIND.
  virtual void Bind(Binder&) {}
  // Runs the operation of that name for clips and buttons; see OPERATIONS. False when there is none.
  virtual bool Call(std::string_view /*operation*/) { return false; }

  // What the fields were bound to. Scripts and views find objects by these names.
  struct Field {
    std::string_view name;
    int index = -1;  // place in an array, -1 for a single field
    Object* object = nullptr;
  };
  std::vector<Field> fields;

protected:
  void WantFrames(bool on);  // OnFrame comes only while it is wanted

private:
  friend class Engine;
  friend class Object;
  enum Hook : uint8_t { Frame = 1, LateFrame = 2 };
  uint8_t hooks = Frame | LateFrame;
  bool started = false;
  int number = 0;  // in the order in which they were created
};
