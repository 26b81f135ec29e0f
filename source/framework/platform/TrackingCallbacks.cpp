/*
 * Registers the first component as Instance and destroys the object of a later one.
 */
#include "framework/platform/TrackingCallbacks.h"

#include "engine/tree/Object.h"

void TrackingCallbacks::OnCreate() {
  if (Instance)
    object->Destroy();
  else
    Instance = this;
}

TrackingCallbacks::~TrackingCallbacks() {
  // A destroyed duplicate must leave the registered one in place.
  if (Instance == this) Instance = nullptr;
}
