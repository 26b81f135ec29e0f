/*
 * Declares the panel that shows one rocket at a time, with the parts for its build, launch and
 * upgrade states side by side in one object. It builds on StationPanel, which makes it one of
 * three panels that slide into each other's place. The part pointers are private and start as
 * null; only Bind fills them, so code that follows one must run after binding.
 */
#pragma once
#include <memory>

#include "ui/StationPanel.h"

// Forward declarations are enough for pointers and keep the engine's headers out of everything
// that includes this panel. Code that calls into one of these types must include its header.
class Bar;
class Button;
class Image;
class Ring;
class SwipeReceiver;
class Text;
// A reference to a shared_ptr may name an incomplete type, so Timer needs no header here either.
struct Timer;

// The rockets, one at a time: build, launch, and order the parts for the next level.
class UpgradeRocketPopupNew : public StationPanel {
public:
  // The place among the station panels: 0 gates, 1 train, 2 rockets. MenuHandler::ShowRocketPopup
  // passes the same 2 to SlideToPanel, so the two must change together.
  UpgradeRocketPopupNew() : StationPanel(2) {}

  using Popup::ShowPopup;
  void ShowPopupAt(int /*rocketIndex*/, bool /*useDefaultAnim*/) { ShowPopup(); }
  void RefreshAll() {}
  void SetUpgradeButton(bool /*isPurchase*/) {}
  void UpgradeStation(bool /*isPurchase*/, bool /*showEffect*/) {}
  void AnimatePunchLayouts(bool /*capacity*/, bool /*paxPerMin*/) {}
  // Takes the pointer by reference, so the call itself adds no owner to the timer.
  void UpdateCooldown(const std::shared_ptr<Timer>& /*timer*/, bool /*launching*/) {}

  // Public and counted from 0. It is not in the BIND list, so binding does not set it.
  int rocketIndex = 0;

private:
  // The definition comes from the BIND list in UpgradeRocketPopupNew.cpp; a part added below needs
  // an entry there.
  void Bind(Binder&) override;

  Text* titleText = nullptr;
  Text* totalPaxCount = nullptr;
  Text* rocketCount = nullptr;
  Text* alertText = nullptr;
  Text* rocketNameText = nullptr;
  Text* levelText = nullptr;
  Text* launchButtonText = nullptr;
  Text* cooldownText = nullptr;
  Text* cooldownAltText = nullptr;
  Text* requirementText = nullptr;
  Text* buildTitleText = nullptr;
  Text* buildDesc = nullptr;
  Text* buildButtonTitleText = nullptr;
  Text* buildPriceText = nullptr;
  Text* buildOrePriceText = nullptr;
  Text* buildButtonTimeText = nullptr;
  Text* skipBuildButtonTitleText = nullptr;
  Text* skipBuildPrice = nullptr;
  Text* buildTimerText = nullptr;
  Text* openButtonText = nullptr;
  // Figures come in pairs, a present one and a next one: passengers per minute, process time and
  // capacity.
  Text* passengerPerMinText = nullptr;
  Text* nextPassengerPerMinText = nullptr;
  Text* processTimeText = nullptr;
  Text* nextProcessTimeText = nullptr;
  Text* capacityCountText = nullptr;
  Text* nextCapacityText = nullptr;
  Text* buttonBuyAutoPrice = nullptr;
  Text* capacityTitleText = nullptr;
  Text* passengerPerMinTitleText = nullptr;
  Text* travelTimeTitleText = nullptr;
  Text* autoButtonTitleText = nullptr;
  Text* buttonHireTitleText = nullptr;
  Text* levelMaxedText = nullptr;
  Text* upgradeButtonPrice = nullptr;
  Text* upgradeButtonOrePrice = nullptr;
  Text* upgradeTimerText = nullptr;
  Text* upgradeSkipCostText = nullptr;
  Text* upgradeButtonTimeText = nullptr;
  Text* upgradeDescText = nullptr;
  Text* upgradeLockedText = nullptr;
  Text* upgradeBlockTitle = nullptr;
  Text* upgradeButtonTitle = nullptr;
  Text* skipUpgradeButtonTitle = nullptr;
  Text* activateUpgradeButtonTitle = nullptr;
  Text* buttonOpenPlanetProgressDesc = nullptr;
  Button* alertIndicator = nullptr;
  Button* alertMessage = nullptr;
  Button* researchIndicator = nullptr;
  Button* leftButton = nullptr;
  Button* rightButton = nullptr;
  Button* launchButton = nullptr;
  Button* buildButton = nullptr;
  Button* skipBuildButton = nullptr;
  Button* openButton = nullptr;
  Button* buttonBuyAuto = nullptr;
  Button* buttonHire = nullptr;
  Button* buttonHired = nullptr;
  Button* upgradeButton = nullptr;
  Button* activateUpgradeButton = nullptr;
  Button* skipUpgradeButton = nullptr;
  // The gates and train panels carry a member of this name too, along with its Desc text and a
  // researchIndicator. Each panel has its own, so a change to one does not reach the others.
  Button* buttonOpenPlanetProgress = nullptr;
  Image* upgradeDescBackground = nullptr;
  Ring* cooldownImage = nullptr;
  Bar* buildTimerBar = nullptr;
  Bar* upgradeTimerSlider = nullptr;
  Widget* alertObject = nullptr;
  Widget* autoDepartIndicator = nullptr;
  // Two separate widgets, not one with a flag: whoever switches the state has to set both.
  Widget* locked = nullptr;
  Widget* unlocked = nullptr;
  Widget* requirementBlock = nullptr;
  Widget* buildBlock = nullptr;
  Widget* upgradeBlockContent = nullptr;
  Widget* upgradeButtonLayout = nullptr;
  Widget* upgradeFinishMarker = nullptr;
  Widget* capacityLayout = nullptr;
  Widget* paxPerMinLayout = nullptr;
  Widget* cooldownLayout = nullptr;
  Widget* indicatorUpperHighlight = nullptr;
  Widget* indicatorCap1 = nullptr;
  Widget* indicatorCap2 = nullptr;
  // The train panel has the other indicator widgets but not this one, so code shared by the two
  // cannot count on it.
  Widget* indicatorLowerHighlight = nullptr;
  Widget* indicatorTime = nullptr;
  Widget* indicatorButtonHighlight = nullptr;
  Widget* indicatorDiscount1 = nullptr;
  Widget* indicatorDiscount2 = nullptr;
  Component* layout = nullptr;
  // A fixed array whose four places start as null. A longer row needs a new size here, while the
  // BIND entry stays the same.
  Component* selectors[4] = {};
  SwipeReceiver* swipeReceiver = nullptr;
  Component* milestoneUi = nullptr;
  Component* selectedManager = nullptr;
  // Colours are bound like the parts, so they can come from the content and need no change in
  // code.
  Color lockedTextColor;
  Color unlockedTextColor;
  // The three stages of a spare part, ordered, under way and arrived, have a colour each. The
  // train panel declares the same three for itself, so a new look has to be set in both.
  Color sparepartOrderColor;
  Color sparepartOrderedColor;
  Color sparepartArrivedColor;
};
