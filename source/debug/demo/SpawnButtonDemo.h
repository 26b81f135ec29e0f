#pragma once
#include <vector>

#include "engine/tree/Component.h"
#include "ground/lines/LineWayPoints.h"

class PassengerDemo;

// A button that sends passengers from the gates over the escalators to the train, and on to the rocket.
class SpawnButtonDemo : public Component {
private:
  void Bind(Binder&) override;
  void OnCreate() override;
  void OnButtonClick();

  using Customer = LineWayPoints::AssignedCustomer;
  bool ToEscalators(Customer& customer);
  bool ToTrain(Customer& customer);
  bool ToRocket(Customer& customer);

  Object* waypointsContainer = nullptr;
  PassengerDemo* passengerPrefab = nullptr;
  bool trainReady = false;                                           // or people gather at the end of its line
  std::vector<LineWayPoints*> counterWaypoints, escalatorWaypoints;  // the lines by their names
  LineWayPoints *rocketWaypoints = nullptr, *trainWaypoints = nullptr;
};
