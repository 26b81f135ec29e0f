/*
 * Passes a tap on a pad to the RocketStation around it, with the rocket's index.
 */
#include "departures/rockets/RocketStationClick.h"

#include "departures/rockets/RocketStation.h"
#include "engine/tree/Binder.h"

BIND(RocketStationClick, Component, rocketIndex)

void RocketStationClick::OnPointerClick(const Touch&) {
  object->GetAround<RocketStation>()->OnClickRocketStation(rocketIndex);
}
