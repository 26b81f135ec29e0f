/*
 * Holds the usage counters and texts that the analytics events draw on, without any logic of its
 * own. A field that the tables in PropertySnapshots.cpp look up goes by the same name there, so
 * declaration, RECORD and table have to agree on the spelling. Arrays count the gates or rockets
 * from 0, while the parameters sent count from 1. TrackingData keeps its instance behind a shared
 * pointer, so copying a TrackingData shares these counters rather than duplicating them.
 */
#pragma once
#include "engine/base/Record.h"

// What the player has used and tapped, counted for the analytics: the gates' numbers by counter, the rockets' by pad.
// "world2" is Mars.
struct TrackingDataGamePlay {
  // Element 0 belongs to gate 1: gatePassengerWasCheckIn[0] goes out as user_passengerGate1. The 8
  // elements match the "1-8:" groups of the tables.
  int gatePassengerWasCheckIn[8] = {}, gateLevelUpgrade[8] = {}, gateHasAutoCollect[8] = {};
  // Single numbers for the train, which go out in propertyCurrencyTrain next to cash and gems, not
  // with the gates.
  int trainPassengerWasDepart = 0, trainLevelUpgrade = 0, trainTotalDepart = 0, trainHasAutoCollect = 0;
  // Four elements for the "1-4:" groups: rocketTotalLaunch[2] goes out as user_launchRocket3 in
  // propertyRocket1.
  int rocketPassengerWasTravel[4] = {}, rocketLevelUpgrade[4] = {}, rocketTotalLaunch[4] = {};
  // The uiTap, uiAppear, uiOpenPanel and uiZoom fields get other names in propertyUI1; uiTapGate,
  // for one, becomes user_ui_tapGate.
  int rocketHasAutoCollect[4] = {}, uiTapGate = 0, uiTapTrain = 0, uiTapRocket = 0, uiTapGateFromPanel = 0;
  int uiTapTrainFromPanel = 0, uiTapRocketFromPanel = 0, uiTapGateFromHUD = 0, uiTapTrainFromHUD = 0;
  int uiTapRocketFromHUD = 0, uiAppearGateFromHUD = 0, uiAppearTrainFromHUD = 0, uiAppearRocketFromHUD = 0;
  int uiOpenPanelGate = 0, uiOpenPanelTrain = 0, uiOpenPanelRocket = 0, uiZoomInFrequency = 0, uiZoomOutFrequency = 0;
  // The only fractional numbers in this struct; the two zoom frequencies are whole counts.
  float uiZoomInDuration = 0, uiZoomOutDuration = 0;
  // Kept for each gate, but only once for the train and once for the rockets, so
  // user_lastPassengerRocket carries no number.
  int gateLastPassengerVisualCap[8] = {}, trainLastPassengerVisualCap = 0, rocketLastPassengerVisualCap = 0;
  // user_ui_storeHUD is already the parameter's name, so the table lists it without an equals
  // sign.
  int user_ui_storeHUD = 0, user_ui_storeBuilding = 0, user_ui_booster = 0, user_ui_coffeeVideoHUD_nonactive = 0;
  int user_ui_coffeeVideoHUD_active = 0, user_ui_coffeeVideoBuilding = 0, user_ui_coffeeVideoClose = 0;
  int user_ui_notifFreeGacha_get = 0, user_ui_notifFreeGacha_tap = 0, user_ui_notifFreeGacha_reroll = 0;
  int user_ui_notifFreeGacha_done = 0, user_ui_offlineEarningPopUp = 0, user_ui_movePanelGate = 0;
  int user_ui_movePanelTrain = 0, user_ui_movePanelRocket = 0;
  // The word null is the starting text, not a missing value. All eight are written out because a
  // shorter list would leave the remaining strings empty.
  std::string user_managerGate[8] = {"null", "null", "null", "null", "null", "null", "null", "null"};
  std::string user_managerTrain = "null", user_managerRocket[4] = {"null", "null", "null", "null"};
  // Bubble and panel are counted apart for each of the three names; all six go out in
  // propertyManager1.
  int user_ui_bubbleManager_Junior = 0, user_ui_bubbleManager_Senior = 0, user_ui_bubbleManager_Expert = 0;
  int user_ui_panelManager_Junior = 0, user_ui_panelManager_Senior = 0, user_ui_panelManager_Expert = 0;
  // trainPassanger is spelled the same way in propertyManager2, and the two have to change
  // together.
  int user_ui_activateManager_gateTicket = 0, user_ui_activateManager_trainPassanger = 0;
  int user_ui_activateManager_rocketPassanger = 0, user_ui_activateManager_gateSpeed = 0;
  int user_ui_activateManager_trainSpeed = 0, user_ui_activateManager_rocketSpeed = 0;
  int user_ui_activateManager_gatePrice = 0, user_ui_activateManager_trainPrice = 0;
  // The emoji counters go out in propertyCurrencyTrain, the activation counters before them in
  // propertyManager2.
  int user_ui_activateManager_rocketPrice = 0, user_ui_angryEmojiTrain = 0, user_ui_angryEmojiRocket = 0;
  int user_ui_buy_gachaSilver = 0, user_ui_buy_gachaGold = 0, user_ui_buy_rerollSilver = 0, user_ui_buy_rerollGold = 0;
  int user_ui_buy_timeWarp1 = 0, user_ui_buy_timeWarp2 = 0, user_ui_buy_timeWarp3 = 0;
  int user_ui_buy_reduceUpgradePrice = 0, user_ui_buy_increaseTicket = 0, user_ui_buy_doubleTrainCap = 0;
  int user_ui_buy_doubleRocketCap = 0, user_ui_setting = 0;
  // States, not counters: a new record reports sound on and high quality until something else is
  // stored.
  std::string user_sound = "on", user_quality = "high";
  // The truck counters go out in propertyLastPassenger1. The eight from user_ui_autoCheckInGate to
  // user_ui_activeManager belong to propertyGate2, which comes to 8 + 4 + 2 + 8 = 22 parameters
  // with its numbered ones.
  int user_ui_gettruck = 0, user_ui_taptruck = 0, user_ui_autoCheckInGate = 0, user_ui_autoCheckInTrain = 0;
  int user_ui_autoCheckInRocket = 0, user_ui_hireManagerGatePanel = 0, user_ui_hireManagerTrainPanel = 0;
  int user_ui_hireManagerRocketPanel = 0, user_ui_silhouetteManager = 0, user_ui_activeManager = 0;
  int user_ui_buildingHR_tap = 0, user_ui_tapManagerFromHUD = 0, user_ui_managerHQ_checkIn = 0;
  int user_ui_managerHQ_train = 0, user_ui_managerHQ_rocket = 0, user_ui_managerHQ_gachaGold = 0;
  int user_ui_managerHQ_gachaSilver = 0, user_ui_managerHQ_infoActive = 0, user_ui_managerHQ_infoNonActive = 0;
  // The scBuilding counters go out in propertyScienceCenter1. That event also asks for
  // user_ui_researchGate_activeCurrent and two like it, which have no field in this struct and
  // need another source.
  int user_ui_managerHQ_assign = 0, user_ui_managerHQ_freeGachaTap = 0, user_ui_scBuilding_exploration_tap = 0;
  int user_ui_scBuilding_research_tap = 0, user_ui_scBuilding_overall_tap = 0, user_ui_tapScFromHUD = 0;
  int user_ui_sc_expedition = 0, user_ui_sc_research = 0, user_ui_explorationFinish_getFromHUD = 0;
  int user_ui_explorationFinish_tapFromHUD = 0, user_ui_popup_buy_gateInstantFinish = 0;
  int user_ui_popup_buy_trainInstantFinish = 0, user_ui_popup_buy_rocketInstantFinish = 0;
  // The world set has no train but counts an expand, so it does not mirror the popup set.
  int user_ui_world_buy_gateInstantFinish = 0, user_ui_world_buy_rocketInstantFinish = 0;
  int user_ui_world_buy_expandInstantFinish = 0, user_ui_world_newRocket = 0, user_ui_upgradeNonGemsTrain = 0;
  int user_ui_upgradeNonGemsRocket = 0, user_ui_appearDeliveryFromHUD = 0, user_ui_tapDeliveryFromHUD = 0;
  // Only the amounts spent are kept here; user_stoneRCurrent and its like, sent in the same event,
  // have no field in this struct.
  int user_stoneRSpend = 0, user_stoneGSpend = 0, user_stoneBSpend = 0, user_stoneYSpend = 0;
  int user_mission_tapChecklist = 0, user_mission_tapNonChecklist = 0, user_inventory_appear = 0;
  int user_inventory_tapButton = 0, user_inventory_get = 0, user_inventory_use = 0, user_starterpack_appearButton = 0;
  int user_starterpack_tapButton = 0, user_starterpack_tapBanner = 0, user_starterpack_appearSalesman = 0;
  int user_starterpack_tapSalesman = 0, user_offlineUpgrade_appearOfferPopUp = 0;
  int user_offlineUpgrade_tapOfferPopUp = 0, user_offlineUpgrade_tapBanner = 0, user_offlineUpgrade_tapBuilding = 0;
  // Texts among the counters, both sent in propertyMissionIAP.
  std::string user_source_buyStarterpack, user_source_buyOfflineUpgrade;
  int user_ui_map = 0, user_ui_enter_earth_sign = 0, user_ui_enter_earth_noSign = 0, user_ui_enter_mars_sign = 0;
  int user_ui_enter_mars_noSign = 0, user_ui_claimOfflineEarning_earth_maps = 0;
  // The earth claims go out in propertyUI3, the mars claims in propertyUI2, although they are kept
  // side by side.
  int user_ui_claimOfflineEarning_earth_world = 0, user_ui_claimOfflineEarning_mars_maps = 0;
  int user_ui_claimOfflineEarning_mars_world = 0, world2_rocketHasAutoCollect[4] = {};
  // Unlike the gates' counters for Mars, these texts go out in a single event, propertyManager3,
  // together with the train's.
  std::string user_world2_managerGate[8] = {"null", "null", "null", "null", "null", "null", "null", "null"};
  std::string user_world2_managerTrain = "null";
  // Both gate arrays are spread over two events: levels 1 to 6 in propertyGate1 and 7 to 8 in
  // propertyGate2, auto-collect 1 to 4 in propertyGate2 and 5 to 8 in propertyScienceCenter1.
  // Element 6 of world2_gateLevelUpgrade is thus user_world2_levelGate7.
  int world2_gateLevelUpgrade[8] = {}, world2_gateHasAutoCollect[8] = {}, world2_trainLastPassengerVisualCap = 0;
  int world2_rocketLastPassengerVisualCap = 0, world2_trainLevelUpgrade = 0, world2_trainTotalDepart = 0;
  // The passengers go to propertyScienceCenter1 and the levels to propertyRocket1, so the values
  // of one rocket arrive in different events.
  int world2_trainHasAutoCollect = 0, world2_rocketPassengerWasTravel[4] = {}, world2_rocketLevelUpgrade[4] = {};
  // Sent in propertyMissionIAP, apart from the managers of the gates and the train.
  std::string user_world2_managerRocket[4] = {"null", "null", "null", "null"};
  int world2_rocketTotalLaunch[4] = {}, world2_gatePassengerWasCheckIn[8] = {};
  // The words change places on the way out: user_world2_ui_storeHUD is sent as
  // user_ui_world2_storeHUD, and the booster likewise.
  int world2_gateLastPassengerVisualCap[8] = {}, user_world2_ui_storeHUD = 0, user_world2_ui_booster = 0;
  int user_ui_cooldownManager_watchvideo_HUD = 0, user_ui_cooldownManager_watchvideo_world = 0;
  int user_ui_claimReward_coffeeTime = 0, user_getOffer_freeGoldGacha = 0, user_getOffer_freeSilverGacha = 0;
  // user_gemsFromExpedition has its counter here, while user_gemsFromIAP and user_gemsFromInitial,
  // sent in the same event, have no field in this struct.
  int user_gemsFromExpedition = 0, user_eventVisitCount = 0, user_ui_event_rewardPage = 0;
  int user_ui_event_rewardInfo = 0, user_ui_event_IAPShortcut = 0, user_ui_event_booster = 0, user_ui_event_store = 0;
  // The user_ui_event counters go out in propertyEventUI1, which SendAll adds only for the event
  // world, yet they are kept together with the planets' counters.
  int user_ui_event_storeBuilding = 0, user_ui_event_candyGenerator = 0, user_ui_event_candyCapacity = 0;
  int user_ui_event_candySpeed = 0, user_ui_event_candyCollect = 0, user_ui_event_research = 0, user_ui_event_exit = 0;
  int user_getOffer_freeRewardStore = 0, user_claim_freeRewardStore = 0, user_tapOffer_freeRewardStore_hud = 0;
  int user_tapOffer_freeRewardStore_building = 0, user_tap_vendingMachine_active = 0;
  // staterpackII is spelled this way in propertyUI4 as well, unlike the user_starterpack fields,
  // so a search for one name does not find the other.
  int user_tap_vendingMachine_nonActive = 0, user_permanentUpgrade_HUD = 0, user_staterpackII_HUD = 0;
  int user_marsPack_HUD = 0, user_open_panelUpgrade_researchActive = 0, user_tap_panelUpgrade_researchActive = 0;
  // From here to the end, the fields are the 11 parameters of propertyUI5, under the same names.
  int user_ui_port_indicator = 0, user_ui_port_nonindicator = 0, user_ui_port_seeUpgrades = 0;
  int user_ui_expedition_reset = 0, user_ui_port_upgradePort = 0, user_ui_instantupg_popup = 0;
  int user_ui_instantupg_tap = 0, user_ui_mapBuilding = 0, user_ui_PUpgradeBuilding = 0, user_ui_HRBuilding = 0;
  int user_ui_researchBuilding = 0;

  // Names the fields again, in the order of their declaration. A new field has to be added here as
  // well to become part of the record; an array goes in by its bare name, without its length.
  RECORD(
      TrackingDataGamePlay, gatePassengerWasCheckIn, gateLevelUpgrade, gateHasAutoCollect, trainPassengerWasDepart,
      trainLevelUpgrade, trainTotalDepart, trainHasAutoCollect, rocketPassengerWasTravel, rocketLevelUpgrade,
      rocketTotalLaunch, rocketHasAutoCollect, uiTapGate, uiTapTrain, uiTapRocket, uiTapGateFromPanel,
      uiTapTrainFromPanel, uiTapRocketFromPanel, uiTapGateFromHUD, uiTapTrainFromHUD, uiTapRocketFromHUD,
      uiAppearGateFromHUD, uiAppearTrainFromHUD, uiAppearRocketFromHUD, uiOpenPanelGate, uiOpenPanelTrain,
      uiOpenPanelRocket, uiZoomInFrequency, uiZoomOutFrequency, uiZoomInDuration, uiZoomOutDuration,
      gateLastPassengerVisualCap, trainLastPassengerVisualCap, rocketLastPassengerVisualCap, user_ui_storeHUD,
      user_ui_storeBuilding, user_ui_booster, user_ui_coffeeVideoHUD_nonactive, user_ui_coffeeVideoHUD_active,
      user_ui_coffeeVideoBuilding, user_ui_coffeeVideoClose, user_ui_notifFreeGacha_get, user_ui_notifFreeGacha_tap,
      user_ui_notifFreeGacha_reroll, user_ui_notifFreeGacha_done, user_ui_offlineEarningPopUp, user_ui_movePanelGate,
      user_ui_movePanelTrain, user_ui_movePanelRocket, user_managerGate, user_managerTrain, user_managerRocket,
      user_ui_bubbleManager_Junior, user_ui_bubbleManager_Senior, user_ui_bubbleManager_Expert,
      user_ui_panelManager_Junior, user_ui_panelManager_Senior, user_ui_panelManager_Expert,
      user_ui_activateManager_gateTicket, user_ui_activateManager_trainPassanger,
      user_ui_activateManager_rocketPassanger, user_ui_activateManager_gateSpeed, user_ui_activateManager_trainSpeed,
      user_ui_activateManager_rocketSpeed, user_ui_activateManager_gatePrice, user_ui_activateManager_trainPrice,
      user_ui_activateManager_rocketPrice, user_ui_angryEmojiTrain, user_ui_angryEmojiRocket, user_ui_buy_gachaSilver,
      user_ui_buy_gachaGold, user_ui_buy_rerollSilver, user_ui_buy_rerollGold, user_ui_buy_timeWarp1,
      user_ui_buy_timeWarp2, user_ui_buy_timeWarp3, user_ui_buy_reduceUpgradePrice, user_ui_buy_increaseTicket,
      user_ui_buy_doubleTrainCap, user_ui_buy_doubleRocketCap, user_ui_setting, user_sound, user_quality,
      user_ui_gettruck, user_ui_taptruck, user_ui_autoCheckInGate, user_ui_autoCheckInTrain, user_ui_autoCheckInRocket,
      user_ui_hireManagerGatePanel, user_ui_hireManagerTrainPanel, user_ui_hireManagerRocketPanel,
      user_ui_silhouetteManager, user_ui_activeManager, user_ui_buildingHR_tap, user_ui_tapManagerFromHUD,
      user_ui_managerHQ_checkIn, user_ui_managerHQ_train, user_ui_managerHQ_rocket, user_ui_managerHQ_gachaGold,
      user_ui_managerHQ_gachaSilver, user_ui_managerHQ_infoActive, user_ui_managerHQ_infoNonActive,
      user_ui_managerHQ_assign, user_ui_managerHQ_freeGachaTap, user_ui_scBuilding_exploration_tap,
      user_ui_scBuilding_research_tap, user_ui_scBuilding_overall_tap, user_ui_tapScFromHUD, user_ui_sc_expedition,
      user_ui_sc_research, user_ui_explorationFinish_getFromHUD, user_ui_explorationFinish_tapFromHUD,
      user_ui_popup_buy_gateInstantFinish, user_ui_popup_buy_trainInstantFinish, user_ui_popup_buy_rocketInstantFinish,
      user_ui_world_buy_gateInstantFinish, user_ui_world_buy_rocketInstantFinish, user_ui_world_buy_expandInstantFinish,
      user_ui_world_newRocket, user_ui_upgradeNonGemsTrain, user_ui_upgradeNonGemsRocket, user_ui_appearDeliveryFromHUD,
      user_ui_tapDeliveryFromHUD, user_stoneRSpend, user_stoneGSpend, user_stoneBSpend, user_stoneYSpend,
      user_mission_tapChecklist, user_mission_tapNonChecklist, user_inventory_appear, user_inventory_tapButton,
      user_inventory_get, user_inventory_use, user_starterpack_appearButton, user_starterpack_tapButton,
      user_starterpack_tapBanner, user_starterpack_appearSalesman, user_starterpack_tapSalesman,
      user_offlineUpgrade_appearOfferPopUp, user_offlineUpgrade_tapOfferPopUp, user_offlineUpgrade_tapBanner,
      user_offlineUpgrade_tapBuilding, user_source_buyStarterpack, user_source_buyOfflineUpgrade, user_ui_map,
      user_ui_enter_earth_sign, user_ui_enter_earth_noSign, user_ui_enter_mars_sign, user_ui_enter_mars_noSign,
      user_ui_claimOfflineEarning_earth_maps, user_ui_claimOfflineEarning_earth_world,
      user_ui_claimOfflineEarning_mars_maps, user_ui_claimOfflineEarning_mars_world, world2_rocketHasAutoCollect,
      user_world2_managerGate, user_world2_managerTrain, world2_gateLevelUpgrade, world2_gateHasAutoCollect,
      world2_trainLastPassengerVisualCap, world2_rocketLastPassengerVisualCap, world2_trainLevelUpgrade,
      world2_trainTotalDepart, world2_trainHasAutoCollect, world2_rocketPassengerWasTravel, world2_rocketLevelUpgrade,
      user_world2_managerRocket, world2_rocketTotalLaunch, world2_gatePassengerWasCheckIn,
      world2_gateLastPassengerVisualCap, user_world2_ui_storeHUD, user_world2_ui_booster,
      user_ui_cooldownManager_watchvideo_HUD, user_ui_cooldownManager_watchvideo_world, user_ui_claimReward_coffeeTime,
      user_getOffer_freeGoldGacha, user_getOffer_freeSilverGacha, user_gemsFromExpedition, user_eventVisitCount,
      user_ui_event_rewardPage, user_ui_event_rewardInfo, user_ui_event_IAPShortcut, user_ui_event_booster,
      user_ui_event_store, user_ui_event_storeBuilding, user_ui_event_candyGenerator, user_ui_event_candyCapacity,
      user_ui_event_candySpeed, user_ui_event_candyCollect, user_ui_event_research, user_ui_event_exit,
      user_getOffer_freeRewardStore, user_claim_freeRewardStore, user_tapOffer_freeRewardStore_hud,
      user_tapOffer_freeRewardStore_building, user_tap_vendingMachine_active, user_tap_vendingMachine_nonActive,
      user_permanentUpgrade_HUD, user_staterpackII_HUD, user_marsPack_HUD, user_open_panelUpgrade_researchActive,
      user_tap_panelUpgrade_researchActive, user_ui_port_indicator, user_ui_port_nonindicator, user_ui_port_seeUpgrades,
      user_ui_expedition_reset, user_ui_port_upgradePort, user_ui_instantupg_popup, user_ui_instantupg_tap,
      user_ui_mapBuilding, user_ui_PUpgradeBuilding, user_ui_HRBuilding, user_ui_researchBuilding)
};
