// Badges and notices of the heads-up display.
#include "core/AirportLevelData.h"
#include "core/AirportLevelManager.h"
#include "core/AssetManager.h"
#include "core/ColorConfig.h"
#include "core/FeatureManager.h"
#include "core/GameManager.h"
#include "core/Timer.h"
#include "core/UserData.h"
#include "core/WorldsManager.h"
#include "engine/Button.h"
#include "engine/Text.h"
#include "progression/DailyRewardManager.h"
#include "progression/InventoryManager.h"
#include "progression/ResearchManager.h"
#include "services/TrackingHandler.h"
#include "ui/HUD.h"
#include "ui/HUDNotifPlanetProgress.h"
#include "ui/HudNotifQueue.h"
#include "ui/OverlayNotification.h"
#include "ui/UIManager.h"

// ---- badges

void HUD::RefreshAirportLevelLayout() {
  // Worlds count from 0 and the pictures from 1, so world 0 takes picture 1. The button and the
  // level notice get the same name, which keeps them alike.
  const std::string picture =
      game->assetManager->GetPlanetProgressImage(game->userData->gameplayData->currentWorld + 1);
  buttonAirportLevelImagePlanet->SetPicture(picture);
  uiManager->hudNotifPlanetProgress->SetPlanetSpriteLayout(picture);
}

void HUD::RefreshAirportLevelNotif() {
  const int level = game->airportLevelManager->CurrentAirportLevelData->level;
  // Asked once, so that badge and background cannot differ. The level itself goes to the button
  // and to the notice, whether or not a rise is possible.
  const bool canRise = game->airportLevelManager->IsAirportLevelEligibleToPurchase();
  buttonAirportLevelTextLevel->SetText(std::to_string(level));
  buttonAirportLevelNotif->SetActive(canRise);
  buttonAirportLevelAlertBackground->SetActive(canRise);
  uiManager->hudNotifPlanetProgress->SetPlanetLevelLayout(level);
}

void HUD::CheckButtonHrdNotif() {
  const PlayerData& player = *game->userData->gameplayData;
  // One of the two timers is enough: with gold at 0 and silver at 500 left, the badge shows. While
  // special managers are locked it stays off, whatever the timers say.
  buttonHrdNotif->SetActive(game->featureManager->IsFeatureUnlocked(Feature::SpecialManager) &&
                            (player.goldGachaTimer->remaining <= 0 || player.silverGachaTimer->remaining <= 0));
}

void HUD::RefreshFreeStoreNotif() {
  // The whole button goes and not just a badge: without a free reward there is nothing to open.
  buttonStoreFree->SetActive(game->dailyRewardManager->HasFreeReward() &&
                             game->featureManager->IsFeatureUnlocked(Feature::IapPack));
}

void HUD::RefreshPermanentBoosterNotif() { buttonPermanentBoosterFreeNotif->SetActive(false); }

void HUD::ToggleResearchNotif() {
  // While Research is locked, the badge is left as it was.
  if (game->featureManager->IsFeatureUnlocked(Feature::Research))
    buttonExplorationResearchNotif->SetActive(game->researchManager->anyResearchAvailable());
}

// The number is set even when it is 0, but the alert is then hidden. With 3 items and something
// new among them, a 3 shows on red; with nothing new, on green.
void HUD::ShowInventoryAlert(int count) {
  buttonInventory->SetIndicatorIndex(std::to_string(count));
  buttonInventory->ShowAlert(count > 0);
  buttonInventory->SetImageRootColor(game->inventoryManager->hasNewInventory ? ColorConfig::NOTIFICATION_RED
                                                                             : ColorConfig::NOTIFICATION_GREEN);
  // Set only on Earth and with something in the inventory. Writing 1 again changes nothing, and an
  // empty inventory does not set it back.
  if (IsOnEarth() && count > 0) GamePlayData(*game).user_inventory_appear = 1;
}

void HUD::ShowInboxAlert(int count) {
  buttonInbox->SetIndicatorIndex(std::to_string(count));
  buttonInbox->ShowAlert(count > 0);
}

void HUD::ToggleButtonSetting(bool show) { buttonSetting->SetActive(show); }
void HUD::HideButtonMission() { buttonMission->ShowNotification(false); }

void HUD::ShowButtonMapNotifRed() {
  buttonMapNotifRed->SetActive(true);
  buttonMapNotifYellow->SetActive(false);
}

// Red must go off first: the refresh below does nothing while red is active, and yellow would not
// come back.
void HUD::HideButtonMapNotifRed() {
  buttonMapNotifRed->SetActive(false);
  RefreshButtonMapYellowNotif();
}

// With the map button hidden or red showing, yellow keeps its state and the other worlds are not
// asked.
void HUD::RefreshButtonMapYellowNotif() {
  if (buttonMap->IsActive() && !buttonMapNotifRed->IsActive())
    buttonMapNotifYellow->SetActive(game->worldManager->IsProgressCompleteOnAnotherWorld());
}

// ---- notices at the side

std::array<OverlayNotification*, 9> HUD::SideNotices() const {
  // The size in the return type must match this list. One entry too many does not compile, but one
  // too few leaves a null at the end, which HideAllNotification would call.
  return {trainNotification,          cashTruckNotification,       vipNotification,          expeditionNotification,
          sparePartTrainNotification, sparePartRocketNotification, collectCandyNotification, hrNotification,
          researchNotification};
}

// Works on the nine side notices only. The queue is reset as well, since hiding a notice here does
// not touch it.
void HUD::HideAllNotification() {
  for (OverlayNotification* notice : SideNotices()) notice->ShowNotification(false);
  hudNotifQueue->ResetQueue();
}
