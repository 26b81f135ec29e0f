#pragma once
#include <memory>
#include <vector>

#include "core/economy/Cost.h"
#include "ui/frame/BaseUI.h"
#include "ui/panels/BoostSigns.h"
#include "ui/panels/CounterMilestoneStrip.h"
#include "ui/panels/ManagerSlot.h"

class Bar;
class Button;
class EffectParticle;
class Image;
class Ring;
class Text;
enum class BuildState;
struct CounterMilestone;

// One gate in the list: what it earns, what its next level brings, and its goals; or its price and its building site.
class CounterRow : public BaseUI {
public:
  void Init(UIManager& root) override;
  void Setup(const std::shared_ptr<CounterItem>& gate);  // changes nothing for the same one

  void Refresh();
  void UpdateCooldown(bool isLoading);
  void UpdateCountdown();  // every frame

  Button* buttonBuyAuto = nullptr;

private:
  void Bind(Binder&) override;

  void RefreshText();
  void RefreshFigures();
  void RefreshPrices();
  void RefreshButton();
  void SetUpgradeButton();
  void ShowStage();
  void ShowCountdown();

  bool IsPanelShown() const;
  bool IsFree() const;    // the first gate of all
  bool IsLocked() const;  // until the port's next level

  // What the player does. A new gate is built and then opened, an open one rises by a level.
  void OnClickUpgradeButton(bool isNew);
  void OfferGems(const Cost& cost, bool isNew);
  void BuyForGems(bool isNew);
  void UpgradeStation();
  void CelebrateMilestone(const CounterMilestone& milestone);
  void OnClickBuyAuto();
  void OnClickManage();
  void OnClickHire();
  void OnClickSkip();
  void OnClickOpen();

  std::shared_ptr<CounterItem> counter;
  CounterMilestoneStrip strip;
  ManagerSlot managerSlot;
  BoostSigns boosts;
  int unlockedLevel = 0;  // of the port, for this gate
  int maxLevel = 0;
  bool isAnimatingOut = false;  // the ring of the last check-in goes

  struct Stage {
    bool isActive;
    BuildState state;
    bool operator==(const Stage&) const = default;
  };
  Stage GetStage() const;
  Stage shown{};
  bool isShown = false;  // any stage, of this gate

  // An open gate.
  Widget *objUnlocked = nullptr, *ticketLayout = nullptr, *paxLayout = nullptr;
  Text *levelText = nullptr, *ticketText = nullptr, *nextTicketText = nullptr, *paxText = nullptr;
  Text *nextPaxText = nullptr, *timeText = nullptr, *nextTimeText = nullptr;
  Widget *indicatorTicket1 = nullptr, *indicatorTicket2 = nullptr;
  Widget* milestoneContainer = nullptr;
  CounterMilestoneItemUI* milestoneTemplate = nullptr;

  // Its check-in, by hand or by itself.
  Button* buttonManage = nullptr;
  Text *autoPriceText = nullptr, *cooldownText = nullptr;
  Widget *objAutoCollect = nullptr, *cooldownLayout = nullptr;
  Ring* cooldownImage = nullptr;

  // Its next level.
  Button* buttonUpgrade = nullptr;
  Text *upgradePriceText = nullptr, *upgradeOresText = nullptr;
  Text *upgradeLockedText = nullptr, *lockedPriceText = nullptr;
  Widget *buttonUpgradeAnchor = nullptr, *upgradeLockedContainer = nullptr;

  // A gate that is to be built.
  Widget *objLocked = nullptr, *buyLockedContainer = nullptr, *buyAvailableContainer = nullptr;
  Widget *objBuild = nullptr, *objBuildFinish = nullptr;
  Button *buttonNew = nullptr, *buttonSkipOpen = nullptr, *buttonActivateOpen = nullptr;
  Text *newPriceText = nullptr, *newOresText = nullptr, *newTimeText = nullptr, *buyLockedText = nullptr;
  Text *countdownText = nullptr, *skipPriceText = nullptr, *readyText = nullptr;
  Bar* countdownBar = nullptr;
  EffectParticle *buildSmoke = nullptr, *buildSparkle = nullptr;

  std::vector<Text*> indexText, nameText;
  std::vector<Image*> planetIcon;
  Image* transitionImage = nullptr;  // covers the card while it changes
};
