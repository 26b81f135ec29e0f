/*
 * Declares the panel that shows one rocket at a time, chosen by rocketIndex, with separate blocks
 * for building a rocket and for raising its level. Buttons and swipes come in through the private
 * OnClick and OnSwipe handlers, while the public Refresh, Set and Update methods let other code
 * bring the display up to date. The widget pointers start out null and parts starts out empty, so
 * binding and Init have to come before any method that uses them.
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

// Only pointers and references to these types appear below, so their names are enough here.
// AlertBubble, TripDisplay, ManagerSlot, BoostSigns and OrderBlock are held by value or in an
// optional and need their full headers.
class Bar;
class Button;
class HorizontalRocketLayout;
class HorizontalRocketSelector;
class Image;
class RocketMilestoneUI;
class SwipeReceiver;
class Text;
struct RocketItem;
struct Timer;

// The rockets, one at a time: build, launch, and order the parts for the next level.
class UpgradeRocketPopupNew : public StationPanel {
public:
  UpgradeRocketPopupNew() : StationPanel(UpgradeTimerStation::Rocket) {}

  void Init(UIManager& root) override;
  void ShowPopupAt(int index, bool useDefaultAnim);
  void OnWorldChange() override;

  void SetRocketItem(int index);  // nothing when there is no such rocket
  void RefreshAll() override;
  // isPurchase has no default, here or in UpgradeStation and the click handlers that take it, so a
  // caller has to say which of the two cases it means.
  void SetUpgradeButton(bool isPurchase);
  void UpgradeStation(bool isPurchase);  // the rocket has been opened, or has risen by a level
  void AnimatePunchLayouts(bool capacity, bool paxPerMin);
  void UpdateCooldown(const std::shared_ptr<Timer>& timer);

  // Assigning this directly runs none of SetRocketItem's code.
  int rocketIndex = 0;
  Button* buttonBuyAuto = nullptr;

private:
  void OnFrame() override { UpdateBuildCountdownTimer(); }
  void UpdateBuildCountdownTimer();
  void OnSlidIn() override;
  void Bind(Binder&) override;

  void RefreshText();
  void RefreshFigures();
  void RefreshPrices();
  void RefreshButton();
  void RefreshIndicators();
  void UpdateHorizontalSelectors();
  void ShowBuildBlock();
  void ShowUpgradeBlock();
  void UpdateConstruction();

  void OnClickUpgradeButton(bool isPurchase);
  void BuyForGems();
  void OnClickSkipBuild(bool isPurchase);
  void OnClickInstall();
  void OnClickBuyAuto();
  void OnClickManage();
  void OnClickHire();
  // Kept because OnSwipeFinish is handed only the end point; a swipe's direction and length need
  // both.
  void OnSwipeStart(vec2 at) { swipeStart = at; }
  void OnSwipeFinish(vec2 at);
  void Celebrate();

  // Const for the panel only: the rocket itself can be changed through the reference.
  RocketItem& Rocket() const;  // the chosen one
  int RocketCount() const;
  bool IsFree() const;
  bool IsLocked(const RocketItem& rocket) const;  // until the port's next level
  bool IsTop(const RocketItem& rocket) const;
  bool CanBuy(const RocketItem& rocket) const;

  AlertBubble alert;
  TripDisplay trip;
  ManagerSlot managerSlot;
  BoostSigns boosts;
  // Empty until emplaced, because an OrderBlock is made from existing widgets and the pointers
  // below are null at construction. Using it through -> while empty is undefined behaviour.
  std::optional<OrderBlock> parts;
  vec2 swipeStart{0};

  // Plain pointers that the panel does not delete; it declares no destructor.
  Text* totalPaxCount = nullptr;
  Text* rocketCount = nullptr;
  Text* rocketNameText = nullptr;
  Text* levelText = nullptr;
  Text* requirementText = nullptr;
  Text* buildDesc = nullptr;
  Text* buildPriceText = nullptr;
  Text* buildOrePriceText = nullptr;
  Text* buildButtonTimeText = nullptr;
  Text* skipBuildPrice = nullptr;
  Text* buildTimerText = nullptr;
  Text* passengerPerMinText = nullptr;
  Text* nextPassengerPerMinText = nullptr;
  Text* processTimeText = nullptr;
  Text* nextProcessTimeText = nullptr;
  Text* capacityCountText = nullptr;
  Text* nextCapacityText = nullptr;
  Text* buttonBuyAutoPrice = nullptr;
  Text* levelMaxedText = nullptr;
  Text* upgradeButtonPrice = nullptr;
  Text* upgradeButtonOrePrice = nullptr;
  Text* upgradeTimerText = nullptr;
  Text* upgradeSkipCostText = nullptr;
  Text* upgradeButtonTimeText = nullptr;
  Text* upgradeDescText = nullptr;
  Text* upgradeLockedText = nullptr;
  Text* upgradeBlockTitle = nullptr;
  Button* leftButton = nullptr;
  Button* rightButton = nullptr;
  Button* launchButton = nullptr;
  Button* buildButton = nullptr;
  Button* skipBuildButton = nullptr;
  Button* openButton = nullptr;
  Button* upgradeButton = nullptr;
  Button* activateUpgradeButton = nullptr;
  Button* skipUpgradeButton = nullptr;
  Image* upgradeDescBackground = nullptr;
  Bar* buildTimerBar = nullptr;
  Bar* upgradeTimerSlider = nullptr;
  Widget* autoDepartIndicator = nullptr;
  Widget* locked = nullptr;
  Widget* unlocked = nullptr;
  Widget* requirementBlock = nullptr;
  Widget* buildBlock = nullptr;
  Widget* upgradeBlockContent = nullptr;
  Widget* upgradeButtonLayout = nullptr;
  Widget* upgradeFinishMarker = nullptr;
  Widget* capacityLayout = nullptr;
  Widget* paxPerMinLayout = nullptr;
  Widget* indicatorCap1 = nullptr;
  Widget* indicatorCap2 = nullptr;
  Widget* indicatorLowerHighlight = nullptr;
  HorizontalRocketLayout* layout = nullptr;
  HorizontalRocketSelector* selectors[4] = {};
  SwipeReceiver* swipeReceiver = nullptr;
  RocketMilestoneUI* milestoneUi = nullptr;
  Color lockedTextColor;
  Color unlockedTextColor;
  Color sparepartOrderColor;
  Color sparepartOrderedColor;
  Color sparepartArrivedColor;
};
