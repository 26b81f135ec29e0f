#include "progression/VIPManager.h"

#include "engine/Binder.h"

BIND(VIPManager, Component, vipCar)
