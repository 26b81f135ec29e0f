/*
 * Ties rocketStationObject to the manager through BIND and does nothing else.
 */
#include "departures/RocketStationManager.h"

#include "engine/Binder.h"

BIND(RocketStationManager, Component, rocketStationObject)
