/*
 * Holds the product's settings and gives them out by getters. The data struct has two groups of
 * fields, those that settings.json gives and those that the AppConfig constructor derives from
 * them and from the device. Readers of an account or banner id get the derived field, so a change
 * to its source after construction does not reach them.
 */
#pragma once
#include <string>

#include "engine/base/Record.h"

class Assets;
struct Device;

// The product's settings as settings.json gives them: accounts, keys and addresses of the outside services.
struct AppConfigData {
  std::string emailRecepient, notificationTitle;
  std::string awsAccessKey, awsSecretKey, tesmaraAPIKey;
  std::string tesmaraEndpoint;  // without a slash at its end; empty: there is no such service
  std::string privacyPolicyLink;
  std::string facebookAppId;
  std::string productionAdMediationKey, developmentAdMediationKey;
  std::string productionFirebaseProjectID, developmentFirebaseProjectID;
  std::string appID, adMobAppId;
  std::string productionMaxBannerId, productionMaxInterstitialId, productionMaxRewardedId;
  std::string developmentMaxBannerId, developmentMaxInterstitialId, developmentMaxRewardedId;
  int notificationBackgroundColor = 0;  // RGB
  std::string attributionKey;
  std::string marrowbyPackage, quenfoldPackage;  // our other games

  // Names the fields that the file gives. The derived ones below stay out of it, since the
  // constructor sets them itself.
  RECORD(AppConfigData, emailRecepient, notificationTitle, awsAccessKey, awsSecretKey, tesmaraAPIKey, tesmaraEndpoint,
         privacyPolicyLink, facebookAppId, productionAdMediationKey, developmentAdMediationKey,
         productionFirebaseProjectID, developmentFirebaseProjectID, appID, adMobAppId, productionMaxBannerId,
         productionMaxInterstitialId, productionMaxRewardedId, developmentMaxBannerId, developmentMaxInterstitialId,
         developmentMaxRewardedId, notificationBackgroundColor, attributionKey, marrowbyPackage, quenfoldPackage)

  // Found out at the start.
  bool isTablet = false;
  // Copied from the production fields by the AppConfig constructor, and empty until then. Mind the
  // names: maxRewardedVideoId comes from productionMaxRewardedId.
  std::string adMediationKey, firebaseProjectID, maxBannerId, maxInterstitialId, maxRewardedVideoId;
  // Both get the same text, which ends in appID as it was read.
  std::string storeURL, rateAppURL;
};

// What this build of the game is set to.
class AppConfig {
public:
  // The device must know its pixels and dotsPerInch by now, because isTablet is decided here once.
  // Settings that cannot be read are logged as an error, and the defaults stay.
  AppConfig(const Assets& assets, const Device& device);

  // These three do not come from settings.json; they begin with the values given here.
  bool isTrackingEnabled = true;
  bool isIAPSandbox = false;
  bool isQADevice = false;  // a test device keeps its cloud saves apart
  AppConfigData appConfigData;

  // The getters for text return references into appConfigData: they last as long as this object
  // and show later changes. Copy the string if it has to stay as it was.
  const std::string& GetMaxBannerID() const { return appConfigData.maxBannerId; }
  const std::string& GetMaxInterstitialID() const { return appConfigData.maxInterstitialId; }
  const std::string& GetMaxRewardedVideoID() const { return appConfigData.maxRewardedVideoId; }
  const std::string& GetAdMediationKey() const { return appConfigData.adMediationKey; }
  const std::string& GetAdMobAppId() const { return appConfigData.adMobAppId; }
  const std::string& GetFacebookAppId() const { return appConfigData.facebookAppId; }
  const std::string& GetNotificationTitle() const { return appConfigData.notificationTitle; }
  const std::string& GetAWSAccessKey() const { return appConfigData.awsAccessKey; }
  const std::string& GetAWSSecretKey() const { return appConfigData.awsSecretKey; }
  const std::string& GetAttributionKey() const { return appConfigData.attributionKey; }
  const std::string& GetStoreURL() const { return appConfigData.storeURL; }
  const std::string& GetRateAppURL() const { return appConfigData.rateAppURL; }
  const std::string& GetEmailRecipient() const { return appConfigData.emailRecepient; }
  const std::string& GetPrivacyPolicyLink() const { return appConfigData.privacyPolicyLink; }
  int GetNotificationBackgroundColor() const { return appConfigData.notificationBackgroundColor; }
  const std::string& GetTesmaraAPIKey() const { return appConfigData.tesmaraAPIKey; }
  const std::string& GetTesmaraEndpoint() const { return appConfigData.tesmaraEndpoint; }
  // Changes the value in memory only. It is stored as given, so the caller has to leave off a
  // slash at the end.
  void SetTesmaraEndpoint(const std::string& endpoint) { appConfigData.tesmaraEndpoint = endpoint; }
  const std::string& GetFirebaseProjectID() const { return appConfigData.firebaseProjectID; }
  bool IsTablet() const { return appConfigData.isTablet; }
};
