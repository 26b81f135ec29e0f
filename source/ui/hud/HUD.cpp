/*
 * Runs the heads-up display: it wires the buttons to their windows, counts the taps and shows
 * which features are open. Init sets up taps and the money and gem listeners, LateInit draws the
 * first full state and adds the stone listener, and Reset draws again for replaced data without
 * adding any listener. RefreshFeature decides most buttons from the unlocked features, the
 * finished tutorial steps and the current world. Tap handlers go through `uiManager`, and several
 * read a sign on their own button to choose which counter to raise.
 */
#include "ui/hud/HUD.h"

#include "core/data/AssetManager.h"
#include "core/data/ColorConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/util/AlterUtility.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "ground/scene/AirportStation.h"
#include "popups/boosts/PopupPermanentUpgrade.h"
#include "popups/missions/PopupMission.h"
#include "popups/worlds/PopupPlanetProgress.h"
#include "progression/InventoryManager.h"
#include "progression/missions/MissionManager.h"
#include "progression/research/ExplorationManager.h"
#include "services/analytics/UsageCounts.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/EffectParticle.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUDEvent.h"
#include "ui/hud/HudNotifQueue.h"
#include "ui/hud/OverlayNotification.h"

// Init uses the widgets named here without null checks, so binding has to be done before it runs.
BIND(HUD, BaseUI, moneyHUD, gemHUD, redGemHud, greenGemHud, blueGemHud, yellowGemHud, moneyPerSecHUD, coffeeTitleText,
     coffeeMultiplierText, coffeeMultiplierTimerText, buttonAirportLevelTextLevel, buttonStoreFreeText,
     expeditionNotificationText, buttonCoffee, buttonGem, buttonSetting, buttonMap, buttonPermanentBooster,
     buttonExplorationResearch, buttonHrd, buttonAirportLevel, buttonStoreFree, buttonEventResearch,
     buttonExplorationNotif, coffeeBuffIndicator, buttonGemImage, buttonAirportLevelImagePlanet, coffeeBarItem,
     coffeeProgressBar, elementsContainerHUD, moneyPerSecLayout, coffeInActive, coffeeMultiplier, iconCoffeeX3,
     buttonMapIcon, buttonMapIconLocked, buttonMapLocked1, buttonMapLocked2, buttonMapNotifRed, buttonMapNotifYellow,
     buttonPermanentBoosterIcon, buttonPermanentBoosterIconLocked, buttonPermanentBoosterLocked1,
     buttonPermanentBoosterLocked2, buttonPermanentBoosterAnim1, buttonPermanentBoosterAnim2,
     buttonPermanentBoosterFreeNotif, buttonExplorationResearchIcon, buttonExplorationResearchIconLocked,
     buttonExplorationLocked1, buttonExplorationLocked2, buttonExplorationResearchNotif, buttonHrdIcon,
     buttonHrdIconLocked, buttonHrdLocked1, buttonHrdLocked2, buttonHrdNotif, buttonAirportLevelNotif,
     buttonAirportLevelAlertBackground, buttonEventResearchNotif, contentBoosterHUD, worldHUD, notices,
     buttonExplorationNotifAnim, coffeeSparkEffect, hudEvent, hudNotifQueue, buttonInbox, buttonInventory,
     buttonMission, buttonMissionNotif, trainNotification, cashTruckNotification, vipNotification,
     expeditionNotification, sparePartTrainNotification, sparePartRocketNotification, collectCandyNotification,
     hrNotification, researchNotification, iapPackNotification, iapPack2Notification, iapPackMarsNotification,
     iapPackEventNotification, counterNotificationTemplate, rocketNotificationTemplate, boosterIconTemplate,
     spriteMissionWarning, spriteMissionComplete, coffeeGreen, coffeeYellow, missionColors)

// ---- through the game's life

void HUD::Init(UIManager& root) {
  // Has to come first: the lines below use `game` and put `uiManager` into the callback of
  // `buttonSetting`, and nothing in this method sets either of them.
  BaseUI::Init(root);
  // Listeners are added here and, for stones, in LateInit, each of which is meant to run once.
  // Reset leaves them alone, since a second Add would register the same handler again.
  game->activityManager->onUpdateVisualMoney.Add({this, &HUD::UpdateMoney});
  game->activityManager->onUpdateGem.Add({this, &HUD::UpdateGem});
  hudNotifQueue->Init();

  buttonGem->onClick.Set({this, &HUD::ButtonGemPressed});
  buttonSetting->onClick.Set({uiManager, &UIManager::ShowSetting});
  buttonCoffee->onClick.Set({this, &HUD::ButtonCoffeeShopPressed});
  buttonMap->onClick.Set({this, &HUD::ButtonMapPressed});
  buttonPermanentBooster->onClick.Set({this, &HUD::ButtonPermanentBoosterPressed});
  buttonExplorationResearch->onClick.Set({this, &HUD::ButtonResearchPressed});
  buttonExplorationNotif->onClick.Set({this, &HUD::ButtonExplorationNotifPressed});
  buttonHrd->onClick.Set({this, &HUD::ButtonHrdPressed});
  buttonAirportLevel->onClick.Set({this, &HUD::OnButtonAirportLevelPressed});
  buttonStoreFree->onClick.Set({this, &HUD::ButtonDailyRewardPressed});
  buttonEventResearch->onClick.Set({this, &HUD::ButtonEventResearchClick});
  buttonInventory->Init({this, &HUD::ButtonInventoryPressed});
  buttonInbox->Init({this, &HUD::ButtonInboxPressed});
  buttonMission->Init({this, &HUD::ButtonMissionPressed});
  buttonMissionNotif->Init({this, &HUD::ButtonMissionPressed});
  vipNotification->Init({this, &HUD::ButtonVIPPressed});

  InitPacks();
  for (const SideNotice& side : SideNotices()) LeadTo(side);
  for (OverlayNotification* hidden : {buttonInbox, iapPackNotification, iapPack2Notification, iapPackMarsNotification,
                                      iapPackEventNotification, buttonMissionNotif})
    hidden->ShowNotification(false);
  for (OverlayNotification* still : {buttonMission, buttonMissionNotif, buttonInventory}) still->SetEnableClick(false);

  const PlayerData& player = *game->userData->gameplayData;
  // A first state only. RefreshFeature, which LateInit calls, decides again by another rule: it
  // wants the FreeGems step as well as the store, or `earlyDisplayInvenHud`, and doesn't look at
  // `giveUpdateGems`.
  buttonGem->SetActive(game->featureManager->IsFeatureUnlocked(Feature::Store) || player.giveUpdateGems);
  lastMoneyValue = player.currentMoney;
  coffeeTitleText->SetText(Say(CopyEnum::HUD_COFFEETIME_AVAILABLE_1));
  buttonStoreFreeText->SetText(Say(CopyEnum::HUD_FREEGIFT));
  coffeeProgressBar->SetValue(0);
  hudEvent->Init(root);
  // Set last, so that whoever reads the flag finds all the wiring above in place.
  hasInit = true;
}

void HUD::LateInit() {
  RefreshFeature();
  CheckButtonHrdNotif();
  CheckButtonExplorationNotifActive();
  RefreshButtonMapYellowNotif();
  RefreshPermanentBoosterNotif();
  ShowInventoryAlert(game->inventoryManager->GetItemCount());
  // RefreshFeature of the HUD makes no call to the station itself, so LateInit and Reset each pass
  // the refresh on.
  game->airportStation->RefreshFeature();
  ShowIAPPackNotification(true);
  RefreshOwnedStoneText();
  // Added only after the stones have been drawn once by the line before the listener. Reset calls
  // OnUpdateStone by hand instead, because the listener is still there.
  game->activityManager->onUpdateStone.Add({this, &HUD::OnUpdateStone});
  RefreshAirportLevelLayout();
  RefreshAirportLevelNotif();
}

// Draws everything again from the new player data. It also takes down the red sign on the map,
// which may stem from the data before.
void HUD::Reset() {
  ToggleButtonSetting(true);  // the guide may have hidden it from the player before
  RefreshFeature();
  CheckButtonHrdNotif();
  CheckButtonExplorationNotifActive();
  HideButtonMapNotifRed();
  ShowInventoryAlert(game->inventoryManager->GetItemCount());
  game->airportStation->RefreshFeature();
  ShowIAPPackNotification(true);
  RefreshAirportLevelLayout();
  RefreshAirportLevelNotif();
  OnUpdateStone();
}

void HUD::OnWorldChange() {
  constexpr float kBoosterY = -237, kBoosterYInEvent = -360;
  const bool inEvent = game->IS_IN_EVENT_WORLD;
  game->activityManager->ResetHUDMoney();
  // Called by hand with the present amount, since a change of world need not change the gems and
  // so might not wake the listener.
  UpdateGem(game->userData->gameplayData->currentGems);
  RefreshButtonMapYellowNotif();
  coffeeBuffIndicator->SetActive(false);
  // `worldHUD` and the event's research button exclude each other: exactly one of them is on after
  // this.
  worldHUD->SetActive(!inEvent);
  buttonEventResearch->SetActive(inEvent);
  CheckButtonExplorationNotifActive();
  ToggleResearchNotif();
  RefreshAirportLevelLayout();
  RefreshAirportLevelNotif();
  HandleIAPPackNotification();
  // Only the height changes: the boosters go from -237 to -360 in the event, a shift of 123
  // pixels, and back again on leaving it.
  AlterUtility::ReplaceAnchorY(*contentBoosterHUD, inEvent ? kBoosterYInEvent : kBoosterY);
}

// ---- buttons of what is open

void HUD::RefreshFeature() {
  // Works everything out afresh from the current state, so it can be called again whenever a
  // feature opens or a tutorial step ends.
  PlayerData& player = *game->userData->gameplayData;
  const auto isOpen = [this](Feature::Type feature) { return game->featureManager->IsFeatureUnlocked(feature); };
  const auto isDone = [this](TutorialEvent step) { return game->tutorialManager->IsDone(step); };

  // Gives the gem button three states. With the store open and FreeGems done, it is shown and can
  // be tapped; with only `earlyDisplayInvenHud`, it is shown with the other picture but takes no
  // taps; with neither, it is hidden.
  const bool sellsGems = isOpen(Feature::Store) && isDone(TutorialEvent::FreeGems);
  buttonGem->SetActive(sellsGems || player.earlyDisplayInvenHud);
  buttonGem->SetInteractable(sellsGems);
  buttonGemImage->SetPicture(game->assetManager->GetHUDGemImage(sellsGems));
  buttonCoffee->SetActive(isOpen(Feature::FreeCoffee) && isDone(TutorialEvent::FirstCoffeeTime));
  // Unlike the gem button, the early flag isn't enough here. It only stands in for
  // Feature::IapPack, and Feature::Inventory is needed either way.
  buttonInventory->ShowNotification(isOpen(Feature::Inventory) &&
                                    (isOpen(Feature::IapPack) || player.earlyDisplayInvenHud));
  // The event has new missions every day, also for whoever is through with the list.
  buttonMission->ShowNotification(
      isOpen(Feature::Mission) &&
      (game->IS_IN_EVENT_WORLD || !game->missionManager->currActiveMissionDataList.empty()));

  const bool systemComplete = isDone(TutorialEvent::SystemComplete);
  const bool upgrades = isOpen(Feature::IapPack);
  // Four buttons under one rule: SystemComplete makes them appear, and their own condition makes
  // them usable. With SystemComplete done but Feature::IapPack closed, the permanent booster is
  // visible, takes no taps and wears its locked icon and both marks. A further button of this kind
  // needs just one more row. The four widgets of a row have the same type, so the compiler won't
  // notice if two of them are swapped.
  const struct {
    Button* button;
    Widget *icon, *lockedIcon, *locked1, *locked2;
    bool usable;
  } lockable[] = {
      {buttonMap, buttonMapIcon, buttonMapIconLocked, buttonMapLocked1, buttonMapLocked2,
       isDone(TutorialEvent::ZentaraGoal)},
      {buttonPermanentBooster, buttonPermanentBoosterIcon, buttonPermanentBoosterIconLocked,
       buttonPermanentBoosterLocked1, buttonPermanentBoosterLocked2, upgrades},
      {buttonExplorationResearch, buttonExplorationResearchIcon, buttonExplorationResearchIconLocked,
       buttonExplorationLocked1, buttonExplorationLocked2, isOpen(Feature::Exploration) || isOpen(Feature::Research)},
      {buttonHrd, buttonHrdIcon, buttonHrdIconLocked, buttonHrdLocked1, buttonHrdLocked2,
       isOpen(Feature::SpecialManager) && isDone(TutorialEvent::FirstStaffManager)},
  };
  for (auto& [button, icon, lockedIcon, locked1, locked2, usable] : lockable) {
    button->SetActive(systemComplete);
    button->SetInteractable(usable);
    icon->SetActive(usable);
    for (Widget* mark : {lockedIcon, locked1, locked2}) mark->SetActive(!usable);
  }
  // The sparkles follow Feature::IapPack alone and not SystemComplete, unlike the button they
  // belong to.
  for (Widget* sparkle : {buttonPermanentBoosterAnim1, buttonPermanentBoosterAnim2}) sparkle->SetActive(upgrades);
  buttonAirportLevel->SetActive(systemComplete);
  // Before SystemComplete the notice isn't hidden but left as it was. After that it needs a
  // finished exploration, the open feature and a world outside the event.
  if (systemComplete)
    buttonExplorationNotif->SetActive(game->explorationManager->HasFinishedExploration() &&
                                      isOpen(Feature::Exploration) && !game->IS_IN_EVENT_WORLD);

  ShowStones();
  ToggleResearchNotif();
  RefreshFreeStoreNotif();
}

// ---- taps

using Counts = TrackingDataGamePlay;

// Of gives back the counter itself, not its value, so ++ raises the stored number. Both sides of
// the choice have to be such references of one type, or the ++ wouldn't compile. Of is handed two
// counters and picks between them; handlers with a single counter pass just one.
void HUD::ButtonGemPressed() {
  ++(game->IS_IN_EVENT_WORLD ? GamePlayData(*game).user_ui_event_store
                             : UsageCounts::Of(*game, &Counts::user_ui_storeHUD, &Counts::user_world2_ui_storeHUD));
  uiManager->ShowStore(true);
}

void HUD::ButtonCoffeeShopPressed() {
  // The active or inactive look is read before the window opens, so the count tells what the
  // player tapped on.
  auto& counted = GamePlayData(*game);
  ++(coffeInActive->IsActive() ? counted.user_ui_coffeeVideoHUD_nonactive : counted.user_ui_coffeeVideoHUD_active);
  uiManager->ShowPopupEarningMultiplier();
}

void HUD::ButtonMapPressed() {
  // Read before ShowMap, so that the count holds the signs as the player saw them, whatever
  // opening the map does to them. Each tap raises two counters: the total, and one of four by
  // world and sign.
  const bool withSign = buttonMapNotifRed->IsActive() || buttonMapNotifYellow->IsActive();
  uiManager->ShowMap();
  ++GamePlayData(*game).user_ui_map;
  ++(withSign ? UsageCounts::Of(*game, &Counts::user_ui_enter_earth_sign, &Counts::user_ui_enter_mars_sign)
              : UsageCounts::Of(*game, &Counts::user_ui_enter_earth_noSign, &Counts::user_ui_enter_mars_noSign));
}

void HUD::ButtonPermanentBoosterPressed() {
  uiManager->popupPermanentUpgrade->ShowPopup();
  ++GamePlayData(*game).user_permanentUpgrade_HUD;
}

void HUD::ButtonResearchPressed() {
  // While the guide runs, the tap is dropped before it is counted. ButtonMissionPressed does the
  // same.
  if (game->tutorialManager->running) return;
  ++UsageCounts::Of(*game, &Counts::user_ui_tapScFromHUD);
  // The button is usable with either Exploration or Research open. With only Research open the
  // argument is true and the research page comes up; once Exploration is open it is false.
  uiManager->ShowExplorationResearch(!game->featureManager->IsFeatureUnlocked(Feature::Exploration));
}

void HUD::ButtonExplorationNotifPressed() {
  ++UsageCounts::Of(*game, &Counts::user_ui_explorationFinish_tapFromHUD);
  // No need to ask for the feature here: RefreshFeature shows this notice only while
  // Feature::Exploration is open.
  uiManager->ShowExplorationResearch(false);
}

void HUD::ButtonHrdPressed() {
  ++UsageCounts::Of(*game, &Counts::user_ui_tapManagerFromHUD);
  uiManager->ShowHrd();
}

void HUD::OnButtonAirportLevelPressed() {
  auto& counted = GamePlayData(*game);
  ++(buttonAirportLevelNotif->IsActive() ? counted.user_ui_port_indicator : counted.user_ui_port_nonindicator);
  uiManager->popupPlanetProgress->ShowPopup();
}

void HUD::ButtonDailyRewardPressed() {
  ++GamePlayData(*game).user_tapOffer_freeRewardStore_hud;
  uiManager->ShowStore(false);
}

// A wrapper is needed because ShowPopupEventResearch has a parameter. Its default isn't part of a
// pointer to the method, so it can't be bound to the button directly as ShowSetting is.
void HUD::ButtonEventResearchClick() { uiManager->ShowPopupEventResearch(); }
void HUD::ButtonInboxPressed() { ShowInboxAlert(0); }

void HUD::ButtonInventoryPressed() {
  ++UsageCounts::Of(*game, &Counts::user_inventory_tapButton);
  uiManager->ShowInventoryPopup();
  buttonInventory->SetImageRootColor(ColorConfig::NOTIFICATION_GREEN);
  // Cleared only after ShowInventoryPopup, so the window can still read the flag while it opens.
  // The green root colour goes with it.
  game->inventoryManager->hasNewInventory = false;
}

// Serves both `buttonMission` and `buttonMissionNotif`. The notice is hidden after either tap, as
// the list it points to is then open.
void HUD::ButtonMissionPressed() {
  if (game->tutorialManager->running) return;
  uiManager->MissionList().ShowPopup();
  buttonMissionNotif->ShowNotification(false);
  // Read after ShowPopup, so it reflects the alert as the window has left it, unlike the signs in
  // ButtonMapPressed. Without an alert `isComplete` is false, and the tap counts as
  // tapNonChecklist.
  const bool isAlert = buttonMission->IsShowAlert();
  const bool isComplete = isAlert && buttonMission->IsCurrentAlertUseThisSprite(spriteMissionComplete);
  ++UsageCounts::Of(*game, isComplete ? &Counts::user_mission_tapChecklist : &Counts::user_mission_tapNonChecklist);
  // Only the warning goes away with a tap. An alert with the sprite for completion stays on the
  // button, as does one with any other sprite.
  if (isAlert && buttonMission->IsCurrentAlertUseThisSprite(spriteMissionWarning)) ShowMissionAlert(false);
}
