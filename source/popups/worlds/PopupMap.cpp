/*
 * Runs the star map: it owns the refresh of the world nodes and hands a tap on one of them over to
 * the details page. Changes of money and stones both lead to OnUpdateMoney, which redraws the
 * nodes while the map is open.
 */
#include "popups/worlds/PopupMap.h"

#include "core/economy/ActivityManager.h"
#include "core/save/PlayerWorldData.h"
#include "core/startup/GameManager.h"
#include "core/worlds/World.h"
#include "core/worlds/WorldsManager.h"
#include "engine/screen/Button.h"
#include "engine/screen/Scroll.h"
#include "engine/tree/Binder.h"
#include "popups/worlds/MapNodeSelector.h"
#include "popups/worlds/PopupPlanetDetail.h"
#include "ui/frame/UIManager.h"

BIND(PopupMap, Popup, closeButton, scrollRect, mapTransform, marsPath, selectors, detailsPage)

void PopupMap::Init(UIManager& root) {
  closeButton->onClick.Set([this] { ClosePopup(true); });
  // The selectors and the details page take their game pointer from this popup, so they are set up
  // after it.
  Popup::Init(root);
  game->activityManager->onUpdateMoney.Add({this, &PopupMap::OnUpdateMoney});
  game->activityManager->onUpdateStone.Add({this, &PopupMap::OnUpdateMoney});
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

void PopupMap::Hide() {
  detailsPage->Hide();
  Popup::Hide();
}

void PopupMap::ShowDetails(int planetIndex) {
  if (!isShowing) return;
  // The content is filled in before the page enters, so the animation does not show the world
  // looked at before.
  detailsPage->RefreshAll(planetIndex);
  detailsPage->ShowPage();
}

bool PopupMap::IsShowingDetails() const { return detailsPage->isShowing; }

void PopupMap::HoldStill(bool on) {
  scrollRect->enabled = !on;
  if (!on) return;
  // Ends a drag in progress before the map is put in place. Letting the map go again does not move
  // it back.
  scrollRect->LetGo();
  mapTransform->SetPosition({0, -67});
}

void PopupMap::RefreshAllWorldItems() {
  constexpr uint8_t kFaint = 90;
  for (MapNodeSelector* world : selectors) world->RefreshLayout();
  // The path to Mars is faint, at 90 of 255, until that world is unlocked.
  marsPath->SetColor({255, 255, 255, game->worldManager->Slot(int(World::Mars)).unlocked ? uint8_t(255) : kFaint});
}

void PopupMap::RefreshAllItemNotifs() {
  if (!isShowing) return;
  for (MapNodeSelector* world : selectors) world->RefreshNotifYellow();
}

void PopupMap::OnUpdateMoney() {
  if (isShowing) RefreshAllWorldItems();
}
