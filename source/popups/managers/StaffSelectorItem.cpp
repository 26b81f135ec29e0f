/*
 * One selectable manager in a list: his card, the time of his skill, and buttons to assign him or
 * shorten his rest. OnCreate wires the buttons, Show sets the manager, and OnFrame keeps the time
 * current.
 */
#include "popups/managers/StaffSelectorItem.h"

#include "core/startup/GameManager.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "popups/managers/PopupStaffPicker.h"
#include "popups/managers/StaffView.h"
#include "progression/managers/StaffData.h"
#include "services/ads/AdsHandler.h"
#include "ui/frame/UIManager.h"

BIND(StaffSelectorItem, Component, card, TimerText, TimerReductionText, LevelOutline, ImageFillActive,
     ImageFillCooldown, InfoStateCooldown, ButtonReduceCooldown, ButtonSelect)

void StaffSelectorItem::OnCreate() {
  ButtonSelect->onClick.Set({this, &StaffSelectorItem::OnSelect});
  ButtonReduceCooldown->onClick.Set({this, &StaffSelectorItem::OnReduceCooldown});
}

void StaffSelectorItem::Show(GameManager& root, StaffData& staff) {
  // Both are borrowed pointers and null until this point. OnFrame and the click handlers use them
  // unchecked, so Show must come first and both objects must outlive their use here.
  game = &root;
  staffData = &staff;
  card.Show(*game, staff);
  LevelOutline->SetColor(card.OutlineOf(staff));
  OnFrame();
}

void StaffSelectorItem::OnFrame() {
  const bool isResting = staffData->SaveData->state == StaffState::SkillCooldown;
  StaffView::ShowSkillTime(*staffData, *TimerText, *ImageFillActive, *ImageFillCooldown);
  InfoStateCooldown->SetActive(isResting);
  ButtonReduceCooldown->SetActive(isResting);
  // The video check and the text of the cut matter only for the button that has just been hidden.
  if (!isResting) return;
  ButtonReduceCooldown->SetInteractable(HasVideo(*game));
  TimerReductionText->SetText(StaffView::CooldownCut(*staffData, 1));
}

void StaffSelectorItem::OnSelect() { game->uiManager->popupStaffPicker->Assign(*staffData); }

void StaffSelectorItem::OnReduceCooldown() { StaffView::ReduceCooldown(*game, *staffData); }
