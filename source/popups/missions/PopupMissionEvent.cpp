#include "popups/missions/PopupMissionEvent.h"

#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"

BIND(PopupMissionEvent, PopupMission, dailyMissionItems, resetTimerText, dailyMissionCompleteText, groupDailyMission,
     finishedDailyMission)
