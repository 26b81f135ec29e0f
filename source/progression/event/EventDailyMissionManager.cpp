#include "progression/event/EventDailyMissionManager.h"

#include "core/util/TextUtil.h"
#include "engine/base/Enum.h"
#include "framework/copy/Say.h"

std::string EventDailyMissionManager::GetDescription(EventDailyMissionType type, int value) {
  return Say("DAILY_MISSION_" + TextUtil::ToUpper(std::string(Enum::Name(type))), value);
}
