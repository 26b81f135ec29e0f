#include "engine/tree/Engine.h"

#include <algorithm>

#include "engine/screen/Canvas.h"
#include "engine/tree/Component.h"
#include "engine/tree/Object.h"

Engine::Engine() : root(std::make_unique<Object>("root")) {
  root->Attach(*this);
  root->Create();
  root->UpdateActive();
  port = &root->Add(std::make_unique<Object>("port"));
  screens = static_cast<Canvas*>(&root->Add(std::make_unique<Canvas>("screens")));
}

Engine::~Engine() { root.reset(); }  // first: it speaks to the rest while it goes

void Engine::Created(Component& component) {
  component.number = ++lastNumber;
  components.push_back(&component);
}

void Engine::Awake(Component& component) {
  if (component.hooks) awake.emplace(component.number, &component);
}

void Component::WantFrames(bool on) {
  hooks = on ? hooks | Frame : hooks & ~Frame;
  if (on && number) GetEngine().Awake(*this);
}

void Engine::Gone(Component& component) {
  auto place = std::ranges::find(components, &component);
  if (place != components.end()) *place = nullptr;
  if (auto known = awake.find(component.number); known != awake.end()) known->second = nullptr;
}

// Hooks may create and destroy components: new ones wait for the next pass, places of gone ones are left out.
template <class Hook>
void Engine::Each(Hook hook) {
  for (size_t i = 0, count = components.size(); i < count; ++i)
    if (components[i]) hook(*components[i]);
}

// Components that are hidden or want no more frames drop out here, and come back when that changes.
void Engine::EachFrame(int wanted, void (Component::*hook)()) {
  const int newest = lastNumber;
  for (auto next = awake.begin(); next != awake.end() && next->first <= newest;) {
    Component* component = next->second;
    if (!component || !component->hooks || !component->object->IsActiveInTree()) {
      next = awake.erase(next);
      continue;
    }
    if (component->hooks & wanted) (component->*hook)();
    ++next;
  }
}

void Engine::Step(float seconds) {
  mainThread.Deliver();
  if (paused) return;
  clock.Step(seconds);
  input.Step();
  pointer.Step(seconds);
  EachFrame(Component::Frame, &Component::OnFrame);
  routines.Step(seconds);
  tweens.Step(seconds);
  contacts.Step();
  EachFrame(Component::LateFrame, &Component::OnLateFrame);
  sheets.Follow();
  Bury();
}

void Engine::Bury() {
  while (!dying.empty()) {  // an object takes those below it out of the list when it goes
    Object* object = dying.back();
    object->parent->Release(*object);
  }
  std::erase(components, nullptr);
}

void Engine::Pause(bool on) {
  if (paused == on) return;
  paused = on;
  sound.Pause(on);
  Each([on](Component& c) { c.OnPause(on); });
}

void Engine::Focus(bool on) {
  if (std::exchange(focused, on) == on) return;
  Each([this](Component& c) { c.OnFocus(focused); });
}

// What came last ends first: the game, which saves, hears of the end after all that stands in front of it.
void Engine::Quit() {
  for (size_t i = components.size(); i-- > 0;)
    if (components[i]) components[i]->OnQuit();
}
