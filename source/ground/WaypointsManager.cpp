/*
 * Lists the walking lines for binding, from the gates by way of the escalators to the trains and
 * rockets; SetWaypointCallback needs them in place.
 */
#include "ground/WaypointsManager.h"

#include "engine/Binder.h"

BIND(WaypointsManager, Component, counterWaypoints, counterProcessWaypoints, finishCounterWaypoints, escalatorWaypoints,
     trainQueueWaypoints, trainLoungeWaypointSmall, trainLoungeWaypointLarge, trainLoungeExitWaypointSmall,
     trainLoungeExitWaypointLarge, trainDoorWaypoints, trainPrepareWaypoint, trainDepartWaypoint, trainExitWaypoint,
     rocketTrainDepartureWaypoints, rocketLoungeExitWaypoints, rocketQueueWaypoints, rocketDoorWaypoints)
