/*
 * Gathers the player's state as named texts and sends it to Firebase in two ways: as user
 * properties and as snapshot events. UpdateUserProperties refreshes the user properties first,
 * then builds a map from the JSON of gamePlayData and lets the helpers add wallet, research, event
 * and account values to it. PropertySnapshots::SendAll gets one callback that reads this map and
 * one that sends an event.
 */
#include <algorithm>

#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/util/Util.h"
#include "engine/base/Json.h"
#include "framework/boot/KVX.h"
#include "framework/platform/FirebaseManager.h"
#include "framework/platform/TrackingManager.h"
#include "progression/research/ResearchManager.h"
#include "services/analytics/PropertySnapshots.h"
#include "services/analytics/TrackingHandler.h"
#include "services/social/FBHandler.h"

using PropertyValues = std::map<std::string, std::string>;

static std::string Money(double value) { return Json::Quote(Util::CurrencyToTrackingData(value)); }

static void AddWallet(PropertyValues& values, const PlayerData& player) {
  values["user_currentCash"] = Money(player.currentMoney);
  // Without a current world the wallet leaves this key alone, and a name missing from the map is
  // answered with empty text in UpdateUserProperties.
  if (player.currentWorldData) values["user_cashPerSecond"] = Money(player.currentWorldData->moneyPerSec);
  values["user_gemsCurrent"] = std::to_string(player.currentGems);
  values["user_gemsSpend"] = std::to_string(player.totalSpendGems);
  values["user_gemsFromIAP"] = std::to_string(player.gemsFromIAP);
  values["user_gemsFromInitial"] = std::to_string(player.gemsFromInitial);
  values["user_stoneRCurrent"] = std::to_string(player.redStone);
  values["user_stoneGCurrent"] = std::to_string(player.greenStone);
  values["user_stoneBCurrent"] = std::to_string(player.blueStone);
  values["user_stoneYCurrent"] = std::to_string(player.yellowStone);
}

static void AddResearch(PropertyValues& values, const ResearchManager& research) {
  constexpr std::pair<const char*, Buff::Target> kStations[] = {
      {"user_ui_researchGate_activeCurrent", Buff::Target::Counter},
      {"user_ui_researchTrain_activeCurrent", Buff::Target::Train},
      {"user_ui_researchRocket_activeCurrent", Buff::Target::Rocket}};
  for (auto& [name, target] : kStations)
    values[name] = std::to_string(1 + research.GetActiveResearchIndexForType(target, 0));
}

static std::string Levels(const auto& items) {
  std::string list;
  // The comma is added only after the first entry: levels 3, 5 and 2 give [3,5,2], no items give
  // [].
  for (auto& item : items) list += (list.empty() ? "" : ",") + std::to_string(item->level);
  return "[" + list + "]";
}

static void AddEvent(PropertyValues& values, const PlayerWorldData& world) {
  // The caller checks only the world itself, so an event world must have eventData, both stations
  // and the candy generator set.
  const EventWorldData& event = *world.eventData;
  values["user_currencyEvent1Get"] = std::to_string(event.candyA);
  values["user_currencyEvent2Get"] = std::to_string(event.candyB);
  values["user_currencyEvent3Get"] = std::to_string(event.candyC);
  values["user_totalSendPassenger"] = std::to_string(event.totalTransportedPassenger);
  values["event_gates"] = Levels(world.counters);
  values["user_event_levelTrain"] = std::to_string(world.transportStation->level);
  values["event_rockets"] = Levels(world.rocketStation->rocketItems);
  values["user_event_levelGeneratorCandy"] = std::to_string(event.candyGeneratorData->level);
  values["user_event_currentCash"] = Money(event.currentMoney);
  values["user_event_cashPerSecond"] = Money(world.moneyPerSec);
}

static const char* Account(const PlayerData& player, const FBHandler& account) {
  // The claimed login reward decides first, so a player who hasn't claimed it counts as Null even
  // while logged in.
  if (!player.isFbLoginRewardClaimed) return "Null";
  return account.IsLoggedIn() ? "Connected" : "Disconnected";
}

void TrackingHandler::SetUserProperty() {
  userProperties.UpdateProperties();
  KVX.Firebase->UserUpdate(userProperties.data);
}

void TrackingHandler::UpdateUserProperties() {
  SetUserProperty();
  const PlayerData& player = *game->userData->gameplayData;
  const PlayerWorldData* event = player.GetWorldData(int(World::Event));
  PropertyValues values = *Json::Members(ToJson(*trackingData->gamePlayData));
  AddWallet(values, player);
  // Research is read only once the game is initialized; until then AddResearch's three names
  // aren't added.
  if (game->isInit) AddResearch(values, *game->researchManager);
  if (event) AddEvent(values, *event);
  values["facebookConnect"] = Account(player, *game->main->gameSupport->fbHandler);

  PropertySnapshots::SendAll(
      game->IS_IN_EVENT_WORLD && event,
      [&](const std::string& name) {
        const auto found = values.find(name);
        return found == values.end() ? std::string() : found->second;
      },
      [this](const std::string& eventName, const OrderedTexts& parameters) {
        // The item's position in trackingItems is cast to its TrackingType, so the list must
        // follow the enum's order and contain each snapshot's name. Parameters are written after
        // FillBasic and win over basic texts of the same name.
        const auto item = std::ranges::find(trackingItems, eventName, &TrackingItem::eventName);
        OrderedTexts& payload = FillBasic(TrackingType(item - trackingItems.begin()));
        for (auto& [name, value] : parameters) payload[name] = value;
        KVX.Tracking->TrackFirebaseEvent(eventName, payload);
      });
}
