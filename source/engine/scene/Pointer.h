#pragma once
#include <list>
#include <optional>
#include <vector>

#include "engine/tree/Component.h"

class Engine;
class Scroll;

// What lies under a finger and takes it: a widget, or a thing of the port by its tap box.
struct Hit {
  Object* object = nullptr;
  Component* receiver = nullptr;  // of a tap box, or of a sign in the port
  bool leaving = false;           // a window that is about to go: the finger ends here and nothing hears of it
  bool early = false;             // a careful button that does not answer yet: only its list can be dragged
  explicit operator bool() const { return object; }
};

// Leads each finger to what it touches. Screens lie before the labels of the port, these before its things. The taker
// of a finger keeps it until the end; only a list that begins to scroll takes it over.
class Pointer {
public:
  explicit Pointer(Engine& engine) : engine(engine) {}

  Hit At(vec2 pixel) const;
  Rect Around(Object& thing) const;      // the pixels of all that takes fingers for it, and of its buttons
  bool IsOnScreens(int finger) const;    // a widget has this finger, not the port
  void Drop(const Object& object);       // it, and all below, lose their fingers without a click
  void ForgetTap() { lastTap.reset(); }  // the next one stands for itself, however soon it comes
  void Step(float seconds);

  double windowsChanged = -1;  // s played; when one that covers the screen last came or went

private:
  struct Press {
    int finger = 0;
    vec2 start{0};
    Handle<Object> taker;
    Handle<Scroll> scroll;                   // has taken over
    std::vector<Handle<Component>> hearers;  // innermost first
    bool onScreens = false, inside = true, far = false, over = false;
  };

  struct Tap {
    vec2 at{0};
    Handle<Object> taker;
    bool onScreens = false;
    float ago = 0;  // s
  };

  Hit Find(vec2 pixel) const;
  bool IsOn(const Object& object, vec2 pixel) const;
  bool IsSecondTap(vec2 pixel, bool onScreens);
  void Begin(const Touch& touch);
  void Follow(Press& press, const Touch& touch, float seconds);
  void Move(Press& press, const Touch& touch);
  void StartScroll(Press& press, const Touch& touch, float least);
  void Cross(Press& press, bool inside, const Touch& touch);
  void End(Press& press, const Touch& touch);
  void Cancel(Press& press, const Touch& touch);
  void Tell(const Press& press, void (Component::*hook)(const Touch&), const Touch& touch);
  void TurnWheel();

  Engine& engine;
  std::list<Press> presses;  // hooks may drop some while others are told
  std::optional<Tap> lastTap;
};
