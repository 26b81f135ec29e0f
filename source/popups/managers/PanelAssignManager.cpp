/*
 * Lists the stations that a chosen manager can be given and carries out the choice. ShowPopup
 * stores the manager, draws him and fills one ItemLocationManagerStats row per station; a press in
 * a row comes back through IsReady, GetSelectedStaff and AssignStaff. Changes of buffs or of the
 * earning multiplier redraw the figures of the rows while the panel is open. Closing and assigning
 * both lead to the manager's detail popup.
 */
#include "popups/managers/PanelAssignManager.h"

#include "core/data/AssetManager.h"
#include "core/economy/EarningMultiplierManager.h"
#include "core/startup/GameManager.h"
#include "engine/base/Format.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "popups/managers/ItemLocationManagerStats.h"
#include "popups/managers/PopupHrd.h"
#include "popups/managers/PopupHrdItemDetail.h"
#include "popups/managers/StaffView.h"
#include "progression/managers/StaffData.h"
#include "progression/managers/StaffManager.h"
#include "progression/modifiers/BuffManager.h"
#include "ui/frame/Rows.h"
#include "ui/frame/UIManager.h"

BIND(PanelAssignManager, Popup, facts, TitleText, StaffName, StaffRarity, StaffImage, BlockManagerColor, LevelBox,
     ButtonClose, ItemScrollContainer, RarityHighlight, PickerItemPrefab, spriteManagerColorNormal,
     spriteManagerColorRare, spriteManagerColorSpecial, ColorRarityLighterN, ColorRarityLighterR, ColorRarityLighterSS)
OPERATIONS(PanelAssignManager, Popup, OnAnimatingShowEnd)

void PanelAssignManager::Init(UIManager& root) {
  Popup::Init(root);
  ButtonClose->onClick.Set({this, &PanelAssignManager::OnButtonClose});
  // These handlers are added once and stay while the panel is closed, which is why RefreshFigures
  // checks isShowing itself.
  game->buffManager->onBuffRefresh.Add({this, &PanelAssignManager::RefreshFigures});
  game->earningMultiplierManager->onMultiplierChange.Add({this, &PanelAssignManager::RefreshFigures});
}

void PanelAssignManager::ShowPopup(StaffData& staff) {
  constexpr const char* kKinds[] = {"Check-In", "Train", "Rocket"};  // by StationName
  // Stored first, because ShowStaff and RefreshPickerItem read the manager from here.
  currStaffData = &staff;
  // Blocks choices until the opening animation calls OnAnimatingShowEnd; IsReady is false in
  // between.
  isAnimatingShow = true;
  // The station's number is the index into kKinds, so a new kind of station needs an entry there
  // in the same order.
  TitleText->SetText(Format("Assign {0} Manager", kKinds[int(staff.DBData.station)]));
  ShowStaff();
  RefreshPickerItem();
  // The rows are refilled for another manager, so the list goes back to its starting position.
  ItemScrollContainer->SetPosition(vec2(0));
  Popup::ShowPopup();
}

void PanelAssignManager::OnButtonClose() {
  ClosePopup(true);
  uiManager->popupHrdItemDetail->ShowPopup(*currStaffData);
}

void PanelAssignManager::ShowStaff() {
  const ManagerData& who = currStaffData->DBData;
  const Color color = StaffView::ByRarity(who.rarity, ColorRarityLighterN, ColorRarityLighterR, ColorRarityLighterSS);
  StaffImage->SetPicture(game->assetManager->GetManagerPortraitSmall(who.imageName));
  BlockManagerColor->SetPicture(
      StaffView::ByRarity(who.rarity, spriteManagerColorNormal, spriteManagerColorRare, spriteManagerColorSpecial));
  RarityHighlight->SetActive(who.rarity != ManagerRarity::Normal);
  StaffName->SetText(who.shortName);
  StaffRarity->SetText(currStaffData->GetRarityString(false));
  StaffRarity->SetColor(color);
  LevelBox->SetColor(color);
  facts.ShowLevel(*currStaffData);
  facts.ShowSkills(*game, *currStaffData, StaffFacts::Exact);
}

void PanelAssignManager::RefreshPickerItem() {
  const StationName station = currStaffData->DBData.station;
  const std::vector<int> posts = StaffView::AutomaticStations(*game, station);
  ShowRows(pickerItems, *PickerItemPrefab, posts.size());
  // The row number and the station index can differ: with posts {0, 3}, row 1 stands for station
  // 3. GetAssigned may find nobody, which the row shows as an empty post.
  for (size_t i = 0; i < posts.size(); ++i)
    pickerItems[i]->SetStaffData(*game, station, game->staffManager->GetAssigned(station, posts[i]), posts[i]);
}

void PanelAssignManager::RefreshFigures() {
  if (!isShowing) return;
  for (ItemLocationManagerStats* item : pickerItems)
    if (item->object->IsActive()) item->RefreshFigures();
}

// The first argument is the manager who leaves, or null for an empty post; the one who takes over
// is currStaffData.
void PanelAssignManager::AssignStaff(StaffData* assignedStaff, int stationIndex) {
  if (!isShowing) return;
  game->staffManager->AssignManager(assignedStaff, currStaffData, stationIndex);
  // Comes after AssignManager, so that the list of managers is redrawn with the new posts.
  uiManager->popupHrd->RefreshItems();
  SetOnUI(false);
  // Leaves by a clip of its own instead of ClosePopup, while the row's Replace routine swaps the
  // portraits.
  Play("ExitReplace");
  uiManager->popupHrdItemDetail->ShowPopup(*currStaffData);
}
