/*
 * Gathers the port's lines, moves the people on them each frame and chooses which of several
 * parallel lines a person takes next. Init comes first: it fills the list that Reset and OnFrame
 * go through and sets the handlers at the heads. Those handlers call the choosing methods here,
 * which take turns or compare costs. The active lists are leading parts of the fixed arrays and
 * have to be updated when a station's capacity changes.
 */
#include "ground/lines/WaypointsManager.h"

#include <algorithm>
#include <glm/geometric.hpp>
#include <span>

#include "core/startup/GameManager.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStationItem.h"
#include "departures/train/TransportStationManager.h"
#include "engine/tree/Binder.h"

BIND(WaypointsManager, Component, counterWaypoints, counterProcessWaypoints, finishCounterWaypoints, escalatorWaypoints,
     trainQueueWaypoints, trainLoungeWaypointSmall, trainLoungeWaypointLarge, trainLoungeExitWaypointSmall,
     trainLoungeExitWaypointLarge, trainDoorWaypoints, trainPrepareWaypoint, trainDepartWaypoint, trainExitWaypoint,
     rocketTrainDepartureWaypoints, rocketLoungeExitWaypoints, rocketQueueWaypoints, rocketDoorWaypoints)

void WaypointsManager::Init() {
  // Appends whole arrays, while single lines are inserted by hand. Init may run only once, since a
  // second run would list each line twice and move its people twice a frame.
  const auto add = [this](auto&... lines) { (all.insert(all.end(), std::begin(lines), std::end(lines)), ...); };
  add(counterWaypoints, counterProcessWaypoints, finishCounterWaypoints, escalatorWaypoints, trainQueueWaypoints);
  all.insert(all.end(), {trainLoungeWaypointSmall, trainLoungeWaypointLarge, trainLoungeExitWaypointSmall,
                         trainLoungeExitWaypointLarge});
  add(trainDoorWaypoints);
  all.insert(all.end(), {trainPrepareWaypoint, trainDepartWaypoint, trainExitWaypoint});
  add(rocketTrainDepartureWaypoints, rocketLoungeExitWaypoints, rocketQueueWaypoints, rocketDoorWaypoints);
  SetWaypointCallback();
  isInit = true;
}

void WaypointsManager::Reset() {
  for (auto* line : all) line->DequeueAllCustomer();
  // Kept apart from the list because it changes with the station, and it may be null.
  if (trainWaitingRoom) trainWaitingRoom->DequeueAllCustomer();
}

void WaypointsManager::OnFrame() {
  if (!isInit || !game->IS_GAME_READY || game->isChangingWorld) return;
  for (auto* line : all) line->DoUpdate();
  if (trainWaitingRoom) trainWaitingRoom->DoUpdate();
}

// ---- the next of several

// The two of the small half take turns, and those of the large one.
LineWayPoints& WaypointsManager::FindNearestEscalator(int counterIndex) {
  // Gates 0 to 3 use escalators 0 and 1, gates 4 to 7 use 2 and 3. The turn is advanced first, so
  // gate 5 gets 3, then 2.
  const int half = counterIndex > 3;
  return *escalatorWaypoints[half * 2 + ++escalatorRoundRobin[half] % 2];
}

// Near, short, and soon reached from its far end.
LineWayPoints& WaypointsManager::FindNearestTrainDoor(vec3 position) const {
  constexpr float longerQueueWeight = 10;
  if (activeTrainDoorWaypoints.empty()) return *trainDoorWaypoints[0];
  // Each person waiting weighs as much as 10 units of way. A door 12 away with entry sample 3 and
  // two people costs 35, so an empty one 25 away with the same entry sample wins at 28.
  const auto cost = [position](const LineWayPoints* door) {
    return glm::distance(position, door->CurrentEntryVector()) + float(door->entryPointIndex) +
           longerQueueWeight * float(door->GetCustomerCountInWaypoint());
  };
  return **std::ranges::min_element(activeTrainDoorWaypoints, {}, cost);
}

static LineWayPoints& Next(std::span<LineWayPoints* const> lines, int& turn) {
  return *lines[turn = (turn + 1) % int(lines.size())];
}

LineWayPoints& WaypointsManager::NextTrainQueue() {
  if (activeTrainQueueWaypoints.empty()) return *trainQueueWaypoints[0];
  return Next(activeTrainQueueWaypoints, trainQueueRoundRobin);
}
LineWayPoints& WaypointsManager::NextRocketQueue() { return Next(activeRocketQueueWaypoints, rocketQueueRoundRobin); }
LineWayPoints& WaypointsManager::NextRocketLoungeExit() {
  return Next(rocketLoungeExitWaypoints, rocketLoungeExitRoundRobin);
}

template <size_t size>
static std::vector<LineWayPoints*> First(LineWayPoints* const (&lines)[size], int count) {
  return {lines, lines + std::clamp(count, 0, int(size))};
}

// Ten wait in each.
void WaypointsManager::UpdateActiveTrainQueue() {
  // Whole tens only: a capacity of 35 opens 3 queues. Below 10 the list is empty and
  // NextTrainQueue falls back to the first queue.
  activeTrainQueueWaypoints =
      First(trainQueueWaypoints, game->transportStationManager->transportStation->stationCapacity / 10);
}

void WaypointsManager::UpdateActiveTrainDoor() {
  const TransportStationItem& station = *game->transportStationManager->transportStation;
  const int each = station.GetBaseStationCapacity();
  // One door for each base capacity, so 60 with a base of 20 opens 3. A base of 0 opens none, and
  // FindNearestTrainDoor then uses the first.
  activeTrainDoorWaypoints = First(trainDoorWaypoints, each ? station.stationCapacity / each : 0);
}

void WaypointsManager::UpdateActiveRocketQueue() {
  activeRocketQueueWaypoints = First(rocketQueueWaypoints, game->rocketStationManager->IsBigWaitingRoom() ? 17 : 13);
}

// ---- boosts

template <class... Lists>
static void SetSpeed(float speed, Lists&... lists) {
  // SetSpeedMod stores the inverse, so a factor of 0.5 doubles the pace; it must not be 0.
  const auto set = [speed](auto& lines) {
    for (auto* line : lines) line->SetSpeedMod(speed);
  };
  (set(lists), ...);
}

void WaypointsManager::SetCounterStationWaypointsSpeed(float speed) {
  SetSpeed(speed, counterWaypoints, counterProcessWaypoints, finishCounterWaypoints, escalatorWaypoints);
}

void WaypointsManager::SetTrainStationWaypointsSpeed(float speed) {
  LineWayPoints* lounges[] = {trainLoungeWaypointSmall, trainLoungeWaypointLarge, trainLoungeExitWaypointSmall,
                              trainLoungeExitWaypointLarge};
  SetSpeed(speed, trainQueueWaypoints, trainDoorWaypoints, lounges);
}

void WaypointsManager::SetRocketStationWaypointsSpeed(float speed) {
  SetSpeed(speed, rocketTrainDepartureWaypoints, rocketLoungeExitWaypoints, rocketQueueWaypoints, rocketDoorWaypoints);
}
