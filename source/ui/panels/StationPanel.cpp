/*
 * Gives the three station sheets their common behaviour: they open the tab frame, lead to research
 * or to the next level of the port, and report finished stations. OpenTab runs before each Popup
 * call that shows the sheet, while closing goes to the menu handler instead of hiding the sheet
 * from here. A derived panel supplies RefreshAll, which Init hooks to changes of money and stone,
 * and calls RefreshHead from it. The station's number indexes the tabs and the tables below, so
 * all of them must keep the order gate, train, rocket.
 */
#include "ui/panels/StationPanel.h"

#include "core/economy/ActivityManager.h"
#include "core/economy/AirportLevelData.h"
#include "core/economy/AirportLevelManager.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "popups/worlds/PopupPlanetProgress.h"
#include "progression/research/ResearchManager.h"
#include "services/analytics/TrackingHandler.h"
#include "services/analytics/UsageCounts.h"
#include "ui/frame/MenuHandler.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUDNotifPlanetProgress.h"

using Station = UpgradeTimerStation;

void StationPanel::Bind(Binder& bind) {
  Popup::Bind(bind);
  EACH(BIND_FIELD, buttonClose, researchIndicator, buttonOpenPlanetProgress, buttonOpenPlanetProgressDesc)
}

// RefreshAll is virtual, so the two hooks on the activity manager reach the derived panel's
// version. They fire whether or not the sheet is open, which is why RefreshAll has to leave early
// while it is hidden.
void StationPanel::Init(UIManager& root) {
  buttonClose->onClick.Set({this, &StationPanel::OnButtonClose});
  researchIndicator->onClick.Set({this, &StationPanel::OnResearchClick});
  buttonOpenPlanetProgress->onClick.Set({this, &StationPanel::OnButtonPlanetProgressPressed});
  buttonOpenPlanetProgressDesc->SetText(Say(CopyEnum::SPACEPORTLVL_MAX_NOTIF_BUTTON));
  Popup::Init(root);
  game->activityManager->onUpdateMoney.Add({this, &StationPanel::RefreshAll});
  game->activityManager->onUpdateStone.Add({this, &StationPanel::RefreshAll});
}

// ---- in the frame

void StationPanel::OpenTab() {
  uiManager->menuHandler->Open();
  uiManager->menuHandler->SetActiveMenuButton(int(station));
}

void StationPanel::ShowPopup() {
  OpenTab();
  Popup::ShowPopup();
}

// Sliding in replaces another sheet without naming an item, so OnSlidIn lets the derived panel
// choose one and fill itself. ShowPopup leaves that to its caller.
void StationPanel::SlideInLeft() {
  OpenTab();
  Popup::SlideInLeft();
  OnSlidIn();
}

void StationPanel::SlideInRight() {
  OpenTab();
  Popup::SlideInRight();
  OnSlidIn();
}

void StationPanel::OnButtonClose() { uiManager->menuHandler->Close(); }

// Reads the research button's visible state, so it must run after RefreshHead has set it for this
// opening. Otherwise the count would follow the state left from an earlier refresh.
void StationPanel::CountOpening() const {
  constexpr UsageCounts::Count kOpened[] = {&TrackingDataGamePlay::uiOpenPanelGate,
                                            &TrackingDataGamePlay::uiOpenPanelTrain,
                                            &TrackingDataGamePlay::uiOpenPanelRocket};
  ++UsageCounts::Of(*game, kOpened[int(station)]);
  if (researchIndicator->IsActive()) ++GamePlayData(*game).user_open_panelUpgrade_researchActive;
}

// ---- research, and the next level of the port

void StationPanel::RefreshHead() {
  const AirportLevelManager& port = *game->airportLevelManager;
  // The next level is offered only when the whole port is at full progress and its level does not
  // exceed the maximum.
  buttonOpenPlanetProgress->SetActive(port.CurrentAirportLevelData->level <= port.AirportLevelMax() &&
                                      port.GetAirportUpgradeProgress() >= 1);
  const ResearchManager& research = *game->researchManager;
  researchIndicator->SetActive(station == Station::Gate    ? research.anyCounterResearchAvailable()
                               : station == Station::Train ? research.anyTransportResearchAvailable()
                                                           : research.anyRocketResearchAvailable());
}

void StationPanel::OnResearchClick() {
  constexpr Buff::Target kTargets[] = {Buff::Target::Counter, Buff::Target::Train, Buff::Target::Rocket};
  const ResearchItem* item = game->researchManager->SelectResearch(kTargets[int(station)]);
  uiManager->menuHandler->Close();
  if (game->IS_IN_EVENT_WORLD)
    uiManager->ShowPopupEventResearch(item);
  else
    uiManager->ShowExplorationResearch(true, item);
  ++GamePlayData(*game).user_tap_panelUpgrade_researchActive;
}

void StationPanel::OnButtonPlanetProgressPressed() {
  uiManager->menuHandler->Close();
  uiManager->popupPlanetProgress->ShowPopup();
  ++GamePlayData(*game).user_ui_port_upgradePort;
}

float StationPanel::StationProgress() const {
  const AirportLevelManager& port = *game->airportLevelManager;
  return station == Station::Gate    ? port.GetCounterUpgradeProgress()
         : station == Station::Train ? port.GetTrainUpgradeProgress()
                                     : port.GetRocketUpgradeProgress();
}

void StationPanel::CheckSpaceportProgress() {
  TrackingHandler& tracking = *game->main->gameSupport->trackingHandler;
  AirportLevelData& port = *game->airportLevelManager->CurrentAirportLevelData;
  // The flag lives in the level data of the port, so the first station to fill up is reported once
  // for that level. If the trains reach 1 first, gates that finish later skip this block but still
  // run the check of the whole port below.
  if (StationProgress() >= 1 && !port.isFirstStationMaxed) {
    port.isFirstStationMaxed = true;
    tracking.TrackSpacePortMaxedFirstStation(port.level, station);
  }
  if (game->airportLevelManager->GetAirportUpgradeProgress() < 1) return;
  uiManager->hudNotifPlanetProgress->Show();
  tracking.TrackSpacePortMaxedAllStation(port.level, station);
}
