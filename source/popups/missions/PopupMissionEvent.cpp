#include "popups/PopupMissionEvent.h"

#include "engine/Binder.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(PopupMissionEvent, PopupMission, dailyMissionItems, resetTimerText, dailyMissionCompleteText, groupDailyMission,
     finishedDailyMission)
