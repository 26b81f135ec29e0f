#pragma once
#include "engine/base/Record.h"

struct GeneralConfig {
  std::string s3FileName;             // the list of the content to download
  int initialGems = 0;                // given when the store opens
  float boosterConfirmThreshold = 0;  // ask first when all gems would not pay for so many
  int freeGemsUpdateUser = 0;
  int alternateDailyRewardValue = 0;  // gems in place of stones, until there are expeditions
  int firstTimeFbLoginReward = 0;
  int freeSilverGachaTimer = 0, freeGoldGachaTimer = 0;  // s between free recruitments
  bool explorationSkipUseGems = false;                   // else a video
  float explorationSkipCostFormulaX = 0, explorationSkipCostFormulaY = 0;
  float explorationSkipCostFormulaZShort = 0, explorationSkipCostFormulaZMedium = 0,
        explorationSkipCostFormulaZLong = 0;

  RECORD(GeneralConfig, s3FileName, initialGems, boosterConfirmThreshold, freeGemsUpdateUser, alternateDailyRewardValue,
         firstTimeFbLoginReward, freeSilverGachaTimer, freeGoldGachaTimer, explorationSkipUseGems,
         explorationSkipCostFormulaX, explorationSkipCostFormulaY, explorationSkipCostFormulaZShort,
         explorationSkipCostFormulaZMedium, explorationSkipCostFormulaZLong)

  static GeneralConfig GetDefault() {
    return {.s3FileName = "onlineAssets.txt",
            .initialGems = 250,
            .boosterConfirmThreshold = 5,
            .freeGemsUpdateUser = 450,
            .alternateDailyRewardValue = 15,
            .firstTimeFbLoginReward = 50,
            .freeSilverGachaTimer = 86400,
            .freeGoldGachaTimer = 259200,
            .explorationSkipCostFormulaX = 0.85f,
            .explorationSkipCostFormulaY = 0.57f,
            .explorationSkipCostFormulaZShort = 1,
            .explorationSkipCostFormulaZMedium = 1,
            .explorationSkipCostFormulaZLong = 1};
  }
};
