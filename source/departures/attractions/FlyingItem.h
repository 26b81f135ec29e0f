#pragma once
#include "engine/tree/Component.h"

class Animator;
class GameManager;
class SceneObject;

// A cash truck: it drives in when it is shown, and off when it has paid.
class FlyingItem : public Component {
public:
  void Init(GameManager& game, int slot, const SceneObject& bay);
  void Hide();      // drives off
  void Inactive();  // is gone

private:
  void SetClickable(bool on);
  void Bind(Binder&) override;
  bool Call(std::string_view operation) override;
  void OnPointerClick(const Touch&) override;

  Animator* anim = nullptr;
  GameManager* game = nullptr;
  int id = 0;  // its bay
  bool canClick = false;
};
