/*
 * Keeps what stands in the port in step with the game: Init sets up the buildings, the staff
 * places and the model factories, then ends with the same steps as Reset. RefreshFeature works out
 * afresh what is visible from unlocked features, tutorial progress, stock and sold packs, so it
 * can be called again when one of these changes. SetWorldBuildings swaps the ordinary scenery for
 * that of the event. Calls about a single manager go through GetStaff, which turns a station and
 * an index into a place or nothing, and the place then decides what it shows.
 */
#include "ground/scene/AirportStation.h"

#include <span>

#include "core/economy/FeatureManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/worlds/World.h"
#include "departures/attractions/CoffeeShop.h"
#include "departures/attractions/SalesmanEvent.h"
#include "departures/attractions/VendingMachineManager.h"
#include "departures/attractions/VendingMachineObject.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStationManager.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "ground/camera/MoneyVaultClick.h"
#include "ground/camera/WorldMapObject.h"
#include "ground/facilities/BuyFacilityButton.h"
#include "ground/facilities/ExplorationStation.h"
#include "ground/facilities/HRStation.h"
#include "ground/facilities/ResearchStation.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"
#include "ground/scene/GateModelFactory.h"
#include "ground/scene/ModelFactory.h"
#include "ground/scene/PassengerModelFactory.h"
#include "ground/scene/PlanetModelFactory.h"
#include "ground/scene/RocketModelFactory.h"
#include "ground/scene/StoreKiosk.h"
#include "ground/staff/Staff.h"
#include "ground/staff/StaffModelFactory.h"
#include "progression/event/CandyGeneratorStation.h"
#include "progression/event/EventWorldManager.h"
#include "progression/event/ResearchCandyStation.h"
#include "progression/managers/StationName.h"
#include "progression/modifiers/PermanentBoosterObject.h"
#include "progression/offers/StarterPackManager.h"
#include "progression/research/ResearchManager.h"
#include "services/analytics/UsageCounts.h"
#include "services/store/IAPType.h"
#include "tutorial/TutorialManager.h"

BIND(AirportStation, Component, counterManagers, trainManagers, rocketManagers, hrStation, explorationStation,
     researchStation, hrBuyButton, explorationBuyButton, researchBuyButton, hrBuyAnimator, explorationBuyAnimator,
     researchBuyAnimator, coffeeShop, moneyVault, salesman, salesmanMars, salesmanEvent, storeKiosk,
     permanentBoosterObject, vendingMachine, worldMapObject, candyGeneratorStation, researchCandyStation,
     staffModelFactory, passengerModelFactory, rocketModelFactory, planetModelFactory, gateModelFactory,
     trainModelFactory, counterLaneModelFactory, vipParkStation, airportCapContainer, worldBuildings,
     eventWorldBuildings, eventWorldCanvas, remainingAirportCapText, passengerIconAirportCap, defaultColor,
     crowdedColor)

static constexpr StationName kStations[] = {StationName::GateKeeper, StationName::TrainOperator,
                                            StationName::AirTrafficOperator};

void AirportStation::Init() {
  // The places can be set up before staffModelFactory because Staff::Init hides an empty place,
  // and hiding asks the factory for something only when a manager stands there.
  for (StationName station : kStations)
    for (int i = 0; Staff* place = GetStaff(station, i); ++i) place->Init(*game, station, i);
  coffeeShop->Init(*game);
  hrStation->Init(*game);
  explorationStation->Init(*game);
  researchStation->Init(*game);
  moneyVault->Init(*game);
  storeKiosk->Init(*game);
  staffModelFactory->Init();
  rocketModelFactory->Init();
  planetModelFactory->Init();
  gateModelFactory->Init();
  counterLaneModelFactory->Init();
  trainModelFactory->Init();
  candyGeneratorStation->Init(*game);
  researchCandyStation->Init(*game);
  vendingMachine->Init(*game);
  permanentBoosterObject->Init(*game);
  worldMapObject->Init(*game);
  // A braced list in a range-for needs one element type, hence the cast of the event's salesman to
  // his base class.
  for (Salesman* seller : {salesman, salesmanMars, static_cast<Salesman*>(salesmanEvent)}) seller->Init(*game);
  RefreshFeature();
  Reset();
}

void AirportStation::Reset() {
  // Resetting a place drops its manager and his figure without leaving a silhouette, so managers
  // of the next world or save have to be shown again afterwards.
  for (StationName station : kStations)
    for (int i = 0; Staff* place = GetStaff(station, i); ++i) place->Reset();
  coffeeShop->ActivateCoffee(false);
  hrStation->Reset();
  RefreshFeature();
  SetWorldBuildings();
}

// ---- what stands there

void AirportStation::SetWorldBuildings() {
  // Exactly one of the two groups of buildings is active, and the event's canvas goes with its
  // buildings.
  const bool isEvent = game->IsIn(World::Event);
  worldBuildings->SetActive(!isEvent);
  eventWorldBuildings->SetActive(isEvent);
  eventWorldCanvas->SetActive(isEvent);
}

void AirportStation::RefreshFeature() {
  const auto isOpen = [this](Feature::Type feature) { return game->featureManager->IsFeatureUnlocked(feature); };
  ShowCoffeeShop(isOpen(Feature::FreeCoffee));
  // The open feature is not enough: the kiosk also waits until the tutorial step with the free
  // gems is done.
  ShowStoreKiosk(isOpen(Feature::Store) && game->tutorialManager->IsDone(TutorialEvent::FreeGems));
  vipParkStation->SetActive(isOpen(Feature::VIP));
  vendingMachine->object->SetActive(isOpen(Feature::VendingMachine));
  // Whether the machine stands there depends on the feature, but its state depends on stock, so a
  // visible machine can be without an available item.
  SetVendingMachine(game->vendingMachineManager->HasAvailableItem());
  permanentBoosterObject->object->SetActive(isOpen(Feature::IapPack));
  RefreshSalesmen(isOpen(Feature::IapPack));
  game->researchManager->ShowAvailable();
}

// One of them at a time: the event's goes first.
void AirportStation::RefreshSalesmen(bool isPackOpen) {
  const auto isSoldOut = [this](IAPType pack) { return game->IsPackSoldOut(pack); };
  const int world = game->userData->gameplayData->currentWorld;
  const bool isEarth = world == int(World::Earth), isMars = world == int(World::Mars);
  // One sold pack of the two is enough to end the starter offer.
  const bool isStarterSoldOut = isSoldOut(IAPType::IAPStarterPack) || isSoldOut(IAPType::IAPStarterPack2);
  const bool isEventSoldOut = isSoldOut(IAPType::IAPEventStarterPack1);
  // Once the event's pack is sold out this turns false even though the player is still joined,
  // which lets the ordinary salesmen come back.
  const bool isEventOn = game->eventWorldManager->IsJoined() && !isEventSoldOut;

  // This has to run before the SetActive below, because it reads the visibility left by the
  // previous refresh. A refresh that finds the salesman already standing there adds nothing to the
  // count.
  if (isEarth && isPackOpen && !(isStarterSoldOut && isEventSoldOut) && !salesman->object->IsActive())
    ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_starterpack_appearSalesman);
  // On Earth with packs open and nothing sold, joining the event makes isEventOn true: this
  // salesman goes and the event's appears. When the event's pack sells out, they change places
  // again.
  salesman->object->SetActive(isEarth && isPackOpen && !isStarterSoldOut && !isEventOn);
  // The offer on Mars does not look at isPackOpen; packManager decides whether it is due.
  salesmanMars->object->SetActive(isMars && !isSoldOut(IAPType::IAPMarsPack) &&
                                  game->packManager->ShouldOfferMarsPack() && !isEventOn);
  salesmanEvent->object->SetActive(isPackOpen && isEventOn);
}

void AirportStation::ShowCoffeeShop(bool isShow) { coffeeShop->object->SetActive(isShow); }
void AirportStation::ActivateCoffeeShop(bool isActive) { coffeeShop->ActivateCoffee(isActive); }
void AirportStation::ShowStoreKiosk(bool isShow) { storeKiosk->object->SetActive(isShow); }
void AirportStation::ShowHRStation(bool isShow) { hrStation->object->SetActive(isShow); }

void AirportStation::SetVendingMachine(bool isActive) { vendingMachine->SetVendingMachine(isActive); }

void AirportStation::RefreshRemainingAirportCap(int count, int currentCap) {
  // A full port already counts as crowded: with a cap of 10, a count of 9 keeps the default color
  // and 10 takes the crowded one.
  const Color color = count < currentCap ? defaultColor : crowdedColor;
  passengerIconAirportCap->SetColor(color);
  remainingAirportCapText->SetColor(color);
  remainingAirportCapText->SetText(std::to_string(count) + " / " + std::to_string(currentCap));
  // Colors and text are set even while the board is hidden, so it is up to date when the first
  // launch reveals it.
  airportCapContainer->SetActive(game->tutorialManager->IsDone(TutorialEvent::FirstLaunchRocket));
}

// ---- managers

Staff* AirportStation::GetStaff(StationName station, int posIndex) const {
  // The three arrays differ in length, so their spans are different types. The empty span at the
  // end has no fixed length, and the others convert to it, which gives the whole expression one
  // type. It also makes an unknown station a station without places.
  const std::span<Staff* const> places = station == StationName::GateKeeper           ? std::span(counterManagers)
                                         : station == StationName::TrainOperator      ? std::span(trainManagers)
                                         : station == StationName::AirTrafficOperator ? std::span(rocketManagers)
                                                                                      : std::span<Staff* const>();
  // Both ends are checked, so callers may count upwards until they get null or pass an index that
  // has no place. For rockets 3 is the last valid index and 4 gives null.
  return posIndex >= 0 && posIndex < int(places.size()) ? places[posIndex] : nullptr;
}

void AirportStation::ShowStaff(StationName station, int posIndex, StaffData& manager) {
  if (Staff* place = GetStaff(station, posIndex)) place->Show(manager);
}

void AirportStation::HideStaff(StationName station, int posIndex) {
  // With true the place stays visible as a silhouette after the manager has left, which shows that
  // it can be filled again.
  if (Staff* place = GetStaff(station, posIndex)) place->Hide(true);
}

void AirportStation::ShowStaffSilhouette(StationName station, int posIndex) {
  if (Staff* place = GetStaff(station, posIndex))
    place->ShowSilhouette(game->tutorialManager->IsDone(TutorialEvent::FirstStaffManager));
}

void AirportStation::ShowAllStaffSilhouette(bool isTutorial) {
  // The tutorial passes true to get the silhouettes before its own step counts as done.
  if (!isTutorial && !game->tutorialManager->IsDone(TutorialEvent::FirstStaffManager)) return;
  for (auto& gate : game->counterManager->GetAllCounterItem())
    if (gate->isAuto) GetStaff(StationName::GateKeeper, gate->id)->ShowSilhouette(true);
  if (game->transportStationManager->IsAutoEnabled()) trainManagers[0]->ShowSilhouette(true);
  for (auto& rocket : game->rocketStationManager->rocketStation->rocketItems)
    if (rocket->isAuto) GetStaff(StationName::AirTrafficOperator, rocket->id)->ShowSilhouette(true);
}
