/*
 * Spawns passengers at a random counter line and hands them from line to line. OnCreate sorts the
 * lines by their names and gives each kind an exit callback; the callback puts the passenger on
 * the next line and returns true, which lets him leave the old one.
 */
#include "debug/demo/SpawnButtonDemo.h"

#include <algorithm>

#include "debug/demo/WalkerDemo.h"
#include "debug/overlay/DebugWidgets.h"
#include "engine/scene/SceneObject.h"
#include "engine/screen/Canvas.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"

BIND(SpawnButtonDemo, Component, waypointsContainer, passengerPrefab, trainReady)

static void LeadTo(LineWayPoints& line, LineWayPoints::AssignedCustomer& customer) {
  customer.tr->Get<PassengerDemo>()->WalkOn(line);
}

void SpawnButtonDemo::OnCreate() {
  for (LineWayPoints* line : waypointsContainer->GetAll<LineWayPoints>()) {
    // The names of the scene's objects decide, and the first match wins. Renaming a line can take
    // it out of the chain.
    const auto isCalled = [line](const char* part) { return line->object->name.find(part) != std::string::npos; };
    if (isCalled("Counter")) {
      counterWaypoints.push_back(line);
      line->onCustomerExit = [this](Customer& customer) { return ToEscalators(customer); };
    } else if (isCalled("Escalat")) {
      escalatorWaypoints.push_back(line);
      line->onCustomerExit = [this](Customer& customer) { return ToTrain(customer); };
    } else if (isCalled("Train")) {
      trainWaypoints = line;
      line->onCustomerExit = [this](Customer& customer) { return ToRocket(customer); };
    } else if (isCalled("Rocket") && !isCalled("Railway")) {
      // Railway lines can have Rocket in their names, too, but aren't the way to the rocket.
      rocketWaypoints = line;
      line->onCustomerExit = [](Customer&) { return true; };
    }
  }
  DebugWidgets::PutButton(GetEngine().Screens(), "Spawn",
                          {.at = {0.5f, 0}, .xy = {0, 200}, .size = DebugWidgets::kItemSize},
                          {this, &SpawnButtonDemo::OnButtonClick});
}

void SpawnButtonDemo::OnButtonClick() {
  // The draw runs from 0 to one less than the count, so the scene needs at least one counter line.
  LineWayPoints& line = *counterWaypoints.at(size_t(GetEngine().random.Below(int(counterWaypoints.size()))));
  Object& passenger = passengerPrefab->object->Copy(waypointsContainer);
  passenger.name = "Passenger" + std::to_string(passenger.id);
  passenger.Get<PassengerDemo>()->WalkOn(line);
}

// The nearest one, and the emptiest.
bool SpawnButtonDemo::ToEscalators(Customer& customer) {
  const auto score = [&](const LineWayPoints* line) {
    return glm::distance(line->CurrentEntryVector(), customer.tr->WorldPosition()) +
           float(line->GetCustomerCountInWaypoint());
  };
  LeadTo(**std::ranges::min_element(escalatorWaypoints, {}, score), customer);
  return true;
}

bool SpawnButtonDemo::ToTrain(Customer& customer) {
  LeadTo(*trainWaypoints, customer);
  return true;
}

bool SpawnButtonDemo::ToRocket(Customer& customer) {
  if (trainReady) LeadTo(*rocketWaypoints, customer);
  // False while no train is ready: the passenger stays in the train's line and isn't led on.
  return trainReady;
}
