/*
 * Draws one manager's entry in the gallery and opens his detail window on a tap. SetStaffData
 * stores the game and the manager, writes the name, rarity and portrait, then calls Refresh for
 * everything that depends on his state. Later changes need only Refresh, which works on the stored
 * pair.
 */
#include "popups/managers/PopupHrdItem.h"

#include "core/data/AssetManager.h"
#include "core/startup/GameManager.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "popups/managers/PopupHrdItemDetail.h"
#include "popups/managers/StaffView.h"
#include "progression/managers/StaffData.h"
#include "progression/managers/StaffManager.h"
#include "services/analytics/UsageCounts.h"
#include "ui/frame/UIManager.h"

BIND(PopupHrdItem, Component, facts, post, StaffName, StaffRarity, StaffImage, BlockManagerColor, LevelLayoutRoot,
     ButtonOpenDetail, NewNotif, spriteManagerColorGray, spriteManagerColorNormal, spriteManagerColorRare,
     spriteManagerColorSpecial, ColorRarityBaseLocked, ColorRarityBaseN, ColorRarityBaseR, ColorRarityBaseSS)

void PopupHrdItem::OnCreate() { ButtonOpenDetail->onClick.Set({this, &PopupHrdItem::OnOpenDetail}); }

void PopupHrdItem::SetStaffData(GameManager& root, StaffData& staff) {
  // Both pointers must be set before Refresh runs, since it and the tap handler use them
  // unchecked.
  game = &root;
  staffData = &staff;
  StaffName->SetText(staff.DBData.shortName);
  StaffRarity->SetText(staff.GetRarityString(false));
  StaffImage->SetPicture(game->assetManager->GetManagerPortraitSmall(staff.DBData.imageName));
  Refresh();
}

void PopupHrdItem::Refresh() {
  StaffView::ShowOwned(*StaffImage, *staffData);
  RefreshRarityLayout();
  post.Refresh(*game, *staffData);
  LevelLayoutRoot->SetActive(staffData->Unlocked());
  facts.ShowLevel(*staffData);
  facts.ShowSkills(*game, *staffData, StaffFacts::Short);
  NewNotif->SetActive(staffData->SaveData->state == StaffState::New);
}

void PopupHrdItem::RefreshRarityLayout() {
  const ManagerRarity rarity = staffData->DBData.rarity;
  const bool isOwned = staffData->Unlocked();
  // Ownership outranks rarity: a Super manager who is not hired gets the locked colour and the
  // grey sprite, and changes to ColorRarityBaseSS and spriteManagerColorSpecial once he is hired.
  const Color color = isOwned ? StaffView::ByRarity(rarity, ColorRarityBaseN, ColorRarityBaseR, ColorRarityBaseSS)
                              : ColorRarityBaseLocked;
  BlockManagerColor->SetPicture(
      isOwned ? StaffView::ByRarity(rarity, spriteManagerColorNormal, spriteManagerColorRare, spriteManagerColorSpecial)
              : spriteManagerColorGray);
  StaffRarity->SetColor(color);
  LevelLayoutRoot->SetColor(color);
}

void PopupHrdItem::OnOpenDetail() {
  // Opening the details counts as having seen the manager. The check limits the call to those
  // still marked as new.
  if (staffData->SaveData->state == StaffState::New) game->staffManager->TurnOffStaffNewFlag(*staffData);
  game->uiManager->popupHrdItemDetail->ShowPopup(*staffData);
  ++UsageCounts::Of(*game, staffData->Unlocked() ? &TrackingDataGamePlay::user_ui_managerHQ_infoActive
                                                 : &TrackingDataGamePlay::user_ui_managerHQ_infoNonActive);
}
