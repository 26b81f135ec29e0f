/*
 * Ties the airport's scene parts to one component, starts its model factories and switches the
 * vending machine. The parts are fields listed in BIND; the code here uses them but never assigns
 * them. Init therefore needs its factories to be bound already, and SetVendingMachine needs the
 * machine.
 */
#include "ground/AirportStation.h"

#include "departures/VendingMachineObject.h"
#include "engine/Binder.h"
#include "ground/GateModelFactory.h"
#include "ground/ModelFactory.h"
#include "ground/PassengerModelFactory.h"
#include "ground/PlanetModelFactory.h"
#include "ground/RocketModelFactory.h"

// A part used by the methods below has to be in this list and carry the name of its field. The
// methods follow these pointers without a null check.
BIND(AirportStation, Component, counterManagers, trainManagers, rocketManagers, hrStation, explorationStation,
     researchStation, hrBuyButton, explorationBuyButton, researchBuyButton, hrBuyAnimator, explorationBuyAnimator,
     researchBuyAnimator, coffeeShop, moneyVault, salesman, salesman2, salesmanMars, salesmanEvent, storeKiosk,
     permanentBoosterObject, vendingMachine, worldMapObject, candyGeneratorStation, researchCandyStation,
     staffModelFactory, passengerModelFactory, rocketModelFactory, planetModelFactory, gateModelFactory,
     trainModelFactory, counterLaneModelFactory, vipParkStation, airportCapContainer, worldBuildings,
     eventWorldBuildings, textContainer, eventWorldCanvas, coffeeShopRenderer, coffeeShopCup, coffeeShopManager,
     storeKioskRenderer, storeKioskGem, HRNobuilding, HRBasicBuilding, HRUpgradedBuilding, HRTrainDisplay, HRNPC,
     HRNPCShadow, ResearchNobuilding, ResearchBuilding, ExplorationNoBuilding, ExplorationBuilding, RnDStones,
     RnDAntennaParts, RnDNPC, RnDNPCHelmet, RnDAnimatedHands, RnDRocketParts, stationCapBoard, vipParkingLot, vipCar,
     salesmanRenderer, remainingAirportCapText, passengerIconAirportCap, defaultColor, crowdedColor)

void AirportStation::Init() {
  // Five factories are started here, one after the other. Those for staff and passengers are bound
  // above but not started by this method.
  rocketModelFactory->Init();
  planetModelFactory->Init();
  gateModelFactory->Init();
  counterLaneModelFactory->Init();
  trainModelFactory->Init();
}
void AirportStation::Reset() {}
void AirportStation::RefreshFeature() {}
void AirportStation::SetWorldBuildings() {}

void AirportStation::SetListener() {}
void AirportStation::InitFacilityData() {}
void AirportStation::InitFacilityBuyButton() {}
void AirportStation::ShowFacilityBuyButton(FacilityType, bool) {}
void AirportStation::RefreshFacilityButtonState() {}

// The answer is null for every station and index, so a caller has to check it before use.
Staff* AirportStation::GetStaff(StationName, int) const { return nullptr; }
void AirportStation::ShowStaff(StationName, int, StaffData&) {}
void AirportStation::HideStaff(StationName, int) {}
void AirportStation::ShowStaffSilhouette(StationName, int) {}
void AirportStation::ShowAllStaffSilhouette(bool) {}

void AirportStation::ShowCoffeeShop(bool) {}
void AirportStation::ActivateCoffeeShop(bool) {}
void AirportStation::ShowStoreKiosk(bool) {}
void AirportStation::ShowHRStation(bool) {}
void AirportStation::RefreshRemainingAirportCap(int, int) {}

void AirportStation::SetVendingMachine(bool isActive) {
  // The field leads to a component, so the call goes through its object to reach the
  // VendingMachineObject beside it. That object must carry one, since the result is used at once.
  vendingMachine->object->Get<VendingMachineObject>()->SetVendingMachine(isActive);
}
