/*
 * Holds the walking lines of the port, grouped by the stretch of the way they serve. People pass
 * the gates and escalators, then the train's queue, lounge and doors, then those of the rockets.
 * The lines are null until Bind has filled them.
 */
#pragma once
#include "core/Manager.h"
#include "engine/Component.h"

// The walking lines and how people pass from one to the next.
class WaypointsManager : public Component, public Manager {
public:
  void Init() {}

private:
  void Bind(Binder&) override;

  // The position is the gate's index, as in the hall's array of counters.
  Component* counterWaypoints[8] = {};
  Component* counterProcessWaypoints[8] = {};
  Component* finishCounterWaypoints[8] = {};
  Component* escalatorWaypoints[4] = {};
  Component* trainQueueWaypoints[8] = {};
  Component* trainLoungeWaypointSmall = nullptr;
  Component* trainLoungeWaypointLarge = nullptr;
  Component* trainLoungeExitWaypointSmall = nullptr;
  Component* trainLoungeExitWaypointLarge = nullptr;
  Component* trainDoorWaypoints[8] = {};
  Component* trainPrepareWaypoint = nullptr;
  Component* trainDepartWaypoint = nullptr;
  Component* trainExitWaypoint = nullptr;
  Component* rocketTrainDepartureWaypoints[8] = {};
  Component* rocketLoungeExitWaypoints[3] = {};
  Component* rocketQueueWaypoints[17] = {};
  Component* rocketDoorWaypoints[4] = {};
};
