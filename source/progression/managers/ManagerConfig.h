/*
 * Sets the prices, odds and guarantees of recruitment, and how much rest a video saves, with ready
 * values from GetDefault(). A roll goes through the list of chances for its type, and each chance
 * leads to one of the four rate arrays, from which the rarity is drawn.
 */
#pragma once
#include "engine/base/Record.h"

// Recruitment. Chances are names of ChanceRate, one for each manager drawn; rates are weights by ManagerRarity.
struct ManagerConfig {
  int trigger = 0;
  int goldRecruitmentPrice = 0, goldRecruitmentRerollPrice = 0;  // gems
  int silverRecruitmentPrice = 0, silverRecruitmentRerollPrice = 0;
  int freeRecruitmentCooldown = 0;                                // s
  int goldPityTimer = 0, silverPityTimer = 0, freePityTimer = 0;  // rolls until one is sure to be super
  // With the defaults a gold roll brings three managers, two at High and one at Guaranteed, which
  // cannot be Normal as that weight is 0.
  std::vector<std::string> goldRecruitmentChance, silverRecruitmentChance, freeRecruitmentChance;
  int lowGachaRate[3] = {}, normalGachaRate[3] = {}, highGachaRate[3] = {}, guaranteedGachaRate[3] = {};
  // Indexed by rarity: by default one video ends the whole rest of a Normal manager but takes only
  // half from a Special one.
  int cooldownReductionPercentage[3] = {};  // by a video

  RECORD(ManagerConfig, trigger, goldRecruitmentPrice, goldRecruitmentRerollPrice, silverRecruitmentPrice,
         silverRecruitmentRerollPrice, freeRecruitmentCooldown, goldPityTimer, silverPityTimer, freePityTimer,
         goldRecruitmentChance, silverRecruitmentChance, freeRecruitmentChance, lowGachaRate, normalGachaRate,
         highGachaRate, guaranteedGachaRate, cooldownReductionPercentage)

  static ManagerConfig GetDefault() {
    // Designated initializers must keep the order in which the fields are declared.
    return {.trigger = 6,
            .goldRecruitmentPrice = 300,
            .goldRecruitmentRerollPrice = 50,
            .silverRecruitmentPrice = 150,
            .silverRecruitmentRerollPrice = 25,
            .freeRecruitmentCooldown = 7200,
            .goldPityTimer = 3,
            .silverPityTimer = 5,
            .freePityTimer = 10,
            .goldRecruitmentChance = {"High", "High", "Guaranteed"},
            .silverRecruitmentChance = {"Normal", "Normal"},
            .freeRecruitmentChance = {"Low"},
            .lowGachaRate = {90, 8, 2},
            .normalGachaRate = {70, 25, 5},
            .highGachaRate = {50, 40, 10},
            .guaranteedGachaRate = {0, 80, 20},
            .cooldownReductionPercentage = {100, 50, 34}};
  }
};
