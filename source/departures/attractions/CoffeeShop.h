#pragma once
#include "engine/tree/Component.h"

class Effect;
class GameManager;
class Widget;

// The coffee shop, which steams while coffee time runs and leads to more of it.
class CoffeeShop : public Component {
public:
  void Init(GameManager& game);
  void ActivateCoffee(bool isActive);

  Widget* arrowTutorial = nullptr;

private:
  void Bind(Binder&) override;
  void OnPointerClick(const Touch&) override;

  Effect *particleAds = nullptr, *particleGems = nullptr;  // by what has paid for it
  GameManager* game = nullptr;
};
