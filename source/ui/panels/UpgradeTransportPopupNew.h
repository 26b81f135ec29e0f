/*
 * Declares the panel for the single train station, which shows its figures beside those of the
 * next level and handles ordering, skipping and installing parts. RefreshAll leads to the private
 * Refresh methods, which copy the train's state into the widgets; the click handlers go the other
 * way and change the game through its managers. The train itself is not stored here but reached
 * through Line().
 */
#pragma once
#include <memory>
#include <optional>

#include "ui/hud/AlertBubble.h"
#include "ui/panels/BoostSigns.h"
#include "ui/panels/ManagerSlot.h"
#include "ui/panels/OrderBlock.h"
#include "ui/panels/StationPanel.h"
#include "ui/panels/TripDisplay.h"

class Bar;
class Button;
class Image;
class Text;
class TransportMilestoneUI;
struct Timer;
struct TransportStationItem;

// The train: its figures, its operator, the parts for its next level.
class UpgradeTransportPopupNew : public StationPanel {
public:
  // Tells the base class which station's upgrade timer this panel belongs to.
  UpgradeTransportPopupNew() : StationPanel(UpgradeTimerStation::Train) {}

  void Init(UIManager& root) override;
  void ShowPopup() override;
  void OnWorldChange() override;

  void RefreshAll() override;
  void SetUpgradeButton();
  // Called after the rise, not to cause it; the new level is read from the train.
  void UpgradeStation();  // the train has risen by a level
  void AnimatePunchLayouts(bool capacity, bool paxPerMin);
  void UpdateCooldown(const std::shared_ptr<Timer>& timer);

  // These three are public, so code outside the panel can reach the widgets; they are null until
  // bound.
  Button* buttonBuyAuto = nullptr;
  Button* buttonActivateUpgrade = nullptr;
  Widget* sparepartContent = nullptr;

private:
  // Polled each frame, so the countdown moves without a full refresh.
  void OnFrame() override { UpdateBuildCountdownTimer(); }
  void UpdateBuildCountdownTimer();
  void OnSlidIn() override;
  void Bind(Binder&) override;

  void ResetTrack();
  void RefreshText();
  void RefreshFigures();
  void RefreshTrain();
  void RefreshPrices();
  void RefreshButton();

  void OnClickUpgradeButton();
  void OnClickSkipBuild();
  void OnClickInstall();
  void OnClickBuyAuto();
  void OnClickDepart();
  void OnClickAssignStaff();

  // A const method that still gives a changeable train, because the manager owns it.
  TransportStationItem& Line() const;
  bool IsLocked() const;  // until the port's next level
  bool IsTop() const;

  AlertBubble alert;
  TripDisplay trip;
  ManagerSlot managerSlot;
  BoostSigns boosts;
  // Filled by Init, once the widgets it is made from exist.
  std::optional<OrderBlock> parts;

  Text* upgradeProcessTitleText = nullptr;
  Text* upgradeProcessDescText = nullptr;
  Text* upgradeLockedText = nullptr;
  Text* servedPaxCountText = nullptr;
  Text* trainNameText = nullptr;
  Text* levelText = nullptr;
  Text* priceText = nullptr;
  Text* oresPriceText = nullptr;
  Text* priceBuyAutoText = nullptr;
  Text* upgradeCountdownText = nullptr;
  Text* upgradeSkipCostText = nullptr;
  Text* upgradeProcessTimeText = nullptr;
  Text* passengerPerMinCountText = nullptr;
  Text* nextPassengerPerMinText = nullptr;
  Text* transportTimeText = nullptr;
  Text* nextTransportTimeText = nullptr;
  Text* transportCapacityText = nullptr;
  Text* nextTransportCapacityText = nullptr;
  Button* buttonSkipUpgrade = nullptr;
  Button* buttonUpgrade = nullptr;
  Button* buttonDepart = nullptr;
  Image* trainHeadImage = nullptr;
  // The array's size is also the longest train the panel can draw; RefreshTrain takes it with
  // std::size.
  Image* trainBodyImage[6] = {};
  Image* trainTailImage = nullptr;
  Image* upgradeProcessDescBG = nullptr;
  Bar* upgradeCountdownSlider = nullptr;
  Widget* sparepartFinishIcon = nullptr;
  Widget* levelMaxObject = nullptr;
  Widget* paxPerMinLayout = nullptr;
  Widget* CapacityLayout = nullptr;
  Widget* upgradeButtonLayout = nullptr;
  Widget* objAutoCollect = nullptr;
  Widget* indicatorCap1 = nullptr;
  Widget* indicatorCap2 = nullptr;
  TransportMilestoneUI* transportMilestoneUI = nullptr;
  // One colour for each build state, in the order SetUpgradeButton lists them.
  Color sparepartOrderColor;
  Color sparepartOrderedColor;
  Color sparepartArrivedColor;
};
