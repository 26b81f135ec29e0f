#pragma once
#include <vector>

#include "engine/tree/Component.h"

class Animator;
class Button;
class Effect;
class GameManager;
class Text;

// The candy machine in the port: how full its jar is, and a button that empties it.
class CandyGeneratorStation : public Component {
public:
  void Init(GameManager& game);
  void UpdateCandyCount();
  void ShowBoosters(bool isFast, bool isLarge);

private:
  void Bind(Binder&) override;
  void OnPointerClick(const Touch&) override;
  void OnClaim();

  GameManager* game = nullptr;

  Text* totalCandytext = nullptr;
  Button* claimButton = nullptr;
  Animator *candyAnimator = nullptr, *jarAnimator = nullptr;
  Effect *particleRedCandy = nullptr, *particleGreenCandy = nullptr, *particleBlueCandy = nullptr;
  std::vector<Effect*> particleSpeed;
};
