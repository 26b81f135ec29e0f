/*
 * Turns what happens in play, from gates and timers to missions and the event, into analytics
 * events. A typical method raises its counter in trackingData, gets the event's payload through
 * Fill or FillBasic, writes its own texts into it and calls Send with the same type. The counter
 * goes up first because the payload reads it afterwards. Payloads stay with their event between
 * sendings, so a key left unwritten keeps its earlier text. Some methods also report to Facebook
 * directly, under names they build themselves.
 */
#include <algorithm>

#include "core/data/GameConfig.h"
#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
#include "departures/rockets/RocketData.h"
#include "departures/rockets/RocketItem.h"
#include "engine/base/Enum.h"
#include "engine/base/Format.h"
#include "framework/boot/KVX.h"
#include "framework/platform/TrackingManager.h"
#include "ground/hall/CounterItem.h"
#include "progression/event/EventRewardType.h"
#include "progression/managers/GachaType.h"
#include "progression/managers/ManagerData.h"
#include "progression/managers/StaffData.h"
#include "progression/missions/MissionData.h"
#include "progression/offers/GoldenPassTarget.h"
#include "progression/offers/VIPItem.h"
#include "progression/research/ResearchData.h"
#include "progression/research/ResearchManager.h"
#include "services/analytics/TrackingHandler.h"

using enum TrackingType;

static std::string NameText(auto value) { return std::string(Enum::Name(value)); }
static const char* YesOrNo(bool yes) { return yes ? "Yes" : "No"; }

// The four stones, named by their letters.
static void FillStones(OrderedTexts& payload, const std::string& name, const int (&stones)[4]) {
  // The position in the array picks the letter, so callers must pass red, green, blue, yellow in
  // that order. For the name missionRewardStone, index 2 writes missionRewardStoneB.
  for (int i = 0; i < 4; ++i) payload[name + "RGBY"[i]] = std::to_string(stones[i]);
}

// ---- gates, rockets, spaceport

void TrackingHandler::TrackUnlockGate(const CounterItem& gate) {
  OrderedTexts& payload = Fill(UnlockGate);
  payload["gateID"] = std::to_string(gate.id);
  // Names count from one above the id: gate 0 sends gateID 0 but gateName Planet 1, and Facebook
  // gets openGate_1.
  payload["gateName"] = Format("Planet {0}", gate.id + 1);
  Send(UnlockGate);
  KVX.Tracking->TrackFacebookEvent(Format("openGate_{0}", gate.id + 1), {});
}

void TrackingHandler::TrackUnlockRocket(const RocketItem& rocket) {
  const int row = rocket.GetBaseData().id;
  OrderedTexts& payload = Fill(UnlockRocket);
  payload["rocketID"] = std::to_string(row);
  payload["rocketName"] = Format("Rocket {0}", row + 1);
  Send(UnlockRocket);
  TrackUnlockFirstRocket(rocket);
}

// TrackUnlockRocket calls this for each unlock, and nothing here checks whether the rocket is the
// first. The number comes from the item's own id, not from its base data.
void TrackingHandler::TrackUnlockFirstRocket(const RocketItem& rocket) {
  KVX.Tracking->TrackFacebookEvent(Format("openRocket_{0}", rocket.id + 1), {});
}

void TrackingHandler::TrackSpacePort(int level, const char* status, const std::string& station) {
  OrderedTexts& payload = FillBasic(SpacePort);
  payload["spaceport_level"] = std::to_string(level);
  payload["spaceport_status"] = status;
  payload["spaceport_upgraded_asset"] = station;
  Send(SpacePort);
}

void TrackingHandler::TrackSpacePortMaxedFirstStation(int level, UpgradeTimerStation station) {
  TrackSpacePort(level, "100", NameText(station));
}

void TrackingHandler::TrackSpacePortMaxedAllStation(int level, UpgradeTimerStation station) {
  TrackSpacePort(level, "150", NameText(station));
}

// No station is passed here, so the text NULL replaces the name that an earlier maxed event may
// have left in the payload.
void TrackingHandler::TrackSpacePortUpgrade(int level) { TrackSpacePort(level, "200", "NULL"); }

// ---- builds

OrderedTexts& TrackingHandler::FillTimer(TrackingType type, UpgradeTimerStation station, UpgradeTimerPosition position,
                                         int index, int level, int64_t duration) {
  OrderedTexts& payload = Fill(type);
  payload["stationTimer"] = NameText(station);
  payload["positionTimer"] = NameText(position);
  payload["indexStationTimer"] = std::to_string(index);
  payload["levelStationTimer"] = std::to_string(level);
  payload["durationTimer"] = std::to_string(duration);
  payload["startTimerOrder"] = std::to_string(trackingData->startTimerOrder);
  return payload;
}

void TrackingHandler::TrackStartTimer(UpgradeTimerStation station, UpgradeTimerPosition position, int index, int level,
                                      int64_t duration) {
  ++trackingData->startTimerOrder;
  FillTimer(StartTimer, station, position, index, level, duration);
  Send(StartTimer);
}

void TrackingHandler::TrackFinishTimer(UpgradeTimerStation station, UpgradeTimerPosition position, int index, int level,
                                       int64_t duration, int64_t remaining) {
  ++trackingData->finishTimerOrder;
  OrderedTexts& payload = FillTimer(FinishTimer, station, position, index, level, duration);
  // Splits the full duration into time waited and time skipped, so the two add up to
  // durationTimer. With a duration of 600 and 150 remaining, 450 goes out as waited and 150 as
  // cut.
  payload["durationWaitingTimer"] = std::to_string(duration - remaining);
  payload["durationCutGemsTimer"] = std::to_string(remaining);
  payload["finishTimerOrder"] = std::to_string(trackingData->finishTimerOrder);
  Send(FinishTimer);
}

// The first argument is ignored. The name is used here only for Facebook, joined to the event name
// without a separator.
void TrackingHandler::TrackUnlockWorld(int, const std::string& name) {
  ++trackingData->unlockWorldOrder;
  KVX.Tracking->TrackFacebookEvent(Item(UnlockWorld).eventName + name, {});
  Fill(UnlockWorld)["unlockWorldOrder"] = std::to_string(trackingData->unlockWorldOrder);
  Send(UnlockWorld);
}

void TrackingHandler::TrackWorldsManagerBug() {
  FillBasic(WorldsManagerBug);
  Send(WorldsManagerBug);
}

// ---- managers

void TrackingHandler::TrackGetGacha(GachaType type, bool isReroll, const StaffData* manager1, const StaffData* manager2,
                                    const StaffData* manager3) {
  const StaffData* managers[] = {manager1, manager2, manager3};
  ++trackingData->gachaOrder;
  OrderedTexts& payload = Fill(GetGacha);
  payload["gachaType"] = NameText(type);
  payload["gachaSource"] = isReroll ? "Reroll" : "New Purchase";
  // Writes one key for each of the three slots, such as gachaManagerID1 to gachaManagerID3, and
  // calls text only if the slot isn't null. Null slots are written too; otherwise a gacha with one
  // manager would go out with the second and third of an earlier one.
  const auto list = [&](const char* name, auto text) {
    for (int i = 0; i < 3; ++i) payload[name + std::to_string(i + 1)] = managers[i] ? text(*managers[i]) : "";
  };
  list("gachaManagerID", [](const StaffData& manager) { return manager.DBData.id; });
  list("gachaManagerRarity", [](const StaffData& manager) { return manager.GetRarityString(true); });
  list("gachaManagerStation", [](const StaffData& manager) { return NameText(manager.DBData.station); });
  payload["gachaOrder"] = std::to_string(trackingData->gachaOrder);
  Send(GetGacha);
}

// The order of the checks matters: a reroll counts as Reroll even if isFromAds is set. Ads make a
// difference only for Gold and Silver; with any other type the source is New Purchase.
static std::string ManagerSource(bool isReroll, GachaType type, bool isFromAds) {
  if (isReroll) return "Reroll";
  if (isFromAds && type == GachaType::Gold) return "Free Gold Gacha";
  if (isFromAds && type == GachaType::Silver) return "Free Silver Gacha";
  return "New Purchase";
}

void TrackingHandler::TrackGetManager(const StaffData& manager, bool isReroll, GachaType type, bool isFromAds) {
  ++trackingData->managerOrder;
  OrderedTexts& payload = Fill(GetManager);
  payload["managerID"] = manager.DBData.id;
  payload["managerSource"] = ManagerSource(isReroll, type, isFromAds);
  payload["managerGachaType"] = NameText(type);
  payload["managerRarity"] = manager.GetRarityString(true);
  payload["managerStation"] = NameText(manager.DBData.station);
  payload["managerOrder"] = std::to_string(trackingData->managerOrder);
  Send(GetManager);
  SendSocialAt({1, 3, 5, 10, 20, 30, 37}, trackingData->managerOrder, "getManager_{0}");
}

void TrackingHandler::TrackManagerAssign(bool assign, const ManagerData& manager) {
  const TrackingType type = assign ? ManagerAssign : ManagerUnassign;
  // The event name doubles as the prefix of the three keys, so changing it changes the keys too.
  const std::string name = Item(type).eventName;
  // The increment reaches just the chosen counter, and order holds its new value; assigning and
  // unassigning are numbered apart.
  const int order = ++(assign ? trackingData->managerAssignOrder : trackingData->managerUnassignOrder);
  OrderedTexts& payload = Fill(type);
  payload[name + "Order"] = std::to_string(order);
  payload[name + "ID"] = manager.id;
  payload[name + "Station"] = NameText(manager.station);
  Send(type);
}

// ---- expeditions and research

void TrackingHandler::TrackExpeditionStart(const std::string& length) {
  ++trackingData->expedtitionStartOrder;
  OrderedTexts& payload = Fill(ExpeditionStart);
  payload["expeditionDurationOption"] = length;
  payload["expeditionStartOrder"] = std::to_string(trackingData->expedtitionStartOrder);
  Send(ExpeditionStart);
  SendSocialAt({1, 5, 10, 15, 20}, trackingData->expedtitionStartOrder, "expedition_{0}times");
}

void TrackingHandler::TrackExpeditionFinish(const std::string& length, int64_t duration, int64_t cutByAd) {
  constexpr int64_t kMinute = 60000;
  ++trackingData->expeditionFinishOrder;
  OrderedTexts& payload = Fill(ExpeditionFinish);
  payload["expeditionDurationOption"] = length;
  payload["expeditionStartOrder"] = std::to_string(trackingData->expedtitionStartOrder);
  // Times are divided by 60000 into whole minutes, dropping the rest. The waiting time subtracts
  // the two rounded numbers, so the parts add up: 5400000 and 1830000 give 90, 30 and 60, while
  // dividing the difference would give 59.
  payload["expeditionDurationDefault"] = std::to_string(duration / kMinute);
  payload["expeditionDurationCutVideo"] = std::to_string(cutByAd / kMinute);
  payload["expeditionDurationWaiting"] = std::to_string(duration / kMinute - cutByAd / kMinute);
  payload["expeditionFinishOrder"] = std::to_string(trackingData->expeditionFinishOrder);
  Send(ExpeditionFinish);
}

void TrackingHandler::TrackExpeditionClaim(const std::string& length, const std::vector<int>& reward, int gemReward) {
  ++trackingData->expeditionClaimOrder;
  OrderedTexts& payload = Fill(ExpeditionClaim);
  payload["expeditionDurationOption"] = length;
  payload["expeditionStartOrder"] = std::to_string(trackingData->expedtitionStartOrder);
  // reward needs at least four entries, in the order red, green, blue, yellow; at() throws
  // std::out_of_range on a shorter one, after the counter has already gone up.
  FillStones(payload, "expeditionGetStone", {reward.at(0), reward.at(1), reward.at(2), reward.at(3)});
  payload["expeditionGetGems"] = std::to_string(gemReward);
  payload["expeditionClaimOrder"] = std::to_string(trackingData->expeditionClaimOrder);
  Send(ExpeditionClaim);
}

void TrackingHandler::TrackResearchSpend(const ResearchData& research) {
  struct Station {
    const char *target, *name, *shortName;
  };
  constexpr Station kStations[] = {
      {"Counter", "Check In", "checkin"}, {"Train", "Train", "train"}, {"Rocket", "Rocket", "rocket"}};
  // The table gives two spellings of the station, one for the payload and one for the social event
  // name. A target that isn't listed leaves station at the end of the table, where it must not be
  // dereferenced, hence isKnown.
  const auto* station = std::ranges::find(kStations, research.buffTarget, &Station::target);
  const bool isKnown = station != std::end(kStations);
  const int order =
      ++(game->IS_IN_EVENT_WORLD ? trackingData->eventResearchSpendOrder : trackingData->researchSpendOrder);

  OrderedTexts& payload = Fill(ResearchSpend);
  if (isKnown) payload["researchStationSpend"] = station->name;
  // Takes what follows the last underscore, so an id like Train_Speed_12 gives 12. Without an
  // underscore rfind returns npos, adding 1 wraps to 0 and the whole id is sent.
  payload["researchSpendLevel"] = research.id.substr(research.id.rfind('_') + 1);
  FillStones(payload, "researchSpendStone",
             {research.redStoneReq, research.greenStoneReq, research.blueStoneReq, research.yellowStoneReq});
  payload["researchSpendOrder"] = std::to_string(order);
  Send(ResearchSpend);
  // The place for the level is appended only after this Format call, which would otherwise fill
  // it: Train gives research_train_level first, then research_train_level{0}. The milestones go
  // with the level of this research, not with the number of purchases.
  const std::string name = Format("research_{0}_level", isKnown ? station->shortName : "");
  SendSocialAt({1, 2, 4, 6, 8, 10}, game->researchManager->GetResearchLevel(research), name + "{0}");
}

// ---- visitors and offers

void TrackingHandler::TrackGetVip() {
  ++trackingData->vipGetOrder;
  Fill(GetVip)["VipGetOrder"] = std::to_string(trackingData->vipGetOrder);
  Send(GetVip);
}

void TrackingHandler::TrackActionVip(const std::string& source, bool accept, const VIPItem& vip) {
  ++trackingData->vipActionOrder;
  const std::string value = Shown(vip.rewardValue).text;
  OrderedTexts& payload = Fill(ActionVip);
  payload["VipGetOrder"] = std::to_string(trackingData->vipGetOrder);
  payload["vipDecline"] = YesOrNo(!accept);
  payload["vipAccept"] = YesOrNo(accept);
  // Each reward key is written every time, because an amount from an earlier visit would otherwise
  // go out again. The integer value of elementType must follow R, G, B, Y: an Elements reward
  // shown as 5 with elementType 2 sets vipRewardStoneB to 5, the other stones and the gems to 0.
  // Cash is told only as Yes or No.
  payload["vipRewardCash"] = YesOrNo(vip.rewardType == VIPItem::RewardType::Cash);
  payload["vipRewardGems"] = vip.rewardType == VIPItem::RewardType::Gems ? value : "0";
  for (int i = 0; i < 4; ++i)
    payload[std::string("vipRewardStone") + "RGBY"[i]] =
        vip.rewardType == VIPItem::RewardType::Elements && int(vip.elementType) == i ? value : "0";
  payload["vipTapSource"] = source;
  payload["vipActionOrder"] = std::to_string(trackingData->vipActionOrder);
  Send(ActionVip);
}

void TrackingHandler::TrackGetOfferGoldenTicket(GoldenPassTarget target) {
  Fill(GetOfferGoldenTicket)["stationGoldenTicket"] = NameText(target);
  Send(GetOfferGoldenTicket);
}

void TrackingHandler::TrackTapOfferGoldenTicket(GoldenPassTarget target) {
  Fill(TapOfferGoldenTicket)["stationGoldenTicket"] = NameText(target);
  Send(TapOfferGoldenTicket);
}

// ---- missions

static std::string MissionType(const MissionDBData& mission) {
  using enum MissionRequirementType;
  // The range test depends on the enum's order: only targets from Gate to Rocket name a station.
  // For Rocket the texts are Rocket level, Unlock rocket or Auto rocket.
  const bool isStation = mission.requirementTarget >= MissionRequirementTarget::Gate &&
                         mission.requirementTarget <= MissionRequirementTarget::Rocket;
  const std::string station = isStation ? NameText(mission.requirementTarget) : "";
  std::string small = station;
  if (!small.empty()) small[0] = char(std::tolower(small[0]));
  switch (mission.requirementType) {
    case None:
      return "None";
    case UpgradeStationLevel:
      return station + " level";
    case UnlockStation:
      return "Unlock " + small;
    case BuyStationAuto:
      return "Auto " + small;
    case ActivateCoffeeTime:
      return "Coffee time";
    case ActivateManagerSkill:
      return "Activate manager’s skill";
    case MissionRequirementType::GetManager:
      return "Get Manager";
    case BuyResearch:
    case CollectElementStone:
    case RunExploration:
      return "Research & exploration";
    case CollectCashTruck:
      return "Collect cash truck";
    case UseBooster:
      return "Use Booster";
    case MissionRequirementType::UnlockWorld:
      return "Unlock World";
    case UpgradeGenerator:
      return "Upgrade Generator";
    case CollectCandy:
      return "Collect Candy";
  }
  // Reached for a requirement type without a case; FillMission then writes no missionType.
  return "";
}

// Base of all three mission events. missionGetOrder is the running count, so a finish or claim
// carries the latest number, not one stored with the mission.
OrderedTexts& TrackingHandler::FillMission(TrackingType type, const MissionData& mission) {
  OrderedTexts& payload = Fill(type);
  payload["missionID"] = mission.dbData.id;
  if (const std::string text = MissionType(mission.dbData); !text.empty()) payload["missionType"] = text;
  payload["missionGetOrder"] = std::to_string(trackingData->missionGetOrder);
  return payload;
}

// Adds to FillMission what finish and claim share; a claim thus also repeats missionFinishOrder.
// timeTaken is cut to whole minutes, so 150000 gives 2.
OrderedTexts& TrackingHandler::FillFinishedMission(TrackingType type, const MissionData& mission, int64_t timeTaken) {
  const MissionDBData& row = mission.dbData;
  OrderedTexts& payload = FillMission(type, mission);
  payload["missionPlaytimeToFinish"] = std::to_string(timeTaken / 60000);
  payload["missionRewardCash"] = YesOrNo(row.rewardCashValue > 0);
  payload["missionRewardGems"] = std::to_string(row.rewardCrystalValue);
  int stones[4] = {};
  // The row names its stone as text, so each element's enum name is compared with it. A reward
  // without a matching stone sends four zeros, which clears the amounts of an earlier mission.
  for (int i = 0; i < 4; ++i)
    if (NameText(ExplorationElement(i)) == row.rewardStoneType) stones[i] = row.rewardStoneValue;
  FillStones(payload, "missionRewardStone", stones);
  payload["missionFinishOrder"] = std::to_string(trackingData->missionFinishOrder);
  return payload;
}

void TrackingHandler::TrackGetMission(const MissionData& mission) {
  ++trackingData->missionGetOrder;
  FillMission(GetMission, mission);
  Send(GetMission);
}

void TrackingHandler::TrackFinishMission(const MissionData& mission, int64_t timeTaken) {
  ++trackingData->missionFinishOrder;
  FillFinishedMission(FinishMission, mission, timeTaken);
  Send(FinishMission);
}

void TrackingHandler::TrackClaimMission(const MissionData& mission, int64_t timeTaken) {
  ++trackingData->missionClaimOrder;
  FillFinishedMission(ClaimMission, mission, timeTaken)["missionClaimOrder"] =
      std::to_string(trackingData->missionClaimOrder);
  Send(ClaimMission);
}

// ---- the event

void TrackingHandler::TrackUnlockEvent() {
  ++trackingData->eventOrder;
  OrderedTexts& payload = Fill(UnlockEvent);
  payload["eventName"] = game->main->gameConfig->eventWorldConfig.eventID;
  payload["eventOrder"] = std::to_string(trackingData->eventOrder);
  Send(UnlockEvent);
}

void TrackingHandler::TrackVisitEvent() {
  // The count is kept in gamePlayData, whose fields UpdateUserProperties also turns into property
  // values. eventOrder is only read here; TrackUnlockEvent raises it.
  const int visits = ++trackingData->gamePlayData->user_eventVisitCount;
  OrderedTexts& payload = FillBasic(VisitEvent);
  payload["eventName"] = game->main->gameConfig->eventWorldConfig.eventID;
  payload["eventOrder"] = std::to_string(trackingData->eventOrder);
  payload["visitOrder"] = std::to_string(visits);
  Send(VisitEvent);
}

void TrackingHandler::TrackRewardEvent(EventRewardType type) {
  ++trackingData->eventRewardOrder;
  OrderedTexts& payload = Fill(RewardEvent);
  payload["milestoneReward"] = NameText(type);
  payload["orderReward"] = std::to_string(trackingData->eventRewardOrder);
  Send(RewardEvent);
}

// ---- tutorial and cloud

void TrackingHandler::TrackTutorial(int tutorialOrder, const std::string& tutorialName) {
  const std::string name = "tutorial_" + tutorialName;
  // Facebook gets the payload as it is before Fill runs, under a fixed name and under one for the
  // step. Send then uses the step's name too, and relies on Fill keeping the three texts set here.
  OrderedTexts& payload = Item(Tutorial).payload;
  payload["af_success"] = "1";
  payload["tutorialOrder"] = std::to_string(tutorialOrder);
  payload["tutorialName"] = tutorialName;
  KVX.Tracking->TrackFacebookEvent("fb_mobile_tutorial_completion", payload);
  KVX.Tracking->TrackFacebookEvent(name, payload);
  Send(name, Fill(Tutorial));
}

void TrackingHandler::TrackCloudSave(bool isLoadData) {
  Fill(cloudSave)["activity"] = isLoadData ? "Load Data" : "Save Data";
  Send(cloudSave);
}
