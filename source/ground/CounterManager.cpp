#include "ground/CounterManager.h"

#include "engine/Binder.h"

BIND(CounterManager, Component, counterStation)
