#pragma once
#include "engine/base/Record.h"

// A gate of the hall, or its expansion (id 100): a row of the table "Counter".
struct CounterData {
  int id = 0;
  std::string planetID;
  float passengerTime = 0;  // s between two passengers
  int lineCapacity = 0;
  int processTime = 0;  // ms
  double ticketPrice = 0, upgradePrice = 0, managerPrice = 0;
  int buildTime = 0;  // s
  int redStonePrice = 0, greenStonePrice = 0, blueStonePrice = 0, yellowStonePrice = 0;

  RECORD(CounterData, id, planetID, passengerTime, lineCapacity, processTime, ticketPrice, upgradePrice, managerPrice,
         buildTime, redStonePrice, greenStonePrice, blueStonePrice, yellowStonePrice)
};
