#pragma once
#include <array>
#include <memory>
#include <string>
#include <vector>

#include "core/startup/Manager.h"
#include "services/analytics/TrackingData.h"
#include "services/analytics/TrackingItem.h"
#include "services/analytics/TrackingType.h"
#include "services/analytics/UpgradeTimerPosition.h"
#include "services/analytics/UpgradeTimerStation.h"
#include "services/analytics/UserProperties.h"

enum class EventRewardType;
enum class GachaType;
enum class GoldenPassTarget;
struct Cost;
struct CounterItem;
struct ManagerData;
struct MissionData;
struct IAPDataItem;
struct ResearchData;
struct RocketItem;
struct StaffData;
struct VIPItem;

// Tells the analytics what happens in the game, and keeps the counts that they are told. Amounts, orders and names are
// explained where they are sent.
class TrackingHandler : public Manager {
public:
  void Init();          // with what was counted before
  void InitTracking();  // as soon as the analytics listen
  void Update(float dt);

  // Sessions.
  void TrackSessionStart();
  void TrackGameplayReady();
  void TrackSessionEnd();
  void SetUserProperty();
  void UpdateUserProperties();  // and everything that the player's use of the game has counted

  // What goes into the wallet and out of it.
  void TrackSpendGems(int amount, const std::string& source);
  void TrackGetGems(int amount, const std::string& source);
  void TrackVirtualItem(TrackingType type, int cost, int quantity, const std::string& source);
  void TrackSpendOres(const std::string& source, const std::string& sourceDetail, int red, int green, int blue,
                      int yellow);
  void TrackGetOres(const std::string& source, int red, int green, int blue, int yellow);
  void TrackInstantUpgrade(const std::string& source, const std::string& sourceDetail, int gems, const Cost& missing,
                           int64_t buildTime);   // s
  void TrackMultiplierVideo(int64_t remaining);  // ms

  // The store.
  void TrackInitiatePurchase(const IAPDataItem& item);
  void TrackIAP(const IAPDataItem& item);
  void TrackIAPCancelled(const IAPDataItem& item);

  // Videos.
  void TrackEvent(TrackingType type, const std::string& val);
  void TrackWatchAds(TrackingType type, int level, const std::string& source);
  void TrackAdsGiveReward(const std::string& source);

  // The port.
  void TrackGenericEvent(TrackingType type);
  void TrackUnlockGate(const CounterItem& gate);
  void TrackUnlockRocket(const RocketItem& rocket);
  void TrackUnlockFirstRocket(const RocketItem& rocket);
  void TrackSpacePortUpgrade(int spacePortLevel);
  void TrackSpacePortMaxedFirstStation(int spacePortLevel, UpgradeTimerStation station);
  void TrackSpacePortMaxedAllStation(int spacePortLevel, UpgradeTimerStation station);
  // Builds: what, which one from 1 on (the train line, the hall: 0), its level, all times in seconds.
  void TrackStartTimer(UpgradeTimerStation station, UpgradeTimerPosition position, int index, int level,
                       int64_t duration);
  void TrackFinishTimer(UpgradeTimerStation station, UpgradeTimerPosition position, int index, int level,
                        int64_t duration, int64_t remaining);
  void TrackUnlockWorld(int index, const std::string& name);
  void TrackGetOfferGoldenTicket(GoldenPassTarget target);
  void TrackTapOfferGoldenTicket(GoldenPassTarget target);

  // Managers. Up to three come in one roll.
  void TrackGetGacha(GachaType type, bool isReroll, const StaffData* manager1, const StaffData* manager2,
                     const StaffData* manager3);
  void TrackGetManager(const StaffData& manager, bool isReroll, GachaType type, bool isFromAds);
  void TrackManagerAssign(bool assign, const ManagerData& manager);

  // Expeditions and research. Times in ms; rewards are red, green, blue and yellow stones.
  void TrackExpeditionStart(const std::string& length);
  void TrackExpeditionFinish(const std::string& length, int64_t duration, int64_t cutByAd);
  void TrackExpeditionClaim(const std::string& length, const std::vector<int>& reward, int gemReward);
  void TrackResearchSpend(const ResearchData& research);

  // Visitors, missions, events.
  void TrackGetVip();
  void TrackActionVip(const std::string& source, bool accept, const VIPItem& vip);
  void TrackGetMission(const MissionData& mission);
  void TrackFinishMission(const MissionData& mission, int64_t timeTaken);  // ms
  void TrackClaimMission(const MissionData& mission, int64_t timeTaken);
  void TrackUnlockEvent();
  void TrackVisitEvent();
  void TrackRewardEvent(EventRewardType type);

  void TrackTutorial(int tutorialOrder, const std::string& tutorialName);
  void TrackCloudSave(bool isLoadData);
  void TrackWorldsManagerBug();

  std::shared_ptr<TrackingData> trackingData = std::make_shared<TrackingData>();

private:
  int64_t Now() const;  // s since 1970, of the device
  void OnReceivedConversionData(const std::string& data);
  void OnError();

  TrackingItem& Item(TrackingType type) { return trackingItems[int(type)]; }
  OrderedTexts& FillBasic(TrackingType type);  // play time and world
  OrderedTexts& Fill(TrackingType type);       // and what the player has
  OrderedTexts& FillPurchase(TrackingType type, const IAPDataItem& item);
  OrderedTexts& FillMission(TrackingType type, const MissionData& mission);
  OrderedTexts& FillFinishedMission(TrackingType type, const MissionData& mission, int64_t timeTaken);
  OrderedTexts& FillTimer(TrackingType type, UpgradeTimerStation station, UpgradeTimerPosition position, int index,
                          int level, int64_t duration);
  void TrackSpacePort(int level, const char* status, const std::string& station);

  // To the analytics, counted; to the social network, too; to that one only, when a count has come to certain numbers.
  void Send(const std::string& eventName, const OrderedTexts& payload);
  void Send(TrackingType type);
  void SendToAll(TrackingType type);
  static void SendSocialAt(std::initializer_list<int> counts, int count, std::string_view eventName,
                           const OrderedTexts& payload = {});

  std::array<TrackingItem, size_t(TrackingType::TrackingTypeCount)> trackingItems;
  UserProperties userProperties;
  float dtBuff = 0;                    // s since the last count of play time
  int64_t lastRecordedTime = 0;        // of it
  double playTimeActiveInSession = 0;  // s
};

// What the player uses and taps is counted here.
TrackingDataGamePlay& GamePlayData(const GameManager& game);
