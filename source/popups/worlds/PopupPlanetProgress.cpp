/*
 * Runs the window in which the player raises the port's level. Opening it lays out the road of
 * stops for the current world, then fills the price button and the counter, train and rocket
 * demands, and last sets the road's bars and its scroll position. The level, its row and its cost
 * are asked of the airport level manager at each refresh, so the window keeps no level field that
 * could go stale. A purchase, paid directly or through the instant upgrade offer, ends in
 * OnLevelUp, which redraws demands and price. The see buttons close the window and turn the camera
 * to a station.
 */
#include "popups/worlds/PopupPlanetProgress.h"

#include <algorithm>

#include "core/data/AnimationConfig.h"
#include "core/data/AssetManager.h"
#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/AirportLevelData.h"
#include "core/economy/AirportLevelManager.h"
#include "core/economy/Cost.h"
#include "core/startup/GameManager.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "core/worlds/WorldsManager.h"
#include "departures/rockets/RocketItem.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStationItem.h"
#include "departures/train/TransportStationManager.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Image.h"
#include "engine/screen/Scroll.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "framework/copy/Say.h"
#include "ground/camera/CameraController.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"
#include "ground/hall/CounterStation.h"
#include "popups/worlds/PlanetProgressItem.h"
#include "popups/worlds/PopupPlanetProgressMilestoneItem.h"
#include "progression/offers/GemOfferManager.h"
#include "services/analytics/TrackingHandler.h"
#include "ui/frame/MenuHandler.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"
#include "ui/hud/HUDNotifPlanetProgress.h"
#include "ui/panels/InstantUpgradeInfoPopup.h"
#include "ui/panels/PriceTag.h"

// The names match the members in the header. itemList and lastItem are absent because
// InitMilestoneProgress makes them at run time, from the two prefabs listed here.
BIND(PopupPlanetProgress, Popup, buttonClose, buttonUpgrade, buttonSeeCounter, buttonSeeTrain, buttonSeeRocket,
     planetImage, planetNameText, planetLevelText, coinText, oreText, buttonLevelupDescInactive,
     buttonLevelupDescActive, buttonBounceAnim, buttonBounceGlow, singlePlanetProgressItemRoot,
     multiplePlanetProgressItemRoot, singleRocketProgressItemRoot, multipleRocketProgressItemRoot,
     MilestoneScrollContainer, UnusedMilestoneScrollItemContainer, MilestoneBarStart, singlePlanetProgressItems,
     multiplePlanetProgressItems, trainProgressItem, singleRocketProgressItems, multipleRocketProgressItems,
     MilestoneProgressScrollRect, MilestoneBarStartFill, MilestoneItemPrefab, MilestoneItemEndPrefab)

static CopyEnum Further(CopyEnum text, int by) { return CopyEnum(int(text) + by); }

void PopupPlanetProgress::Init(UIManager& root) {
  Popup::Init(root);
  buttonClose->onClick.Set([this] { ClosePopup(true); });
  buttonUpgrade->onClick.Set({this, &PopupPlanetProgress::OnButtonUpgradePressed});
  buttonSeeCounter->onClick.Set({this, &PopupPlanetProgress::OnButtonSeeCounterPressed});
  buttonSeeTrain->onClick.Set({this, &PopupPlanetProgress::OnButtonSeeTrainPressed});
  buttonSeeRocket->onClick.Set({this, &PopupPlanetProgress::OnButtonSeeRocketPressed});
  // Money and stones share one handler, since a level's price may hold both. These subscriptions
  // outlast a closing of the window, which is why the handler tests isShowing first.
  game->activityManager->onUpdateMoney.Add({this, &PopupPlanetProgress::OnUpdateMoney});
  game->activityManager->onUpdateStone.Add({this, &PopupPlanetProgress::OnUpdateMoney});
}

// The order matters: RefreshMilestoneProgress returns at once unless isShowing is set, and it
// indexes the stops that InitMilestoneProgress creates. The road opens without animation, already
// at the current level.
void PopupPlanetProgress::ShowPopup() {
  if (isShowing) return;
  Popup::ShowPopup();
  uiManager->hudNotifPlanetProgress->Leave();  // it has led here, or is no news any more
  InitMilestoneProgress();
  RefreshLayout();
  RefreshMilestoneProgress(false);
}

// ---- the road

// Each world has a road of its own; stops that it does not need wait.
void PopupPlanetProgress::InitMilestoneProgress() {
  const auto& rows = game->airportLevelManager->CurrentAirportDbData;
  // All stops are parked first, so those beyond a shorter road do not stay in the scroll
  // container. After a world with 10 rows, one with 8 takes 7 of the 9 stops in itemList, and 2
  // remain parked.
  for (auto* item : itemList) item->object->SetParent(*UnusedMilestoneScrollItemContainer);
  // Stops are reused from one opening to the next, and copies are made only for the shortfall. The
  // + 1 leaves room for the last row, which lastItem shows; 10 rows need 9 entries here.
  while (itemList.size() + 1 < rows.size())
    itemList.push_back(MilestoneItemPrefab->object->Copy().Get<PopupPlanetProgressMilestoneItem>());
  if (!lastItem) lastItem = MilestoneItemEndPrefab->object->Copy().Get<PopupPlanetProgressMilestoneItem>();
  for (size_t i = 0; i < rows.size(); ++i) {
    PopupPlanetProgressMilestoneItem& item = i + 1 < rows.size() ? *itemList[i] : *lastItem;
    item.object->SetParent(*MilestoneScrollContainer);
    item.object->SetActive(true);
    item.Init(rows[i]);
  }
}

// Nobody may have opened the window yet.
void PopupPlanetProgress::RefreshMilestoneProgress(bool withAnim) {
  // Besides sparing work, this keeps the loop below from indexing itemList and lastItem before the
  // road has been built.
  if (!isShowing) return;
  const AirportLevelManager& port = *game->airportLevelManager;
  const int level = port.CurrentAirportLevelData->level;
  const float progress = port.GetAirportUpgradeProgress();
  // The share of a bar that belongs to level from: full below the current level, empty above it,
  // and the live progress on it. At level 3 with progress 0.4, bars 1 and 2 get 1, bar 3 gets 0.4
  // and bar 4 gets 0.
  const auto fill = [level, progress](int from) { return from == level ? progress : from < level ? 1.f : 0.f; };
  MilestoneBarStartFill->SetValue(fill(1));
  const int stops = port.AirportLevelMax();
  for (int i = 0; i < stops; ++i) {
    PopupPlanetProgressMilestoneItem& item = i + 1 < stops ? *itemList[i] : *lastItem;
    // Index i stands for level i + 1. At level 3 the stops 0 and 1 are complete, and stop 2 joins
    // them, pulsing, once progress reaches 1, even before the level is bought. After the last
    // purchase the level is one above the maximum, so every stop is complete and none pulses.
    const bool isReady = level == i + 1 && progress >= 1;
    item.SetFill(fill(item.dbData.level));
    item.SetPulseAnimationVisible(isReady);
    item.SetCompletedLayoutVisible(isReady || i < level - 1);
  }
  // The scroll takes an index counted from 0, so level 1 is stop 0.
  ScrollMilestoneToLevel(level - 1, withAnim);
}

// The stop of that level stands near the left edge, as far as the road reaches.
float PopupPlanetProgress::ScrolledTo(int level) const {
  // Works out the container's x from widths alone, so lastItem must exist. Take a start of 100,
  // steps of 200, an end of 300 and 10 levels: the road is 100 + 9 * 200 + 300 = 2200. In a view
  // of 1000 it can move by 1200. Index 3 gives -(600 - 100) = -500, index 9 would give -1700 but
  // stops at -1200, and index 0 stays at 0.
  const auto width = [](const Component& part) { return part.object->Get<Widget>()->Size().x; };
  const float start = MilestoneBarStart->Size().x, step = width(*MilestoneItemPrefab);
  const float road = start + step * float(game->airportLevelManager->AirportLevelMax() - 1) + width(*lastItem);
  // A road shorter than the view would give a negative limit, and std::clamp requires that its
  // upper bound is not below its lower one.
  const float spare = std::max(road - MilestoneProgressScrollRect->Size().x, 0.f);
  return -std::clamp(step * float(level) - start, 0.f, spare);
}

void PopupPlanetProgress::ScrollMilestoneToLevel(int level, bool useAnim) {
  constexpr float kWait = 0.5f, kMove = 0.5f;  // s
  // An earlier move must end before the position is set, or it would go on pulling the container
  // to its old target.
  scrolling.Kill();
  MilestoneProgressScrollRect->LetGo();
  // With animation the road first stands one stop back, but not before index 1, then waits and
  // slides on. Index 4 starts from 3; index 1 starts and ends at 1, so nothing moves.
  MilestoneScrollContainer->SetPosition({ScrolledTo(useAnim ? std::max(level - 1, 1) : level), 0});
  if (useAnim)
    scrolling = GetEngine().tweens.Start(*MilestoneScrollContainer).Wait(kWait).MoveX(ScrolledTo(level), kMove);
}

// ---- what the next level asks for

void PopupPlanetProgress::RefreshLayout() {
  const AirportLevelDb& row = game->airportLevelManager->GetCurrentAirportLevelDb();
  // This is null when there is no row before the current one, so each section below brings its own
  // starting value.
  const AirportLevelDb* before = game->airportLevelManager->GetPrevAirportLevelDb();
  RefreshPlanetLayout();
  RefreshPlanetUpgradeButton(row);
  RefreshCounterRequirementLayout(row, before);
  RefreshTrainRequirementLayout(row, before);
  RefreshRocketRequirementLayout(row, before);
}

void PopupPlanetProgress::RefreshPlanetLayout() {
  const int world = game->worldManager->GetCurrentActiveWorld();
  planetNameText->SetText(Say(CopyEnum::SPACEPORTLVL_HEADER, game->worldManager->GetWorldName(world)));
  buttonLevelupDescInactive->SetText(Say(CopyEnum::SPACEPORTLVL_DESC_1));
  // The pictures are numbered one above the world index.
  planetImage->SetPicture(game->assetManager->GetPlanetProgressImage(world + 1));
  planetLevelText->SetText(Format("LVL {0}", game->airportLevelManager->CurrentAirportLevelData->level));
}

void PopupPlanetProgress::RefreshPlanetUpgradeButton(const AirportLevelDb& row) {
  static constexpr char kPayable[] = "#FFFFFF";
  const AirportLevelManager& port = *game->airportLevelManager;
  const ActivityManager& wallet = *game->activityManager;
  // Buying the last level leaves the level at maximum + 1, so being equal to the maximum still
  // means that one purchase remains.
  const bool isMaxed = port.CurrentAirportLevelData->level > port.AirportLevelMax();
  const bool isEligible = !isMaxed && port.IsAirportLevelEligibleToPurchase();
  const Cost cost = port.GetCurrentAirportLevelRequirementCost();
  const bool canPay = wallet.CanAfford(cost);
  // Meeting the demands is a must, but lacking money is not a bar: the button also opens when the
  // missing part can be offered. A press then leads to the offer in OnButtonUpgradePressed.
  const bool isOpen = isEligible && (canPay || PriceTag::IsOffered(*game, cost, 0));

  buttonUpgrade->SetActive(!isMaxed);
  buttonUpgrade->SetInteractable(isOpen);
  buttonBounceAnim->SetEnabled(isOpen);
  buttonBounceGlow->SetActive(isOpen);
  // The two descriptions exclude each other, and both vanish once no level is left to buy.
  buttonLevelupDescInactive->SetActive(!isMaxed && !isEligible);
  buttonLevelupDescActive->SetActive(isEligible);
  // The colour tells the two ways of paying apart: green when the wallet covers the whole cost,
  // yellow when it does not.
  if (canPay)
    buttonUpgrade->SetPictures("button_green_build", "button_green_build_hit", "button_grey_build");
  else
    buttonUpgrade->SetPictures("button_yellow_build", "button_yellow_build_hit", "button_grey_build");

  coinText->SetActive(row.priceCoin > 0);
  coinText->SetText(TextUtil::CurrencyColorFormatter(
      TextUtil::Coin3Formatter(Util::CurrencyToString(row.priceCoin), game->IS_IN_EVENT_WORLD),
      wallet.IsMoneySufficient(row.priceCoin), game->gemOfferManager->IsCrystalOfferFeatureUnlocked(), kPayable));
  const std::string stones = PriceTag::Stones(*game, cost);
  // An empty text means that there are no stones to show, so the whole field is hidden.
  oreText->SetActive(!stones.empty());
  oreText->SetText(stones);
}

void PopupPlanetProgress::OnUpdateMoney() {
  // Only the button depends on the wallet. The station sections depend on levels and are left
  // alone.
  if (isShowing) RefreshPlanetUpgradeButton(game->airportLevelManager->GetCurrentAirportLevelDb());
}

// Nothing changes where the level demands nothing.
void PopupPlanetProgress::ShowSection(const Section& section, std::span<const int> demands, const ShowItem& show) {
  // Picks the wide row for exactly one demand and the side-by-side items for more. With demands
  // {0, 5, 0} the single item is filled for index 1; with {3, 0, 2} the items 0 and 2 are shown
  // and item 1 is hidden. The index passed to show remains the station's own, so callers can look
  // up its level, text and icon with it. The multiple span must be at least as long as demands.
  const auto count = std::ranges::count_if(demands, [](int demand) { return demand > 0; });
  if (count == 0) return;
  section.singleRoot->SetActive(count == 1);
  section.multipleRoot->SetActive(count > 1);
  for (size_t i = 0; i < demands.size(); ++i) {
    section.multiple[i]->object->SetActive(demands[i] > 0);
    if (demands[i] > 0) show(count == 1 ? *section.single : *section.multiple[i], int(i), count == 1);
  }
}

int PopupPlanetProgress::CounterLevel(int index) const {
  // A gate that is not active counts as level 0 whatever its level field holds, so any demand on
  // it is unmet.
  const CounterItem& gate = game->counterManager->GetCounterItem(index);
  return gate.isActive ? gate.level : 0;
}

int PopupPlanetProgress::RocketLevel(int index) const {
  const RocketItem& rocket = game->rocketStationManager->GetRocket(index);
  return rocket.isActive ? rocket.level : 0;
}

void PopupPlanetProgress::RefreshCounterRequirementLayout(const AirportLevelDb& row, const AirportLevelDb* before) {
  ShowSection({singlePlanetProgressItemRoot, singlePlanetProgressItems[0], multiplePlanetProgressItemRoot,
               multiplePlanetProgressItems},
              row.requirementCounter, [&](PlanetProgressItem& item, int i, bool) {
                const int planet = game->counterManager->GetCounterItem(i).GetPlanetIndex();
                // Further steps through the texts by gate index, so the gate entries in CopyEnum
                // must stay consecutive and in gate order. Without an earlier row the previous
                // demand is taken as 0.
                item.Init(game->assetManager->GetAirportProgressStationCounterIcon(planet),
                          Say(Further(CopyEnum::SPACEPORTLVL_REQ_GATE_DESC_1, i)), CounterLevel(i),
                          row.requirementCounter[i], before ? before->requirementCounter[i] : 0);
              });
}

void PopupPlanetProgress::RefreshTrainRequirementLayout(const AirportLevelDb& row, const AirportLevelDb* before) {
  const TransportStationManager& trains = *game->transportStationManager;
  const int level = trains.transportStation->level;
  // There is one train station, so ShowSection is not needed. The item is filled even while
  // hidden, and without an earlier row the previous demand is 1.
  trainProgressItem->object->SetActive(row.requirementTrain > 0);
  trainProgressItem->Init(
      game->assetManager->GetAirportProgressStationTrainIcon(trains.GetVisualProgressLevel(level) + 1),
      Say(CopyEnum::SPACEPORTLVL_REQ_TRAIN_DESC), level, row.requirementTrain, before ? before->requirementTrain : 1);
}

void PopupPlanetProgress::RefreshRocketRequirementLayout(const AirportLevelDb& row, const AirportLevelDb* before) {
  ShowSection({singleRocketProgressItemRoot, singleRocketProgressItems[0], multipleRocketProgressItemRoot,
               multipleRocketProgressItems},
              row.requirementRocket, [&](PlanetProgressItem& item, int i, bool isSingle) {
                // The look depends on both the level and which rocket it is. Without an earlier
                // row, isSingle serves as the previous demand: 1 for a lone rocket, 0 for one
                // among several.
                const int look = game->rocketStationManager->GetVisualRocketProgressLevel(RocketLevel(i), i);
                item.Init(game->assetManager->GetAirportProgressStationRocketIcon(look + 1),
                          Say(Further(CopyEnum::SPACEPORTLVL_REQ_ROCKET_DESC_1, i)), RocketLevel(i),
                          row.requirementRocket[i], before ? before->requirementRocket[i] : isSingle);
              });
}

// ---- what the player does

void PopupPlanetProgress::OnButtonUpgradePressed() {
  AirportLevelManager& port = *game->airportLevelManager;
  const int level = port.CurrentAirportLevelData->level;
  // The state is checked again at the press instead of relying on how the button was last drawn.
  if (!isShowing || level > port.AirportLevelMax() || !port.IsAirportLevelEligibleToPurchase()) return;
  const Cost cost = port.GetCurrentAirportLevelRequirementCost();
  InstantUpgradeInfoPopup& offer = *uiManager->popupInstantUpgrade;
  // A successful purchase also takes back an offer that may still be open. On failure the offer
  // gets the full cost and the required cost, and finishes through
  // OnAutoFinishUpgradePlanetProgress. If the crystal offers are still locked, the press does
  // nothing.
  if (port.PurchaseAirportLevel()) {
    offer.Withdraw();
    OnLevelUp();
  } else if (game->gemOfferManager->IsCrystalOfferFeatureUnlocked()) {
    offer.ShowPopup(*buttonUpgrade, cost, game->activityManager->GetRequiredCost(cost), 0,
                    {this, &PopupPlanetProgress::OnAutoFinishUpgradePlanetProgress}, "Airport Progress",
                    Format("Airport Level {0}", level));
  }
}

void PopupPlanetProgress::OnAutoFinishUpgradePlanetProgress() {
  game->airportLevelManager->PurchaseAirportLevelAutoFinish();
  OnLevelUp();
}

void PopupPlanetProgress::OnLevelUp() {
  uiManager->hud->RefreshAirportLevelLayout();
  uiManager->hud->RefreshAirportLevelNotif();
  // The current row has moved on with the purchase, so all demands and the price are read anew,
  // not just the button.
  RefreshLayout();
  game->soundManager->playSFX(SoundManager::SFX::UpgradeSpaceport);
}

// Each see button calls this first and goes on only if it returns true. A second press after the
// window has closed therefore neither counts nor moves the camera.
bool PopupPlanetProgress::LeaveForStation() {
  if (!isShowing) return false;
  ClosePopup(true);
  uiManager->menuHandler->Close();  // a panel behind it shows another station, or hides the port
  ++GamePlayData(*game).user_ui_port_seeUpgrades;
  return true;
}

// Finds the first station whose level is below its demand; a demand of 0 is skipped. Demands {5,
// 0, 10} against levels {5, 0, 7} give 2. If everything is met the result is 0, so callers always
// get an index to show.
int PopupPlanetProgress::FirstMissing(std::span<const int> demands,
                                      int (PopupPlanetProgress::*level)(int) const) const {
  for (int i = 0; i < int(demands.size()); ++i)
    if (demands[i] > 0 && (this->*level)(i) < demands[i]) return i;
  return 0;
}

void PopupPlanetProgress::OnButtonSeeCounterPressed() {
  if (!LeaveForStation()) return;
  const AirportLevelDb& row = game->airportLevelManager->GetCurrentAirportLevelDb();
  const int gate = FirstMissing(row.requirementCounter, &PopupPlanetProgress::CounterLevel);
  const bool isOnLeft = gate < CounterStation::kSmallHall;
  // A gate in the right half cannot be shown while the hall is small, so the camera goes to the
  // button for expanding the land, and no upgrade panel opens.
  if (!isOnLeft && game->counterManager->counterStation->isSmall)  // the larger half comes first
    return game->camController->FocusOnExpandLandButton(AnimationConfig::TUTORIAL_CAM_SPEED_LONG);
  uiManager->ShowUpgradeCounterPopup(gate);
  if (isOnLeft)
    game->camController->FocusOnLeftCounters(AnimationConfig::TUTORIAL_CAM_SPEED_LONG);
  else
    game->camController->FocusOnRightCounters(AnimationConfig::TUTORIAL_CAM_SPEED_LONG);
}

void PopupPlanetProgress::OnButtonSeeTrainPressed() {
  if (!LeaveForStation()) return;
  uiManager->ShowUpgradeTransportPopup();
  game->camController->FocusOnTrainStation(AnimationConfig::TUTORIAL_CAM_SPEED_LONG);
}

void PopupPlanetProgress::OnButtonSeeRocketPressed() {
  if (!LeaveForStation()) return;
  const AirportLevelDb& row = game->airportLevelManager->GetCurrentAirportLevelDb();
  uiManager->ShowUpgradeRocketPopup(FirstMissing(row.requirementRocket, &PopupPlanetProgress::RocketLevel));
  game->camController->FocusOnRocketCountersStation(AnimationConfig::TUTORIAL_CAM_SPEED_LONG);
}
