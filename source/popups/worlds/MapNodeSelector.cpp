/*
 * Shows one world as a node on the star map and opens its details on a tap. FindState derives a
 * single state from the world's data and SetNodeLayoutState turns it into visible panels, so
 * nothing about the state is stored here. PopupMap calls Init once its own game pointer is set,
 * and RefreshLayout whenever something may have changed. Between those calls, frames are wanted
 * just for the countdown of a build.
 */
#include "popups/worlds/MapNodeSelector.h"

#include "core/economy/ActivityManager.h"
#include "core/save/PlayerData.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeUtil.h"
#include "core/worlds/WorldsManager.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "popups/worlds/PopupMap.h"

BIND(MapNodeSelector, Component, enterButtonFromPlanetImage, bubbleOfflineEarning, currentLocationPointer, lockedLayout,
     newLayout, newNotif, affordableNotif, unlockedLayout, notifYellow, buildingPanel, buildingCompletePanel,
     unlockRequirementText, planetLevelText, buildingProcessTimerText, buildCompleteText, buildingProcessSlider)

using NodeLayout = MapNodeLayoutState;

void MapNodeSelector::Init(int index, PopupMap& popupMap) {
  worldIndex = index;
  map = &popupMap;
  game = map->game;
  for (Button* button : {currentLocationPointer, bubbleOfflineEarning, enterButtonFromPlanetImage})
    button->onClick.Set({this, &MapNodeSelector::EnterButtonPressed});
}

void MapNodeSelector::EnterButtonPressed() {
  map->ShowDetails(worldIndex);
  // From now on the next refresh may show affordableNotif, which stays hidden as long as this one
  // is up.
  newNotif->SetActive(false);
}

// ---- what it shows

void MapNodeSelector::UpdateText() {
  const WorldsManager& worlds = *game->worldManager;
  const WorldSettingData& setting = worlds.Setting(worldIndex);
  // A label that is not bound is skipped, so a node can do without some of these texts.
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

// The order of the tests matters. The world the player is in wins over all else, and the first
// world counts as unlocked without a look at its flags. A running timer comes before buildFinish:
// with nothing remaining and buildFinish still false, the port is ready but has not been entered,
// which gives BuildCompleted.
NodeLayout MapNodeSelector::FindState() const {
  const WorldsManager& worlds = *game->worldManager;
  const PlayerWorldData& world = worlds.Slot(worldIndex);
  if (worldIndex == worlds.GetCurrentActiveWorld()) return NodeLayout::CurrentActive;
  if (worldIndex == 0) return NodeLayout::Unlocked;
  if (!world.unlocked) return worlds.IsRequirementsMet(worldIndex) ? NodeLayout::New : NodeLayout::Locked;
  if (world.buildTimer->remaining > 0) return NodeLayout::Building;
  return world.buildFinish ? NodeLayout::Unlocked : NodeLayout::BuildCompleted;
}

void MapNodeSelector::RefreshLayout() {
  SetNodeLayoutState(FindState());
  UpdateBuildingProgress();
}

void MapNodeSelector::SetNodeLayoutState(NodeLayout state) {
  const WorldsManager& worlds = *game->worldManager;
  lockedLayout->SetActive(state == NodeLayout::Locked);
  unlockedLayout->SetActive(state == NodeLayout::CurrentActive || state == NodeLayout::Unlocked);
  buildingPanel->SetActive(state == NodeLayout::Building);
  buildingCompletePanel->SetActive(state == NodeLayout::BuildCompleted);
  newLayout->SetActive(state == NodeLayout::New);
  affordableNotif->SetActive(state == NodeLayout::New && !newNotif->IsActive() &&
                             worlds.CanPurchaseUnlockWorld(worldIndex));
  currentLocationPointer->SetActive(state == NodeLayout::CurrentActive);
  bubbleOfflineEarning->SetActive(state == NodeLayout::Unlocked && worlds.GetWorldOfflineEarning(worldIndex) > 0);
  // Relies on the order of the enum: NONE and Locked come before CurrentActive, and the states
  // from there on can be tapped. A new state has to be put on the right side of it.
  enterButtonFromPlanetImage->SetInteractable(state >= NodeLayout::CurrentActive);
  WantFrames(state == NodeLayout::Building);
}

// RefreshLayout comes here in every state, so each world needs a buildTimer even if nothing is
// being built. The bar shows what is left and runs down: 30 of 120 gives 0.25.
void MapNodeSelector::UpdateBuildingProgress() {
  const Timer& build = *game->worldManager->Slot(worldIndex).buildTimer;
  if (build.remaining <= 0) return;
  buildingProcessSlider->SetValue(float(double(build.remaining) / double(build.duration)));
  buildingProcessTimerText->SetText(TimeUtil::TimeToString(build.remaining));
}
