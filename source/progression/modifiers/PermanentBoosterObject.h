#pragma once
#include "engine/tree/Component.h"

class GameManager;

// The shop of permanent upgrades in the port.
class PermanentBoosterObject : public Component {
public:
  void Init(GameManager& newGame) { game = &newGame; }

private:
  void Bind(Binder&) override;
  void OnPointerClick(const Touch&) override;

  GameManager* game = nullptr;
};
