/*
 * Declares the popup through which a candy generator is emptied, boosted and upgraded. ShowPopup
 * and RefreshLayout draw the whole state, DoUpdate keeps timers and buttons current, and the
 * private handlers pass each press on to a manager. The widget pointers start as null and must be
 * bound before Init, which uses the buttons straight away.
 */
#pragma once
#include "ui/frame/Popup.h"

class Animator;
class Bar;
class Button;
class CandyGeneratorManager;
class Text;
// Naming the enum is enough to pass it by value; its values are needed in the source file alone.
enum class BoosterType;

// The machine that makes the sweets of the event: its jar, two boosters, and parts for the next level.
class PopupCandyMachine : public Popup {
public:
  void Init(UIManager& root) override;
  void ShowPopup() override;
  void ClosePopup(bool withAnim) override;
  void DoUpdate(float deltaTime) override;

  void RefreshLayout();
  void UpdateVisualCandyProgress();  // in the jar

  Button* claimButton = nullptr;

private:
  void Bind(Binder&) override;
  void OnPopupClose() override;

  void UpdateCapacityText();
  void UpdateBoosterLayout();
  void UpdateBoosterTimer();
  void UpdateStatusLayout();
  void UpdateUpgradeTimer();

  void OnButtonClaimPressed();
  using Purchase = bool (CandyGeneratorManager::*)(bool isFree);
  // True when an owned booster was used or, with none owned, the given purchase went through. The
  // button is just the place where the particle starts.
  bool UseOrBuy(BoosterType type, const Button& button, Purchase purchase);
  void OnBoosterSpeedPressed();
  void OnBoosterCapacityPressed();
  void OnUpgradeButtonPressed();
  void OnUpgradeAutoFinishButtonPressed();
  void OnUpgradeFinishButtonPressed();

  Button* closeButton = nullptr;
  Button* boosterSpeedButton = nullptr;
  Button* boosterCapacityButton = nullptr;
  Button* upgradeButton = nullptr;
  Button* upgradeAutoFinishButton = nullptr;
  Button* upgradeFinishButton = nullptr;
  Animator* claimButtonAnim = nullptr;
  Text* redCandyCountText = nullptr;
  Text* greenCandyCountText = nullptr;
  Text* blueCandyCountText = nullptr;
  Text* generatorLevelText = nullptr;
  Text* generatorTimerText = nullptr;
  Text* generatorCapacityText = nullptr;
  Text* boosterSpeedDesc = nullptr;
  Text* boosterSpeedPrice = nullptr;
  Text* boosterSpeedTimerText = nullptr;
  Text* boosterCapacityDesc = nullptr;
  Text* boosterCapacityPrice = nullptr;
  Text* boosterCapacityTimerText = nullptr;
  Text* upgradeCapacityCurrent = nullptr;
  Text* upgradeCapacityNext = nullptr;
  // Shows candies per hour, in spite of the name; so does the label for the next level.
  Text* upgradeSpeedPerMinCurrent = nullptr;
  Text* upgradeSpeedPerMinNext = nullptr;
  Text* upgradeTitleText = nullptr;
  Text* upgradeDescText = nullptr;
  Text* upgradeTimeText = nullptr;
  Text* upgradeTimerText = nullptr;
  Text* upgradeButtonPrice = nullptr;
  Text* upgradeAutoFinishPrice = nullptr;
  Widget* generatorIsMax = nullptr;
  Widget* levelIsMax = nullptr;
  Widget* boosterSpeedTimer = nullptr;
  Widget* boosterCapacityTimer = nullptr;
  Widget* upgradeTimerRoot = nullptr;
  Widget* imageCandyTransform = nullptr;
  // Shows the share of the delivery time that is left, from 1 down to 0.
  Bar* upgradeTimerFill = nullptr;
};
