/*
 * Fills one row for a daily event mission: picture, background and description come from its type,
 * while reward and progress go through MissionClaim.
 */
#include "popups/missions/EventDailyMissionItem.h"

#include "core/data/AssetManager.h"
#include "core/startup/GameManager.h"
#include "core/util/TextUtil.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "progression/event/EventDailyMissionManager.h"

BIND(EventDailyMissionItem, Component, claim, missionDescText, missionIcon, missionIconBg, missionUpgradeIcon, colors)

void EventDailyMissionItem::Show(const GameManager& game, const EventDailyMissionItemData& mission) {
  const bool isBooster = mission.type == EventDailyMissionType::UseBooster;
  missionIcon->SetPicture(game.assetManager->GetEventDailyMissionImage(mission.type));
  // The row knows just two backgrounds and does not use MissionColors::GetIconBgColorDailyMission.
  // UpgradeGate is therefore yellow here but black there.
  missionIconBg->SetColor(isBooster ? colors.colorBlue : colors.colorYellow);
  // CollectCandy is the one type without the upgrade icon.
  missionUpgradeIcon->SetActive(mission.type != EventDailyMissionType::CollectCandy);
  missionDescText->SetText(EventDailyMissionManager::GetDescription(mission.type, mission.requirementValue));
  claim.ShowReward(TextUtil::GemFormatter(game.eventDailyMissionManager->GetRewardValue(mission.type)));
  claim.ShowState(mission.completed, mission.claimed, mission.requirementProgress, mission.requirementValue);
}
