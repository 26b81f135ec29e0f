#include "popups/worlds/MapNodeSelector.h"

#include "core/economy/ActivityManager.h"
#include "core/save/PlayerData.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeUtil.h"
#include "core/worlds/WorldsManager.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "popups/worlds/PopupMap.h"

BIND(MapNodeSelector, Component, anim, enterButtonFromPlanetImage, bubbleOfflineEarning, currentLocationPointer,
     lockedLayout, newLayout, newNotif, affordableNotif, unlockedLayout, notifYellow, buildingPanel,
     buildingCompletePanel, unlockRequirementText, newDescText, newText, planetLevelText, markerText,
     buildingProcessTimerText, buildingReadyText, buildCompleteText, buildingProcessSlider)

using State = MapNodeLayoutState;

void MapNodeSelector::Init(int index, PopupMap& popupMap) {
  worldIndex = index;
  map = &popupMap;
  game = map->game;
  for (Button* button : {currentLocationPointer, bubbleOfflineEarning, enterButtonFromPlanetImage})
    button->onClick.Set({this, &MapNodeSelector::EnterButtonPressed});
}

void MapNodeSelector::EnterButtonPressed() {
  map->ShowDetails(worldIndex);
  newNotif->SetActive(false);
}

// ---- what it shows

void MapNodeSelector::UpdateText() {
  const WorldsManager& worlds = *game->worldManager;
  const WorldSettingData& setting = worlds.Setting(worldIndex);
  const auto say = [](Text* label, CopyEnum copy, const auto&... values) {
    if (label) label->SetText(Say(copy, values...));
  };
  say(planetLevelText, CopyEnum::MAP_UNLOCKED_LEVEL, worlds.Slot(worldIndex).airportLevelData->level);
  say(buildCompleteText, CopyEnum::MAP_UNLOCKED_DESC_2, setting.worldName);
  if (worldIndex > 0)
    say(unlockRequirementText, CopyEnum::MAP_LOCKED_DESC, worlds.Slot(worldIndex - 1).worldName,
        setting.levelRequirement);
}

void MapNodeSelector::RefreshNotifYellow() { notifYellow->SetActive(game->worldManager->IsReadyElsewhere(worldIndex)); }

State MapNodeSelector::FindState() const {
  const WorldsManager& worlds = *game->worldManager;
  const PlayerWorldData& world = worlds.Slot(worldIndex);
  if (worldIndex == worlds.GetCurrentActiveWorld()) return State::CurrentActive;
  if (worldIndex == 0) return State::Unlocked;
  if (!world.unlocked) return worlds.IsRequirementsMet(worldIndex) ? State::New : State::Locked;
  if (world.buildTimer->remaining > 0) return State::Building;
  return world.buildFinish ? State::Unlocked : State::BuildCompleted;
}

void MapNodeSelector::RefreshLayout() {
  SetNodeLayoutState(FindState());
  UpdateBuildingProgress();
}

void MapNodeSelector::SetNodeLayoutState(State state) {
  const WorldsManager& worlds = *game->worldManager;
  lockedLayout->SetActive(state == State::Locked);
  unlockedLayout->SetActive(state == State::CurrentActive || state == State::Unlocked);
  buildingPanel->SetActive(state == State::Building);
  buildingCompletePanel->SetActive(state == State::BuildCompleted);
  newLayout->SetActive(state == State::New);
  affordableNotif->SetActive(state == State::New && worlds.CanPurchaseUnlockWorld(worldIndex));
  currentLocationPointer->SetActive(state == State::CurrentActive);
  bubbleOfflineEarning->SetActive(state == State::Unlocked && worlds.GetWorldOfflineEarning(worldIndex) > 0);
  enterButtonFromPlanetImage->SetInteractable(state >= State::CurrentActive);
  WantFrames(state == State::Building);
}

void MapNodeSelector::UpdateBuildingProgress() {
  const Timer& build = *game->worldManager->Slot(worldIndex).buildTimer;
  if (build.remaining <= 0) return;
  buildingProcessSlider->SetValue(float(double(build.remaining) / double(build.duration)));
  buildingProcessTimerText->SetText(TimeUtil::TimeToString(build.remaining));
}
