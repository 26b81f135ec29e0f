/*
 * Turns the passengers carried in the event world into prizes. Init pairs each row of the reward
 * table with its saved record, CheckMilestone unlocks the prizes that have been reached, and
 * ClaimMilestone pays an unlocked one once. The records are shared with the save, so a flag set
 * through milestoneData is set there as well. The progress value is worked out apart from
 * unlocking, from the passenger count alone, and is stored for others to read.
 */
#include "progression/event/EventMilestoneManager.h"

#include <algorithm>
#include <utility>

#include "core/economy/ActivityManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "core/worlds/World.h"
#include "framework/copy/Say.h"
#include "progression/InventoryManager.h"
#include "progression/event/CandyGeneratorManager.h"
#include "progression/event/CandyType.h"
#include "progression/event/EventWorldManager.h"
#include "progression/modifiers/BoosterManager.h"
#include "services/analytics/TrackingHandler.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

EventWorldData& EventMilestoneManager::Event() const {
  return *game->userData->gameplayData->GetWorldData(int(World::Event))->eventData;
}

// The save follows the table: prizes that are gone from it drop their records.
void EventMilestoneManager::Init() {
  auto& records = Event().eventMilestoneSaveData;
  // Takes the old records out and leaves the list empty, so that only those with a row in the
  // table come back.
  const auto saved = std::exchange(records, {});
  milestoneData.clear();
  for (const EventRewardItem& row : game->eventWorldManager->GetMilestoneRewardList()) {
    // Records are matched by id, not by position, so the flags stay with their prize when rows are
    // moved or inserted.
    const auto known = std::ranges::find(saved, row.id, [](auto& record) { return record->Id; });
    records.push_back(known == saved.end() ? std::make_shared<EventMilestoneSaveData>(EventMilestoneSaveData{row.id})
                                           : *known);
    milestoneData.push_back({row, records.back()});
  }
  // Unlocks at once what the saved passengers already cover, such as a prize new to the table. The
  // level is counted after this, so it includes them.
  CheckMilestone();
  currentMilestoneLevel = int(GetUnlockedMilestone().size());
  Initialized = true;
  UpdateMilestoneProgress();
  game->uiManager->ShowEventMilestoneNotif(isRewardUnclaimed());
}

// The pointers lead into milestoneData and hold until Init rebuilds it.
std::vector<const EventMilestoneData*> EventMilestoneManager::CheckMilestone() {
  std::vector<const EventMilestoneData*> reached;
  const int passengers = Event().totalTransportedPassenger;
  for (size_t i = 0; i < milestoneData.size(); ++i) {
    const auto& [row, saved] = milestoneData[i];
    // The loop goes on past prizes that are unlocked or out of reach, so one call can unlock
    // several when many passengers arrive together.
    if (saved->Unlocked || row.requirement > passengers) continue;
    game->uiManager->ShowToastEvent(Util::CountToString(row.requirement));
    game->uiManager->ShowEventMilestoneNotif(true);
    saved->Unlocked = true;
    reached.push_back(&milestoneData[i]);
    currentMilestoneLevel = int(i) + 1;
    game->main->gameSupport->trackingHandler->TrackRewardEvent(row.rewardType);
  }
  return reached;
}

// Every prize has the same share of the way. Those that the passengers have reached count, unlocked or not.
void EventMilestoneManager::UpdateMilestoneProgress() {
  const int passengers = Event().totalTransportedPassenger;
  // Finding the first requirement above the count relies on rows in rising order. It also keeps
  // the divisor below positive, since the requirement before it is not above the count.
  const auto next = std::ranges::find_if(
      milestoneData, [passengers](auto& milestone) { return milestone.configData.requirement > passengers; });
  float progress = 1;
  if (next != milestoneData.end()) {
    const int before = next == milestoneData.begin() ? 0 : std::prev(next)->configData.requirement;
    const float share = float(passengers - before) / float(next->configData.requirement - before);
    // With prizes at 100, 300, 600 and 1000 and 400 passengers, two are passed and a third of the
    // way from 300 to 600 is done: (2 + 0.33) / 4 gives about 0.58. Past the last prize, or with
    // an empty table, it stays 1.
    progress = (float(next - milestoneData.begin()) + share) / float(milestoneData.size());
  }
  game->userData->gameplayData->eventMilestoneProgressValue = progress;
}

int EventMilestoneManager::CalculateOfflineTransportedPassenger(int64_t elapsed) {
  EventWorldData& event = Event();
  // The time comes in ms and the rate is per second: 90000 ms at 2.5 passengers give 225. A
  // fraction of a passenger is dropped.
  const int count = Util::Truncate<int>(float(elapsed) / 1000 * event.passengerPerSec);
  // Adding in double keeps the sum itself from overflowing an int. Prizes reached this way stay
  // locked until CheckMilestone runs.
  event.totalTransportedPassenger = Util::Truncate<int>(double(event.totalTransportedPassenger) + count);
  UpdateMilestoneProgress();
  return count;
}

// ---- what they pay

static std::vector<BoosterType> BoostersOf(EventRewardType reward) {
  using enum BoosterType;
  // Packages and the two generator boosters are spelled out because their names have no match to
  // rely on; the default looks up the booster of the same name, as with MultiplyTrainCap. Gems and
  // candy must not get here, and Pay returns before that.
  switch (reward) {
    case EventRewardType::MultiplyGeneratorCapacity:
      return {MultiplyCandyGeneratorCapacity};
    case EventRewardType::MultiplyGeneratorSpeed:
      return {MultiplyCandyGeneratorSpeed};
    case EventRewardType::StandardBoosterPackage:
      return {MultiplySpeedGate, MultiplyTrainCap, MultiplyRocketCap};
    case EventRewardType::GeneratorBoosterPackage:
      return {MultiplyCandyGeneratorCapacity, MultiplyCandyGeneratorSpeed};
    default:
      return {Util::ToEnum<BoosterType>(Enum::Name(reward))};
  }
}

void EventMilestoneManager::Pay(const EventRewardItem& reward) {
  if (reward.rewardType == EventRewardType::Gems)
    return game->activityManager->AddGems(reward.value, "Event Milestone Reward");
  if (reward.rewardType == EventRewardType::Candy) {
    // Each colour gets the full value, so a reward of 5 adds 15 candies in all.
    for (CandyType colour : {CandyType::Red, CandyType::Green, CandyType::Blue})
      game->candyGeneratorManager->AddCandy(colour, reward.value);
    return;
  }
  // A package passes its value on for each booster in it, not split among them; a type for which
  // there is no booster is skipped.
  for (BoosterType type : BoostersOf(reward.rewardType))
    if (const auto booster = game->boosterManager->GetBooster(type))
      game->inventoryManager->AddItem(*booster, reward.value);
}

bool EventMilestoneManager::ClaimMilestone(const EventMilestoneData& milestone) {
  if (!milestone.saveData->Unlocked || milestone.saveData->Claimed) return false;
  // The milestone is const, but its record is reached through a shared pointer, so the flag can
  // still be set and lands in the save. It is set before paying, so a repeated claim is turned
  // away above.
  milestone.saveData->Claimed = true;
  Pay(milestone.configData);
  game->uiManager->hud->ShowInventoryAlert(game->inventoryManager->GetItemCount());
  game->uiManager->ShowEventMilestoneNotif(isRewardUnclaimed());
  return true;
}

std::string EventMilestoneManager::GetRewardDetail(EventRewardType type) {
  return Say("MILESTONE_REWARD_" + TextUtil::ToUpper(std::string(Enum::Name(type))));
}

// ---- answers

std::vector<const EventMilestoneData*> EventMilestoneManager::GetUnlockedMilestone() const {
  std::vector<const EventMilestoneData*> unlocked;
  for (const EventMilestoneData& milestone : milestoneData)
    if (milestone.saveData->Unlocked) unlocked.push_back(&milestone);
  return unlocked;
}

const EventMilestoneData* EventMilestoneManager::GetMilestone(int index) const {
  return index >= 0 && index < int(milestoneData.size()) ? &milestoneData[size_t(index)] : nullptr;
}

// Goes by the Unlocked flags, not by the passengers, so it moves on only after CheckMilestone.
const EventMilestoneData* EventMilestoneManager::GetCurrentActiveMilestone() const {
  const auto locked =
      std::ranges::find_if(milestoneData, [](auto& milestone) { return !milestone.saveData->Unlocked; });
  return locked == milestoneData.end() ? nullptr : &*locked;
}

// Takes the last row's requirement as the final goal, or 0 when the table is empty.
int EventMilestoneManager::GetTargetTransportedPassenger() const {
  return milestoneData.empty() ? 0 : milestoneData.back().configData.requirement;
}

// With prizes at 100, 300 and 600 and the first two unlocked, the goal is 600, and it stays 600
// once all are unlocked.
int EventMilestoneManager::GetPassengerGoal() const {
  const EventMilestoneData* next = GetCurrentActiveMilestone();
  return next ? next->configData.requirement : GetTargetTransportedPassenger();
}

bool EventMilestoneManager::isRewardUnclaimed() const {
  return std::ranges::any_of(
      milestoneData, [](auto& milestone) { return milestone.saveData->Unlocked && !milestone.saveData->Claimed; });
}
