/*
 * Declares the train's panel, the middle one of the three station panels. Figures, buttons, the
 * pictures of the train and the state of its next upgrade lie side by side as private pointers.
 * They are null until Bind has filled them, and the methods that other code calls are public.
 */
#pragma once
#include <memory>

#include "ui/StationPanel.h"

// Only pointers to these are held, so their names suffice and the engine's headers stay out of
// whatever includes this one.
class Bar;
class Button;
class Image;
class Ring;
class Text;
struct Timer;

// The train: its figures, its operator, the parts for its next level.
class UpgradeTransportPopupNew : public StationPanel {
public:
  // Panel 1, between gates and rockets. MenuHandler::ShowTransportPopup slides to the same number.
  UpgradeTransportPopupNew() : StationPanel(1) {}

  void RefreshAll() {}
  void SetUpgradeButton() {}
  void UpgradeStation(bool /*showEffect*/) {}  // it has risen by a level
  void AnimatePunchLayouts(bool /*capacity*/, bool /*paxPerMin*/) {}
  void UpdateCooldown(const std::shared_ptr<Timer>& /*timer*/, bool /*transporting*/) {}

private:
  // Defined through the BIND list in UpgradeTransportPopupNew.cpp, which has to name each part
  // declared below.
  void Bind(Binder&) override;

  Text* titleText = nullptr;
  Text* servedPaxText = nullptr;
  Text* capacityTitleText = nullptr;
  Text* passengerPerMinTitleText = nullptr;
  Text* travelTimeTitleText = nullptr;
  Text* upgradeButtonTitleText = nullptr;
  Text* managerButtonTitleText = nullptr;
  Text* autoButtonTitleText = nullptr;
  Text* autoButtonTitle1Text = nullptr;
  Text* departButtonTitleText = nullptr;
  Text* upgradeActivateBtnTitleText = nullptr;
  Text* upgradeSkipBtnTitleText = nullptr;
  Text* upgradeProcessTitleText = nullptr;
  Text* upgradeProcessDescText = nullptr;
  Text* upgradeLockedText = nullptr;
  Text* servedPaxCountText = nullptr;
  Text* alertText = nullptr;
  Text* trainNameText = nullptr;
  Text* levelText = nullptr;
  Text* cooldownText = nullptr;
  Text* cooldownAltText = nullptr;
  Text* priceText = nullptr;
  Text* oresPriceText = nullptr;
  Text* priceBuyAutoText = nullptr;
  Text* upgradeCountdownText = nullptr;
  Text* upgradeSkipCostText = nullptr;
  Text* upgradeProcessTimeText = nullptr;
  // From here to nextTransportCapacityText, a present figure is followed by the one for the next
  // level.
  Text* passengerPerMinCountText = nullptr;
  Text* nextPassengerPerMinText = nullptr;
  Text* transportTimeText = nullptr;
  Text* nextTransportTimeText = nullptr;
  Text* transportCapacityText = nullptr;
  Text* nextTransportCapacityText = nullptr;
  Text* buttonOpenPlanetProgressDesc = nullptr;
  Button* alertIndicator = nullptr;
  Button* alertMessage = nullptr;
  Button* researchIndicator = nullptr;
  Button* buttonActivateUpgrade = nullptr;
  Button* buttonSkipUpgrade = nullptr;
  Button* buttonUpgrade = nullptr;
  Button* buttonBuyAuto = nullptr;
  Button* buttonHire = nullptr;
  Button* buttonHired = nullptr;
  Button* buttonDepart = nullptr;
  Button* buttonOpenPlanetProgress = nullptr;
  Image* trainHeadImage = nullptr;
  // The train is drawn from a head, up to six bodies and a tail. The places start as null, so a
  // loop over them should expect gaps unless all six are bound.
  Image* trainBodyImage[6] = {};
  Image* trainTailImage = nullptr;
  Image* upgradeProcessDescBG = nullptr;
  // A Ring for the cooldown, but a Bar for the upgrade countdown below: they are different types
  // and cannot be swapped.
  Ring* cooldownImage = nullptr;
  Bar* upgradeCountdownSlider = nullptr;
  Widget* alertObject = nullptr;
  Widget* trainGroupTransform = nullptr;
  Widget* cooldownLayout = nullptr;
  Widget* sparepartFinishIcon = nullptr;
  Widget* sparepartContent = nullptr;
  Widget* levelMaxObject = nullptr;
  Widget* paxPerMinLayout = nullptr;
  // The capital letter is part of the name, and the BIND entry repeats it.
  Widget* CapacityLayout = nullptr;
  Widget* upgradeButtonLayout = nullptr;
  Widget* objAutoCollect = nullptr;
  Widget* indicatorUpperHighlight = nullptr;
  Widget* indicatorCap1 = nullptr;
  Widget* indicatorCap2 = nullptr;
  Widget* indicatorTime = nullptr;
  Widget* indicatorButtonHighlight = nullptr;
  Widget* indicatorDiscount1 = nullptr;
  Widget* indicatorDiscount2 = nullptr;
  Component* transportMilestoneUI = nullptr;
  Component* selectedManager = nullptr;
  // Declared apart from the rocket panel's three colours of the same names; setting one panel's
  // leaves the other's as they are.
  Color sparepartOrderColor;
  Color sparepartOrderedColor;
  Color sparepartArrivedColor;
};
