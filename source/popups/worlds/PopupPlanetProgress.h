/*
 * Declares the port level window and the helpers that its station sections share. Counters and
 * rockets both go through ShowSection, which gets the widgets as a Section and the filling of one
 * item as a ShowItem, while the single train item is handled apart. The widgets start as null and
 * must be bound before Init, which uses the buttons at once.
 */
#pragma once
#include <functional>
#include <span>
#include <vector>

#include "engine/motion/Tween.h"
#include "ui/frame/Popup.h"

class Animator;
class Bar;
class Button;
class Image;
class PlanetProgressItem;
class PopupPlanetProgressMilestoneItem;
class Scroll;
class Text;
struct AirportLevelDb;

// The port's level: the road with its rewards, what the next level asks for, and its price.
class PopupPlanetProgress : public Popup {
public:
  void Init(UIManager& root) override;
  void ShowPopup() override;
  // Does nothing while the window is closed; ShowPopup brings the road up to date on the next
  // opening.
  void RefreshMilestoneProgress(bool withAnim);  // on the road

  Button* buttonUpgrade = nullptr;

private:
  // One kind of station: alone in a wide row, or several side by side.
  struct Section {
    Widget* singleRoot;
    PlanetProgressItem* single;
    Widget* multipleRoot;
    // Indexed by station number, not by position among those shown.
    std::span<PlanetProgressItem* const> multiple;
  };

  void InitMilestoneProgress();
  void ScrollMilestoneToLevel(int level, bool useAnim);
  // Gives the container's x, which is zero or negative.
  float ScrolledTo(int level) const;

  void RefreshLayout();
  void RefreshPlanetLayout();
  void RefreshPlanetUpgradeButton(const AirportLevelDb& row);
  void OnUpdateMoney();
  void RefreshCounterRequirementLayout(const AirportLevelDb& row, const AirportLevelDb* before);
  void RefreshTrainRequirementLayout(const AirportLevelDb& row, const AirportLevelDb* before);
  void RefreshRocketRequirementLayout(const AirportLevelDb& row, const AirportLevelDb* before);
  using ShowItem = std::function<void(PlanetProgressItem& item, int index, bool isSingle)>;
  static void ShowSection(const Section& section, std::span<const int> demands, const ShowItem& show);

  int CounterLevel(int index) const;  // 0: not bought
  int RocketLevel(int index) const;
  // The member pointer chooses CounterLevel or RocketLevel, so one search serves both kinds.
  int FirstMissing(std::span<const int> demands, int (PopupPlanetProgress::*level)(int) const) const;

  void OnButtonUpgradePressed();
  void OnAutoFinishUpgradePlanetProgress();
  void OnLevelUp();
  void OnButtonSeeCounterPressed();
  void OnButtonSeeTrainPressed();
  void OnButtonSeeRocketPressed();
  bool LeaveForStation();
  void Bind(Binder&) override;

  // Grows to the longest road seen and does not shrink; stops that are not needed wait in
  // UnusedMilestoneScrollItemContainer.
  std::vector<PopupPlanetProgressMilestoneItem*> itemList;  // all levels but the last
  PopupPlanetProgressMilestoneItem* lastItem = nullptr;
  // Kept so that a new scroll can end the one still running.
  Tween scrolling;

  Button* buttonClose = nullptr;
  Button* buttonSeeCounter = nullptr;
  Button* buttonSeeTrain = nullptr;
  Button* buttonSeeRocket = nullptr;
  Image* planetImage = nullptr;
  Text* planetNameText = nullptr;
  Text* planetLevelText = nullptr;
  Text* coinText = nullptr;
  Text* oreText = nullptr;
  Text* buttonLevelupDescInactive = nullptr;
  Text* buttonLevelupDescActive = nullptr;
  Animator* buttonBounceAnim = nullptr;
  Widget* buttonBounceGlow = nullptr;
  Widget* singlePlanetProgressItemRoot = nullptr;
  Widget* multiplePlanetProgressItemRoot = nullptr;
  Widget* singleRocketProgressItemRoot = nullptr;
  Widget* multipleRocketProgressItemRoot = nullptr;
  Widget* MilestoneScrollContainer = nullptr;
  Widget* UnusedMilestoneScrollItemContainer = nullptr;
  Widget* MilestoneBarStart = nullptr;
  PlanetProgressItem* singlePlanetProgressItems[1] = {};
  // The size limits how many gates a row may ask for, as ShowSection indexes it by gate.
  PlanetProgressItem* multiplePlanetProgressItems[8] = {};
  PlanetProgressItem* trainProgressItem = nullptr;
  PlanetProgressItem* singleRocketProgressItems[1] = {};
  // The same limit holds here for rockets.
  PlanetProgressItem* multipleRocketProgressItems[4] = {};
  Scroll* MilestoneProgressScrollRect = nullptr;
  Bar* MilestoneBarStartFill = nullptr;
  // Copied for each stop but the last, and its width is the step in ScrolledTo.
  PopupPlanetProgressMilestoneItem* MilestoneItemPrefab = nullptr;
  PopupPlanetProgressMilestoneItem* MilestoneItemEndPrefab = nullptr;
};
