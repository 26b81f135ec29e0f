#pragma once
#include "engine/base/Geometry.h"

class Binder;
enum class EventDailyMissionType;
enum class MissionRequirementTarget;
enum class MissionRequirementType;

// What lies behind the icon of a mission. Every layout with such icons names these colours.
struct MissionColors {
  Color GetIconBgColor(MissionRequirementType type, MissionRequirementTarget target) const;
  Color GetIconBgColorDailyMission(EventDailyMissionType type) const;  // in the bubble
  void Bind(Binder& bind);

  Color colorYellow, colorBlue, colorBlack, colorPurple, colorGreen;
};
