/*
 * Supplies FlyingItemManager's Bind, with flyingItemStationObject as its one field.
 */
#include "departures/FlyingItemManager.h"

#include "engine/Binder.h"

BIND(FlyingItemManager, Component, flyingItemStationObject)
