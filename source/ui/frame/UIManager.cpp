#include "ui/UIManager.h"

#include "core/AssetManager.h"
#include "core/GameManager.h"
#include "core/Loaders.h"
#include "core/LoadingPanel.h"
#include "core/Main.h"
#include "core/TextUtil.h"
#include "core/UserData.h"
#include "core/Util.h"
#include "engine/Binder.h"
#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/Widget.h"
#include "framework/Say.h"
#include "ground/CounterItem.h"
#include "popups/PanelAssignManager.h"
#include "popups/PopupCandyMachine.h"
#include "popups/PopupCoffeeShop.h"
#include "popups/PopupConfirmRollGacha.h"
#include "popups/PopupDuplicateManager.h"
#include "popups/PopupElement.h"
#include "popups/PopupEventMilestone.h"
#include "popups/PopupEventResearch.h"
#include "popups/PopupExplorationResearch.h"
#include "popups/PopupGachaResult.h"
#include "popups/PopupGrandPrize.h"
#include "popups/PopupHrd.h"
#include "popups/PopupHrdItemDetail.h"
#include "popups/PopupInventory.h"
#include "popups/PopupLoadingSwitchWorld.h"
#include "popups/PopupMap.h"
#include "popups/PopupMissionEvent.h"
#include "popups/PopupOfflineEarning.h"
#include "popups/PopupPermanentUpgrade.h"
#include "popups/PopupPlanetProgress.h"
#include "popups/PopupResearchResult.h"
#include "popups/PopupSpacePortOpening.h"
#include "popups/PopupStaffPicker.h"
#include "popups/PopupVIP.h"
#include "popups/PopupVendingMachine.h"
#include "progression/BoosterManager.h"
#include "progression/EventWorldManager.h"
#include "services/PopupLoadData.h"
#include "services/PopupLoadDataConfirmation.h"
#include "services/PopupNoConnection.h"
#include "services/PopupPromo.h"
#include "services/PopupSetting.h"
#include "services/PopupStore.h"
#include "services/TrackingHandler.h"
#include "tutorial/TutorialUI.h"
#include "ui/EffectParticle.h"
#include "ui/HUD.h"
#include "ui/HUDEvent.h"
#include "ui/HUDNotifPlanetProgress.h"
#include "ui/InstantUpgradeInfoPopup.h"
#include "ui/MenuHandler.h"
#include "ui/PopupConfirm.h"
#include "ui/PopupLevelUp.h"
#include "ui/PopupLoading.h"
#include "ui/PopupNewCheckIn.h"
#include "ui/SplashScreen.h"
#include "ui/Toast.h"
#include "ui/UpgradeCounterPopupNew.h"
#include "ui/UpgradeRocketPopupNew.h"
#include "ui/UpgradeTransportPopupNew.h"

BIND(UIManager, Component, contentContainer, splashScreen, loadingPanel, popupLoading, hud, hudNotifPlanetProgress,
     menuHandler, popupUpgradeCounterNew, popupUpgradeTransportNew, popupUpgradeRocketNew, popupInstantUpgrade,
     popupConfirm, popupNewCheckIn, popupLevelUp, toast, tutorialUI, popupOfflineEarning, popupExplorationResearch,
     popupMap, popupLoadingSwitchWorld, popupSpacePortOpening, popupHrd, popupPermanentUpgrade, popupHrdItemDetail,
     panelAssignManager, popupResearchResult, popupDuplicateManager, popupElement, popupInventory, popupVIP,
     popupEventMilestone, popupCandyMachine, popupEventResearch, popupGrandPrize, popupCoffeeShop, popupPlanetProgress,
     popupVendingMachine, popupMission, popupMissionEvent, popupStaffPicker, popupGachaResult, popupConfirmRollGacha,
     popupStore, popupPromo, popupSetting, popupLoadData, popupLoadDataConfirmation, popupCloudLoadDataOffer,
     popupNoConnection, effectCoin, effectGem, effectElement, effectCandy, effectTicketTrain, effectTicketRocket,
     effectCoinEvent)

// ---- through the game's life

void UIManager::Init() {
  for (BaseUI* screen : std::initializer_list<BaseUI*>{menuHandler,
                                                       hud,
                                                       popupPlanetProgress,
                                                       popupOfflineEarning,
                                                       splashScreen,
                                                       tutorialUI,
                                                       popupMission,
                                                       popupMissionEvent,
                                                       popupStaffPicker,
                                                       popupPermanentUpgrade,
                                                       popupHrd,
                                                       popupHrdItemDetail,
                                                       panelAssignManager,
                                                       popupConfirmRollGacha,
                                                       popupGachaResult,
                                                       popupDuplicateManager,
                                                       popupMap,
                                                       popupEventMilestone,
                                                       popupCandyMachine,
                                                       popupLoadingSwitchWorld,
                                                       popupSpacePortOpening,
                                                       popupStore,
                                                       popupSetting,
                                                       popupLoadData,
                                                       popupLoadDataConfirmation,
                                                       popupCloudLoadDataOffer,
                                                       popupConfirm,
                                                       popupNoConnection,
                                                       toast,
                                                       popupNewCheckIn,
                                                       popupLoading,
                                                       popupResearchResult,
                                                       popupElement,
                                                       popupVIP,
                                                       popupEventResearch,
                                                       popupGrandPrize,
                                                       popupCoffeeShop,
                                                       popupLevelUp,
                                                       hudNotifPlanetProgress,
                                                       popupInstantUpgrade})
    screen->Init(*this);
  hud->HideAllNotification();
  hasInit = true;
}

void UIManager::LateInit() {
  hud->LateInit();
  popupUpgradeCounterNew->Init(*this);
  popupUpgradeTransportNew->Init(*this);
  popupPlanetProgress->LateInit();
  popupUpgradeRocketNew->Init(*this);
  popupMission->Reset();
  for (BaseUI* screen :
       std::initializer_list<BaseUI*>{popupStaffPicker, popupHrd, popupPermanentUpgrade, panelAssignManager})
    screen->LateInit();
  for (BaseUI* screen : std::initializer_list<BaseUI*>{popupExplorationResearch, popupInventory, popupPromo})
    screen->Init(*this);
  popupSetting->LateInit();
  popupVendingMachine->Init(*this);
  CloseAllPanels();
  for (auto& booster : game->boosterManager->GetActiveBoosterList()) ShowBoosterIcon(booster, true);
  RefreshFeature();
  OnWorldChange(false);
}

void UIManager::DoUpdate(float deltaTime) {
  for (BaseUI* screen : std::initializer_list<BaseUI*>{
           hud, popupOfflineEarning, popupConfirm, popupExplorationResearch, popupGachaResult, popupInventory, popupVIP,
           popupStaffPicker, popupHrd, popupEventMilestone, popupMissionEvent, popupCoffeeShop, popupVendingMachine,
           popupStore, popupInstantUpgrade})
    screen->DoUpdate(deltaTime);
}

void UIManager::OnWorldChange(bool isEventWorldRelated) {
  game->main->loaders->layouts.SetWorld(WorldIndex());
  for (BaseUI* screen : std::initializer_list<BaseUI*>{
           hud, menuHandler, popupUpgradeCounterNew, popupUpgradeTransportNew, popupUpgradeRocketNew,
           popupLoadingSwitchWorld, popupMission, popupOfflineEarning, panelAssignManager, popupPlanetProgress})
    screen->OnWorldChange();
  popupVIP->SetWorldSpecificSprite();
  if (!isEventWorldRelated) return;
  RefreshFeature();
  popupMission->Reset();
  effectCoins.fill(nullptr);  // the old ones end where they are; the new world has coins of its own
}

void UIManager::Reset(bool fromEvent) {
  for (BaseUI* screen :
       std::initializer_list<BaseUI*>{hud, popupHrd, popupStaffPicker, popupMap, popupPermanentUpgrade})
    screen->Reset();
  OnWorldChange(fromEvent);
  ShowHUDEvent(game->eventWorldManager->state);
}

void UIManager::splashScreenFadeOut() { splashScreen->FadeOut(); }

void UIManager::RefreshFeature() {
  hud->RefreshFeature();
  RefreshPanel();
}

void UIManager::RefreshPanel() {
  if (popupUpgradeCounterNew->isShowing) popupUpgradeCounterNew->RefreshAll();
  if (popupUpgradeTransportNew->isShowing) popupUpgradeTransportNew->RefreshAll();
  if (popupUpgradeRocketNew->isShowing) popupUpgradeRocketNew->RefreshAll();
}

// ---- colours of the world

// Colours are listed for Earth, Mars and the event; later worlds share the last.
int UIManager::WorldIndex() const {
  constexpr int kLast = 2;
  return std::min(game->userData->gameplayData->currentWorld, kLast);
}

Color UIManager::WorldColor(std::string_view name) const {
  return game->main->loaders->layouts.FindColor(name).value_or(Color());
}

// ---- station panels

std::array<Popup*, 3> UIManager::Panels() const {
  return {popupUpgradeCounterNew, popupUpgradeTransportNew, popupUpgradeRocketNew};
}

// A panel whose frame is leaving opens anew.
bool UIManager::IsOpen(const Popup& panel) const { return panel.isShowing && menuHandler->IsOpen(); }

void UIManager::ShowUpgradeCounterPopup(int index) {
  if (IsOpen(*popupUpgradeCounterNew)) return;
  CloseAllPanels();
  popupUpgradeCounterNew->ShowPopupAt(index, true);
  currentPanel = 0;
}

void UIManager::ShowUpgradeTransportPopup() {
  if (IsOpen(*popupUpgradeTransportNew)) return;
  CloseAllPanels();
  popupUpgradeTransportNew->ShowPopup();
  currentPanel = 1;
}

void UIManager::ShowUpgradeRocketPopup(int rocketIndex) {
  if (IsOpen(*popupUpgradeRocketNew)) return;
  CloseAllPanels();
  popupUpgradeRocketNew->ShowPopupAt(rocketIndex, true);
  currentPanel = 2;
}

void UIManager::CloseAllPanels() {
  arriving.Kill();
  for (Popup* panel : Panels()) panel->ClosePopup();
}

// The next panel slides in over the last one a moment later, from the side of its tab. A tab that is tapped meanwhile
// takes its place.
void UIManager::SlideToPanel(int index) {
  constexpr float kDelay = 0.2f;  // s
  if (index == currentPanel) return;
  const bool toRight = index > currentPanel;
  Popup &leaving = *Panels()[currentPanel], &coming = *Panels()[index];
  if (leaving.isShowing) toRight ? leaving.SlideOutLeft() : leaving.SlideOutRight();
  arriving.Kill();
  arriving = GetEngine().tweens.Call(kDelay, [this, &coming, toRight] {
    if (menuHandler->IsOpen()) toRight ? coming.SlideInRight() : coming.SlideInLeft();
  });

  const int behind = coming.object->SiblingIndex(), before = leaving.object->SiblingIndex();
  if (behind < before) {
    coming.object->SetSiblingIndex(before);
    leaving.object->SetSiblingIndex(behind);
  }
  currentPanel = index;
}

void UIManager::UpdateCounterRowLoadingAt(int index, bool loading) {
  popupUpgradeCounterNew->UpdateCooldownAt(index, loading);
}

void UIManager::UpdateTrainLoading(const std::shared_ptr<Timer>& timer, bool transporting) {
  popupUpgradeTransportNew->UpdateCooldown(timer, transporting);
}

void UIManager::UpdateRocketRowLoadingAt(int index, const std::shared_ptr<Timer>& timer, bool) {
  if (index == popupUpgradeRocketNew->rocketIndex) popupUpgradeRocketNew->UpdateCooldown(timer, true);
}

// ---- heads-up display

void UIManager::ShowCounterCheckInNotif(int index, bool show) { hud->ShowCounterNotifAt(index, show); }
void UIManager::ShowTrainNotification(bool isShow) { hud->ShowTrainNotification(isShow); }
void UIManager::ShowRocketNotification(int index, bool isShow) { hud->ShowRocketNotifAt(index, isShow); }
void UIManager::ShowBoosterIcon(const std::shared_ptr<BoosterItem>& booster, bool isShow) {
  hud->ShowBoosterNotifOf(booster, isShow);
}
void UIManager::ShowHUDEvent(EventWorldState eventWorldState) { hud->hudEvent->SetEventHUD(eventWorldState); }
void UIManager::ShowEventMilestoneNotif(bool show) { hud->hudEvent->ShowMilestoneNotif(show); }

// ---- windows

void UIManager::ShowOfflineEarningPopup(double offlineEarning, int64_t offlineTime, bool updateValueOnly) {
  popupOfflineEarning->ShowPopup(offlineEarning, offlineTime, updateValueOnly);
}
void UIManager::ShowEventOfflinePassengerPopup(int passengerCount) {
  popupOfflineEarning->ShowEventOfflinePassengers(passengerCount);
}
bool UIManager::IsPopupOfflineEarningShown() const { return popupOfflineEarning->isShowing; }

void UIManager::ShowStore(bool goToGem) {
  if (!popupStore->isShowing)
    popupStore->ShowPopup(goToGem, false);
  else if (goToGem)
    popupStore->ScrollToBottom();
  popupStore->object->MoveToFront();
}

void UIManager::ShowStoreAtElement() {
  if (!popupStore->isShowing) popupStore->ShowPopup(false, true);
}
void UIManager::ForceRefreshStore() { popupStore->RefreshStore(false); }

void UIManager::RefreshButtonGachaLayout() {
  popupHrd->RefreshButtonGachaLayout();
  popupStaffPicker->RefreshButtonGachaLayout();
}

void UIManager::ShowSetting() {
  if (game->IS_ON_TUTORIAL()) return;
  ++GamePlayData(*game).user_ui_setting;
  popupSetting->ShowPopup();
}

void UIManager::ShowExplorationResearch(bool isShowResearchPage, const ResearchItem* item) {
  popupExplorationResearch->ShowPopup(isShowResearchPage, item);
}
void UIManager::ShowMap() { popupMap->ShowPopup(); }
void UIManager::ShowResearchResult(const ResearchItem& item, Callback<> onClose) {
  popupResearchResult->Show(item, std::move(onClose));
}
void UIManager::ShowPopupVIP(const std::string& source) {
  if (!popupVIP->isShowing) popupVIP->ShowPopup(source);
}
void UIManager::ShowPopupEventResearch(const ResearchItem* item) { popupEventResearch->ShowPopup(item); }

void UIManager::ShowPopupEventMilestone() {
  if (popupEventMilestone->isShowing) return;
  ++GamePlayData(*game).user_ui_event_rewardPage;
  popupEventMilestone->ShowPopup();
}

void UIManager::ShowPopupGrandPrize(int value) { popupGrandPrize->ShowPopup(value); }
void UIManager::SetEventDailyMissionGroup() { popupMissionEvent->SetDailyMissionGroup(); }
void UIManager::ShowPopupEarningMultiplier() { popupCoffeeShop->ShowPopup(); }

void UIManager::ShowNewCheckInPopup(const CounterItem& counter, Callback<> onClose) {
  const std::string price = Util::CurrencyToString(counter.ticketPrice);
  popupNewCheckIn->Show(counter.name,
                        Format("Ticket Price: {0}", TextUtil::Coin2Formatter(price, game->IS_IN_EVENT_WORLD)),
                        game->assetManager->GetPlanetIcon(counter.planetID), std::move(onClose));
}

void UIManager::ShowConfirmDialog(const std::string& message, const std::string& sprite, Callback<> onConfirm,
                                  const std::string& onButtonSprite, const std::string& onButtonText,
                                  bool showButtonClose, bool withAds, Callback<> onUpdate) {
  popupConfirm->Show({message, sprite, std::move(onConfirm), onButtonSprite, onButtonText, showButtonClose, withAds,
                      std::move(onUpdate)});
}

void UIManager::ShowPopupSomethingWrong() {
  if (!hasInit) return;
  const auto nothing = [] {};
  ShowConfirmDialog(Say(CopyEnum::ERROR_POPUP_DESC), "image_warning", nothing, {}, "Report");
}

void UIManager::ShowLoading(bool show, const std::string& source) {
  Log::Message(Format("Ferro: {0} Loading Popup from {1}", show ? "Show" : "Hide", source));
  show ? popupLoading->Show() : popupLoading->Hide();
}
