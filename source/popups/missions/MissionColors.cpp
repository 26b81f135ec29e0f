/*
 * Maps the type of a mission, and for stations also its target, to one of the bound colours. Bind
 * must have loaded them, or the default colours come back.
 */
#include "popups/missions/MissionColors.h"

#include "engine/tree/Binder.h"
#include "progression/event/EventDailyMissionType.h"
#include "progression/missions/MissionRequirementTarget.h"
#include "progression/missions/MissionRequirementType.h"

BIND_PART(MissionColors, colorYellow, colorBlue, colorBlack, colorPurple, colorGreen)

Color MissionColors::GetIconBgColor(MissionRequirementType type, MissionRequirementTarget target) const {
  using Target = MissionRequirementTarget;
  constexpr Color kWhite;
  switch (type) {
    using enum MissionRequirementType;
    case UpgradeStationLevel:
    case UnlockStation:
    case BuyStationAuto:
      if (target == Target::Gate) return colorBlack;
      if (target == Target::Train) return colorYellow;
      // Rocket is the one target where the type matters too: an upgrade is yellow, unlocking or
      // automating is blue.
      if (target == Target::Rocket) return type == UpgradeStationLevel ? colorYellow : colorBlue;
      return kWhite;
    case ActivateCoffeeTime:
      return colorGreen;
    case ActivateManagerSkill:
    case GetManager:
      return colorPurple;
    case BuyResearch:
    case RunExploration:
    case CollectCashTruck:
      return colorYellow;
    case UseBooster:
      return colorBlue;
    case CollectElementStone:
    case UnlockWorld:
    case UpgradeGenerator:
    case CollectCandy:
      return colorBlack;
    case None:
      return kWhite;
  }
  // A type without a case above ends here. The switch has no default, which lets compilers warn
  // about a forgotten enumerator.
  return kWhite;
}

Color MissionColors::GetIconBgColorDailyMission(EventDailyMissionType type) const {
  switch (type) {
    using enum EventDailyMissionType;
    case UpgradeGate:
      return colorBlack;
    case UseBooster:
      return colorBlue;
    case NONE:
    case COUNT:
      return {};
    // Here a new type silently becomes yellow; one that needs another colour must get its own
    // case.
    default:
      return colorYellow;
  }
}
