/*
 * Ties transportStationObject to the manager through BIND and does nothing else.
 */
#include "departures/TransportStationManager.h"

#include "engine/Binder.h"

BIND(TransportStationManager, Component, transportStationObject)
