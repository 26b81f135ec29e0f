/*
 * Shows the active missions as rows and lets the player claim them one at a time. Rows are pooled:
 * an inactive row is free for the next mission, and an active one belongs to a mission on show. A
 * claim pays out, adds the follow-up mission, fades the old row and then closes the gap, with
 * removal holding the running animation. Claims are saved to the cloud once, when the popup is
 * closed by its button.
 */
#include "popups/missions/PopupMission.h"

#include <algorithm>

#include "core/save/CloudSave.h"
#include "core/startup/GameManager.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "framework/copy/Say.h"
#include "popups/missions/MissionItem.h"
#include "progression/missions/MissionManager.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

BIND(PopupMission, Popup, closeButton, titleText, itemPrefab)

void PopupMission::Init(UIManager& root) {
  closeButton->onClick.Set({this, &PopupMission::OnButtonClosePressed});
  titleText->SetText(Say(CopyEnum::MISSION_TITLE));
  Popup::Init(root);
  object->MoveToFront();
}

void PopupMission::Reset() {
  // Comes first: a fade that ended later would switch off a row that Add has meanwhile given to
  // another mission.
  removal.Kill();
  for (MissionItem* item : itemList) item->object->SetActive(false);
  for (auto& mission : game->missionManager->currActiveMissionDataList) Add(mission);
  RefreshMissionCompleteNotif();
}

void PopupMission::ShowPopup() {
  isMissionClaimed = false;
  UpdateMission();
  Popup::ShowPopup();
}

void PopupMission::OnButtonClosePressed() {
  // Reads and clears the flag in one step, so several claims in one visit lead to one save and a
  // visit without a claim to none.
  if (std::exchange(isMissionClaimed, false)) game->cloudSave->AutoSaveCloud();
  RefreshMissionCompleteNotif();
  ClosePopup(true);
}

// ---- rows

std::vector<MissionItem*> PopupMission::ShownRows() const {
  std::vector<MissionItem*> shown;
  std::ranges::copy_if(itemList, std::back_inserter(shown), [](auto* item) { return item->object->IsActive(); });
  return shown;
}

void PopupMission::UpdateMission() {
  for (MissionItem* item : ShownRows()) item->RefreshLayout();
}

void PopupMission::UpdateMissionItem(const MissionData& mission) {
  for (MissionItem* item : ShownRows())
    if (item->missionData.get() == &mission) item->RefreshLayout();
}

int PopupMission::GetTotalReadyToClaimMission() const {
  return int(std::ranges::count_if(ShownRows(), [](auto* item) { return item->IsClaimAllowed(); }));
}

void PopupMission::RefreshMissionCompleteNotif() {
  // Other instances of this popup must not change the sign on the HUD, so just the one known as
  // the mission list does.
  if (this == &uiManager->MissionList()) uiManager->hud->ShowMissionCompleteNotif(GetTotalReadyToClaimMission() > 0);
}

// Reuses an inactive row or copies the prefab. The click handler is set once per copy and bound to
// the row, so it claims whatever mission the row holds at that moment. The caller has to activate
// the row, or the next call could return it again.
MissionItem& PopupMission::FreeRow() {
  const auto free = std::ranges::find_if(itemList, [](auto* item) { return !item->object->IsActive(); });
  if (free != itemList.end()) return **free;
  itemList.push_back(itemPrefab->object->Copy().Get<MissionItem>());
  itemList.back()->claim.buttonClaim->onClick.Set({this, &PopupMission::Claim, itemList.back()});
  return *itemList.back();
}

void PopupMission::Add(std::shared_ptr<MissionData> mission) {
  MissionItem& item = FreeRow();
  item.object->MoveToFront();  // below the others
  item.object->SetActive(true);
  item.Init(*game, std::move(mission));
}

// ---- a claim

void PopupMission::Claim(MissionItem* item) {
  // No claim while a row is fading or the others are rising, about 0.5 + 0.25 seconds, since both
  // steps share removal.
  if (removal.IsPlaying() || !item->IsClaimAllowed()) return;
  isMissionClaimed = true;
  const auto next =
      game->missionManager->ClaimMissionReward(*item->missionData, item->claim.buttonClaim->ScreenPosition());
  item->RefreshLayout();
  // The claimed row is still active here, so FreeRow cannot pick it for the new mission.
  if (next) Add(next);
  AnimateMissionItemFade(*item);
}

void PopupMission::AnimateMissionItemFade(MissionItem& item) {
  constexpr float kFade = 0.5f;  // s
  removal =
      GetEngine().tweens.Start(*item.object).FadeTo(0, kFade).OnEnd({this, &PopupMission::OnItemFadeCompleted, &item});
}

// The rows below begin where they stand and rise by its height and the gap.
void PopupMission::OnItemFadeCompleted(MissionItem* item) {
  constexpr float kRise = 0.25f;  // s
  // The lower edge of a row within its parent; a larger value is higher up.
  const auto foot = [](const MissionItem* row) { return row->canvasGroup->InParent().low.y; };
  const float gone = foot(item);
  std::vector<MissionItem*> below = ShownRows();
  std::erase_if(below, [&](auto* row) { return foot(row) >= gone; });
  // The step is the distance to the nearest row below: with the claimed row at 300 and others at
  // 180 and 60, it is 300 - 180 = 120. With nothing below it is 0.
  const float step = below.empty() ? 0 : gone - foot(*std::ranges::max_element(below, {}, foot));
  item->object->SetActive(false);

  // The wait gives removal a length of its own, even when no row has to rise.
  removal = GetEngine().tweens.Start(*object).Wait(kRise);
  for (MissionItem* row : below) {
    row->canvasGroup->SetPosition({0, -step});
    removal.And().On(*row->object).MoveY(0, kRise);
  }
  if (GetTotalReadyToClaimMission() == 0) uiManager->hud->ShowMissionCompleteNotif(false);
}
