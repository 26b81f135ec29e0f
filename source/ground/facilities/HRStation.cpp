/*
 * Runs the recruitment office on top of the common lot: its basic or upgraded look, the way into
 * its screen, and one button shared by free gold and silver recruits. GachaManager says which
 * recruit is available, and the methods here choose picture and handler so that gold comes first.
 */
#include "ground/facilities/HRStation.h"

#include "core/economy/FeatureManager.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "engine/screen/Button.h"
#include "engine/tree/Binder.h"
#include "framework/copy/CopyEnum.h"
#include "ground/camera/WorldObjectClick.h"
#include "ground/facilities/FacilityManager.h"
#include "progression/managers/GachaManager.h"
#include "services/analytics/UsageCounts.h"
#include "services/store/IAPHandler.h"
#include "services/store/IAPType.h"
#include "ui/frame/UIManager.h"

BIND(HRStation, FacilityBuilding, hrBuilding, hrConstruction, basicBuilding, upgradedBuilding, hrEmptyClick,
     ButtonFreeGacha, iconFreeGacha)

void HRStation::Init(GameManager& newGame) {
  // Sets game, which Reset reads, so the base Init must come first.
  FacilityBuilding::Init(newGame, {FacilityType::HRStation, hrBuilding, hrConstruction, hrEmptyClick,
                                   CopyEnum::FACILITY_HR_BUILD_USE_GEMS});
  Reset();
}

// Starts with the free button hidden; the look follows from a purchase, not from the building's
// own progress.
void HRStation::Reset() {
  ShowFreeGacha(nullptr, {});
  SetBuildingUpgradeState(game->main->gameSupport->iapHandler->IsPurchased(IAPType::IAPOfflineEarning));
}

void HRStation::OnClick() {
  // The open feature decides, not ownership: while it is closed, a tap leads to the sign, which in
  // turn stays hidden for an owned building.
  if (!game->featureManager->IsFeatureUnlocked(Feature::SpecialManager)) return OnClickSignage();
  game->uiManager->ShowHrd();
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_buildingHR_tap);
}

void HRStation::SetBuildingUpgradeState(bool isUpgrade) {
  basicBuilding->SetActive(!isUpgrade);
  upgradedBuilding->SetActive(isUpgrade);
}

void HRStation::ShowBuilding(bool isShow) {
  FacilityBuilding::ShowBuilding(isShow);
  // The base leaves the construction object alone, so it is switched here as the opposite of the
  // house.
  hrConstruction->SetActive(!isShow);
}

// ---- free recruits

void HRStation::ShowFreeGacha(const char* picture, Callback<> onClick) {
  // A null picture hides the button, and the empty callback passed with it replaces the old
  // handler.
  ButtonFreeGacha->SetActive(picture);
  if (picture) iconFreeGacha->SetPicture(picture);
  ButtonFreeGacha->onClick.Set(std::move(onClick));
}

void HRStation::ShowFreeGoldGacha(bool isShow) {
  GachaManager* gacha = game->gachaManager.get();
  if (isShow) return ShowFreeGacha("icon_new_gacha_gold_world", {gacha, &GachaManager::RollFreeGoldGacha});
  // Hiding gold falls back to silver if one is available, rather than always hiding the button.
  ShowFreeSilverGacha(gacha->IsFreeSilverGachaAvailable());
}

void HRStation::ShowFreeSilverGacha(bool isShow) {
  GachaManager* gacha = game->gachaManager.get();
  // Gold takes over even when silver is to be hidden. The two methods cannot call each other
  // endlessly, since passing true ends in ShowFreeGacha at once.
  if (gacha->IsFreeGoldGachaAvailable()) return ShowFreeGoldGacha(true);
  if (!isShow) return ShowFreeGacha(nullptr, {});
  ShowFreeGacha("icon_new_gacha_silver_world", {gacha, &GachaManager::RollFreeSilverGacha});
}

void HRStation::SetToTutorial(bool tutorial) {
  // Drops the recruiting handler in both cases; after false the button has none until
  // ShowFreeGacha sets one.
  ButtonFreeGacha->onClick.Clear();
  if (tutorial) ButtonFreeGacha->onClick.Add({this, &HRStation::OnClick});
}
