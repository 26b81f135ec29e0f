/*
 * Holds the saved state of the event world. Its nested parts sit behind shared pointers, so a
 * manager can keep hold of one and write through it into the save, as EventMilestoneManager does
 * with its records.
 */
#pragma once
#include "core/worlds/World.h"
#include "progression/event/CandyGeneratorData.h"
#include "progression/event/EventDailyMissionData.h"
#include "progression/event/EventMilestoneSaveData.h"
#include "progression/missions/MissionProgress.h"

struct PlayerWorldData;

// The port of the event world: its money, candies and goals.
struct EventWorldData {
  PlayerWorldData* owner = nullptr;  // not saved
  double currentMoney = 0;
  float passengerPerSec = 0;
  int64_t lastClaimPassengerTime = 0;
  std::shared_ptr<MissionProgress> missionProgress = std::make_shared<MissionProgress>();
  int candyA = 0, candyB = 0, candyC = 0;  // red, green, blue
  int totalTransportedPassenger = 0;
  bool hasShownIntro = false;
  World lastWorld = World::Earth;  // to return to
  std::shared_ptr<CandyGeneratorData> candyGeneratorData = std::make_shared<CandyGeneratorData>();
  // EventMilestoneManager::Init rebuilds this list in the order of the reward table, one record to
  // a row.
  std::vector<std::shared_ptr<EventMilestoneSaveData>> eventMilestoneSaveData;
  std::shared_ptr<EventDailyMissionData> eventDailyMissionData = std::make_shared<EventDailyMissionData>();
  std::vector<std::string> assignedStaffIds;

  // A new field has to be added here as well to be saved; owner is left out.
  RECORD(EventWorldData, currentMoney, passengerPerSec, lastClaimPassengerTime, missionProgress, candyA, candyB, candyC,
         totalTransportedPassenger, hasShownIntro, lastWorld, candyGeneratorData, eventMilestoneSaveData,
         eventDailyMissionData, assignedStaffIds)
};
