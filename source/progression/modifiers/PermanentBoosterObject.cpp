/*
 * Opens the popup of permanent upgrades when the building is clicked and counts the click; while a
 * tutorial runs, the click does nothing and is not counted.
 */
#include "progression/modifiers/PermanentBoosterObject.h"

#include "core/startup/GameManager.h"
#include "engine/tree/Binder.h"
#include "popups/boosts/PopupPermanentUpgrade.h"
#include "services/analytics/TrackingHandler.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"

BIND(PermanentBoosterObject, Component)

void PermanentBoosterObject::OnPointerClick(const Touch&) {
  if (game->tutorialManager->running) return;
  game->uiManager->popupPermanentUpgrade->ShowPopup();
  ++GamePlayData(*game).user_ui_PUpgradeBuilding;
}
