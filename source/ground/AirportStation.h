#pragma once
#include "core/Manager.h"
#include "engine/Component.h"

class GateModelFactory;
class ModelFactory;
class PassengerModelFactory;
class PlanetModelFactory;
class RocketModelFactory;
class Staff;
enum class FacilityType;
enum class StationName;
struct StaffData;

// Everything that stands in the port and is no gate, train or rocket: shows, hides and dresses it, and offers the
// buildings that can be added.
class AirportStation : public Component, public Manager {
public:
  void Init();
  void Reset();           // in the dress of the world
  void RefreshFeature();  // after a feature has opened, a pack was bought, or a station runs by itself
  void SetWorldBuildings();

  // The offers of the three buildings.
  void SetListener();
  void InitFacilityData();
  void InitFacilityBuyButton();
  void ShowFacilityBuyButton(FacilityType type, bool isShow);
  void RefreshFacilityButtonState();

  // The places of the managers: gates and rockets by index, the train has 0.
  Staff* GetStaff(StationName station, int posIndex) const;  // nothing when there is no such place
  void ShowStaff(StationName station, int posIndex, StaffData& manager);
  void HideStaff(StationName station, int posIndex);
  void ShowStaffSilhouette(StationName station, int posIndex);
  void ShowAllStaffSilhouette(bool isTutorial);

  void ShowCoffeeShop(bool isShow);
  void ActivateCoffeeShop(bool isActive);
  void ShowStoreKiosk(bool isShow);
  void ShowHRStation(bool isShow);
  void SetVendingMachine(bool isActive);                       // lit, or dark
  void RefreshRemainingAirportCap(int count, int currentCap);  // the crowd board

  PassengerModelFactory* passengerModelFactory = nullptr;
  RocketModelFactory* rocketModelFactory = nullptr;
  PlanetModelFactory* planetModelFactory = nullptr;
  GateModelFactory* gateModelFactory = nullptr;
  ModelFactory *trainModelFactory = nullptr, *counterLaneModelFactory = nullptr;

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
