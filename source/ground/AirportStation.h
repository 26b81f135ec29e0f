#pragma once
#include "core/Manager.h"
#include "engine/Component.h"

// Everything that stands in the port: shows, hides and dresses it.
class AirportStation : public Component, public Manager {
public:
  void Init() {}

private:
  void Bind(Binder&) override;

  Component* counterManagers[8] = {};
  Component* trainManagers[1] = {};
  Component* rocketManagers[4] = {};
  Component* hrStation = nullptr;
  Component* explorationStation = nullptr;
  Component* researchStation = nullptr;
  Component* hrBuyButton = nullptr;
  Component* explorationBuyButton = nullptr;
  Component* researchBuyButton = nullptr;
  Component* hrBuyAnimator = nullptr;
  Component* explorationBuyAnimator = nullptr;
  Component* researchBuyAnimator = nullptr;
  Component* coffeeShop = nullptr;
  Component* moneyVault = nullptr;
  Component* salesman = nullptr;
  Component* salesman2 = nullptr;
  Component* salesmanMars = nullptr;
  Component* salesmanEvent = nullptr;
  Component* storeKiosk = nullptr;
  Component* permanentBoosterObject = nullptr;
  Component* vendingMachine = nullptr;
  Component* worldMapObject = nullptr;
  Component* candyGeneratorStation = nullptr;
  Component* researchCandyStation = nullptr;
  Component* staffModelFactory = nullptr;
  Component* passengerModelFactory = nullptr;
  Component* rocketModelFactory = nullptr;
  Component* planetModelFactory = nullptr;
  Component* gateModelFactory = nullptr;
  Component* trainModelFactory = nullptr;
  Component* counterLaneModelFactory = nullptr;
  Object* vipParkStation = nullptr;
  Object* airportCapContainer = nullptr;
  Object* worldBuildings = nullptr;
  Object* eventWorldBuildings = nullptr;
  Object* textContainer = nullptr;
  Object* eventWorldCanvas = nullptr;
  Object* coffeeShopRenderer = nullptr;
  Object* coffeeShopCup = nullptr;
  Object* coffeeShopManager = nullptr;
  Object* storeKioskRenderer = nullptr;
  Object* storeKioskGem = nullptr;
  Object* HRNobuilding = nullptr;
  Object* HRBasicBuilding = nullptr;
  Object* HRUpgradedBuilding = nullptr;
  Object* HRTrainDisplay = nullptr;
  std::vector<Object*> HRNPC;
  std::vector<Object*> HRNPCShadow;
  Object* ResearchNobuilding = nullptr;
  Object* ResearchBuilding = nullptr;
  Object* ExplorationNoBuilding = nullptr;
  Object* ExplorationBuilding = nullptr;
  std::vector<Object*> RnDStones;
  std::vector<Object*> RnDAntennaParts;
  std::vector<Object*> RnDNPC;
  std::vector<Object*> RnDNPCHelmet;
  std::vector<Object*> RnDAnimatedHands;
  std::vector<Object*> RnDRocketParts;
  Object* stationCapBoard = nullptr;
  Object* vipParkingLot = nullptr;
  Object* vipCar = nullptr;
  Object* salesmanRenderer = nullptr;
  Object* remainingAirportCapText = nullptr;
  Object* passengerIconAirportCap = nullptr;
  Color defaultColor;
  Color crowdedColor;
};
