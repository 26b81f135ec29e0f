#pragma once
#include "engine/tree/Component.h"

class GameManager;
class UIManager;
class Widget;

// A part of the screens that is shown and hidden as a whole. The interface root initializes all that it holds, and
// calls each of the other hooks for those that UIManager.cpp lists.
class BaseUI : public Component {
public:
  virtual void Init(UIManager& root);  // the content is there; the managers are not ready yet
  virtual void LateInit() {}           // every manager is ready
  virtual void DoUpdate(float /*deltaTime*/) {}
  virtual void OnWorldChange() {}
  virtual void Reset() {}         // the player's data has been replaced
  virtual void OnBackButton() {}  // this was opened last

  void MoveTo(vec2 pixel);  // of the screen

  UIManager* uiManager = nullptr;
  GameManager* game = nullptr;
  Widget* rectTransform = nullptr;

protected:
  void OnCreate() override;
  virtual void Show();
  virtual void Hide();
};
