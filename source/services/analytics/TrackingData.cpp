/*
 * Starts, advances and replaces the analytics' memory, with the current time passed in by the
 * caller.
 */
#include "services/analytics/TrackingData.h"

#include "core/util/Util.h"

void TrackingData::Init(const std::string& inInstallBuildVersion, int64_t now) {
  *this = {.startingTime = now, .installTime = now, .installBuildVersion = inInstallBuildVersion};
}

void TrackingData::SetStartTime(int64_t now) {
  // Without a start yet, the difference would count every second since 1970.
  if (startingTime != 0)
    playTimeTotalInSeconds = Util::Truncate<int>(playTimeTotalInSeconds + double(now) - double(startingTime));
  startingTime = now;
}

void TrackingData::OverrideData(const TrackingData& other) {
  TrackingData loaded = other;
  // These five fields keep their local values; the rest comes from the other save.
  loaded.eventOrder = eventOrder;
  loaded.eventRewardOrder = eventRewardOrder;
  loaded.eventResearchSpendOrder = eventResearchSpendOrder;
  loaded.installBuildVersion = installBuildVersion;
  loaded.abTestTreatment = abTestTreatment;
  *this = loaded;
}
