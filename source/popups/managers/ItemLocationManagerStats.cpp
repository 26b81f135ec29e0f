/*
 * Fills one row of the assign panel: a station's picture, level and figures beside the manager who
 * works there, or an empty place. SetStaffData stores the station and draws everything;
 * RefreshFigures can later be called alone when prices or speeds change, and picks the gate, train
 * or rocket version by stationName. A press on the button hands the panel's selected manager to
 * this station through PanelAssignManager, while a routine swaps the portrait a moment later. The
 * drawing methods read the stored game pointer, so SetStaffData has to come first.
 */
#include "popups/managers/ItemLocationManagerStats.h"

#include <algorithm>

#include "core/data/AssetManager.h"
#include "core/data/SoundManager.h"
#include "core/data/TextConfig.h"
#include "core/economy/EarningMultiplierManager.h"
#include "core/startup/GameManager.h"
#include "core/util/Util.h"
#include "core/worlds/WorldsManager.h"
#include "departures/rockets/RocketItem.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStationItem.h"
#include "departures/train/TransportStationManager.h"
#include "engine/base/Format.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"
#include "popups/managers/PanelAssignManager.h"
#include "popups/managers/StaffView.h"
#include "progression/managers/StaffData.h"
#include "ui/frame/UIManager.h"

BIND(ItemLocationManagerStats, Component, facts, StationLevel, StationNameText, StationTicketText, StationCapacityText,
     StationPassengerText, StationProcessText, StationImage, StaffImage, BlockManagerColor, BlockManagerColorDarker,
     LevelLayoutRoot, ButtonAssign, ReplaceStaffAnim, TicketPriceLayout, PassangerLayout, TitleCheckin,
     TitleProcessTime, EmptyStaffRoot, AssignedStaffRoot, ColorRarityLighterN, ColorRarityLighterR,
     ColorRarityLighterSS, ColorRarityNormalN, ColorRarityNormalR, ColorRarityNormalSS, ColorRarityDarkerN,
     ColorRarityDarkerR, ColorRarityDarkerSS)

void ItemLocationManagerStats::OnCreate() { ButtonAssign->onClick.Set({this, &ItemLocationManagerStats::OnAssign}); }

// The fields are stored before anything is drawn, because ShowStaff and RefreshFigures read them
// instead of taking arguments. A null staff is valid and means that nobody works there.
void ItemLocationManagerStats::SetStaffData(GameManager& root, StationName station, StaffData* staff, int index) {
  game = &root;
  stationName = station;
  staffData = staff;
  stationIndex = index;
  ShowStaff();

  const bool isGate = station == StationName::GateKeeper;
  // Both groups are set on every call, so a row that showed a gate before can be given a train or
  // rocket without leftovers of the ticket layout.
  for (Widget* figure : {TicketPriceLayout, TitleCheckin}) figure->SetActive(isGate);
  for (Widget* figure : {PassangerLayout, TitleProcessTime}) figure->SetActive(!isGate);
  StationImage->SetPicture(
      StaffView::StationPicture(*game, station, index, game->worldManager->GetCurrentActiveWorld()));
  RefreshFigures();
}

void ItemLocationManagerStats::ShowStaff() {
  // The pointer itself serves as the flag, so one root is on when the other is off. The return
  // below keeps the rest from reading a manager who isn't there.
  EmptyStaffRoot->SetActive(!staffData);
  AssignedStaffRoot->SetActive(staffData);
  if (!staffData) return;
  const ManagerData& who = staffData->DBData;
  StaffImage->SetPicture(game->assetManager->GetManagerPortraitSmall(who.imageName));
  LevelLayoutRoot->SetColor(
      StaffView::ByRarity(who.rarity, ColorRarityLighterN, ColorRarityLighterR, ColorRarityLighterSS));
  BlockManagerColor->SetColor(
      StaffView::ByRarity(who.rarity, ColorRarityNormalN, ColorRarityNormalR, ColorRarityNormalSS));
  BlockManagerColorDarker->SetColor(
      StaffView::ByRarity(who.rarity, ColorRarityDarkerN, ColorRarityDarkerR, ColorRarityDarkerSS));
  facts.ShowLevel(*staffData);
  facts.ShowSkills(*game, *staffData, StaffFacts::Exact);
}

// ---- figures of the station

static std::string Level(int level) { return Format("LVL {0}", level); }
static std::string Rounded(double figure) { return Format("{0}", Util::Round(figure, 1)); }
template <size_t N>
static std::string NameOf(const char* const (&names)[N], int looks) {
  // Looks beyond the end of the list keep the last name: with 5 names, looks 7 gives names[4].
  // Just the upper end is limited, so looks must be 0 or more.
  return names[std::min(looks, int(N) - 1)];
}

void ItemLocationManagerStats::RefreshFigures() {
  // A station that is neither gate nor train is drawn as a rocket.
  if (stationName == StationName::GateKeeper)
    ShowGate();
  else if (stationName == StationName::TrainOperator)
    ShowTrain();
  else
    ShowRocket();
}

void ItemLocationManagerStats::ShowGate() {
  const CounterItem& gate = game->counterManager->GetCounterItem(stationIndex);
  const double seconds = gate.GetProcessTime(true);
  StationNameText->SetText(gate.name);
  StationLevel->SetText(Level(gate.level));
  // The price shown includes the current earning multiplier, so 10 at a multiplier of 2 appears as
  // 20. A change of the multiplier therefore has to lead to RefreshFigures.
  StationTicketText->SetText(
      Util::CurrencyToString(gate.GetTicketPrice(true) * game->earningMultiplierManager->currentMultiplier));
  // Turns seconds per passenger into passengers per minute: 2.5 seconds gives 60 / 2.5 = 24.
  StationPassengerText->SetText(Rounded(60 / seconds));
  StationProcessText->SetText(Rounded(seconds));
}

void ItemLocationManagerStats::ShowTrain() {
  const TransportStationManager& station = *game->transportStationManager;
  const TransportStationItem& train = *station.transportStation;
  StationNameText->SetText(NameOf(TextConfig::TRAIN_NAME, station.GetVisualProgressLevel(train.level)));
  StationLevel->SetText(Level(train.level));
  StationCapacityText->SetText(std::to_string(train.GetTransportCapacity(true)));
  StationPassengerText->SetText(Rounded(station.GetPassengerTransportedPerSec(true) * 60));
  // The cast comes before the division, so that 4500 milliseconds give 4.5 seconds and not 4.
  StationProcessText->SetText(Format("{0}", double(train.GetTotalTime(true)) / 1000));
}

void ItemLocationManagerStats::ShowRocket() {
  const RocketStationManager& station = *game->rocketStationManager;
  const RocketItem& rocket = station.GetRocket(stationIndex);
  // Waiting and loading together make up the process time: 3000 and 1500 milliseconds give 4.5
  // seconds.
  const double seconds = double(rocket.GetWaitingTime(true) + rocket.GetLoadingTime(true)) / 1000;
  StationNameText->SetText(
      NameOf(TextConfig::ROCKET_NAME, station.GetVisualRocketProgressLevel(rocket.level, stationIndex)));
  StationLevel->SetText(Level(rocket.level));
  StationCapacityText->SetText(std::to_string(rocket.GetTransportCapacity(true)));
  StationPassengerText->SetText(Rounded(rocket.GetPassengerPerSec(true) * 60));
  StationProcessText->SetText(Rounded(seconds));
}

// ---- a new manager

void ItemLocationManagerStats::OnAssign() {
  PanelAssignManager& panel = *game->uiManager->panelAssignManager;
  if (!panel.IsReady()) return;
  // Replace waits before it touches staffData, so AssignStaff on the next line still gets the
  // manager who is leaving. If staffData changed at once, the newcomer could be passed as the one
  // to be replaced.
  StartRoutine(Replace(panel.GetSelectedStaff()));
  panel.AssignStaff(staffData, stationIndex);
}

Routine ItemLocationManagerStats::Replace(StaffData* newcomer) {
  constexpr float kLeaving = 0.4f;  // s
  co_await Wait{kLeaving};
  // From here on the row belongs to the newcomer. ShowStaff also switches from the empty root to
  // the assigned one if nobody worked here before.
  staffData = newcomer;
  ShowStaff();
  ReplaceStaffAnim->SetTrigger("Replace");
  game->soundManager->playSFX(SoundManager::SFX::Merge);
}
