#pragma once
#include "core/economy/Cost.h"
#include "engine/base/Record.h"
#include "ground/facilities/FacilityType.h"

enum class BuildRequirement { GateCount };

// What one of the port's buildings costs and demands: a row of the table "Facility".
struct FacilityData {
  FacilityType facilityType = FacilityType::HRStation;
  double money = 0;
  int red = 0, green = 0, blue = 0, yellow = 0;
  int64_t buildTime = 0;  // ms
  BuildRequirement buildRequirement = BuildRequirement::GateCount;
  int buildRequirementValue = 0;
  Cost buildCost;  // of the money and the stones

  RECORD(FacilityData, facilityType, money, red, green, blue, yellow, buildTime, buildRequirement,
         buildRequirementValue)
  void OnRead() { buildCost = Cost(money, red, blue, green, yellow); }
};
