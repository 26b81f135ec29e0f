/*
 * Holds the screens of the interface and passes the game's calls on to them. Init prepares a fixed
 * list of them, LateInit the station panels and the windows that are left, and DoUpdate drives
 * those that need each frame; OnWorldChange and Reset bring them in line with a new world. The
 * three station panels share currentPanel and the pending tween arriving, which decide the
 * direction of a slide and the panel that comes next. Other methods open windows, and several of
 * them do nothing while their window shows.
 */
#include "ui/frame/UIManager.h"

#include "core/data/AssetManager.h"
#include "core/download/LoadingPanel.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/Loaders.h"
#include "core/startup/Main.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "engine/base/Log.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "framework/copy/Say.h"
#include "ground/hall/CounterItem.h"
#include "popups/boosts/PopupCoffeeShop.h"
#include "popups/boosts/PopupInventory.h"
#include "popups/boosts/PopupPermanentUpgrade.h"
#include "popups/boosts/PopupVendingMachine.h"
#include "popups/managers/PanelAssignManager.h"
#include "popups/managers/PopupConfirmRollGacha.h"
#include "popups/managers/PopupDuplicateManager.h"
#include "popups/managers/PopupGachaResult.h"
#include "popups/managers/PopupHrd.h"
#include "popups/managers/PopupHrdItemDetail.h"
#include "popups/managers/PopupStaffPicker.h"
#include "popups/managers/PopupVIP.h"
#include "popups/missions/PopupCandyMachine.h"
#include "popups/missions/PopupEventMilestone.h"
#include "popups/missions/PopupGrandPrize.h"
#include "popups/missions/PopupMissionEvent.h"
#include "popups/offline/PopupOfflineEarning.h"
#include "popups/research/PopupElement.h"
#include "popups/research/PopupEventResearch.h"
#include "popups/research/PopupExplorationResearch.h"
#include "popups/research/PopupResearchResult.h"
#include "popups/worlds/PopupLoadingSwitchWorld.h"
#include "popups/worlds/PopupMap.h"
#include "popups/worlds/PopupPlanetProgress.h"
#include "popups/worlds/PopupSpacePortOpening.h"
#include "progression/event/EventWorldManager.h"
#include "progression/modifiers/BoosterManager.h"
#include "services/account/PopupCloudLoadDataOffer.h"
#include "services/account/PopupLoadData.h"
#include "services/account/PopupLoadDataConfirmation.h"
#include "services/account/PopupNoConnection.h"
#include "services/account/PopupSetting.h"
#include "services/analytics/TrackingHandler.h"
#include "services/store/PopupPromo.h"
#include "services/store/PopupStore.h"
#include "tutorial/TutorialUI.h"
#include "ui/frame/EffectParticle.h"
#include "ui/frame/MenuHandler.h"
#include "ui/frame/PopupConfirm.h"
#include "ui/frame/PopupLoading.h"
#include "ui/frame/SplashScreen.h"
#include "ui/frame/Toast.h"
#include "ui/hud/HUD.h"
#include "ui/hud/HUDEvent.h"
#include "ui/hud/HUDNotifPlanetProgress.h"
#include "ui/panels/InstantUpgradeInfoPopup.h"
#include "ui/panels/PopupLevelUp.h"
#include "ui/panels/PopupNewCheckIn.h"
#include "ui/panels/UpgradeCounterPopupNew.h"
#include "ui/panels/UpgradeRocketPopupNew.h"
#include "ui/panels/UpgradeTransportPopupNew.h"

BIND(UIManager, Component, splashScreen, loadingPanel, popupLoading, hud, hudNotifPlanetProgress, menuHandler,
     popupUpgradeCounterNew, popupUpgradeTransportNew, popupUpgradeRocketNew, popupInstantUpgrade, popupConfirm,
     popupNewCheckIn, popupLevelUp, toast, tutorialUI, popupOfflineEarning, popupExplorationResearch, popupMap,
     popupLoadingSwitchWorld, popupSpacePortOpening, popupHrd, popupPermanentUpgrade, popupHrdItemDetail,
     panelAssignManager, popupResearchResult, popupDuplicateManager, popupElement, popupInventory, popupVIP,
     popupEventMilestone, popupCandyMachine, popupEventResearch, popupGrandPrize, popupCoffeeShop, popupPlanetProgress,
     popupVendingMachine, popupMission, popupMissionEvent, popupStaffPicker, popupGachaResult, popupConfirmRollGacha,
     popupStore, popupPromo, popupSetting, popupLoadData, popupLoadDataConfirmation, popupCloudLoadDataOffer,
     popupNoConnection, effectCoin, effectGem, effectElement, effectCandy, effectTicketTrain, effectTicketRocket,
     effectCoinEvent)

// ---- through the game's life

void UIManager::Init() {
  // The order of the list is the order of Init. The station panels are left out here, as LateInit
  // prepares them by name; a Popup missing from both is caught by the loop over fields there.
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
  // Set last: ShowPopupSomethingWrong reads it to know that popupConfirm has been through its
  // Init.
  hasInit = true;
}

void UIManager::LateInit() {
  hud->LateInit();
  popupUpgradeCounterNew->Init(*this);
  popupUpgradeTransportNew->Init(*this);
  popupPlanetProgress->LateInit();
  popupUpgradeRocketNew->Init(*this);
  // MissionList picks by IS_IN_EVENT_WORLD, so that has to be settled before LateInit runs.
  MissionList().Reset();
  for (BaseUI* screen :
       std::initializer_list<BaseUI*>{popupStaffPicker, popupHrd, popupPermanentUpgrade, panelAssignManager})
    screen->LateInit();
  // A null uiManager is taken as the mark of a window that has had no Init, so one prepared
  // earlier is not prepared twice.
  for (auto& field : fields)  // all that can wait until now
    if (auto* window = field.object->Get<Popup>(); window && !window->uiManager) window->Init(*this);
  popupLoadData->LateInit();
  popupSetting->LateInit();
  // Comes after the loop, when each station panel has had its Init.
  CloseAllPanels();
  // Boosters that are already active at this point get their icons here.
  for (auto& booster : game->boosterManager->GetActiveBoosterList()) ShowBoosterIcon(booster, true);
  RefreshFeature();
  // False, as the features were refreshed and the missions reset a few steps above; only the
  // colours and the screens are left to do.
  OnWorldChange(false);
}

void UIManager::DoUpdate(float deltaTime) {
  // Called whether or not the screen shows. A screen that needs each frame has to be in this list;
  // the others get no DoUpdate from here.
  for (BaseUI* screen : std::initializer_list<BaseUI*>{
           hud, popupOfflineEarning, popupConfirm, popupExplorationResearch, popupGachaResult, popupInventory, popupVIP,
           popupStaffPicker, popupHrd, popupEventMilestone, popupMissionEvent, popupCandyMachine, popupCoffeeShop,
           popupVendingMachine, popupStore, popupInstantUpgrade})
    screen->DoUpdate(deltaTime);
}

// Colours are listed for Earth, Mars and the event; later worlds share the last.
static int ColorsOf(int world) {
  constexpr int kLast = 2;
  return std::min(world, kLast);
}

void UIManager::OnWorldChange(bool isEventWorldRelated) {
  // Comes before the screens are told, so that a colour they ask for through WorldColor is already
  // one of the new world.
  game->main->loaders->layouts.SetWorld(ColorsOf(game->userData->gameplayData->currentWorld));
  for (BaseUI* screen : std::initializer_list<BaseUI*>{
           hud, menuHandler, popupUpgradeCounterNew, popupUpgradeTransportNew, popupUpgradeRocketNew,
           popupLoadingSwitchWorld, popupMission, popupOfflineEarning, panelAssignManager, popupPlanetProgress})
    screen->OnWorldChange();
  popupVIP->SetWorldSpecificSprite();
  // The rest is for changes that concern the event world, where MissionList and the coin model
  // differ.
  if (!isEventWorldRelated) return;
  RefreshFeature();
  MissionList().Reset();
  // Take reuses a filled slot whatever model it was copied from. Emptying the slots makes TakeCoin
  // copy the model of the new world; each is set to null before its effect is destroyed, so none
  // is left pointing at it.
  for (EffectParticle*& coins : effectCoins)  // the new world has coins of its own
    if (coins) std::exchange(coins, nullptr)->object->Destroy();
}

void UIManager::Reset(bool fromEvent) {
  // The screens are reset before OnWorldChange, so that what it sets up is not undone again. The
  // event display follows last, and refreshes the store if that is open.
  for (BaseUI* screen :
       std::initializer_list<BaseUI*>{hud, popupHrd, popupStaffPicker, popupGachaResult, popupDuplicateManager,
                                      popupMap, popupPermanentUpgrade, popupSetting})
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
  // A panel that is not showing is skipped, so whatever opens it has to bring it up to date.
  if (popupUpgradeCounterNew->isShowing) popupUpgradeCounterNew->RefreshAll();
  if (popupUpgradeTransportNew->isShowing) popupUpgradeTransportNew->RefreshAll();
  if (popupUpgradeRocketNew->isShowing) popupUpgradeRocketNew->RefreshAll();
}

// ---- colours of the world

Color UIManager::WorldColor(std::string_view name) const {
  // The layouts answer for the world last given to SetWorld; an unknown name gives a default
  // Color.
  return game->main->loaders->layouts.FindColor(name).value_or(Color());
}
Color UIManager::WorldColorLighter(int world) const {
  // Asks for a given world instead of the present one; ColorsOf turns world 4 into 2, the last
  // that has colours.
  return game->main->loaders->layouts.FindColor("lighter", ColorsOf(world)).value_or(Color());
}

// ---- station panels

std::array<Popup*, 3> UIManager::Panels() const {
  // The order is the meaning of currentPanel: 0 counter, 1 transport, 2 rocket. SlideToPanel and
  // the three methods that open a panel depend on it.
  return {popupUpgradeCounterNew, popupUpgradeTransportNew, popupUpgradeRocketNew};
}

// A panel whose frame is leaving opens anew.
bool UIManager::IsOpen(const Popup& panel) const { return panel.isShowing && menuHandler->IsOpen(); }

void UIManager::ShowUpgradeCounterPopup(int index) {
  // An open panel is left as it is, and index is not looked at.
  if (IsOpen(*popupUpgradeCounterNew)) return;
  // Also drops a panel that is still on its way, which would otherwise slide in over this one.
  CloseAllPanels();
  popupUpgradeCounterNew->ShowPopupAt(index, true);
  // Needed by SlideToPanel, which compares the next tab with it.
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
  // Kill drops the waiting call, so no panel arrives after all have been closed. currentPanel
  // keeps its value.
  arriving.Kill();
  for (Popup* panel : Panels()) panel->ClosePopup();
}

// The next panel slides in over the last one a moment later, from the side of its tab. A tab that is tapped meanwhile
// takes its place.
void UIManager::SlideToPanel(int index) {
  constexpr float kDelay = 0.2f;  // s
  if (index == currentPanel) return;
  const bool toRight = index > currentPanel;
  // The index must be 0 to 2. The references are to the panels themselves, not to the temporary
  // arrays, so the call below can use coming after this method has returned.
  Popup &leaving = *Panels()[currentPanel], &coming = *Panels()[index];
  // Tapping from 0 to 1 and at once to 2 finds panel 1 not yet shown: nothing slides out for it,
  // and its arrival is dropped below.
  if (leaving.isShowing) toRight ? leaving.SlideOutLeft() : leaving.SlideOutRight();
  arriving.Kill();
  arriving = GetEngine().tweens.Call(kDelay, [this, &coming, toRight] {
    // Asked when the delay is over: the frame may have been closed meanwhile, and then no panel
    // comes.
    if (menuHandler->IsOpen()) toRight ? coming.SlideInRight() : coming.SlideInLeft();
  });
  // Changed at once, before the panel arrives, so that a quick next tap is measured from this one.
  currentPanel = index;
}

void UIManager::UpdateCounterRowLoadingAt(int index, bool loading) {
  popupUpgradeCounterNew->UpdateCooldownAt(index, loading);
}

void UIManager::UpdateTrainLoading(const std::shared_ptr<Timer>& timer) {
  popupUpgradeTransportNew->UpdateCooldown(timer);
}

void UIManager::UpdateRocketRowLoadingAt(int index, const std::shared_ptr<Timer>& timer) {
  // The panel shows one rocket at a time, and a timer for another must not overwrite it: with
  // rocket 1 shown, a call for 2 does nothing.
  if (index == popupUpgradeRocketNew->rocketIndex) popupUpgradeRocketNew->UpdateCooldown(timer);
}

// ---- heads-up display

void UIManager::ShowCounterCheckInNotif(int index, bool show) { hud->ShowCounterNotifAt(index, show); }
void UIManager::ShowTrainNotification(bool isShow) { hud->ShowTrainNotification(isShow); }
void UIManager::ShowRocketNotification(int index, bool isShow) { hud->ShowRocketNotifAt(index, isShow); }
void UIManager::ShowBoosterIcon(const std::shared_ptr<BoosterItem>& booster, bool isShow) {
  hud->ShowBoosterNotifOf(booster, isShow);
}
void UIManager::ShowHUDEvent(EventWorldState eventWorldState) {
  hud->hudEvent->SetEventHUD(eventWorldState);
  if (popupStore->isShowing) ForceRefreshStore();  // which sells the event's packs
}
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
  // An open store is not opened anew; it scrolls when goToGem is set and otherwise stays where it
  // is. Either way it ends up in front.
  if (!popupStore->isShowing)
    popupStore->ShowPopup(goToGem, false);
  else if (goToGem)
    popupStore->ScrollToBottom();
  popupStore->object->MoveToFront();
}

void UIManager::ShowStoreAtElement() {
  if (!popupStore->isShowing) popupStore->ShowPopup(false, true);
}
void UIManager::ForceRefreshStore() { popupStore->RefreshStore(); }

void UIManager::ShowHrd() { popupHrd->ShowPopup(); }

void UIManager::RefreshButtonGachaLayout() {
  popupHrd->RefreshButtonGachaLayout();
  popupStaffPicker->RefreshButtonGachaLayout();
  hud->CheckButtonHrdNotif();
}

void UIManager::ShowSetting() {
  // The check comes before the count, so a call during the tutorial is not counted.
  if (game->IS_ON_TUTORIAL()) return;
  ++GamePlayData(*game).user_ui_setting;
  popupSetting->ShowPopup();
}

void UIManager::ShowExplorationResearch(bool isShowResearchPage, const ResearchItem* item) {
  popupExplorationResearch->ShowPopup(isShowResearchPage, item);
}

void UIManager::ShowMap() {
  hud->HideButtonMapNotifRed();
  popupMap->ShowPopup();
}

void UIManager::ShowResearchResult(const ResearchItem& item, Callback<> onClose) {
  popupResearchResult->Show(item, std::move(onClose));
}
void UIManager::ShowInventoryPopup() { popupInventory->ShowPopup(); }
void UIManager::ShowPopupVIP(const std::string& source) {
  // While it shows, a second call changes nothing, so the first source stands.
  if (!popupVIP->isShowing) popupVIP->ShowPopup(source);
}
void UIManager::ShowPopupEventResearch(const ResearchItem* item) { popupEventResearch->ShowPopup(item); }

void UIManager::ShowPopupEventMilestone() {
  // Before the counter, so that calls while the window shows do not count as visits.
  if (popupEventMilestone->isShowing) return;
  ++GamePlayData(*game).user_ui_event_rewardPage;
  popupEventMilestone->ShowPopup();
}

void UIManager::ShowPopupGrandPrize(int value) { popupGrandPrize->ShowPopup(value); }
// Chosen anew at each call; a reference kept across a change to or from the event world would be
// the wrong list.
PopupMission& UIManager::MissionList() const { return game->IS_IN_EVENT_WORLD ? *popupMissionEvent : *popupMission; }
void UIManager::SetEventDailyMissionGroup() { popupMissionEvent->SetDailyMissionGroup(); }
void UIManager::ShowPopupEarningMultiplier() { popupCoffeeShop->ShowPopup(); }

void UIManager::ShowNewCheckInPopup(const CounterItem& counter, Callback<> onClose) {
  const std::string price = Util::CurrencyToString(counter.GetTicketPrice(false));
  popupNewCheckIn->Show(counter.name,
                        Format("Ticket Price: {0}", TextUtil::Coin2Formatter(price, game->IS_IN_EVENT_WORLD)),
                        game->assetManager->GetPlanetIcon(counter.planetID), std::move(onClose));
}

void UIManager::ShowConfirmDialog(PopupConfirm::Question question) { popupConfirm->Show(std::move(question)); }

void UIManager::ShowPopupSomethingWrong() {
  // Until Init is done the confirm window is not ready, so an early error shows nothing.
  if (!hasInit) return;
  ShowConfirmDialog({.message = Say(CopyEnum::ERROR_POPUP_DESC),
                     .sprite = "image_warning",
                     .onClick = [] {},
                     .buttonText = "Report"});
}

void UIManager::ShowLoading(bool show, const std::string& source) {
  Log::Message(Format("Ferro: {0} Loading Popup from {1}", show ? "Show" : "Hide", source));
  // No count of askers is kept here: when two overlap, the first to hide it does so for both.
  show ? popupLoading->Show() : popupLoading->Hide();
}
