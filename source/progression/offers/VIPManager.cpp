#include "progression/offers/VIPManager.h"

#include "engine/tree/Binder.h"

BIND(VIPManager, Component, vipCar)
