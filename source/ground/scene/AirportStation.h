#pragma once
#include "core/startup/Manager.h"
#include "engine/tree/Component.h"

class Animator;
class BuyFacilityButton;
class CandyGeneratorStation;
class CoffeeShop;
class ExplorationStation;
class GateModelFactory;
class HRStation;
class Image;
class ModelFactory;
class MoneyVaultClick;
class PassengerModelFactory;
class PermanentBoosterObject;
class PlanetModelFactory;
class ResearchCandyStation;
class ResearchStation;
class RocketModelFactory;
class Salesman;
class SalesmanEvent;
class Staff;
class StoreKiosk;
class StaffModelFactory;
class Text;
class VendingMachineObject;
class WorldMapObject;
enum class FacilityType;
enum class StationName;
struct StaffData;

// Everything that stands in the port and is no gate, train or rocket: shows, hides and dresses it, and offers the
// buildings that can be added.
class AirportStation : public Component, public Manager {
public:
  void Init();
  void Reset();           // for another world or save
  void RefreshFeature();  // after a feature has opened, a pack was bought, or a station runs by itself
  void SetWorldBuildings();

  // The offers of the three buildings.
  void SetListener();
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

  HRStation* hrStation = nullptr;
  ExplorationStation* explorationStation = nullptr;
  ResearchStation* researchStation = nullptr;
  CoffeeShop* coffeeShop = nullptr;
  StoreKiosk* storeKiosk = nullptr;
  CandyGeneratorStation* candyGeneratorStation = nullptr;
  ResearchCandyStation* researchCandyStation = nullptr;
  WorldMapObject* worldMapObject = nullptr;

  StaffModelFactory* staffModelFactory = nullptr;
  GateModelFactory* gateModelFactory = nullptr;
  PassengerModelFactory* passengerModelFactory = nullptr;
  RocketModelFactory* rocketModelFactory = nullptr;
  PlanetModelFactory* planetModelFactory = nullptr;
  ModelFactory *trainModelFactory = nullptr, *counterLaneModelFactory = nullptr;

private:
  void Bind(Binder&) override;
  void RefreshSalesmen(bool isPackOpen);

  struct Offer;
  Offer GetOffer(FacilityType type) const;
  void RefreshOffer(FacilityType type);
  void OnClickBuy(FacilityType type);
  void OnAutoFinishBuildFacility(FacilityType type);

  Staff *counterManagers[8] = {}, *trainManagers[1] = {}, *rocketManagers[4] = {};
  BuyFacilityButton *hrBuyButton = nullptr, *explorationBuyButton = nullptr, *researchBuyButton = nullptr;
  Animator *hrBuyAnimator = nullptr, *explorationBuyAnimator = nullptr, *researchBuyAnimator = nullptr;
  MoneyVaultClick* moneyVault = nullptr;
  VendingMachineObject* vendingMachine = nullptr;
  Salesman *salesman = nullptr, *salesmanMars = nullptr;
  SalesmanEvent* salesmanEvent = nullptr;
  PermanentBoosterObject* permanentBoosterObject = nullptr;
  Object *vipParkStation = nullptr, *airportCapContainer = nullptr;
  Object *worldBuildings = nullptr, *eventWorldBuildings = nullptr, *eventWorldCanvas = nullptr;

  Text* remainingAirportCapText = nullptr;
  Image* passengerIconAirportCap = nullptr;
  Color defaultColor, crowdedColor;
};
