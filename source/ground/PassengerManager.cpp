/*
 * Lists the passenger prefab and both pool containers for binding.
 */
#include "ground/PassengerManager.h"

#include "engine/Binder.h"

BIND(PassengerManager, Component, passengerPrefab, poolContainer, inactivePoolContainer)
