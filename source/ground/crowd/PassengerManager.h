#pragma once
#include <deque>
#include <vector>

#include "core/startup/Manager.h"
#include "engine/tree/Component.h"

class Counter;
class Passenger;

// The bodies of the people in the port, and how many people it takes. The books of the stations say how many there are.
class PassengerManager : public Component, public Manager {
public:
  void Init();

  Passenger& GetFreePassenger();                  // hidden: the caller places it, shows it and puts it on a line
  Passenger& GetFreePassenger(Counter& counter);  // one who comes to this gate
  void PutPassenger(Passenger& passenger);        // one that is back already stays where it is
  void PutAllPassengersBack();
  void ResetModel();     // those of the current world
  void ResetAllModel();  // new ones for all

  void UpdateAirportPassengerCapacity();
  void UpdateAirportPassengerInfo();
  void UpdateInfo();
  bool IsFullCapacity() const;
  bool IsWorthATrip(int waiting, int seats) const;
  int GetCurrentPassengerCount() const;

  int passengerCap = 60;
  std::deque<Passenger*> poolPassenger;  // the free ones; those that come back wait at the end
  std::vector<Passenger*> activePassenger;

private:
  void Bind(Binder&) override;
  Passenger& MakePassenger();
  int CountPassengers() const;

  Passenger* passengerPrefab = nullptr;
  Object *poolContainer = nullptr, *inactivePoolContainer = nullptr;
};
