// The wallet's way to new managers.
#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/startup/GameManager.h"
#include "popups/managers/PopupConfirmRollGacha.h"
#include "progression/managers/GachaManager.h"
#include "services/analytics/UsageCounts.h"
#include "ui/frame/UIManager.h"

// A free roll starts at once. Otherwise the dialog gets the price, the count and the roll itself
// as a callback, so nothing is rolled here. The sound plays either way.
void ActivityManager::Gacha(GachaType type) {
  GachaManager& gacha = *game->gachaManager;
  if (gacha.IsFreeGachaAvailable(type))
    gacha.RollFreeGacha(type);
  else
    game->uiManager->popupConfirmRollGacha->Show(type, gacha.GetGachaPrice(type, false), gacha.GetGachaCount(type),
                                                 {&gacha, &GachaManager::RollGacha, type, false, false});
  game->soundManager->playSFX(SoundManager::SFX::ButtonHit);
}

void ActivityManager::GachaGold() {
  Gacha(GachaType::Gold);
  // Counts each call, also one that gives a free roll or only opens the dialog.
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_buy_gachaGold);
}

void ActivityManager::GachaSilver() {
  Gacha(GachaType::Silver);
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_buy_gachaSilver);
}

// Rolls directly, without Gacha's availability check, dialog, sound or count.
void ActivityManager::GachaGoldFree() { game->gachaManager->RollGacha(GachaType::Gold, false, true); }
void ActivityManager::GachaSilverFree() { game->gachaManager->RollGacha(GachaType::Silver, false, true); }

void ActivityManager::GachaFree() {
  game->gachaManager->RollGachaTutorial();
  game->gachaManager->RegisterFreeGoldGachaTimer();
  // Comes last, so that the buttons are refreshed after the roll and the timer's registration.
  game->uiManager->RefreshButtonGachaLayout();
}
