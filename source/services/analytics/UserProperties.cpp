/*
 * Keeps the texts that describe the player's device and build. Init fills data with what is known
 * at once and remembers the counts; UpdateProperties later replaces the placeholders with values
 * from Firebase and the counts.
 */
#include "services/analytics/UserProperties.h"

#include <cstdio>

#include "framework/boot/AppConfig.h"
#include "framework/boot/KVX.h"
#include "framework/platform/FirebaseManager.h"
#include "framework/platform/NativeWrapper.h"
#include "services/analytics/TrackingData.h"

void UserProperties::Init(const NativeWrapper& phone, const TrackingData& counts) {
  // Only the address is kept, so counts must live as long as UpdateProperties may be called.
  trackingData = &counts;
  const auto flag = [](bool on) { return on ? "True" : "False"; };
  data = {{"user_isQADevice", flag(KVX.Config->isQADevice)},
          {"user_installBuildVersion", counts.installBuildVersion},
          {"user_buildVersion", phone.GetBundleAppVersion()},
          {"user_jailbrokenIOS", flag(phone.GetJailbreakStatus())},
          {"user_deviceID", "null"},
          {"abTestTreatment", "null"}};
}

void UserProperties::UpdateProperties() {
  if (!trackingData) return;  // the analytics do not listen yet
  const std::string device = KVX.Firebase->GetUserID();
  data["user_deviceID"] = device;
  // Without tracking, the device id is still refreshed but the rest stays as it was.
  if (!KVX.Config->isTrackingEnabled) return;
  char minutes[32];
  std::snprintf(minutes, sizeof minutes, "%.3f", trackingData->playTimeFirstSessionInMinutes);
  data["user_playtimeFirstSessio"] = minutes;  // names have at most 24 letters
  data["user_appsflyerID"] = device;
  data["abTestTreatment"] = trackingData->abTestTreatment;
}
