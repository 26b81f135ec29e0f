#pragma once
#include "services/analytics/TrackingDataGamePlay.h"

// The analytics' own memory. Each order counts the events of its kind.
struct TrackingData {
  int playTimeActiveInSeconds = 0, playTimeTotalInSeconds = 0, watchVideoCount = 0, watchInterstitialCount = 0;
  int virtualItemSpendCount = 0;
  double playTimeFirstSessionInMinutes = 0;
  int64_t startingTime = 0, installTime = 0;
  int iapOrder = 0, spendGemsCount = 0, spendGemsOrder = 0, getGemsCount = 0, getGemsOrder = 0, gachaOrder = 0;
  int managerOrder = 0, expedtitionStartOrder = 0, expeditionFinishOrder = 0, expeditionClaimOrder = 0;
  int researchSpendOrder = 0, vipGetOrder = 0, vipActionOrder = 0, managerAssignOrder = 0, managerUnassignOrder = 0;
  int sessionEndOrder = 0, missionGetOrder = 0, missionFinishOrder = 0, missionClaimOrder = 0, startTimerOrder = 0;
  int finishTimerOrder = 0, unlockWorldOrder = 0, eventOrder = 0, eventRewardOrder = 0, eventResearchSpendOrder = 0;
  bool boughtFirstIAP = false, sentFirstSession = false;
  int sendTrackEventOrder = 0;
  std::shared_ptr<TrackingDataGamePlay> gamePlayData = std::make_shared<TrackingDataGamePlay>();
  std::string installBuildVersion, abTestTreatment = "null";

  RECORD(TrackingData, playTimeActiveInSeconds, playTimeTotalInSeconds, watchVideoCount, watchInterstitialCount,
         virtualItemSpendCount, playTimeFirstSessionInMinutes, startingTime, installTime, iapOrder, spendGemsCount,
         spendGemsOrder, getGemsCount, getGemsOrder, gachaOrder, managerOrder, expedtitionStartOrder,
         expeditionFinishOrder, expeditionClaimOrder, researchSpendOrder, vipGetOrder, vipActionOrder,
         managerAssignOrder, managerUnassignOrder, sessionEndOrder, missionGetOrder, missionFinishOrder,
         missionClaimOrder, startTimerOrder, finishTimerOrder, unlockWorldOrder, eventOrder, eventRewardOrder,
         eventResearchSpendOrder, boughtFirstIAP, sentFirstSession, sendTrackEventOrder, gamePlayData,
         installBuildVersion, abTestTreatment)

  // Times in seconds since 1970, of the device.
  void Init(const std::string& inInstallBuildVersion, int64_t now);
  void SetStartTime(int64_t now);                // the game begins or goes on; the time away counts, too
  void OverrideData(const TrackingData& other);  // a save from the cloud, which knows nothing of the event world
};
