#pragma once
#include <map>
#include <memory>
#include <vector>

#include "engine/base/Assets.h"
#include "engine/base/Clock.h"
#include "engine/base/MainThread.h"
#include "engine/base/Random.h"
#include "engine/motion/ClipSets.h"
#include "engine/motion/Tweens.h"
#include "engine/net/Transfers.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Contacts.h"
#include "engine/scene/ModelStore.h"
#include "engine/scene/Pointer.h"
#include "engine/scene/Sheet.h"
#include "engine/screen/Sprites.h"
#include "engine/screen/Typefaces.h"
#include "engine/sound/Sound.h"
#include "engine/tree/Device.h"
#include "engine/tree/Input.h"
#include "engine/tree/Routines.h"

class Canvas;
class Component;
class Object;
class SceneWatcher;

// The running game as the engine sees it: one tree, its clocks, and the order of a frame.
class Engine {
public:
  Engine();
  ~Engine();

  Object& Root() { return *root; }
  Object& Port() { return *port; }        // holds all that stands in the port
  Canvas& Screens() { return *screens; }  // holds all windows and displays
  Assets assets;
  ModelStore models{assets};
  Sprites sprites{assets};
  Typefaces typefaces{assets};
  ClipSets clipSets{assets};
  Clock clock;
  MainThread mainThread;
  Transfers transfers{mainThread};
  Routines routines;
  Tweens tweens;
  Contacts contacts;
  Random random;
  Sound sound{assets, clock};
  Device device;
  Input input;
  Pointer pointer{*this};
  View view;                             // what the player sees of the port
  Sheets sheets;                         // the labels in it
  SceneWatcher* sceneWatcher = nullptr;  // draws it, if anybody does

  // One frame: answers from outside, fingers, OnFrame, routines, tweens, contacts, OnLateFrame; labels follow, and the
  // destroyed objects go.
  void Step(float seconds);
  void Pause(bool paused);  // hooks, routines and tweens stand still
  void Focus(bool focused);
  void Quit();

private:
  friend class Component;
  friend class Object;
  void Created(Component& component);
  void Gone(Component& component);
  void Awake(Component& component);
  template <class Hook>
  void Each(Hook hook);
  void EachFrame(int wanted, void (Component::*hook)());
  void Bury();

  std::unique_ptr<Object> root;
  Object* port;
  Canvas* screens;
  std::vector<Component*> components;  // all that are created; empty places while a pass runs
  std::map<int, Component*> awake;     // by number: the few that frame hooks may come to
  int lastNumber = 0;
  std::vector<Object*> dying;
  bool paused = false, focused = true;
};
