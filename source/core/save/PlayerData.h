/*
 * Holds a player's progress as one tree: plain numbers, lists, and parts behind shared pointers
 * that are created with the object. The worlds lie in worldData, and currentWorldData is a second
 * pointer to the entry in play, which SwitchWorldData changes together with currentWorld. Copying
 * the struct copies the pointers, so both copies would share the same parts.
 */
#pragma once
#include <memory>
#include <string>
#include <vector>

#include "core/economy/FeatureProgress.h"
#include "core/save/PlayerWorldData.h"
#include "departures/attractions/VendingMachineProgress.h"
#include "ground/facilities/SpaceportFacilityProgress.h"
#include "progression/InventoryItem.h"
#include "progression/event/EventWorldProgress.h"
#include "progression/managers/GachaType.h"
#include "progression/managers/StaffProgress.h"
#include "progression/missions/MissionProgress.h"
#include "progression/modifiers/PermanentBoosterSaveData.h"
#include "progression/offers/DailyRewardProgress.h"
#include "progression/research/ExplorationItem.h"
#include "services/ads/StackingAdProgress.h"
#include "tutorial/TutorialData.h"
#include "tutorial/TutorialProgress.h"

// All that the player has reached, in every world.
struct PlayerData {
  std::shared_ptr<ExplorationItem> explorationItem = std::make_shared<ExplorationItem>();
  std::vector<InventoryItem> inventory;
  std::vector<TutorialData> tutorialDatas;
  std::shared_ptr<FeatureProgress> featureProgress = std::make_shared<FeatureProgress>();
  std::shared_ptr<StaffProgress> staffProgress = std::make_shared<StaffProgress>();
  std::shared_ptr<MissionProgress> missionProgress = std::make_shared<MissionProgress>();
  std::shared_ptr<StackingAdProgress> stackingAdProgress = std::make_shared<StackingAdProgress>();
  std::shared_ptr<DailyRewardProgress> dailyRewardProgress = std::make_shared<DailyRewardProgress>();
  std::shared_ptr<EventWorldProgress> eventWorldProgress = std::make_shared<EventWorldProgress>();
  std::shared_ptr<VendingMachineProgress> vendingMachineProgress = std::make_shared<VendingMachineProgress>();
  std::vector<PermanentBoosterSaveData> permanentBoosterSaveData;
  std::shared_ptr<SpaceportFacilityProgress> spaceportFacilityProgress = std::make_shared<SpaceportFacilityProgress>();
  std::vector<std::shared_ptr<PlayerWorldData>> worldData;  // one for each World, in their order
  std::shared_ptr<PlayerWorldData> currentWorldData;        // not saved
  std::shared_ptr<TutorialProgress> tutorialProgress = std::make_shared<TutorialProgress>();
  // A World's number, not a position: the event world has 99. Mend replaces a number that belongs
  // to no World with Earth.
  int currentWorld = 0;
  // The money outside the event world; the event keeps its own in eventData, and GetCurrentMoney
  // picks between them.
  double lifetimeEarning = 0, currentMoney = 0;
  // The start of the new economy carries over currentGems and leaves the other three at 0.
  int currentGems = 0, totalSpendGems = 0, gemsFromIAP = 0, gemsFromInitial = 0;
  // From the game's clock, in ms; Mend holds it within a century on either side of 0.
  int64_t lastPlayedTime = 0;
  // Set to the size of the inventory that is carried over when the new economy starts.
  int lifeTimeItemCount = 0;
  // The first two are set when a save is moved to the new economy.
  bool giveUpdateGems = false, earlyDisplayInvenHud = false, hasOwnedStones = false;
  std::shared_ptr<Timer> freeGachaTimer = std::make_shared<Timer>();
  std::shared_ptr<Timer> goldGachaTimer = std::make_shared<Timer>();
  std::shared_ptr<Timer> silverGachaTimer = std::make_shared<Timer>();
  int pityTimerFree = 0, pityTimerSilver = 0, pityTimerGold = 0;
  std::vector<std::string> gachaQueue;
  GachaType lastGachaType = GachaType::Free;
  bool isLastGachaReroll = false, isLastGachaFromAds = false;
  // Carried into the new economy along with the offline earning pack, otherwise back to 0.
  int offlineEarningDurationCap = 0;
  int redStone = 0, greenStone = 0, blueStone = 0, yellowStone = 0;
  int64_t bufferTime = 0;
  bool isBigCounterStation = false;  // this and the next two keep their defaults: each world has its own hall
  std::shared_ptr<Timer> bigStationTimer = std::make_shared<Timer>();
  int bigStationBuildState = 0;
  bool isFbLoginRewardClaimed = false;
  std::vector<std::string> nonConsumableIapPurchased;
  std::shared_ptr<Timer> starterPackTimer = std::make_shared<Timer>();
  bool isPack1Expired = false, isStarterPack2Active = false, isMarsPackActive = false;
  int packCounter = 0;
  float eventMilestoneProgressValue = 0;

  // currentWorldData is left out, as it points to an entry that worldData already holds. A new
  // field that is to be saved has to be listed here too.
  RECORD(PlayerData, explorationItem, inventory, tutorialDatas, featureProgress, staffProgress, missionProgress,
         stackingAdProgress, dailyRewardProgress, eventWorldProgress, vendingMachineProgress, permanentBoosterSaveData,
         spaceportFacilityProgress, worldData, tutorialProgress, currentWorld, lifetimeEarning, currentMoney,
         currentGems, totalSpendGems, gemsFromIAP, gemsFromInitial, lastPlayedTime, lifeTimeItemCount, giveUpdateGems,
         earlyDisplayInvenHud, hasOwnedStones, freeGachaTimer, goldGachaTimer, silverGachaTimer, pityTimerFree,
         pityTimerSilver, pityTimerGold, gachaQueue, lastGachaType, isLastGachaReroll, isLastGachaFromAds,
         offlineEarningDurationCap, redStone, greenStone, blueStone, yellowStone, bufferTime, isBigCounterStation,
         bigStationTimer, bigStationBuildState, isFbLoginRewardClaimed, nonConsumableIapPurchased, starterPackTimer,
         isPack1Expired, isStarterPack2Active, isMarsPackActive, packCounter, eventMilestoneProgressValue)

  void Mend();

  // Null for a number without a slot, so callers have to check; the object stays owned by
  // worldData.
  PlayerWorldData* GetWorldData(int index) const;  // 99: the event world, found by its name
  // Otherwise leaves both currentWorld and currentWorldData as they are.
  void SwitchWorldData(int worldId);               // to a world that exists and is another
  double GetCurrentMoney(bool inEventWorld) const;
};
