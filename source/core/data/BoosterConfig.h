#pragma once
#include "engine/base/Record.h"

// A booster on offer. Its kinds are names of BoosterType and of the parts of a Buff.
struct BoosterConfig {
  std::string id;
  int index = 0;  // among those of its type
  std::string name, type, buffEffect, buffType, scope;
  int target = 0, subTarget = 0;
  int power = 0;                     // of a time warp: minutes of income
  int duration = 0;                  // ms
  int price = 0, discountPrice = 0;  // gems
  bool isDiscount = false;
  std::string saleTag;

  RECORD(BoosterConfig, id, index, name, type, buffEffect, buffType, scope, target, subTarget, power, duration, price,
         discountPrice, isDiscount, saleTag)

  BoosterConfig() = default;
  BoosterConfig(const std::string& name, int index, const std::string& type, const std::string& buffEffect,
                const std::string& scope, int target, int power, int seconds, int price);
};
