/*
 * Adds a block of three daily missions to the mission popup it extends. Opening or resetting fills
 * the daily block first and then lets the base class do its part, while the update per frame
 * touches the countdown alone. Mission data is read from the daily mission manager on each call
 * and not kept here, so the rows are as fresh as the last call that filled them.
 */
#include "popups/missions/PopupMissionEvent.h"

#include <algorithm>

#include "core/startup/GameManager.h"
#include "core/time/TimeUtil.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "popups/missions/EventDailyMissionItem.h"
#include "progression/event/EventDailyMissionManager.h"

BIND(PopupMissionEvent, PopupMission, dailyMissionItems, resetTimerText, groupDailyMission, finishedDailyMission)

void PopupMissionEvent::Init(UIManager& root) {
  PopupMission::Init(root);
  // The index bound here later picks both the mission and the button, so row i has to keep showing
  // mission i.
  for (int i = 0; i < 3; ++i)
    dailyMissionItems[i]->claim.buttonClaim->onClick.Set({this, &PopupMissionEvent::ClaimDailyMission, i});
}

void PopupMissionEvent::Reset() {
  SetDailyMissionGroup();
  PopupMission::Reset();
}

void PopupMissionEvent::ShowPopup() {
  SetDailyMissionGroup();
  PopupMission::ShowPopup();
}

void PopupMissionEvent::DoUpdate(float) {
  if (!isShowing) return;
  const int64_t left = game->eventDailyMissionManager->GetResetRemainingTime();
  resetTimerText->SetText("reset in " + TimeUtil::TimeToString(left));
}

// ---- today's missions

void PopupMissionEvent::SetDailyMissionGroup() {
  // A completed mission still counts as open until it is claimed.
  const bool isFinished = std::ranges::all_of(game->eventDailyMissionManager->GetEventDailyMissionItems(),
                                              &EventDailyMissionItemData::claimed);
  groupDailyMission->SetActive(!isFinished);
  finishedDailyMission->SetActive(isFinished);
  UpdateDailyMissionState();
}

void PopupMissionEvent::UpdateDailyMissionState() {
  const auto missions = game->eventDailyMissionManager->GetEventDailyMissionItems();
  for (int i = 0; i < 3; ++i) dailyMissionItems[i]->Show(*game, missions[i]);
}

int PopupMissionEvent::GetTotalReadyToClaimMission() const {
  // With 2 ready in the base list and dailies of which one is ready, one claimed and one
  // incomplete, the total is 3.
  const auto isReady = [](auto& mission) { return mission.completed && !mission.claimed; };
  return PopupMission::GetTotalReadyToClaimMission() +
         int(std::ranges::count_if(game->eventDailyMissionManager->GetEventDailyMissionItems(), isReady));
}

void PopupMissionEvent::ClaimDailyMission(int index) {
  game->eventDailyMissionManager->ClaimDailyMission(game->eventDailyMissionManager->GetEventDailyMissionItems()[index],
                                                    dailyMissionItems[index]->claim.buttonClaim->ScreenPosition());
  RefreshMissionCompleteNotif();
}
