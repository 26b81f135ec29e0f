/*
 * Shows one manager at large size and lets the player send him to a post or take him off it.
 * ShowPopup stores the manager and redraws everything before the window opens, while taking him
 * off a post redraws only what RefreshPost covers. Assigning is spread over time: the exit
 * animation starts at once, and the PickStation routine opens the station panel after a wait.
 */
#include "popups/managers/PopupHrdItemDetail.h"

#include "core/data/AssetManager.h"
#include "core/data/SoundManager.h"
#include "core/startup/GameManager.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "popups/managers/PanelAssignManager.h"
#include "popups/managers/PopupHrd.h"
#include "popups/managers/StaffView.h"
#include "progression/managers/StaffData.h"
#include "progression/managers/StaffManager.h"
#include "services/analytics/UsageCounts.h"
#include "ui/frame/TweenUtil.h"
#include "ui/frame/UIManager.h"

BIND(PopupHrdItemDetail, Popup, facts, post, StaffName, StaffRarity, StaffAssignedHintText, StaffImage, RarityBg,
     RarityBgDarker, LevelLayoutRoot, ButtonClose, ButtonAssign, ButtonUnassign, StaffNotHired, RarityHighlight,
     ColorRarityLighterLocked, ColorRarityLighterN, ColorRarityLighterR, ColorRarityLighterSS, ColorRarityBaseLocked,
     ColorRarityBaseN, ColorRarityBaseR, ColorRarityBaseSS, ColorRarityDarkerLocked, ColorRarityDarkerN,
     ColorRarityDarkerR, ColorRarityDarkerSS)

void PopupHrdItemDetail::Init(UIManager& root) {
  Popup::Init(root);
  ButtonClose->onClick.Set([this] { ClosePopup(true); });
  ButtonAssign->onClick.Set({this, &PopupHrdItemDetail::OnAssign});
  ButtonUnassign->onClick.Set({this, &PopupHrdItemDetail::OnUnassign});
}

void PopupHrdItemDetail::ShowPopup(StaffData& staff) {
  // Stored first, because UpdateLayout and the methods it calls read the manager from this field.
  staffData = &staff;
  UpdateLayout();
  Popup::ShowPopup();
}

void PopupHrdItemDetail::UpdateLayout() {
  // The rarity's value is the index, so a new rarity needs a hint here or the lookup would run
  // past the end.
  constexpr const char* kHints[] = {"Tip: hire through recruitment", "Tip: hire through gold or silver recruitment",
                                    "Tip: hire through gold recruitment"};  // by ManagerRarity
  const ManagerData& who = staffData->DBData;
  StaffName->SetText(who.shortName);
  StaffRarity->SetText(staffData->GetRarityString(false));
  StaffAssignedHintText->SetText(kHints[int(who.rarity)]);
  StaffImage->SetPicture(game->assetManager->GetManagerPortraitBig(who.imageName));
  StaffView::ShowOwned(*StaffImage, *staffData);
  RefreshRarity();
  LevelLayoutRoot->SetActive(staffData->Unlocked());
  facts.ShowLevel(*staffData);
  facts.ShowSkills(*game, *staffData, StaffFacts::Long);
  RefreshPost();
}

void PopupHrdItemDetail::RefreshRarity() {
  const ManagerRarity rarity = staffData->DBData.rarity;
  // Picks one of four shades, with the locked one winning for any manager not hired. The same
  // choice is made for the base, darker and lighter sets, so the three always agree.
  const auto pick = [&](Color locked, Color normal, Color special, Color super) {
    return staffData->Unlocked() ? StaffView::ByRarity(rarity, normal, special, super) : locked;
  };
  const Color light = pick(ColorRarityLighterLocked, ColorRarityLighterN, ColorRarityLighterR, ColorRarityLighterSS);
  RarityBg->SetColor(pick(ColorRarityBaseLocked, ColorRarityBaseN, ColorRarityBaseR, ColorRarityBaseSS));
  RarityBgDarker->SetColor(pick(ColorRarityDarkerLocked, ColorRarityDarkerN, ColorRarityDarkerR, ColorRarityDarkerSS));
  LevelLayoutRoot->SetColor(light);
  StaffRarity->SetColor(light);
  // Only hired managers above Normal rarity get the highlight.
  RarityHighlight->SetActive(staffData->Unlocked() && rarity != ManagerRarity::Normal);
}

void PopupHrdItemDetail::RefreshPost() {
  const bool isOwned = staffData->Unlocked(), isAssigned = staffData->IsPlaced();
  post.Refresh(*game, *staffData);
  // Exactly one of these three shows: the notice for a manager not hired, Assign for one who is
  // hired and free, Unassign for one at a post.
  StaffNotHired->SetActive(!isOwned);
  ButtonAssign->SetActive(isOwned && !isAssigned);
  ButtonUnassign->SetActive(isOwned && isAssigned);
}

// A hand carries the manager off to the stations.
void PopupHrdItemDetail::OnAssign() {
  // The animation checked here is the one that OnUnassign starts when it brings this button in.
  if (TweenUtil::isAnimating(*ButtonAssign)) return;  // the second of two taps was meant for the last button
  SetOnUI(false);
  Play("ExitWithHand");
  // The routine carries on after this method returns, which leaves time for the exit animation
  // before the next panel appears.
  StartRoutine(PickStation());
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_managerHQ_assign);
}

Routine PopupHrdItemDetail::PickStation() {
  constexpr float kWayOut = 1;  // s
  co_await Wait{kWayOut};
  // The gallery may have closed during the wait. Without this check the station panel would open
  // although the player had already left.
  if (!uiManager->popupHrd->isShowing) co_return;  // left with the back key
  uiManager->panelAssignManager->ShowPopup(*staffData);
  game->soundManager->playSFX(SoundManager::SFX::PickManager);
}

void PopupHrdItemDetail::OnUnassign() {
  // Null for the second manager means that nobody takes over the post.
  game->staffManager->AssignManager(staffData, nullptr, 0);
  // The gallery rows show posts too, so they are redrawn along with this window.
  uiManager->popupHrd->RefreshItems();
  RefreshPost();
  // RefreshPost has to make the button active before it pops in. This animation also blocks a
  // stray second tap in OnAssign.
  TweenUtil::PopIn(*ButtonAssign);
}
