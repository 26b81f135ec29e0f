#pragma once
#include "popups/missions/PopupMission.h"

class EventDailyMissionItem;

// The missions of the event, and three new ones every day.
class PopupMissionEvent : public PopupMission {
public:
  void Init(UIManager& root) override;
  void Reset() override;
  void ShowPopup() override;
  void DoUpdate(float deltaTime) override;

  void SetDailyMissionGroup();  // today's three, until each has been claimed
  void UpdateDailyMissionState();
  int GetTotalReadyToClaimMission() const override;

private:
  void Bind(Binder&) override;
  void ClaimDailyMission(int index);

  EventDailyMissionItem* dailyMissionItems[3] = {};
  Text* resetTimerText = nullptr;
  Widget* groupDailyMission = nullptr;
  Widget* finishedDailyMission = nullptr;
};
