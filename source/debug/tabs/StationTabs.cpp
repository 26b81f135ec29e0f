/*
 * Builds the debug tabs that raise counters, trains and rockets, watch a rocket, and call up cash
 * trucks and golden tickets. The cheat inputs set a level directly and then bring the scene, the
 * save and, for trains and rockets, the missions and waypoints up to date themselves. The plain
 * upgrade buttons leave all that to the managers' UpgradeStation. Both ways stop at the same
 * highest levels, and an unfit index or level ends a handler before it has changed anything.
 */
#include <algorithm>

#include "core/data/SoundManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/Util.h"
#include "debug/DebugHandler.h"
#include "debug/overlay/DebugTab.h"
#include "departures/attractions/FlyingItemManager.h"
#include "departures/rockets/RocketStation.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStation.h"
#include "departures/train/TransportStationManager.h"
#include "engine/base/Enum.h"
#include "ground/hall/Counter.h"
#include "ground/hall/CounterManager.h"
#include "ground/lines/WaypointsManager.h"
#include "progression/missions/MissionManager.h"
#include "progression/offers/GoldenPassManager.h"
#include "ui/frame/UIManager.h"
#include "ui/panels/UpgradeTransportPopupNew.h"

// Limits for this debug code. Those for trains and rockets hold for the inputs and for the
// single-step buttons.
static constexpr int kMostCounterLevel = 400, kMostTrainLevel = 26, kMostRocketLevel = 20;

// Nothing when it would fall below 1.
static std::optional<int> Raised(int level, int by, int most) {
  // Added in 64 bits, since a huge typed number would overflow an int: level 10 plus 2147483647
  // becomes 400 for a counter. A negative number lowers the level: 5 with -3 gives 2, while 5 with
  // -5 gives 0 and so nothing.
  const int64_t wanted = std::min<int64_t>(int64_t(level) + by, most);
  return wanted < 1 ? std::nullopt : std::optional(int(wanted));
}

static std::vector<std::string> Numbered(const char* kind, int count) {
  std::vector<std::string> names;
  // The names count from 1 but the dropdown's index from 0: "Counter 1" stands for index 0.
  for (int i = 1; i <= count; ++i) names.push_back(Format("{0} {1}", kind, i));
  return names;
}

// To be called once the new level is in place; both callers have also saved it by then.
static void RecheckStationMissions(MissionManager& missions) {
  missions.UpdateMissionRequirement(MissionRequirementType::UpgradeStationLevel);
  missions.UpdateMissionRequirement(MissionRequirementType::UnlockStation);
}

// The typed number is added to the present level and is not the level to reach: 5 at level 10
// leads to 15.
void DebugHandler::InitCheat() {
  Tab("CHEAT")
      .Dropdown("Counter", Numbered("Counter", Counter::kMost), _indexCounter)
      .Input("Upgrade Counter Level", _levelCounter, {this, &DebugHandler::UpgradeCounter})
      .Input("Upgrade Train Level", _levelTrain, {this, &DebugHandler::UpgradeTrain})
      .Dropdown("Rocket", Numbered("Rocket", RocketStation::kPads), _indexRocket)
      .Input("Upgrade Rocket Level", _levelRocket, {this, &DebugHandler::UpgradeRocket});
}

void DebugHandler::UpgradeCounter() {
  CounterManager& hall = *game->counterManager;
  // The dropdown offers Counter::kMost entries whatever the hall holds, so an index may lie beyond
  // its counters.
  if (_indexCounter >= hall.GetCounterCount()) return;
  CounterItem& counter = hall.GetCounterItem(_indexCounter);
  const auto level = Raised(counter.level, _levelCounter, kMostCounterLevel);
  // A counter that is not active is left alone, and so is one whose level would fall below 1.
  if (!counter.isActive || !level) return;
  // The data gets its level first, then the object in the scene is upgraded, and the save comes
  // last so that it holds the finished state.
  counter.UpgradeToLevel(*level);
  hall.GetCounterObject(_indexCounter).Upgrade();
  hall.Save();
}

void DebugHandler::UpgradeTrain() {
  TransportStationManager& train = *game->transportStationManager;
  const auto level = Raised(train.transportStation->level, _levelTrain, kMostTrainLevel);
  if (!level) return;
  // The level must be set before the rest, because the scene object, the popup, the missions and
  // the waypoints all belong to the station that has just changed.
  train.transportStation->UpgradeTolevel(*level);
  train.transportStationObject->UpgradeStation();
  game->uiManager->popupUpgradeTransportNew->UpgradeStation();
  game->soundManager->playSFX(SoundManager::SFX::BuyMilestone);
  train.Save();
  train.CheckUpgradable();
  RecheckStationMissions(*game->missionManager);
  game->waypointsManager->UpdateActiveTrainQueue();
  game->waypointsManager->UpdateActiveTrainDoor();
}

void DebugHandler::UpgradeRocket() {
  RocketStationManager& rockets = *game->rocketStationManager;
  // This check has to come before GetRocket, since the dropdown lists every pad even if there are
  // fewer rockets.
  if (_indexRocket >= int(rockets.rocketStation->rocketItems.size())) return;
  const RocketItem& rocket = rockets.GetRocket(_indexRocket);
  const auto level = Raised(rocket.level, _levelRocket, kMostRocketLevel);
  if (!rocket.isActive || !level) return;
  // As with the train, the data goes ahead of the scene object, and the missions are checked after
  // the save.
  rockets.rocketStation->UpgradeToLevel(_indexRocket, *level);
  rockets.rocketStationObject->UpgradeRocket(_indexRocket);
  game->waypointsManager->UpdateActiveRocketQueue();
  rockets.Save();
  rockets.CheckUpgradable();
  RecheckStationMissions(*game->missionManager);
}

void DebugHandler::InitTrain() {
  Tab("TRAIN").Button("Upgrade Train", [this] {
    TransportStationManager& train = *game->transportStationManager;
    // Goes up one step through the manager, and does nothing from level 26 on.
    if (train.transportStation->level < kMostTrainLevel) train.UpgradeStation();
  });
}

void DebugHandler::InitRocket() {
  DebugTab tab = Tab("ROCKET");
  // The index is bound into each callback, so "Upgrade Rocket 1" passes 0.
  for (int i = 0; i < RocketStation::kPads; ++i)
    tab.Button(Format("Upgrade Rocket {0}", i + 1), {this, &DebugHandler::DeliverRocketLevel, i});
}

void DebugHandler::DeliverRocketLevel(int index) {
  RocketStationManager& rockets = *game->rocketStationManager;
  // The size is tested first, and && keeps GetRocket from being called with an index beyond the
  // list. Unlike UpgradeRocket, this does not ask whether the rocket is active.
  if (index < int(rockets.rocketStation->rocketItems.size()) && rockets.GetRocket(index).level < kMostRocketLevel)
    rockets.UpgradeStation(index);
}

// Shows the rockets of the world in which the game was started.
void DebugHandler::InitRocketInspector() {
  // Shared, because the dropdown writes it and the inspectors read it after this function has
  // returned; copies of a plain int would never see the choice. -1 means that nothing is chosen
  // yet.
  const auto picked = std::make_shared<int>(-1);
  const int world = game->userData->gameplayData->currentWorld;
  // Looks the rocket up anew at each call, so no pointer is kept to a rocket that may have been
  // replaced.
  const auto rocket = [=, this]() -> const RocketItem* {
    const PlayerWorldData* port = game->userData->gameplayData->GetWorldData(world);
    // As a size_t, -1 becomes the largest number, so the single comparison with the size refuses
    // both an empty choice and a pad without a rocket.
    const size_t index = size_t(*picked);
    return port && index < port->rocketStation->rocketItems.size() ? port->rocketStation->rocketItems[index].get()
                                                                   : nullptr;
  };
  // Wraps a getter so that it runs only when there is a rocket; otherwise the row stays empty. The
  // getters can therefore take a reference and need no check for null.
  const auto show = [=](auto get) { return [=] { return rocket() ? Shown(get(*rocket())).text : std::string(); }; };
  const auto yes = [](bool on) { return on ? "true" : "false"; };
  // The "Timer" row has no value of its own and heads the four timer rows after it.
  Tab("Rocket Inspector")
      .Dropdown("Active Rockets", Numbered("Rocket", RocketStation::kPads), [=](int index) { *picked = index; })
      .Inspector("id", show([](const RocketItem& r) { return r.id; }))
      .Inspector("level", show([](const RocketItem& r) { return r.level; }))
      .Inspector("travel time", show([](const RocketItem& r) { return r.travelTime; }))
      .Inspector("is active", show([=](const RocketItem& r) { return yes(r.isActive); }))
      .Inspector("is auto", show([=](const RocketItem& r) { return yes(r.isAuto); }))
      .Inspector("rocket state", show([](const RocketItem& r) { return Enum::Name(r.state); }))
      .Inspector("is processing passenger", show([=](const RocketItem& r) { return yes(r.isProcessingPassenger); }))
      .Inspector("Timer", [] { return ""; })
      .Inspector("duration", show([](const RocketItem& r) {
                   return TimeUtil::TimeToString(r.timer->duration, TimeUtil::kLetters);
                 }))
      .Inspector("remaining", show([](const RocketItem& r) {
                   return TimeUtil::TimeToString(r.timer->remaining, TimeUtil::kLetters);
                 }))
      .Inspector("isdone", show([=](const RocketItem& r) { return yes(r.timer->IsDone()); }))
      .Inspector("finish", show([](const RocketItem& r) { return r.timer->Finish(); }));
}

void DebugHandler::InitCashTruck() {
  Tab("CASH TRUCK")
      .Inspector(
          "Next Cash Truck in:", [this] { return game->flyingItemManager->GetNextClaimTime(); }, "0")
      .Inspector(
          "Cash Truck Prize:", [this] { return Util::CurrencyToString(game->flyingItemManager->GetMoneyPrize()); }, "0")
      .Inspector(
          "Cash Truck Count:", [this] { return game->flyingItemManager->GetUserHasItem(); }, "0")
      .Button("Add Cash Truck", [this] { game->flyingItemManager->AddItem(true); });
}

void DebugHandler::InitDebugGoldenPass() {
  // The two buttons differ only in the target they pass.
  Tab("GOLDEN TICKET")
      .Button("Show Golden Ticket Train", [this] { game->goldenPassManager->DebugShowTicket(GoldenPassTarget::Train); })
      .Button("Show Golden Ticket Rocket",
              [this] { game->goldenPassManager->DebugShowTicket(GoldenPassTarget::Rocket); });
}
