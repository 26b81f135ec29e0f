// People who reach the head of a line go on to the next one, or back to the pool.
#include "core/startup/GameManager.h"
#include "departures/rockets/RocketStation.h"
#include "departures/rockets/RocketStationItem.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStation.h"
#include "departures/train/TransportStationItem.h"
#include "departures/train/TransportStationManager.h"
#include "ground/crowd/Passenger.h"
#include "ground/crowd/PassengerManager.h"
#include "ground/hall/Counter.h"
#include "ground/hall/CounterManager.h"
#include "ground/lines/WaypointsManager.h"

// Wires the lines together by setting what happens at each head. The handlers outlive this call,
// so they hold go by value; the local arrays only serve to loop over the lines. Returning true
// lets a line drop the person, unless the handler has already done so.
void WaypointsManager::SetWaypointCallback() {
  const auto leave = [](auto& lines, auto go) {
    for (auto* line : lines)
      line->onCustomerExit = [go](LineWayPoints::AssignedCustomer& customer) {
        go(*customer.tr->Get<Passenger>());
        return true;
      };
  };
  const auto back = [this](Passenger& passenger) { game->passengerManager->PutPassenger(passenger); };

  // Gate lines get no exit handler here: reaching the head only reports the person to the counter
  // of that gate, once, and the person stays in line.
  for (int gate = 0; gate < int(std::size(counterWaypoints)); ++gate)
    counterWaypoints[gate]->onCustomerVisitedLastPoint = [this, gate](auto& customer, int) {
      game->counterManager->GetCounterObject(gate).AddPassengerToQueue(*customer.tr->template Get<Passenger>());
    };
  leave(finishCounterWaypoints,
        [this](Passenger& passenger) { passenger.WalkOn(FindNearestEscalator(passenger.GetCounterIndex())); });

  LineWayPoints* lounges[] = {trainLoungeWaypointSmall, trainLoungeWaypointLarge};
  LineWayPoints* loungeExits[] = {trainLoungeExitWaypointSmall, trainLoungeExitWaypointLarge};
  // The lounge shows no bodies: ComeToPlatform counts people in before they walk there, and at the
  // head they go back to the pool.
  leave(lounges, back);
  leave(loungeExits, [this](Passenger& passenger) { passenger.WalkOn(NextTrainQueue()); });
  leave(rocketLoungeExitWaypoints, [this](Passenger& passenger) { passenger.WalkOn(NextRocketQueue()); });
  leave(rocketDoorWaypoints, back);
  leave(trainDoorWaypoints, [this, back](Passenger& passenger) {
    back(passenger);
    game->transportStationManager->transportStationObject->AddVisualPassengerToTrain();
  });
  leave(escalatorWaypoints, [this](Passenger& passenger) { ComeToPlatform(passenger); });
  leave(rocketTrainDepartureWaypoints, [this](Passenger& passenger) { ComeToRockets(passenger); });
}

void WaypointsManager::ComeToPlatform(Passenger& passenger) {
  TransportStation& station = *game->transportStationManager->transportStationObject;
  const bool hasRoom =
      int(station.listPassenger.size()) < game->transportStationManager->transportStation->stationCapacity;
  // People due in the lounge have already been taken out of it, for a train.
  const bool isDue = station.passengerToLounge > 0;
  if (isDue) --station.passengerToLounge;
  // With capacity 20 and 19 listed, a person who is not due joins a train queue, while one who is
  // due fills the gap in the lounge. Without room the waiting room comes next, and the lounge
  // takes over once that is full. The waiting room is looked at only when there is no room.
  if (hasRoom && !isDue) {
    passenger.WalkOn(NextTrainQueue());
    station.AddPassenger(passenger, false);
  } else if (hasRoom || station.currentWaitingRoom->IsMax()) {
    ++station.passengerInLounge;
    passenger.WalkOn(station.IsLargeStation() ? *trainLoungeWaypointLarge : *trainLoungeWaypointSmall);
  } else {
    passenger.WalkOn(*station.currentWaitingRoom);
    station.AddPassenger(passenger, true);
  }
}

void WaypointsManager::ComeToRockets(Passenger& passenger) {
  RocketStation& station = *game->rocketStationManager->rocketStationObject;
  const bool hasRoom = int(station.listPassenger.size()) < game->rocketStationManager->rocketStation->stationCapacity;
  // People already due in the lounge go before newcomers, even if there is room. Those let through
  // walk a lounge exit line, whose handler leads them on to a rocket queue; the others are only
  // counted, and their bodies return to the pool.
  if (hasRoom && station.passengerToLounge == 0) {
    station.AddPassenger(passenger);
    passenger.WalkOn(NextRocketLoungeExit());
  } else {
    station.ComeToLounge(1);
    game->passengerManager->PutPassenger(passenger);
  }
}
