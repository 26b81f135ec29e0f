#include "popups/PopupMap.h"

#include "core/ActivityManager.h"
#include "core/GameManager.h"
#include "core/PlayerWorldData.h"
#include "core/World.h"
#include "core/WorldsManager.h"
#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Scroll.h"
#include "engine/Text.h"
#include "popups/MapNodeSelector.h"
#include "popups/PopupPlanetDetail.h"
#include "ui/InstantUpgradeInfoPopup.h"
#include "ui/UIManager.h"

BIND(PopupMap, Popup, closeButton, scrollRect, mapTransform, titleText, marsPath, selectors, detailsPage)

void PopupMap::Init(UIManager& root) {
  closeButton->onClick.Set([this] { ClosePopup(true); });
  Popup::Init(root);
  object->MoveToFront();
  game->activityManager->onUpdateMoney.Add({this, &PopupMap::OnUpdateMoney});
  for (int i = 0; i < int(std::size(selectors)); ++i) selectors[i]->Init(i, *this);
  detailsPage->Init(*this);
}

void PopupMap::ShowPopup() {
  if (isShowing) return;
  detailsPage->Hide();
  scrollRect->SetNormalized(vec2(0.5f));
  RefreshAllWorldItems();
  for (MapNodeSelector* world : selectors) {
    world->RefreshNotifYellow();
    world->UpdateText();
  }
  Popup::ShowPopup();
}

void PopupMap::ClosePopup(bool withAnim) {
  uiManager->popupInstantUpgrade->Withdraw();
  Popup::ClosePopup(withAnim);
}

void PopupMap::Hide() {
  detailsPage->Hide();
  Popup::Hide();
}

void PopupMap::ShowDetails(int planetIndex) {
  if (!isShowing) return;
  detailsPage->RefreshAll(planetIndex);
  detailsPage->ShowPage();
}

void PopupMap::RefreshAllWorldItems() {
  constexpr uint8_t kFaint = 90;
  for (MapNodeSelector* world : selectors) world->RefreshLayout();
  marsPath->SetColor({255, 255, 255, game->worldManager->Slot(int(World::Mars)).unlocked ? uint8_t(255) : kFaint});
}

void PopupMap::RefreshAllItemNotifs() {
  if (!isShowing) return;
  for (MapNodeSelector* world : selectors) world->RefreshNotifYellow();
}

void PopupMap::OnUpdateMoney() {
  if (isShowing) RefreshAllWorldItems();
}
