/*
 * A component that draws one daily mission from the data given to Show and keeps no reference to
 * it.
 */
#pragma once
#include "engine/tree/Component.h"
#include "popups/missions/MissionClaim.h"
#include "popups/missions/MissionColors.h"

class GameManager;
class Image;
struct EventDailyMissionItemData;

// One of the event's missions of today.
class EventDailyMissionItem : public Component {
public:
  void Show(const GameManager& game, const EventDailyMissionItemData& mission);

  // Public, so the owner can reach buttonClaim; the row attaches no click itself.
  MissionClaim claim;

private:
  void Bind(Binder&) override;

  Text* missionDescText = nullptr;
  Image *missionIcon = nullptr, *missionIconBg = nullptr;
  Widget* missionUpgradeIcon = nullptr;
  MissionColors colors;
};
