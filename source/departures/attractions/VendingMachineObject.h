#pragma once
#include "engine/tree/Component.h"

class Animator;
class GameManager;

// The vending machine in the port, lit while it has something to give.
class VendingMachineObject : public Component {
public:
  void Init(GameManager& newGame) { game = &newGame; }
  void SetVendingMachine(bool isActive);

private:
  void Bind(Binder&) override;
  void OnPointerClick(const Touch&) override;

  Animator* anim = nullptr;
  GameManager* game = nullptr;
};
