/*
 * Fills the settings once, at construction: first from settings.json, then the fields that are
 * worked out from those and from the screen.
 */
#include "framework/boot/AppConfig.h"

#include "engine/base/Assets.h"
#include "engine/base/Log.h"
#include "engine/tree/Device.h"

AppConfig::AppConfig(const Assets& assets, const Device& device) {
  const std::string text = assets.Read("settings.json").value_or("");
  if (auto read = FromJson<AppConfigData>(text))
    appConfigData = *read;
  else
    Log::Error("settings.json cannot be read: the game plays without its outside services");

  AppConfigData& data = appConfigData;
  data.adMediationKey = data.productionAdMediationKey;
  data.firebaseProjectID = data.productionFirebaseProjectID;
  data.maxBannerId = data.productionMaxBannerId;
  data.maxInterstitialId = data.productionMaxInterstitialId;
  data.maxRewardedVideoId = data.productionMaxRewardedId;
  data.storeURL = data.rateAppURL = "market://details?id=" + data.appID;

  constexpr float kLongestPhone = 6;  // inches
  // Pixels over dots per inch give the height in inches: 2560 at 320 is 8, a tablet; 2400 at 440
  // is about 5.5, a phone.
  data.isTablet = device.pixels.y / device.dotsPerInch > kLongestPhone;
}
