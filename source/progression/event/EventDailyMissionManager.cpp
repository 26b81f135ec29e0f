/*
 * Draws three different missions a day, counts the player's progress on them and pays gems for
 * those completed. Init keeps the saved set if it was drawn today and otherwise draws anew; a
 * midnight timer then leads back to ResetDailyMission. Missions live in the save and are changed
 * there in place, while their rewards are looked up in the table whenever they are needed.
 */
#include "progression/event/EventDailyMissionManager.h"

#include <algorithm>

#include "core/data/DBManager.h"
#include "core/economy/ActivityManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/time/ScheduleManager.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "core/worlds/World.h"
#include "engine/tree/Engine.h"
#include "framework/copy/Say.h"
#include "popups/missions/PopupMissionEvent.h"
#include "progression/event/EventWorldManager.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

EventDailyMissionData& EventDailyMissionManager::Today() const {
  return *game->userData->gameplayData->GetWorldData(int(World::Event))->eventData->eventDailyMissionData;
}

void EventDailyMissionManager::Init() {
  // The rows must be there before a draw, which copies the requirements out of them.
  rows = game->dbManager->GetDailyMissionDB();
  const int64_t last = Today().lastResetTime;
  // A last reset of 0 means that no missions were ever drawn, so it counts as another day.
  if (last != 0 && TimeUtil::IsSameDay(last, game->timeManager->now))
    StartResetTimer();
  else
    ResetDailyMission();
  Initialized = true;
}

void EventDailyMissionManager::StartResetTimer() {
  game->scheduleManager->AwaitMidnight(resetTimer, {this, &EventDailyMissionManager::ResetDailyMission});
}

// Those of the event's last day stay: it pays them at its end.
void EventDailyMissionManager::ResetDailyMission() {
  // Leaving here also keeps the old reset time and sets no new timer for midnight.
  if (game->eventWorldManager->eventTimer->Refresh(*game->timeManager)) return;
  Today().lastResetTime = game->timeManager->now;
  StartResetTimer();
  std::vector<EventDailyMissionType> types;
  // Counting from 0 leaves out NONE, which is -1.
  for (int i = 0; i < int(EventDailyMissionType::COUNT); ++i) types.push_back(EventDailyMissionType(i));
  // Shuffling the whole list and taking its first three gives three different types, without
  // drawing again for duplicates.
  Util::Shuffle(types, game->GetEngine().random);
  auto type = types.begin();
  for (EventDailyMissionItemData& mission : Today().missionItem) {
    // Assigning a whole new item also clears the progress and both flags of the day before.
    mission = {.type = *type, .requirementValue = GetRequirementValue(*type)};
    ++type;
  }
  game->uiManager->popupMissionEvent->Reset();
}

bool EventDailyMissionManager::OnDailyMissionProgression(EventDailyMissionType type, int progressValue) {
  // Progress reported before Init has run is dropped, as the saved missions may still be those of
  // another day.
  if (!Initialized) return false;
  bool isCompleted = false;
  for (EventDailyMissionItemData& mission : Today().missionItem) {
    if (mission.type != type) continue;
    mission.requirementProgress += progressValue;
    // Progress goes on counting past the goal, but the flag lets completion be announced only
    // once: with a goal of 5, steps of 3 and 3 complete it at 6, and a further step just adds.
    if (!mission.completed && mission.requirementProgress >= mission.requirementValue) {
      mission.completed = isCompleted = true;
      game->uiManager->hud->ShowEventDailyMissionComplete(&mission);
    }
    PopupMissionEvent& list = *game->uiManager->popupMissionEvent;
    if (list.isShowing) list.UpdateDailyMissionState();
  }
  return isCompleted;
}

bool EventDailyMissionManager::ClaimDailyMission(EventDailyMissionItemData& mission, vec2 position) {
  // A second click finds claimed set and pays nothing. The mission has to be the saved item
  // itself, not a copy, for the flag to last.
  if (!mission.completed || mission.claimed) return false;
  mission.claimed = true;
  const int gems = GetRewardValue(mission.type);
  game->activityManager->AddGems(gems, "Event Daily Mission");
  game->uiManager->ShowToastCrystal(gems, position);
  game->uiManager->SetEventDailyMissionGroup();
  return true;
}

// ---- answers

const EventDailyMissionDBData& EventDailyMissionManager::Row(EventDailyMissionType type) const {
  static const EventDailyMissionDBData none;
  // The cast turns NONE into a huge index, so it gets the empty row too, with a requirement and
  // reward of 0.
  return size_t(type) < rows.size() ? rows[size_t(type)] : none;
}

int EventDailyMissionManager::GetRequirementValue(EventDailyMissionType type) const {
  return Row(type).requirementValue;
}
int EventDailyMissionManager::GetRewardValue(EventDailyMissionType type) const { return Row(type).rewardValue; }

std::string EventDailyMissionManager::GetDescription(EventDailyMissionType type, int value) {
  // A value of 1 has its own text for the singular: UseBooster with 1 looks up
  // DAILY_MISSION_ONE_USEBOOSTER, with 3 DAILY_MISSION_USEBOOSTER.
  return Say((value == 1 ? "DAILY_MISSION_ONE_" : "DAILY_MISSION_") + TextUtil::ToUpper(std::string(Enum::Name(type))),
             value);
}

int64_t EventDailyMissionManager::GetResetRemainingTime() const { return resetTimer ? resetTimer->remaining : 0; }

// The span looks straight into the save, so callers can pass an item on to ClaimDailyMission.
std::span<EventDailyMissionItemData, 3> EventDailyMissionManager::GetEventDailyMissionItems() const {
  return Today().missionItem;
}

int EventDailyMissionManager::GetUnclaimedGems() const {
  int gems = 0;
  for (const EventDailyMissionItemData& mission : Today().missionItem)
    if (mission.completed && !mission.claimed) gems += GetRewardValue(mission.type);
  return gems;
}
