/*
 * Ties the members of UIManager to the engine's binding step: the macro supplies the Bind that the
 * header only declares. The class holds the shared pointers to the windows, the frame and the
 * effects, so this list decides which of them binding can fill.
 */
#include "ui/UIManager.h"

#include "engine/Binder.h"

// The order follows the declarations in the header, which makes a gap easy to spot. A pointer that
// is declared there but left out here is not handled by this list and keeps its null.
BIND(UIManager, Component, contentContainer, splashScreen, loadingPanel, popupLoading, hud, hudNotifPlanetProgress,
     menuHandler, popupUpgradeCounterNew, popupUpgradeTransportNew, popupUpgradeRocketNew, popupInstantUpgrade,
     popupConfirm, popupNewCheckIn, popupLevelUp, toast, tutorialUI, popupOfflineEarning, popupExplorationResearch,
     popupMap, popupLoadingSwitchWorld, popupSpacePortOpening, popupHrd, popupPermanentUpgrade, popupHrdItemDetail,
     panelAssignManager, popupResearchResult, popupDuplicateManager, popupElement, popupInventory, popupVIP,
     popupEventMilestone, popupCandyMachine, popupEventResearch, popupGrandPrize, popupCoffeeShop, popupPlanetProgress,
     popupVendingMachine, popupMission, popupMissionEvent, popupStaffPicker, popupGachaResult, popupConfirmRollGacha,
     popupStore, popupPromo, popupSetting, popupLoadData, popupLoadDataConfirmation, popupCloudLoadDataOffer,
     popupNoConnection, effectCoin, effectGem, effectElement, effectCandy, effectTicketTrain, effectTicketRocket,
     effectCoinEvent)
