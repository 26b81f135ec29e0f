#include "ground/AirportStation.h"

#include "engine/Binder.h"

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
