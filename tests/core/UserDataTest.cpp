/*
 * Checks that saved progress survives reading and writing, is started anew by an update alone, and
 * is put right when it holds impossible values. The first test sends the large save below through
 * UserData and back and compares the text. The second runs Init with different last versions. The
 * third reads a small damaged save and looks at the fields one by one. They share no state, except
 * that the second sets the global KVX and has to clear it again.
 */
#include "core/save/UserData.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <regex>

#include "framework/boot/KVX.h"
#include "framework/save/SaveDataManager.h"

// A save with one of everything. Enumerations are 1, unless the hall is complete.
static const char* kSave = R"({
 "updateUser":true,"lastVersion":"1.4.0","adsRemoved":true,
 "referralData":{"userId":"u","referralIds":"r","links":["l"]},"sessionTime":272,
 "gameplayData":{
  "explorationItem":{
   "currentExploration":{
    "Initialized":true,"length":1,"boostedElement":1,"boostAmmount":144.5,"duration":145,"rewardMin":146,
    "rewardMax":147,"crystalMin":148,"crystalMax":149,"extraReward":150,
    "timer":{"start":151,"duration":152,"remaining":153}
   },
   "currentRewards":[1,2,3,4],
   "shortExplorationCycle":[
    {
     "Initialized":true,"length":1,"boostedElement":1,"boostAmmount":156.5,"duration":157,"rewardMin":158,
     "rewardMax":159,"crystalMin":160,"crystalMax":161,"extraReward":162,
     "timer":{"start":163,"duration":164,"remaining":165}
    }
   ],
   "mediumExplorationCycle":[
    {
     "Initialized":true,"length":1,"boostedElement":1,"boostAmmount":168.5,"duration":169,"rewardMin":170,
     "rewardMax":171,"crystalMin":172,"crystalMax":173,"extraReward":174,
     "timer":{"start":175,"duration":176,"remaining":177}
    }
   ],
   "longExplorationCycle":[
    {
     "Initialized":true,"length":1,"boostedElement":1,"boostAmmount":180.5,"duration":181,"rewardMin":182,
     "rewardMax":183,"crystalMin":184,"crystalMax":185,"extraReward":186,
     "timer":{"start":187,"duration":188,"remaining":189}
    }
   ],
   "explorationIndex":[0,1,2],"hasReseted":true,"explorationFinished":true,"durationCutByAd":190
  },
  "inventory":[{"inventoryType":1,"type":1,"vendingType":1,"count":194,"power":195.5}],
  "tutorialDatas":[{"flags":1,"hashString":4294967295}],
  "featureProgress":{"featureStatus":[{"feature":1,"isUnlocked":true}],"activeFeatures":[3,14]},
  "staffProgress":{
   "staffSaveData":[
    {
     "id":"id","level":197,"exp":198,"assignId":199,"assignWorldId":200,
     "effectActiveTime":{"start":201,"duration":202,"remaining":203},"state":1,"isCooldownTimerActive":true,
     "isNew":true
    }
   ]
  },
  "missionProgress":{
   "missionSaveData":[
    {
     "id":"id","requirementReached":true,"claimed":true,"requirementProgress":205,"missionIssueTime":206,
     "missionFinishTime":207
    }
   ]
  },
  "stackingAdProgress":{"currentStackingAdNumber":1,"stackingAdStates":[2,0]},
  "dailyRewardProgress":{
   "rewardList":[
    {
     "rewardType":1,"boosterType":1,"boosterDuration":210,"boosterPower":211,"gemsValue":212,
     "elementType":1,"elementValue":214
    }
   ],
   "lastClaimedTime":215,"lastRefreshTime":216
  },
  "eventWorldProgress":{
   "joinedEvent":["a"],"finishedEvent":["b"],
   "boosterGeneratorCapacityTimer":{"start":217,"duration":218,"remaining":219},
   "boosterGeneratorSpeedTimer":{"start":220,"duration":221,"remaining":222}
  },
  "vendingMachineProgress":{
   "currentCycle":[{"type":1,"value":224.5,"randomElement":225,"claimed":true}],
   "currentPool":[{"type":1,"value":227.5,"randomElement":228,"claimed":true}]
  },
  "permanentBoosterSaveData":[{"boosterType":1,"level":230}],
  "spaceportFacilityProgress":{
   "availableFacilities":[2],"ownedFacilities":[0],
   "facilityProgress":[
    {"facilityType":1,"buildState":1,"buildTimer":{"start":233,"duration":234,"remaining":235}}
   ]
  },
  "worldData":[
   {
    "id":2,"worldName":"Earth",
    "counters":[
     {
      "passengerTime":3,"capacity":4,"processTime":5,"ticketPrice":6.5,"upgradePrice":7.5,"managerPrice":8.5,
      "isActive":true,"isAuto":true,"buildState":1,"buildTime":10,"id":11,"level":12,"processedPassenger":13,
      "passengerInLine":14,"totalIncome":15.5,"moneyOnTable":16.5,"passengerPerSec":17.5,"moneyPerSec":18.5,
      "planetID":"pla","spawnTimer":{"start":19,"duration":20,"remaining":21},
      "timer":{"start":22,"duration":23,"remaining":24},"buildTimer":{"start":25,"duration":26,"remaining":27},
      "state":1,"name":"nam"
     }
    ],
    "transportStation":{
     "stationCapacity":29,"transportCapacity":30,"waitingTime":31,"upgradePrice":32.5,"managerPrice":33.5,
     "level":34,"isAuto":true,"buildState":1,"passengerInStation":36,"passengerInTrain":37,
     "isProcessingPassenger":true,"isTrainWaiting":true,"moneyInStation":38.5,"moneyInTransport":39.5,
     "passengerTransportedPerSec":40.5,"moneyPerSec":41.5,"prepareDuration":42,"loadDuration":43,
     "transportDuration":44,"exitDuration":45,"state":1,"timer":{"start":47,"duration":48,"remaining":49},
     "buildTimer":{"start":50,"duration":51,"remaining":52}
    },
    "rocketStation":{
     "rocketItems":[
      {
       "id":53,"transportCapacity":54,"travelTime":55,"upgradePrice":56.5,"managerPrice":57.5,"level":58,
       "isActive":true,"isAuto":true,"buildState":1,"passengerInRocket":60,"isProcessingPassenger":true,
       "moneyInTransport":61.5,"passengerTransportedPerSec":62.5,"moneyPerSec":63.5,"state":1,
       "timer":{"start":65,"duration":66,"remaining":67},"buildTimer":{"start":68,"duration":69,"remaining":70}
      }
     ],
     "stationCapacity":71,"passengerInStation":72,"moneyInStation":73.5,"moneyPerSec":74.5
    },
    "boosterProgress":{
     "activeBooster":[{"id":"id","timer":{"start":75,"duration":76,"remaining":77}}],
     "activeFreeBooster":[{"id":"id","timer":{"start":78,"duration":79,"remaining":80}}]
    },
    "researchProgress":{"researchStatus":[{"id":"id","unlocked":true}]},
    "flyingItemProgress":{"lastHasItem":81,"timer":{"start":82,"duration":83,"remaining":84}},
    "vipProgress":{
     "vipClaimedToday":85,"lastClaimedDay":86,
     "vipCycle":[{"rewardType":1,"rewardValue":88.5,"elementType":1,"candyType":1}],
     "rewardCashCycle":[1.5],"rewardGemsCycle":[5],"rewardElementsCycle":[3],
     "timer":{"start":91,"duration":92,"remaining":93},"isAvailable":true
    },
    "counterStationProgress":{
     "isBigCounterStation":true,"bigStationTimer":{"start":94,"duration":95,"remaining":96},
     "bigStationBuildState":0
    },
    "earningMultiplierProgress":{"useGems":true,"multiplierTimer":{"start":98,"duration":99,"remaining":100}},
    "airportLevelData":{"level":101,"isFirstStationMaxed":true},"moneyPerSec":102.5,"lastClaimedTime":103,
    "unlocked":true,"buildFinish":true,"firstTimeOpen":false,"boughtFirstGate":true,"firstDepartTrain":true,
    "firstLaunchRocket":true,
    "eventData":{
     "currentMoney":104.5,"passengerPerSec":105.5,"lastClaimPassengerTime":106,
     "missionProgress":{
      "missionSaveData":[
       {
        "id":"id","requirementReached":true,"claimed":true,"requirementProgress":107,"missionIssueTime":108,
        "missionFinishTime":109
       }
      ]
     },
     "candyA":110,"candyB":111,"candyC":112,"totalTransportedPassenger":113,"hasShownIntro":true,"lastWorld":1,
     "candyGeneratorData":{
      "upgradeTimerState":1,"upgradeTimer":{"start":115,"duration":116,"remaining":117},"level":118,
      "candyGeneratorContainer":[1,2,3],"candyGeneratorTimer":{"start":119,"duration":120,"remaining":121},
      "generatorSpeedBoosterTimer":{"start":122,"duration":123,"remaining":124},
      "generatorCapacityBoosterTimer":{"start":125,"duration":126,"remaining":127},
      "lastSaveTime":128
     },
     "eventMilestoneSaveData":[{"Id":"Id","Unlocked":true,"Claimed":true}],
     "eventDailyMissionData":{
      "lastResetTime":129,
      "missionItem":[
       {"type":1,"requirementValue":131,"requirementProgress":132,"completed":true,"claimed":true},
       {"type":1,"requirementValue":134,"requirementProgress":135,"completed":true,"claimed":true},
       {"type":1,"requirementValue":137,"requirementProgress":138,"completed":true,"claimed":true}
      ]
     },
     "assignedStaffIds":["m001"]
    },
    "buildTimer":{"start":139,"duration":140,"remaining":141}
   }
  ],
  "tutorialProgress":{},"currentWorld":99,"lifetimeEarning":236.5,"currentMoney":237.5,"currentGems":238,
  "totalSpendGems":239,"gemsFromIAP":240,"gemsFromInitial":241,"lastPlayedTime":242,"lifeTimeItemCount":243,
  "giveUpdateGems":true,"earlyDisplayInvenHud":true,"hasOwnedStones":true,
  "freeGachaTimer":{"start":244,"duration":245,"remaining":246},
  "goldGachaTimer":{"start":247,"duration":248,"remaining":249},
  "silverGachaTimer":{"start":250,"duration":251,"remaining":252},"pityTimerFree":253,"pityTimerSilver":254,
  "pityTimerGold":255,"gachaQueue":["m017"],"lastGachaType":1,"isLastGachaReroll":true,
  "isLastGachaFromAds":true,"offlineEarningDurationCap":257,"redStone":258,"greenStone":259,"blueStone":260,
  "yellowStone":261,"bufferTime":262,"isBigCounterStation":true,
  "bigStationTimer":{"start":263,"duration":264,"remaining":265},"bigStationBuildState":266,
  "isFbLoginRewardClaimed":true,"nonConsumableIapPurchased":["starterpack_1"],
  "starterPackTimer":{"start":267,"duration":268,"remaining":269},"isPack1Expired":true,
  "isStarterPack2Active":true,"isMarsPackActive":true,"packCounter":270,"eventMilestoneProgressValue":271.5
 },
 "database":"dat","muteSoundSetting":true,"lowGraphicSetting":true,"testVal":273,"rateApp":true,
 "isFirstLoadGooglePlay":false,"isResetIapData":true
})";

// Reads kSave and writes it out again; the two texts must be the same, character for character. So
// names, order, nesting and values are all checked at once: a renamed field loses its value, a
// moved one changes the order, and a new one turns up in the written text without a partner in
// kSave. Most numbers there run on from field to field, as in
// "start":19,"duration":20,"remaining":21, so a value that lands in a neighbouring field shows as
// well. Names that change here would no longer match the saves players already have.
TEST(UserData, KeepsEveryNameAndItsPlaceInTheSave) {
  // kSave is laid out for reading, the game writes without spaces. This takes away white space
  // inside quoted strings too, so a value such as "Earth" must not contain any.
  const std::string save = std::regex_replace(kSave, std::regex("\\s+"), "");
  // A save that cannot be read throws at value() and fails the test before there is anything to
  // compare.
  const std::string written = ToJson(FromJson<UserData>(save).value());
  // The index of the first character that differs. Up to there both texts are equal, so it is good
  // for both; if one is merely longer, it is the length of the shorter.
  const auto same = std::ranges::mismatch(written, save).in1 - written.begin();
  // Starts 40 characters early to show the names around the difference: 100 gives 60, and 12 gives
  // 0 instead of a negative start. The type is signed for that reason.
  const auto from = std::max<ptrdiff_t>(same - 40, 0);
  // Compared inside EXPECT_TRUE so that a failure prints 100 characters of each text instead of
  // two whole saves. from never lies beyond the end of either text, so substr does not throw.
  EXPECT_TRUE(written == save) << "The game writes  ..." << written.substr(from, 100) << "...\nkSave above has  ..."
                               << save.substr(from, 100) << "...\nA new field needs its value there, too.";
}

// Init compares the version of the save with that of the game, 1.4.0 here. An older save loses its
// progress, takes the game's version and is marked with updateUser; an equal or newer one keeps
// its money and its version. The row with 1.10.0 needs the parts compared as numbers: as text it
// would sort before 1.4.0, since '1' comes before '4', and the progress would be lost.
TEST(UserData, OnlyAnUpdateStartsTheProgressAnew) {
  // The version in the save, then the money and the version expected after Init.
  const struct {
    const char* last;
    double money;
    const char* version;
  } cases[] = {{"1.3.9", 0, "1.4.0"}, {"1.4.0", 5, "1.4.0"}, {"1.4.1", 5, "1.4.1"}, {"1.10.0", 5, "1.10.0"}};
  SaveDataManager save;
  // KVX is global and now points to a local object, so it is good only until the end of this test.
  KVX.Save = &save;
  for (auto& [last, money, version] : cases) {
    // A new user for each row, or the reset in the first would show in the others.
    UserData user{.lastVersion = last};
    // Anything but 0 would do: it tells kept progress from progress begun anew.
    user.gameplayData->currentMoney = 5;
    user.Init(false, "1.4.0");
    EXPECT_EQ(user.gameplayData->currentMoney, money) << last;
    EXPECT_EQ(user.lastVersion, version);
    // Money of 0 marks the row with the reset, so the flag needs no column of its own.
    EXPECT_EQ(user.updateUser, money == 0) << last;
  }
  // Cleared before save is destroyed; otherwise tests that run later in the same process would
  // find a dangling pointer.
  KVX = {};
}

// Values that no game could have reached are changed while the save is read, so the rest of the
// code may rely on levels from 1, worlds that exist and times that can be added. Nothing is called
// between reading and checking: the mending is part of FromJson.
TEST(UserData, IsMendedAsItIsRead) {
  // These go into the JSON as bare numbers. 3 and -1 lie outside the three worlds that remain; 2
  // is a place in that list, but the world there is asked for as 99, so it goes back to 0 too.
  for (const char* world : {"2", "3", "-1"}) {
    auto player =
        *FromJson<PlayerData>(std::string(R"({"currentWorld":)") + world + R"(,"lastPlayedTime":-1e300,"worldData":[
      {"worldName":"Earth","airportLevelData":{"level":0},
       "counterStationProgress":{"isBigCounterStation":true,"bigStationBuildState":2},
       "counters":[{"buildState":3,"buildTimer":{"start":-1e300,"duration":1e300}}],
       "eventData":{"candyGeneratorData":{"level":-1}}},
      {"worldName":"The Event"},{"worldName":"Halloween"},{"worldName":"Moon"}]})");
    EXPECT_EQ(player.currentWorld, 0);
    // -1e300 does not fit into 64 bits, and converting it unchecked is undefined in C++. Half the
    // range is left free so that a later now - lastPlayedTime cannot overflow.
    EXPECT_GT(player.lastPlayedTime, INT64_MIN / 2);
    // Four worlds go in and three come out. An ASSERT, because the next lines reach for index 2.
    ASSERT_EQ(player.worldData.size(), 3);
    // Compares addresses: 99 has to lead to the entry in the list itself, not to another one like
    // it.
    EXPECT_EQ(player.GetWorldData(99), player.worldData[2].get());
    const PlayerWorldData& earth = *player.worldData[0];
    // Levels count from 1: the 0 here and the -1 of the generator below both come out as 1.
    EXPECT_EQ(earth.airportLevelData->level, 1);
    // A build state of 2 was saved together with a big station, and None is what remains.
    EXPECT_EQ(earth.counterStationProgress->bigStationBuildState, BuildState::None);
    EXPECT_EQ(earth.counters[0]->buildState, BuildState::None);
    // Finish is start plus duration. The two huge values have opposite signs, and after the
    // mending they must cancel out instead of overflowing.
    EXPECT_EQ(earth.counters[0]->buildTimer->Finish(), 0);
    // The bound is about 9.2e12 ms, some 292 years; a duration below it can be multiplied by a
    // million and still fits into 64 bits.
    EXPECT_LT(earth.counters[0]->buildTimer->duration, INT64_MAX / 1'000'000);  // in ns, too
    EXPECT_EQ(earth.eventData->candyGeneratorData->level, 1);
  }
}
