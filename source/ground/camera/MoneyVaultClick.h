#pragma once
#include "engine/tree/Component.h"

class GameManager;

// The vault that offers more income for the time away.
class MoneyVaultClick : public Component {
public:
  void Init(GameManager& newGame) { game = &newGame; }
  void OnClick();

private:
  void Bind(Binder&) override;
  void OnPointerClick(const Touch&) override { OnClick(); }

  GameManager* game = nullptr;
};
