#include "departures/RocketStationClick.h"

#include "departures/RocketStation.h"
#include "engine/Binder.h"

BIND(RocketStationClick, Component, rocketIndex)

void RocketStationClick::OnPointerClick(const Touch&) {
  object->GetAround<RocketStation>()->OnClickRocketStation(rocketIndex);
}
