#include "core/WorldsManager.h"

#include "engine/Binder.h"

BIND(WorldsManager, Component, environmentMesh, sateliteMesh, carContainer, car001, car002, car003, car004, car005,
     car006, bus, peopleWalking, airportShape)
