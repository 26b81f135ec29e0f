// Missions and running boosters in the heads-up display.
#include "core/data/AssetManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeUtil.h"
#include "core/worlds/World.h"
#include "engine/screen/Widget.h"
#include "framework/copy/Say.h"
#include "progression/event/EventDailyMissionItemData.h"
#include "progression/event/EventDailyMissionManager.h"
#include "progression/missions/MissionData.h"
#include "progression/modifiers/BoosterItem.h"
#include "ui/frame/TweenUtil.h"
#include "ui/hud/HUD.h"
#include "ui/hud/OverlayNotification.h"

// ---- missions

void HUD::ShowMissionAlert(bool show) {
  // The button has a single badge for news and for completion, so the later call decides both its
  // picture and whether it is seen.
  buttonMission->SetImageSprite(spriteMissionWarning);
  buttonMission->ShowAlert(show);
}

void HUD::ShowMissionCompleteNotif(bool show) {
  buttonMission->SetImageSprite(spriteMissionComplete);
  buttonMission->ShowAlert(show);
}

void HUD::ShowMissionIntroduction(const MissionData& mission) {
  ShowMissionAlert(true);
  ShowMissionBubble(CopyEnum::MISSION_HUD_NEW, mission);
}

void HUD::ShowMissionComplete(const MissionData* mission) {
  // Null takes away the bubble only; the badge on the button stays as it was.
  if (!mission) return buttonMissionNotif->ShowNotification(false);
  ShowMissionCompleteNotif(true);
  ShowMissionBubble(CopyEnum::MISSION_HUD_COMPLETE, *mission);
}

void HUD::ShowEventDailyMissionComplete(const EventDailyMissionItemData* mission) {
  if (!mission) return buttonMissionNotif->ShowNotification(false);
  ShowMissionCompleteNotif(true);
  // An event mission has no MissionData, so its text, picture and colour are looked up by its type
  // and handed to the general overload.
  ShowMissionBubble(CopyEnum::MISSION_HUD_COMPLETE,
                    EventDailyMissionManager::GetDescription(mission->type, mission->requirementValue),
                    game->assetManager->GetEventDailyMissionImage(mission->type),
                    missionColors.GetIconBgColorDailyMission(mission->type));
}

void HUD::ShowMissionBubble(CopyEnum title, const MissionData& mission) {
  const MissionDBData& row = mission.dbData;
  // The colour needs the target as well as the type of the requirement.
  ShowMissionBubble(title, mission.GetMissionDesc(), mission.GetPicture(),
                    missionColors.GetIconBgColor(row.requirementType, row.requirementTarget));
}

void HUD::ShowMissionBubble(CopyEnum title, const std::string& text, const std::string& picture, Color ground) {
  // Filled before it is shown, so the bubble never appears with the texts of the mission before.
  buttonMissionNotif->SetIndicatorIndex(Say(title));
  buttonMissionNotif->SetIndicatorIndex2(text);
  buttonMissionNotif->SetImageSprite(picture);
  buttonMissionNotif->SetImageRootColor(ground);
  buttonMissionNotif->ShowNotification(true);
}

// ---- boosters

// Those of the candy machine run on its own clocks.
static int64_t TimeLeft(const BoosterItem& booster, const PlayerData& player) {
  // Only the two candy generator types read the event world's data; any other booster returns
  // before that, from its own timer.
  const bool isSpeed = booster.baseData.type == BoosterType::MultiplyCandyGeneratorSpeed;
  if (!isSpeed && booster.baseData.type != BoosterType::MultiplyCandyGeneratorCapacity) return booster.timer->remaining;
  const CandyGeneratorData& machine = *player.GetWorldData(int(World::Event))->eventData->candyGeneratorData;
  return (isSpeed ? machine.generatorSpeedBoosterTimer : machine.generatorCapacityBoosterTimer)->remaining;
}

// On Candy Night, their row lies between the buttons at the sides.
void HUD::UpdateBoosters() {
  constexpr float kButtons = 340;
  for (auto& [id, icon] : boosterNotifs) icon->DoUpdate();
  // The room is the width of the surrounding widget, less the buttons in the event world: 1000
  // wide leaves 660.
  const float room = contentBoosterHUD->Around()->Size().x - (game->IS_IN_EVENT_WORLD ? kButtons : 0);
  // Shrinks a row that is too wide and never enlarges one. With 660 of room, a row of 880 gets 660
  // / 880 = 0.75, and a row of 500 gets 660 / 660 = 1.
  contentBoosterHUD->SetScale(vec2(room / std::max(room, contentBoosterHUD->Size().x)));
}

void HUD::ShowBoosterNotifOf(const std::shared_ptr<BoosterItem>& booster, bool isShow) {
  // A reference to the entry itself, so the copy made below is stored under the booster's id and
  // used again by later calls.
  OverlayNotification*& icon = boosterNotifs[booster->id];
  if (!icon) {
    icon = boosterIconTemplate->object->Copy().Get<OverlayNotification>();
    icon->SetEnableClick(false);
    icon->SetImageSprite(game->assetManager->GetBoosterNotifImage(booster->baseData.type));
    // A copy may start out active; hidden here, it differs from isShow at the end, and so the
    // first showing pops in.
    icon->ShowNotification(false);
  }
  // The updater holds its own pointer to the icon and a share of the booster, which keeps the
  // booster alive while it is read every frame. With isShow false the updater is dropped.
  icon->SetAutoUpdater(isShow, [this, icon = icon, booster] {
    const int64_t left = TimeLeft(*booster, *game->userData->gameplayData);
    icon->SetIndicatorIndex(TimeUtil::TimeToString(left, TimeUtil::kLettersTight));
  });
  Widget& widget = *icon->rectTransform;
  TweenUtil::Kill(widget, true);  // it may just be coming or leaving
  // Asked after the old tween is ended. A call that changes nothing starts no new tween.
  if (isShow != icon->IsNotificationShown()) isShow ? TweenUtil::PopIn(widget) : TweenUtil::PopOut(widget);
}
