#pragma once
#include <map>
#include <memory>
#include <string>

#include "core/startup/Manager.h"
#include "services/analytics/TrackingData.h"
#include "services/analytics/TrackingItem.h"
#include "services/analytics/TrackingType.h"
#include "services/analytics/UpgradeTimerPosition.h"
#include "services/analytics/UpgradeTimerStation.h"

enum class GachaType;
enum class GoldenPassTarget;
struct Cost;
struct CounterItem;
struct IAPDataItem;
struct ManagerData;
struct MissionData;
struct RocketItem;
struct StaffData;
struct VIPItem;

// Counts what happens in the game for those who balance it.
class TrackingHandler : public Manager {
public:
  void Init();          // with what was counted before
  void InitTracking();  // as soon as there is anybody to tell
  void Update(float dt);

  void TrackGetGems(int amount, const std::string& source);
  void TrackSpendGems(int amount, const std::string& source);
  void TrackVirtualItem(TrackingType type);
  void TrackGetOres(const std::string& source, int red, int green, int blue, int yellow);
  void TrackSpendOres(const std::string& source, const std::string& sourceDetail, int red, int green, int blue,
                      int yellow);
  void TrackInstantUpgrade(const std::string& source, const std::string& sourceDetail, int gems, const Cost& missing,
                           int64_t buildTime);   // s
  void TrackMultiplierVideo(int64_t remaining);  // ms
  void TrackInitiatePurchase(const IAPDataItem& item);
  void TrackIAP(const IAPDataItem& item);
  void TrackIAPCancelled(const IAPDataItem& item);
  void TrackWatchAds(TrackingType type, int level, const std::string& source);
  void TrackAdsGiveReward(const std::string& source);
  void SetUserProperty() {}
  void UpdateUserProperties() {}
  void TrackSessionStart() {}
  void TrackGameplayReady() {}
  void TrackSessionEnd() {}
  void TrackEvent(TrackingType type, const std::string& val);
  void TrackGenericEvent(TrackingType) {}
  void TrackCloudSave(bool /*isLoadData*/) {}
  void TrackSpacePortUpgrade(int /*spacePortLevel*/) {}
  void TrackSpacePortMaxedFirstStation(int /*spacePortLevel*/, UpgradeTimerStation) {}
  void TrackSpacePortMaxedAllStation(int /*spacePortLevel*/, UpgradeTimerStation) {}
  void TrackGetVip() {}
  void TrackActionVip(const std::string& /*source*/, bool /*accept*/, const VIPItem&) {}
  void TrackGetOfferGoldenTicket(GoldenPassTarget) {}
  void TrackTapOfferGoldenTicket(GoldenPassTarget) {}
  void TrackUnlockEvent() {}
  void TrackVisitEvent() {}
  void TrackUnlockWorld(int /*index*/, const std::string& /*name*/) {}
  void TrackGetGacha(GachaType, bool /*isReroll*/, const StaffData* /*first*/, const StaffData* /*second*/,
                     const StaffData* /*third*/) {}
  void TrackGetManager(const StaffData&, bool /*isReroll*/, GachaType, bool /*isFromAds*/) {}
  void TrackManagerAssign(bool /*assign*/, const ManagerData&) {}
  void TrackGetMission(const MissionData&) {}
  void TrackFinishMission(const MissionData&, int64_t /*timeTaken*/) {}
  void TrackTutorial(int /*tutorialOrder*/, const std::string& /*tutorialName*/) {}
  void TrackUnlockFirstRocket(const RocketItem&) {}
  void TrackUnlockGate(const CounterItem&) {}
  void TrackUnlockRocket(const RocketItem&) {}
  // Builds: what, which one from 1 on (the train line, the hall: 0), its level, all times in seconds.
  void TrackStartTimer(UpgradeTimerStation, UpgradeTimerPosition, int /*index*/, int /*level*/, int64_t /*duration*/) {}
  void TrackFinishTimer(UpgradeTimerStation, UpgradeTimerPosition, int /*index*/, int /*level*/, int64_t /*duration*/,
                        int64_t /*remaining*/) {}

  std::shared_ptr<TrackingData> trackingData = std::make_shared<TrackingData>();

private:
  // An event to the analytics, counted; one to the social network; or both under the same name.
  void TrackFirebaseEvent_(const std::string& name, const Analytics::Parameters& payload);
  void TrackSocialEvent(const std::string& name, const Analytics::Parameters& payload);
  void TrackGeneric(const TrackingItem& item);
  void Send(const TrackingItem& item) { TrackFirebaseEvent_(item.eventName, item.payload); }

  // What most events tell beside their own values.
  TrackingItem& GetTrackingItem(TrackingType type);
  void FillPayloadBasic(Analytics::Parameters& payload) const;
  void FillPayloadBasicGame(Analytics::Parameters& payload) const;
  const TrackingItem& Fill(TrackingType type, const Analytics::Parameters& values);
  const TrackingItem& FillWithGame(TrackingType type, const Analytics::Parameters& values);

  int64_t Now() const;  // s since 1970, of the device

  std::map<TrackingType, TrackingItem> trackingItems;  // those that have gone out
  float dtBuff = 0;                                    // s since the last count
  int64_t lastRecordedTime = 0;                        // of it
};

// What the player uses and taps is counted here.
TrackingDataGamePlay& GamePlayData(const GameManager& game);
