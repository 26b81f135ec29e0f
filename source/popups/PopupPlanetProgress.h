/*
 * Declares a popup with separate roots for single and multiple progress items, and a scroll
 * container for milestones. Init overrides that of Popup to add the close handler, and the
 * remaining fields wait for Bind.
 */
#pragma once
#include "ui/Popup.h"

class Animator;
class Bar;
class Button;
class Image;
class Scroll;
class Text;

// The port's level, and what the next one asks for.
class PopupPlanetProgress : public Popup {
public:
  // Calls Popup::Init at its end, so callers need this one call only.
  void Init(UIManager& root) override;
  void RefreshMilestoneProgress(bool /*withAnim*/) {}

private:
  void Bind(Binder&) override;

  Button* buttonClose = nullptr;
  Button* buttonUpgrade = nullptr;
  Button* buttonSeeCounter = nullptr;
  Button* buttonSeeTrain = nullptr;
  Button* buttonSeeRocket = nullptr;
  Image* planetImage = nullptr;
  Text* planetNameText = nullptr;
  Text* planetLevelText = nullptr;
  Text* coinText = nullptr;
  Text* oreText = nullptr;
  Text* buttonLevelupText = nullptr;
  Text* buttonLevelupDescInactive = nullptr;
  Text* buttonLevelupDescActive = nullptr;
  Text* buttonSeeUpgradesCheckin = nullptr;
  Text* buttonSeeUpgradesTrain = nullptr;
  Text* buttonSeeUpgradesRocket = nullptr;
  Text* stationCheckinTitle = nullptr;
  Text* stationTrainTitle = nullptr;
  Text* stationRocketTitle = nullptr;
  Animator* buttonBounceAnim = nullptr;
  Widget* buttonBounceGlow = nullptr;
  Widget* singlePlanetProgressItemRoot = nullptr;
  Widget* multiplePlanetProgressItemRoot = nullptr;
  Widget* singleRocketProgressItemRoot = nullptr;
  Widget* multipleRocketProgressItemRoot = nullptr;
  Widget* MilestoneScrollContainer = nullptr;
  Widget* UnusedMilestoneScrollItemContainer = nullptr;
  Widget* MilestoneBarStart = nullptr;
  // Planet items have one place in the single form and eight in the multiple form; rocket items
  // have one and four. The train has a single pointer and no second form. The empty braces set
  // every place to null, so an unbound one can be told from a bound one.
  Component* singlePlanetProgressItems[1] = {};
  Component* multiplePlanetProgressItems[8] = {};
  Component* trainProgressItem = nullptr;
  Component* singleRocketProgressItems[1] = {};
  Component* multipleRocketProgressItems[4] = {};
  Scroll* MilestoneProgressScrollRect = nullptr;
  Bar* MilestoneBarStartFill = nullptr;
  Component* MilestoneItemPrefab = nullptr;
  Component* MilestoneItemEndPrefab = nullptr;
};
