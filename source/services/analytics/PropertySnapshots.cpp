/*
 * Builds the analytics events from two text tables and hands each one to a callback. Send reads a
 * table line by line: a line without a margin closes the current Event and opens the next, and the
 * words of an indented line go to that Event. Plain parameters are looked up through values and
 * stored at once, while those of a numbered group wait in a list until EndNumbered writes them out
 * for each number. An event is handed over only when the next one begins or the table ends, so its
 * last group has to be written out first.
 */
#include "services/analytics/PropertySnapshots.h"

#include <optional>
#include <sstream>
#include <vector>

#include "engine/base/Format.h"
#include "engine/base/Json.h"

// A line without a margin names an event, those below it its parameters: "name", or "name=value" where the value is
// called otherwise. Behind "1-8:" come those that are told of each gate or rocket, number by number; "/1-4" leaves some
// of them out.
static constexpr char kPlanets[] = R"(
propertyGate1
  1-8: user_passengerGate{0}=gatePassengerWasCheckIn user_levelGate{0}=gateLevelUpgrade
    user_world2_levelGate{0}=world2_gateLevelUpgrade/1-6
propertyGate2
  1-8: user_autoCollectGate{0}=gateHasAutoCollect user_world2_autoCollectGate{0}=world2_gateHasAutoCollect/1-4
    user_world2_levelGate{0}=world2_gateLevelUpgrade/7-8
  user_ui_autoCheckInGate user_ui_autoCheckInTrain user_ui_autoCheckInRocket user_ui_hireManagerGatePanel
    user_ui_hireManagerTrainPanel user_ui_hireManagerRocketPanel user_ui_silhouetteManager user_ui_activeManager
propertyGate3
  1-8: user_world2_passengerGate{0}=world2_gatePassengerWasCheckIn
    user_world2_lastPassengerCapInGate{0}=world2_gateLastPassengerVisualCap
propertyRocket1
  1-4: user_passengerRocket{0}=rocketPassengerWasTravel user_levelRocket{0}=rocketLevelUpgrade
    user_launchRocket{0}=rocketTotalLaunch user_autoCollectRocket{0}=rocketHasAutoCollect
    user_world2_levelRocket{0}=world2_rocketLevelUpgrade
propertyUI1
  user_ui_tapGate=uiTapGate user_ui_tapTrain=uiTapTrain user_ui_tapRocket=uiTapRocket
  user_ui_openPanelGate=uiOpenPanelGate user_ui_openPanelTrain=uiOpenPanelTrain
  user_ui_openPanelRocket=uiOpenPanelRocket user_ui_zoomInFrequency=uiZoomInFrequency
  user_ui_zoomOutFrequency=uiZoomOutFrequency user_ui_zoomInDuration=uiZoomInDuration
  user_ui_zoomOutDuration=uiZoomOutDuration user_ui_tapGateFromPanel=uiTapGateFromPanel
  user_ui_tapTrainFromPanel=uiTapTrainFromPanel user_ui_tapRocketFromPanel=uiTapRocketFromPanel
  user_ui_tapGateFromHUD=uiTapGateFromHUD user_ui_tapTrainFromHUD=uiTapTrainFromHUD
  user_ui_tapRocketFromHUD=uiTapRocketFromHUD user_ui_appearGateFromHUD=uiAppearGateFromHUD
  user_ui_appearTrainFromHUD=uiAppearTrainFromHUD user_ui_appearRocketFromHUD=uiAppearRocketFromHUD
  user_ui_world2_storeHUD=user_world2_ui_storeHUD user_ui_world2_booster=user_world2_ui_booster
propertyLastPassenger1
  1-8: user_lastPassengerCapInGate{0}=gateLastPassengerVisualCap
  user_lastPassengerTrain=trainLastPassengerVisualCap user_lastPassengerRocket=rocketLastPassengerVisualCap
  user_ui_setting user_sound user_quality user_ui_gettruck user_ui_taptruck
  user_world2_lastPassengerTrain=world2_trainLastPassengerVisualCap
  user_world2_lastPassengerRocket=world2_rocketLastPassengerVisualCap
  user_world2_levelTrain=world2_trainLevelUpgrade user_world2_departTrain=world2_trainTotalDepart
  user_world2_autoCollectTrain=world2_trainHasAutoCollect
propertyCurrencyTrain
  user_currentCash user_cashPerSecond user_passengerTrain=trainPassengerWasDepart user_levelTrain=trainLevelUpgrade
  user_departTrain=trainTotalDepart user_autoCollectTrain=trainHasAutoCollect user_gemsCurrent user_gemsSpend
  user_gemsFromIAP user_gemsFromInitial user_ui_angryEmojiTrain user_ui_angryEmojiRocket user_gemsFromExpedition
  user_stoneRCurrent user_stoneGCurrent user_stoneBCurrent user_stoneYCurrent
  user_stoneRSpend user_stoneGSpend user_stoneBSpend user_stoneYSpend
propertyUI2
  user_ui_storeHUD user_ui_storeBuilding user_ui_booster user_ui_coffeeVideoHUD_nonactive
  user_ui_coffeeVideoHUD_active user_ui_coffeeVideoBuilding user_ui_coffeeVideoClose user_ui_notifFreeGacha_get
  user_ui_notifFreeGacha_tap user_ui_notifFreeGacha_reroll user_ui_notifFreeGacha_done user_ui_offlineEarningPopUp
  user_ui_movePanelGate user_ui_movePanelTrain user_ui_movePanelRocket user_ui_claimOfflineEarning_mars_maps
  user_ui_claimOfflineEarning_mars_world
  1-4: user_world2_launchRocket{0}=world2_rocketTotalLaunch
propertyManager1
  1-8: user_managerGate{0}=user_managerGate
  user_managerTrain
  1-4: user_managerRocket{0}=user_managerRocket
  user_ui_bubbleManager_Junior user_ui_bubbleManager_Senior user_ui_bubbleManager_Expert
  user_ui_panelManager_Junior user_ui_panelManager_Senior user_ui_panelManager_Expert
propertyManager2
  user_ui_activateManager_gateTicket user_ui_activateManager_trainPassanger user_ui_activateManager_rocketPassanger
  user_ui_activateManager_gateSpeed user_ui_activateManager_trainSpeed user_ui_activateManager_rocketSpeed
  user_ui_activateManager_gatePrice user_ui_activateManager_trainPrice user_ui_activateManager_rocketPrice
  user_ui_buy_gachaSilver user_ui_buy_gachaGold user_ui_buy_rerollSilver user_ui_buy_rerollGold
  user_ui_buy_timeWarp1 user_ui_buy_timeWarp2 user_ui_buy_timeWarp3 user_ui_buy_reduceUpgradePrice
  user_ui_buy_increaseTicket user_ui_buy_doubleTrainCap user_ui_buy_doubleRocketCap
propertyManager3
  user_ui_buildingHR_tap user_ui_tapManagerFromHUD user_ui_managerHQ_checkIn user_ui_managerHQ_train
  user_ui_managerHQ_rocket user_ui_managerHQ_gachaGold user_ui_managerHQ_gachaSilver user_ui_managerHQ_infoActive
  user_ui_managerHQ_infoNonActive user_ui_managerHQ_assign user_ui_managerHQ_freeGachaTap
  1-8: user_world2_managerGate{0}=user_world2_managerGate
  user_world2_managerTrain
propertyScienceCenter1
  user_ui_scBuilding_exploration_tap user_ui_scBuilding_research_tap user_ui_scBuilding_overall_tap
  user_ui_tapScFromHUD user_ui_sc_expedition user_ui_sc_research user_ui_explorationFinish_getFromHUD
  user_ui_explorationFinish_tapFromHUD user_ui_researchGate_activeCurrent user_ui_researchTrain_activeCurrent
  user_ui_researchRocket_activeCurrent
  5-8: user_world2_autoCollectGate{0}=world2_gateHasAutoCollect
  1-4: user_world2_passengerRocket{0}=world2_rocketPassengerWasTravel
propertyMissionIAP
  user_mission_tapChecklist user_mission_tapNonChecklist user_inventory_appear user_inventory_tapButton
  user_inventory_get user_inventory_use user_starterpack_appearButton user_starterpack_tapButton
  user_starterpack_tapBanner user_starterpack_appearSalesman user_starterpack_tapSalesman
  user_offlineUpgrade_appearOfferPopUp user_offlineUpgrade_tapOfferPopUp user_offlineUpgrade_tapBanner
  user_offlineUpgrade_tapBuilding user_source_buyStarterpack user_source_buyOfflineUpgrade
  1-4: user_world2_managerRocket{0}=user_world2_managerRocket
  facebookConnect
propertyUI3
  user_ui_popup_buy_gateInstantFinish user_ui_popup_buy_trainInstantFinish user_ui_popup_buy_rocketInstantFinish
  user_ui_world_buy_gateInstantFinish user_ui_world_buy_rocketInstantFinish user_ui_world_buy_expandInstantFinish
  user_ui_world_newRocket user_ui_upgradeNonGemsTrain user_ui_upgradeNonGemsRocket user_ui_appearDeliveryFromHUD
  user_ui_tapDeliveryFromHUD user_ui_map user_ui_enter_earth_sign user_ui_enter_earth_noSign user_ui_enter_mars_sign
  user_ui_enter_mars_noSign user_ui_claimOfflineEarning_earth_maps user_ui_claimOfflineEarning_earth_world
  1-4: user_world2_autoCollectRocket{0}=world2_rocketHasAutoCollect
propertyUI4
  user_ui_cooldownManager_watchvideo_HUD user_ui_cooldownManager_watchvideo_world user_ui_claimReward_coffeeTime
  user_getOffer_freeGoldGacha user_getOffer_freeSilverGacha user_getOffer_freeRewardStore user_claim_freeRewardStore
  user_tapOffer_freeRewardStore_hud user_tapOffer_freeRewardStore_building user_tap_vendingMachine_active
  user_tap_vendingMachine_nonActive user_permanentUpgrade_HUD user_staterpackII_HUD user_marsPack_HUD
  user_open_panelUpgrade_researchActive user_tap_panelUpgrade_researchActive
propertyUI5
  user_ui_port_indicator user_ui_port_nonindicator user_ui_port_seeUpgrades user_ui_expedition_reset
  user_ui_port_upgradePort user_ui_instantupg_popup user_ui_instantupg_tap user_ui_mapBuilding
  user_ui_PUpgradeBuilding user_ui_HRBuilding user_ui_researchBuilding
)";
// Same layout as the table above, with shorter groups: user_event_levelGate1 to
// user_event_levelGate4 read elements 0 to 3 of event_gates, and the two rockets read elements 0
// and 1 of event_rockets.
static constexpr char kEventWorld[] = R"(
propertyEvent1
  user_currencyEvent1Get user_currencyEvent2Get user_currencyEvent3Get user_totalSendPassenger
  1-4: user_event_levelGate{0}=event_gates
  user_event_levelTrain
  1-2: user_event_levelRocket{0}=event_rockets
  user_event_levelGeneratorCandy user_event_currentCash user_event_cashPerSecond
propertyEventUI1
  user_ui_event_rewardPage user_ui_event_rewardInfo user_ui_event_IAPShortcut user_ui_event_booster
  user_ui_event_store user_ui_event_storeBuilding user_ui_event_candyGenerator user_ui_event_candyCapacity
  user_ui_event_candySpeed user_ui_event_candyCollect user_ui_event_research user_ui_event_exit
)";

namespace {
struct Parameter {
  std::string name, value;
  // The default covers every group in the tables, as none goes beyond 8. In propertyGate1, "/1-6"
  // makes 8 + 8 + 6 = 22 parameters, and propertyGate2 sends the gates 7 and 8 with "/7-8".
  int first = 1, last = 8;  // of its numbers
};

// Splits user_world2_levelGate{0}=world2_gateLevelUpgrade/7-8 into the name up to the equals sign,
// the value world2_gateLevelUpgrade and the range 7 to 8.
Parameter ReadParameter(std::string word) {
  Parameter read;
  if (const size_t slash = word.find('/'); slash != word.npos) {
    // Takes one digit on either side of the dash, so a range cannot reach 10.
    read.first = word[slash + 1] - '0';
    read.last = word[slash + 3] - '0';
    // The range has to go before the split, or it would end up in the value's name.
    word.resize(slash);
  }
  const size_t equals = word.find('=');
  read.name = word.substr(0, equals);
  // A numbered name cannot fall back on itself, as the lookup would then ask for the {0} too;
  // hence user_managerGate{0}=user_managerGate in the table.
  read.value = equals == word.npos ? read.name : word.substr(equals + 1);
  return read;
}

// The event being read. It holds a reference to the caller's lookup function, which therefore has
// to outlive it.
class Event {
public:
  Event(std::string name, const PropertySnapshots::Values& values) : name(std::move(name)), values(values) {}

  void BeginNumbered(int from, int to) {
    // Writes out an open group under its own range before the new range replaces it.
    EndNumbered();
    first = from;
    last = to;
  }
  // Numbers form the outer loop, so gate 1 gets all its parameters before gate 2. For number 5 of
  // the group "5-8:", user_world2_autoCollectGate5 takes element [4] of world2_gateHasAutoCollect.
  // An element that is not found is sent as 0.
  void EndNumbered() {
    // With no group open, first and last are 0 and the list is empty, so the single pass writes
    // nothing.
    for (int i = first; i <= last; ++i)
      for (auto& one : numbered)
        if (i >= one.first && i <= one.last)
          Put(Format(one.name, i), Json::At(values(one.value), "[" + std::to_string(i - 1) + "]").value_or("0"));
    numbered.clear();
    // A last of 0 tells Take that no group is open.
    first = last = 0;
  }
  void Take(const std::string& word) {
    const Parameter parameter = ReadParameter(word);
    // Inside a group the word is only remembered, because it has to be written once for each
    // number.
    last ? numbered.push_back(parameter) : Put(parameter.name, values(parameter.value));
  }

  const std::string name;
  OrderedTexts parameters;

private:
  void Put(const std::string& key, const std::string& json) {
    // An empty answer leaves the parameter out of the event instead of sending it blank.
    if (!json.empty()) parameters[key] = Json::Unquote(json);
  }

  const PropertySnapshots::Values& values;
  int first = 0, last = 0;
  std::vector<Parameter> numbered;
};
}  // namespace

static void Send(const char* events, const PropertySnapshots::Values& values, const PropertySnapshots::Send& send) {
  // Empty until the first line of a table, which must therefore name an event: indented lines rely
  // on one being there.
  std::optional<Event> event;
  const auto finish = [&] {
    if (!event) return;
    event->EndNumbered();
    send(event->name, event->parameters);
  };
  // Skips the newline right after the opening of the raw string; it would read as an empty line
  // and start an event without a name.
  std::istringstream lines(events + 1);
  for (std::string line; std::getline(lines, line);) {
    if (line[0] != ' ') {
      finish();
      // Event has a const member and a reference and cannot be assigned, so the next one is built
      // in place.
      event.emplace(line, values);
      continue;
    }
    // Two spaces begin a new row and end the group before it; four spaces continue the row, so the
    // later lines of a group still count as numbered.
    if (line[2] != ' ') event->EndNumbered();
    std::istringstream words(line);
    // A word that ends in a colon opens a group: "1-4:" gives 1 and 4 from its characters 0 and 2.
    for (std::string word; words >> word;)
      word.back() == ':' ? event->BeginNumbered(word[0] - '0', word[2] - '0') : event->Take(word);
  }
  // No other event line follows the last event, so it is sent here.
  finish();
}

// The leading :: reaches the function above; a bare Send would mean the callback type of this
// namespace.
void PropertySnapshots::SendAll(bool isEventWorld, const Values& values, const PropertySnapshots::Send& send) {
  ::Send(kPlanets, values, send);
  // These come on top of the planets' events, not in their place.
  if (isEventWorld) ::Send(kEventWorld, values, send);
}
