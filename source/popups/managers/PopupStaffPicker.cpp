/*
 * Staffs one gate, the train or one rocket: it shows who works there, lists the free managers of
 * that kind and lets the player swap, remove or use them. ShowPicker is the common way in; it
 * stores the station and id that its helpers read, and a refresh runs it again for the same
 * station. SelectedStaff, null for an empty post, is shared by the card, the skill display and the
 * buttons. Moving to another station changes that pointer at once and leaves the drawing to a
 * short routine.
 */
#include "popups/managers/PopupStaffPicker.h"

#include <algorithm>

#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/startup/GameManager.h"
#include "core/worlds/WorldsManager.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "popups/managers/OtherStationItem.h"
#include "popups/managers/StaffSelectorItem.h"
#include "popups/managers/StaffView.h"
#include "progression/managers/GachaManager.h"
#include "progression/managers/StaffData.h"
#include "progression/managers/StaffManager.h"
#include "services/ads/AdsHandler.h"
#include "services/analytics/UsageCounts.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/Rows.h"
#include "ui/frame/TweenUtil.h"
#include "ui/frame/UIManager.h"

BIND(PopupStaffPicker, Popup, card, recruit, PopupTitleText, AssignInfo, TimerText, TextSkillActive,
     ButtonReduceCooldownText, PopupTitleImage, StationImage, SkillActiveSlider, SkillCooldownSlider, ButtonClose,
     ButtonRemoveManager, ButtonActivateManagerEffect, ButtonReduceCooldown, ScrollRectContainer, OtherStationContainer,
     NoManagerCopy, NoManagerLeftText, ArrowLayout, PurpleBgLayout, GachaButtons, ManagerSelected, ManagerNotSelected,
     ImageTimerActiveGlow, TextSkillCooldown, ItemPrefab, OtherStationItemPrefab, iconTicketSprite, iconTrainSprite,
     iconRocketSprite)

void PopupStaffPicker::Init(UIManager& root) {
  Popup::Init(root);
  ButtonClose->onClick.Set([this] { ClosePopup(true); });
  ButtonRemoveManager->onClick.Set({this, &PopupStaffPicker::RemoveManager});
  ButtonActivateManagerEffect->onClick.Set({this, &PopupStaffPicker::ActivateManagerEffect});
  ButtonReduceCooldown->onClick.Set({this, &PopupStaffPicker::ButtonReduceCooldownPressed});
  // In this window the gold button goes straight to GachaGold, without the gallery's free path or
  // its usage count.
  recruit.gold.button->onClick.Set([this] { game->activityManager->GachaGold(); });
  recruit.silver.button->onClick.Set([this] { game->activityManager->GachaSilver(); });
  // A repeat count of -1 means without end, so starting it here is enough; RefreshSkill only shows
  // or hides the button.
  TweenUtil::PopPunch(*ButtonActivateManagerEffect, {}, 1, -1, true);
}

void PopupStaffPicker::LateInit() { recruit.ShowPrices(*game); }

void PopupStaffPicker::Reset() { RefreshItemLayout(); }

void PopupStaffPicker::DoUpdate(float) {
  if (!isShowing) return;
  recruit.Refresh(*game);
  // During a switch SelectedStaff is already the new manager while the card still shows the last
  // one, so the skill display waits for the routine. The null check is needed because RefreshSkill
  // uses the pointer unchecked.
  if (SelectedStaff && !switching.IsRunning()) RefreshSkill();
}

// ---- the station

void PopupStaffPicker::ShowPicker(StationName station, int id) {
  CurrentStationName = station;
  SelectedID = id;
  // Only a fresh opening puts the list back to its start. A refresh of the open window keeps the
  // player's place.
  if (!isShowing) ScrollRectContainer->SetPosition(vec2(0));
  ShowTitle();
  ShowStation();
  ListFreeManagers();
  ListOtherStations();
  SetSelectedManagerLayout(game->staffManager->GetAssigned(station, id));
  // These recruitment hints stay hidden until the introduction to recruitment is done.
  for (Widget* hint : {NoManagerLeftText, ArrowLayout, PurpleBgLayout, GachaButtons})
    hint->SetActive(game->tutorialManager->IsDone(TutorialEvent::IntroRecruitment));
  ShowPopup();
}

void PopupStaffPicker::RefreshItemLayout() {
  // A hidden window needs no work, as the next ShowPicker builds everything anew.
  if (isShowing) ShowPicker(CurrentStationName, SelectedID);
}

void PopupStaffPicker::ShowTitle() {
  // Indexed by the station's value, so the rows must keep the order of StationName. TrainOperator,
  // for instance, gives iconTrainSprite and "Assign a manager to this train". The icons are
  // references to the members, which is fine for a table that lives only during this call.
  const struct {
    const std::string& icon;
    CopyEnum title;
    const char* name;
  } kinds[] = {{iconTicketSprite, CopyEnum::MANAGER_SCREEN_CHECKIN_HEADER, "gate"},
               {iconTrainSprite, CopyEnum::MANAGER_SCREEN_TRAIN_HEADER, "train"},
               {iconRocketSprite, CopyEnum::MANAGER_SCREEN_ROCKET_HEADER, "rocket"}};
  const auto& [icon, title, name] = kinds[int(CurrentStationName)];
  PopupTitleImage->SetPicture(icon);
  PopupTitleText->SetText(Say(title));
  AssignInfo->SetText(Format("Assign a manager to this {0}", name));
}

void PopupStaffPicker::ShowStation() {
  const int world = game->worldManager->GetCurrentActiveWorld();
  StationImage->SetPicture(StaffView::StationPicture(*game, CurrentStationName, SelectedID, world));
  // The same image serves all stations, so the scale has to be set back to 1 after the train's
  // 0.7.
  StationImage->SetScale(vec2(CurrentStationName == StationName::TrainOperator ? 0.7f : 1));
}

// The others of its kind that need no taps.
void PopupStaffPicker::ListOtherStations() {
  // The objects are destroyed before the list is cleared, since the list holds the pointers used
  // to reach them.
  for (OtherStationItem* old : OtherObjectItemList) old->object->Destroy();
  OtherObjectItemList.clear();
  // There is only one train, so its list stays empty and the container below is hidden.
  const bool hasOthers = CurrentStationName != StationName::TrainOperator;
  const auto stations = hasOthers ? StaffView::AutomaticStations(*game, CurrentStationName) : std::vector<int>();
  for (int id : stations) {
    auto* item = OtherStationItemPrefab->object->Copy().Get<OtherStationItem>();
    item->Initialize(CurrentStationName, id, {this, &PopupStaffPicker::OnOtherStationSelected});
    // The station already on display can't be chosen again.
    item->SetButtonActive(id != SelectedID);
    OtherObjectItemList.push_back(item);
  }
  // With a single entry there is no other station to choose, so the strip appears from two
  // upwards.
  OtherStationContainer->SetActive(stations.size() > 1);
}

// The manager changes at once, so that no tap reaches the last one; the pictures follow while the window swings.
void PopupStaffPicker::OnOtherStationSelected(int id) {
  // The direction compares the new id with the old one, so it must be worked out before SelectedID
  // changes. Going from 2 to 1 plays "Right", from 2 to 3 "Left"; after the assignment the ids
  // would be equal and it would always be "Left".
  Play(id < SelectedID ? "Right" : "Left");
  SelectedID = id;
  SelectedStaff = game->staffManager->GetAssigned(CurrentStationName, id);
  // DoUpdate watches this handle to hold back the skill display until the new station is drawn.
  switching = StartRoutine(ShowOtherStation());
}

// Reads the station and manager from the members after the wait, not from arguments. If the player
// moves on again before it ends, both routines draw the latest choice. The list of free managers
// is left alone, since the kind of station is the same.
Routine PopupStaffPicker::ShowOtherStation() {
  constexpr float kSwing = 0.1f;  // s
  co_await Wait{kSwing};
  ShowTitle();
  ShowStation();
  for (OtherStationItem* item : OtherObjectItemList) item->SetButtonActive(item->StationId() != SelectedID);
  SetSelectedManagerLayout(SelectedStaff);
}

// ---- managers

void PopupStaffPicker::ListFreeManagers() {
  // One pass for each rarity puts Super first, then Special, then Normal, with the order of
  // staffData kept within each. During the first-manager tutorial the partition moves that one
  // manager to the front and leaves the rest in order: A, B, first, C becomes first, A, B, C.
  std::vector<StaffData*> free;
  for (ManagerRarity rarity : {ManagerRarity::Super, ManagerRarity::Special, ManagerRarity::Normal})
    for (auto& staff : game->staffManager->staffData)
      if (staff->DBData.station == CurrentStationName && staff->DBData.rarity == rarity && staff->Unlocked() &&
          !staff->IsPlaced())
        free.push_back(staff.get());
  // The guide's light falls on the first row.
  if (game->tutorialManager->IsRunning(TutorialEvent::FirstStaffManager))
    std::ranges::stable_partition(free,
                                  [](auto* staff) { return staff->DBData.id == GachaManager::kFirstManagers[0]; });
  // Rows must exist for all free managers before the loop fills them by index.
  ShowRows(ItemList, *ItemPrefab, free.size());
  for (size_t i = 0; i < free.size(); ++i) ItemList[i]->Show(*game, *free[i]);
  NoManagerCopy->SetActive(free.empty());
}

void PopupStaffPicker::SetSelectedManagerLayout(StaffData* staff) {
  // Set before RefreshSkill, which reads it. With null only the empty-post layout shows, and
  // neither the card nor the skill is touched.
  SelectedStaff = staff;
  ManagerSelected->SetActive(staff);
  ManagerNotSelected->SetActive(!staff);
  if (staff) {
    card.Show(*game, *staff);
    RefreshSkill();
  }
  uiManager->RefreshPanel();
}

void PopupStaffPicker::RefreshSkill() {
  const StaffState state = SelectedStaff->SaveData->state;
  const bool isActive = state == StaffState::SkillActive, isResting = state == StaffState::SkillCooldown;
  StaffView::ShowSkillTime(*SelectedStaff, *TimerText, *SkillActiveSlider, *SkillCooldownSlider);
  ImageTimerActiveGlow->SetActive(isActive);
  TextSkillActive->SetActive(isActive);
  TextSkillCooldown->SetActive(isResting);
  ButtonReduceCooldown->SetInteractable(HasVideo(*game));
  if (isResting) ButtonReduceCooldownText->SetText(StaffView::CooldownCut(*SelectedStaff, 2));

  // Any state other than an active skill or a cooldown counts as ready. Even then the button stays
  // hidden until the skill tutorial is done.
  const bool isReady = !isActive && !isResting;
  const bool knowsSkills = game->tutorialManager->IsDone(TutorialEvent::FirstStaffSkill);
  ButtonActivateManagerEffect->SetActive(isReady && knowsSkills);
  if (isReady) ButtonRemoveManager->SetActive(knowsSkills);
}

void PopupStaffPicker::Assign(StaffData& staff) {
  // The animation checked here is the punch started further down, so each assignment briefly shuts
  // out the next.
  if (TweenUtil::isAnimating(*ManagerSelected)) return;  // the second of two taps would hit the next in the list
  // SelectedStaff may be null here, when the post was empty. The list is rebuilt after this call
  // because it leaves out managers who have a post: when B replaces A, B drops out of it and A can
  // return.
  game->staffManager->AssignManager(SelectedStaff, &staff, SelectedID);
  ListFreeManagers();
  SetSelectedManagerLayout(&staff);
  TweenUtil::PopPunch(*ManagerSelected, 1.06f);
  game->soundManager->playSFX(SoundManager::SFX::AssignManager);
}

void PopupStaffPicker::RemoveManager() {
  if (!SelectedStaff) return;
  game->staffManager->AssignManager(SelectedStaff, nullptr, SelectedID);
  ListFreeManagers();
  // Clears SelectedStaff as well, so a second tap on the button ends at the check above.
  SetSelectedManagerLayout(nullptr);
  game->soundManager->playSFX(SoundManager::SFX::ButtonHit);
}

void PopupStaffPicker::ActivateManagerEffect() {
  if (!SelectedStaff) return;
  game->staffManager->ActivateEffect(*SelectedStaff);
  // Normal, Special and Super are counted as Junior, Senior and Expert.
  ++UsageCounts::Of(
      *game, StaffView::ByRarity(SelectedStaff->DBData.rarity, &TrackingDataGamePlay::user_ui_panelManager_Junior,
                                 &TrackingDataGamePlay::user_ui_panelManager_Senior,
                                 &TrackingDataGamePlay::user_ui_panelManager_Expert));
}

void PopupStaffPicker::ButtonReduceCooldownPressed() {
  if (SelectedStaff) StaffView::ReduceCooldown(*game, *SelectedStaff);
}
