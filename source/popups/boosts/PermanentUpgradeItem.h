#pragma once
#include <string>

#include "engine/tree/Component.h"
#include "progression/modifiers/PermanentBoosterType.h"

class Bar;
class Button;
class EffectParticle;
class GameManager;
class Image;
class Text;
class Widget;

// One of the upgrades that stay: its level, what it gives, and what the next level gives and costs.
class PermanentUpgradeItem : public Component {
public:
  void Initialize(GameManager& game, PermanentBoosterType type, Widget& particleContainer);
  void RefreshLayout();

private:
  void Bind(Binder&) override;
  void UpdateLayoutState(bool hasNext);
  std::string GetLockedText() const;
  std::string Percent(float power) const;
  void OnButtonUpgradePressed();
  void OnUpgradeSuccess();
  void PlayUpgradeSuccessAnimator();

  GameManager* game = nullptr;
  Widget* particles = nullptr;  // where bursts lie over all rows
  PermanentBoosterType type = PermanentBoosterType::CashTruckReward;

  Text *title = nullptr, *levelText = nullptr, *currentValueText = nullptr, *nextValueText = nullptr,
       *gemPriceText = nullptr, *lockedText = nullptr, *maxedText = nullptr, *upgradeText = nullptr;
  Image* boosterIcon = nullptr;
  Bar* levelProgressFill = nullptr;
  Widget *effectRoot = nullptr, *valueArrow = nullptr, *stateLocked = nullptr, *stateActive = nullptr,
         *stateMax = nullptr;
  Button* buttonUpgrade = nullptr;
  EffectParticle* upgradeEffectParticle = nullptr;
};
