/*
 * Lends passenger bodies from a queue of free ones and works out how many people the port takes. A
 * body is moved from the pool to the active list when lent and back when returned, so it stands in
 * one of the two. The pool grows when it runs dry, so lending does not fail for want of bodies.
 * The limit on people is separate: it comes from the speed of the gates or the tutorial's
 * progress, and is compared with the stations' counts, not with the bodies lent.
 */
#include "ground/crowd/PassengerManager.h"

#include <algorithm>

#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/util/Util.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStationManager.h"
#include "engine/tree/Binder.h"
#include "ground/crowd/Passenger.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"
#include "ground/scene/AirportStation.h"
#include "tutorial/TutorialManager.h"

BIND(PassengerManager, Component, passengerPrefab, poolContainer, inactivePoolContainer)

void PassengerManager::Init() {
  // Init only tops the pool up to this number, so calling it again with a full pool makes none.
  constexpr int kBodies = 150;
  passengerCap = 60;
  while (poolPassenger.size() < kBodies) poolPassenger.push_back(&MakePassenger());
}

Passenger& PassengerManager::MakePassenger() {
  auto& made = *passengerPrefab->object->Copy(poolContainer).Get<Passenger>();
  // The station's model factory and the save must be ready by now, as the body takes its first
  // model here.
  made.Init(*poolContainer, *inactivePoolContainer, *game->airportStation->passengerModelFactory,
            game->userData->gameplayData->currentWorld);
  return made;
}

// ---- lent and given back

Passenger& PassengerManager::GetFreePassenger() {
  if (poolPassenger.empty()) poolPassenger.push_back(&MakePassenger());
  // Taken from the front while returned ones join the back, so the body that has rested longest
  // goes first.
  activePassenger.push_back(poolPassenger.front());
  poolPassenger.pop_front();
  return *activePassenger.back();
}

Passenger& PassengerManager::GetFreePassenger(Counter& counter) {
  Passenger& free = GetFreePassenger();
  free.SetAssignedCounter(counter);
  return free;
}

void PassengerManager::PutPassenger(Passenger& passenger) {
  const auto found = std::ranges::find(activePassenger, &passenger);
  // Stops a second return from putting the same body into the pool twice, where two callers could
  // then get it.
  if (found == activePassenger.end()) return;
  activePassenger.erase(found);
  passenger.Hide();
  poolPassenger.push_back(&passenger);
}

void PassengerManager::PutAllPassengersBack() {
  poolPassenger.insert(poolPassenger.end(), activePassenger.begin(), activePassenger.end());
  activePassenger.clear();
  // The lent ones have joined the pool by now, so this hides every body and frees it from its
  // gate.
  for (Passenger* free : poolPassenger) free->Reset();
}

void PassengerManager::ResetModel() {
  // Lent bodies keep their model, and free ones that already have this world's are skipped.
  for (Passenger* free : poolPassenger) free->ChangeModel(game->userData->gameplayData->currentWorld, false);
}

void PassengerManager::ResetAllModel() {
  const int world = game->userData->gameplayData->currentWorld;
  for (Passenger* free : poolPassenger) free->ChangeModel(world, true);
  for (Passenger* lent : activePassenger) lent->ChangeModel(world, true);
}

// ---- how full the port is

// A port that runs by itself takes as many as its gates check in in a minute and a half.
void PassengerManager::UpdateAirportPassengerCapacity() {
  float perMinute = 0;
  for (auto& gate : game->counterManager->GetAllActiveCounterItem())
    perMinute += float(Util::Round(60 / gate->GetProcessTime(false), 2));
  // Four gates that need 12 s each check in 4 * 5 = 20 a minute, which gives room for 30; a
  // fraction is cut off.
  if (game->IsSystemComplete())
    passengerCap = int(1.5f * perMinute);
  else
    passengerCap = game->tutorialManager->IsDone(TutorialEvent::FirstLaunchRocket) ? 20 : 5;
}

int PassengerManager::CountPassengers() const {
  return game->counterManager->GetTotalPassengerInCounterStation() +
         game->transportStationManager->GetTotalPassengerInStation() +
         game->rocketStationManager->GetPassengerInStation();
}

bool PassengerManager::IsFullCapacity() const { return CountPassengers() >= passengerCap; }

// In a full port nobody else comes to fill the seats.
bool PassengerManager::IsWorthATrip(int waiting, int seats) const {
  // With 4 seats, 4 waiting always suffice, 1 to 3 only in a full port, and with nobody waiting
  // the seats stay empty.
  return waiting >= seats || (waiting > 0 && IsFullCapacity());
}

// The count can exceed the cap, so the display is held to it: 23 people at a cap of 20 show as 20.
int PassengerManager::GetCurrentPassengerCount() const { return std::min(passengerCap, CountPassengers()); }

void PassengerManager::UpdateAirportPassengerInfo() {
  game->airportStation->RefreshRemainingAirportCap(GetCurrentPassengerCount(), passengerCap);
}

void PassengerManager::UpdateInfo() {
  // The capacity comes first, because the display shows it.
  UpdateAirportPassengerCapacity();
  UpdateAirportPassengerInfo();
}
