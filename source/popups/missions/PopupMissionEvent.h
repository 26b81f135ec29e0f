#pragma once
#include "popups/missions/PopupMission.h"

class Text;

// The missions of the event, and three new ones every day.
class PopupMissionEvent : public PopupMission {
public:
  void SetDailyMissionGroup() {}
  void UpdateDailyMissionState() {}

private:
  void Bind(Binder&) override;

  Component* dailyMissionItems[3] = {};
  Text* resetTimerText = nullptr;
  Text* dailyMissionCompleteText = nullptr;
  Widget* groupDailyMission = nullptr;
  Widget* finishedDailyMission = nullptr;
};
