/*
 * Holds one pointer to each top-level piece of the interface, so that other code reaches windows,
 * frame and effects through a single object. It is a Component, which lets the engine bind its
 * members, and a Manager as well. The pointers start as null and are meant to be filled through
 * Bind, so nothing may follow them before that has run.
 */
#pragma once
#include "core/Manager.h"
#include "engine/Component.h"

// The root of all screens: opens windows, shows toasts and rewards, and dresses everything in the colours of the world.
class UIManager : public Component, public Manager {
public:
  void Init() {}

private:
  // Private, since binding is the engine's business; the body comes from the BIND list in
  // UIManager.cpp. A new pointer needs an entry in both places.
  void Bind(Binder&) override;

  // The one plain Object here; the other members are Components.
  Object* contentContainer = nullptr;
  // Kept as the base type, so this header needs none of the window headers. Whoever wants more
  // than a Component can do must convert the pointer and include the concrete class.
  Component* splashScreen = nullptr;
  Component* loadingPanel = nullptr;
  Component* popupLoading = nullptr;
  Component* hud = nullptr;
  Component* hudNotifPlanetProgress = nullptr;
  Component* menuHandler = nullptr;
  // The station panels are numbered 0 for the gates, 1 for the train and 2 for the rockets, by the
  // values that their constructors pass to StationPanel.
  Component* popupUpgradeCounterNew = nullptr;
  Component* popupUpgradeTransportNew = nullptr;
  Component* popupUpgradeRocketNew = nullptr;
  Component* popupInstantUpgrade = nullptr;
  Component* popupConfirm = nullptr;
  Component* popupNewCheckIn = nullptr;
  Component* popupLevelUp = nullptr;
  Component* toast = nullptr;
  Component* tutorialUI = nullptr;
  Component* popupOfflineEarning = nullptr;
  Component* popupExplorationResearch = nullptr;
  Component* popupMap = nullptr;
  Component* popupLoadingSwitchWorld = nullptr;
  Component* popupSpacePortOpening = nullptr;
  Component* popupHrd = nullptr;
  Component* popupPermanentUpgrade = nullptr;
  Component* popupHrdItemDetail = nullptr;
  Component* panelAssignManager = nullptr;
  Component* popupResearchResult = nullptr;
  Component* popupDuplicateManager = nullptr;
  Component* popupElement = nullptr;
  Component* popupInventory = nullptr;
  Component* popupVIP = nullptr;
  Component* popupEventMilestone = nullptr;
  Component* popupCandyMachine = nullptr;
  Component* popupEventResearch = nullptr;
  Component* popupGrandPrize = nullptr;
  Component* popupCoffeeShop = nullptr;
  Component* popupPlanetProgress = nullptr;
  Component* popupVendingMachine = nullptr;
  Component* popupMission = nullptr;
  Component* popupMissionEvent = nullptr;
  Component* popupStaffPicker = nullptr;
  Component* popupGachaResult = nullptr;
  Component* popupConfirmRollGacha = nullptr;
  Component* popupStore = nullptr;
  Component* popupPromo = nullptr;
  Component* popupSetting = nullptr;
  Component* popupLoadData = nullptr;
  Component* popupLoadDataConfirmation = nullptr;
  Component* popupCloudLoadDataOffer = nullptr;
  Component* popupNoConnection = nullptr;
  // From here on come effects, not windows: one member for each kind of reward.
  Component* effectCoin = nullptr;
  Component* effectGem = nullptr;
  Component* effectElement = nullptr;
  Component* effectCandy = nullptr;
  Component* effectTicketTrain = nullptr;
  Component* effectTicketRocket = nullptr;
  Component* effectCoinEvent = nullptr;
};
