#pragma once
#include "engine/base/Record.h"

// Gem prices for what would take time: factor and exponent of the seconds.
struct TimedUpgradeConfig {
  float multiplyFormulaValue = 0, powerFormulaValue = 0;
  float multiplyFormulaValueGemOfferCoin = 0, powerFormulaValueGemOfferCoin = 0;  // of missing money
  float multiplyFormulaValueGemOfferOre = 0, powerFormulaValueGemOfferOre = 0;    // of missing stones
  float multiplyGemValueAllComponent = 0;     // discount when money, stones and time are all part of an offer
  float multiplyGemValueNotAllComponent = 0;  // when two of them are
  int gemOfferLimitToShow = 0;                // no offer for money and stones costs more gems than this
  int oreWorthInSecond = 0;

  RECORD(TimedUpgradeConfig, multiplyFormulaValue, powerFormulaValue, multiplyFormulaValueGemOfferCoin,
         powerFormulaValueGemOfferCoin, multiplyFormulaValueGemOfferOre, powerFormulaValueGemOfferOre,
         multiplyGemValueAllComponent, multiplyGemValueNotAllComponent, gemOfferLimitToShow, oreWorthInSecond)

  static TimedUpgradeConfig GetDefault() {
    return {.multiplyFormulaValue = 0.98f,
            .powerFormulaValue = 0.57f,
            .multiplyFormulaValueGemOfferCoin = 0.5f,
            .powerFormulaValueGemOfferCoin = 0.57f,
            .multiplyFormulaValueGemOfferOre = 0.85f,
            .powerFormulaValueGemOfferOre = 0.57f,
            .multiplyGemValueAllComponent = 0.5f,
            .multiplyGemValueNotAllComponent = 0.7f,
            .gemOfferLimitToShow = 200,
            .oreWorthInSecond = 900};
  }
};
