/*
 * Fills the gallery with the managers of one kind of station at a time and hands taps on the two
 * recruitment buttons to the activity manager. Choosing a tab, opening the window and resetting it
 * while it shows go through UpdateScrollRectContent, which remembers the tab and refills the rows
 * from the staff list. RefreshItems redraws rows in place and leaves both the selection and the
 * scroll position alone. The recruitment buttons are refreshed on every update while the window
 * shows.
 */
#include "popups/managers/PopupHrd.h"

#include <algorithm>

#include "core/economy/ActivityManager.h"
#include "core/startup/GameManager.h"
#include "engine/screen/Button.h"
#include "engine/screen/Scroll.h"
#include "engine/tree/Binder.h"
#include "popups/managers/PopupHrdItem.h"
#include "progression/managers/GachaManager.h"
#include "progression/managers/StaffData.h"
#include "progression/managers/StaffManager.h"
#include "services/analytics/UsageCounts.h"
#include "ui/frame/Rows.h"
#include "ui/frame/TweenUtil.h"
#include "ui/frame/UIManager.h"

BIND(PopupHrd, Popup, recruit, buttonClose, buttonTitle, buttonTabTicket, buttonTabTrain, buttonTabRocket,
     buttonTicketNotif, buttonTrainNotif, buttonRocketNotif, ButtonGachaGoldFreeLayout, childItem, scrollRect)

void PopupHrd::Init(UIManager& root) {
  Popup::Init(root);
  buttonClose->onClick.Set([this] { ClosePopup(true); });
  buttonTitle->onClick.Set({this, &PopupHrd::ScrollToTop});
  buttonTabTicket->onClick.Set({this, &PopupHrd::OnTabClick, StationName::GateKeeper});
  buttonTabTrain->onClick.Set({this, &PopupHrd::OnTabClick, StationName::TrainOperator});
  buttonTabRocket->onClick.Set({this, &PopupHrd::OnTabClick, StationName::AirTrafficOperator});
  recruit.gold.button->onClick.Set({this, &PopupHrd::GachaGold});
  recruit.silver.button->onClick.Set({this, &PopupHrd::GachaSilver});
}

void PopupHrd::LateInit() { recruit.ShowPrices(*game); }

void PopupHrd::Reset() {
  // A hidden gallery can be skipped, because ShowPopup refills the rows before it opens.
  if (isShowing) UpdateScrollRectContent(currActiveStationName);
  uiManager->RefreshButtonGachaLayout();
}

void PopupHrd::DoUpdate(float) {
  if (isShowing) recruit.Refresh(*game);
}

void PopupHrd::ShowPopup() {
  if (isShowing) return;
  // The tab of the last visit is kept. Filling it here picks up changes that RefreshItems ignored
  // while the window was hidden.
  UpdateScrollRectContent(currActiveStationName);
  Popup::ShowPopup();
}

// ---- the gallery

void PopupHrd::OnTabClick(StationName station) {
  // Indexed by int(station), so the entries must follow the order of the StationName values.
  constexpr UsageCounts::Count kCounts[] = {&TrackingDataGamePlay::user_ui_managerHQ_checkIn,
                                            &TrackingDataGamePlay::user_ui_managerHQ_train,
                                            &TrackingDataGamePlay::user_ui_managerHQ_rocket};
  UpdateScrollRectContent(station);
  ++UsageCounts::Of(*game, kCounts[int(station)]);
}

void PopupHrd::UpdateScrollRectContent(StationName station) {
  currActiveStationName = station;
  // The button of the open tab is disabled, so one visit to a tab can't be counted twice by
  // tapping it again.
  buttonTabTicket->SetInteractable(station != StationName::GateKeeper);
  buttonTabTrain->SetInteractable(station != StationName::TrainOperator);
  buttonTabRocket->SetInteractable(station != StationName::AirTrafficOperator);
  RefreshNotifs();

  std::vector<StaffData*> shown;
  for (auto& staff : game->staffManager->staffData)
    if (staff->DBData.station == station) shown.push_back(staff.get());
  // This has to come before the loop, which needs a row in childItems for each manager shown.
  ShowRows(childItems, *childItem, shown.size());
  for (size_t i = 0; i < shown.size(); ++i) childItems[i]->SetStaffData(*game, *shown[i]);
  scrollRect->LetGo();
  scrollRect->SetNormalized({0, 1});
}

void PopupHrd::RefreshItems() {
  if (!isShowing) return;
  // Inactive rows are passed over; SetStaffData gives them a manager again before they are next
  // used.
  for (PopupHrdItem* item : childItems)
    if (item->object->IsActive()) item->Refresh();
}

void PopupHrd::RefreshNotifs() {
  const auto show = [this](Widget& badge, StationName station) {
    // One new manager of the station is enough to light its badge, and an empty newStaffData puts
    // out all three.
    badge.SetActive(std::ranges::any_of(game->staffManager->newStaffData,
                                        [station](auto& staff) { return staff->DBData.station == station; }));
  };
  show(*buttonTicketNotif, StationName::GateKeeper);
  show(*buttonTrainNotif, StationName::TrainOperator);
  show(*buttonRocketNotif, StationName::AirTrafficOperator);
}

void PopupHrd::ScrollToTop() {
  constexpr float kTime = 0.5f;  // s
  if (scrollRect->Normalized().y < 1) TweenUtil::ScrollVertical(*scrollRect, 1, kTime);
}

// ---- recruitment

void PopupHrd::SetToTutorial(bool on) {
  // This flag is what sends GachaGold down its free path until the tutorial switches it off again.
  recruit.gold.isGiven = on;
  ButtonGachaGoldFreeLayout->SetActive(on);
  if (on) game->gachaManager->RegisterFreeSilverGachaTimer();
  uiManager->RefreshButtonGachaLayout();
}

void PopupHrd::GachaGold() {
  // The gift returns early, so it is not added to the count of gold recruitments.
  if (recruit.gold.isGiven) return game->activityManager->GachaFree();
  game->activityManager->GachaGold();
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_managerHQ_gachaGold);
}

void PopupHrd::GachaSilver() {
  game->activityManager->GachaSilver();
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_managerHQ_gachaSilver);
}
