// Who comes to the head of a line goes on to the next one, or back to the pool.
#include "core/GameManager.h"
#include "engine/SceneObject.h"
#include "ground/Counter.h"
#include "ground/CounterManager.h"
#include "ground/Passenger.h"
#include "ground/PassengerManager.h"
#include "ground/WaypointsManager.h"

// Wires the lines together once they are bound, since each line is dereferenced here. The
// callbacks keep this manager's address, so it has to outlive the lines.
void WaypointsManager::SetWaypointCallback() {
  // Takes any range of lines and gives each its own copy of go, which therefore may be a
  // temporary.
  const auto leave = [](auto& lines, auto go) {
    for (auto* line : lines)
      line->onCustomerExit = [go](LineWayPoints::AssignedCustomer& customer) {
        go(*customer.tr->Get<Passenger>());
        return true;
      };
  };
  const auto back = [this](Passenger& passenger) { game->passengerManager->PutPassenger(passenger); };

  // The gate number is captured by value, so each line keeps its own and feeds the counter of the
  // same index.
  for (int gate = 0; gate < int(std::size(counterWaypoints)); ++gate)
    counterWaypoints[gate]->onCustomerVisitedLastPoint = [this, gate](auto& customer, int) {
      game->counterManager->GetCounterObject(gate).AddPassengerToQueue(*customer.tr->template Get<Passenger>());
    };
  leave(finishCounterWaypoints,
        [this](Passenger& passenger) { passenger.WalkOn(FindNearestEscalator(passenger.GetCounterIndex())); });

  LineWayPoints* lounges[] = {trainLoungeWaypointSmall, trainLoungeWaypointLarge};
  LineWayPoints* loungeExits[] = {trainLoungeExitWaypointSmall, trainLoungeExitWaypointLarge};
  leave(lounges, back);
  // The queue is picked when somebody leaves, not when the callback is set.
  leave(loungeExits, [this](Passenger& passenger) { passenger.WalkOn(NextTrainQueue()); });
  leave(rocketLoungeExitWaypoints, [this](Passenger& passenger) { passenger.WalkOn(NextRocketQueue()); });
  leave(rocketDoorWaypoints, back);
  leave(trainDoorWaypoints, back);
}
