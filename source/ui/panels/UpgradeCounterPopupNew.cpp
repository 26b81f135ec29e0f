/*
 * Shows the gates as a list of rows with a total of passengers per minute, and scrolls to a
 * requested gate. RefreshAll is the common path for updates: it matches the rows to the gates of
 * the current world, then renews the totals and the shared head. Rows are made from a hidden
 * template and share their index with the gates. The countdowns of visible rows run in OnFrame.
 */
#include "ui/panels/UpgradeCounterPopupNew.h"

#include <algorithm>

#include "core/economy/ActivityManager.h"
#include "core/economy/EarningMultiplierManager.h"
#include "core/startup/GameManager.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "engine/screen/Scroll.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"
#include "ground/hall/CounterStation.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/Rows.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"
#include "ui/panels/CounterRow.h"

BIND(UpgradeCounterPopupNew, StationPanel, servedPaxCount, indicatorText, scrollRect, content, rowTemplate)

void UpgradeCounterPopupNew::Init(UIManager& root) {
  StationPanel::Init(root);
  rowTemplate->object->SetActive(false);
  GenerateOrUpdateList();
  game->earningMultiplierManager->onMultiplierChange.Add({this, &UpgradeCounterPopupNew::RefreshAll});
}

void UpgradeCounterPopupNew::ShowPopupAt(int index, bool useDefaultAnim) {
  // Money counts as free until the tutorial's first purchase of a counter is done. The flag is set
  // before the refresh, so the rows are drawn with it in place.
  game->activityManager->isFreeMoney = !game->tutorialManager->IsDone(TutorialEvent::FirstBuyCounter);
  if (useDefaultAnim) ShowPopup();
  RefreshAll();
  // Needs the rows that RefreshAll has just made or updated.
  SnapTo(index);
  CountOpening();
}

void UpgradeCounterPopupNew::OnSlidIn() { ShowPopupAt(0, false); }

void UpgradeCounterPopupNew::OnWorldChange() {
  Popup::OnWorldChange();
  // RefreshAll leaves early while the panel is hidden, so the list is rebuilt separately; the rows
  // then refer to the gates of the new world even before the next opening.
  GenerateOrUpdateList();
  RefreshAll();
}

void UpgradeCounterPopupNew::OnFrame() {
  scrollRect->enabled = !game->tutorialManager->running;
  for (CounterRow* row : rows)
    if (row->object->IsActive()) row->UpdateCountdown();
}

void UpgradeCounterPopupNew::RefreshAll() {
  if (!isShowing) return;
  GenerateOrUpdateList();
  RefreshText();
  RefreshHead();
}

void UpgradeCounterPopupNew::GenerateOrUpdateList() {
  const auto& gates = game->counterManager->GetAllCounterItem();
  const size_t places = game->counterManager->counterStation->isSmall ? CounterStation::kSmallHall : gates.size();
  // A small hall shows at most its fixed number of places, and fewer if there are fewer gates, so
  // the loop stays inside the list.
  const size_t shown = std::min(places, gates.size());
  ShowRows(rows, *rowTemplate, shown, content, [this](CounterRow& row) { row.Init(*uiManager); });
  for (size_t i = 0; i < shown; ++i) {
    rows[i]->Setup(gates[i]);
    if (isShowing) rows[i]->Refresh();
  }
}

void UpgradeCounterPopupNew::RefreshText() {
  const CounterManager& hall = *game->counterManager;
  const int gates = hall.counterStation->isSmall ? CounterStation::kSmallHall : hall.GetCounterCount();
  indicatorText->SetText(Format("{0}/{1}", hall.GetActiveCounterCount(), gates));
  // Each gate is rounded before adding: a process time of 7 gives 8.57 a minute, two such gates
  // 17.14, and 17.1 goes to the formatter.
  double perMinute = 0;
  for (auto& gate : hall.GetAllActiveCounterItem())
    perMinute += Util::Round(60 / double(gate->GetProcessTime(true)), 2);
  servedPaxCount->SetText(TextUtil::PaxFormatter(Util::Round(perMinute, 1)));
}

CounterRow* UpgradeCounterPopupNew::GetCounterRow(int index) const {
  return index >= 0 && index < int(rows.size()) ? rows[index] : nullptr;
}

void UpgradeCounterPopupNew::UpdateCooldownAt(int index, bool isLoading) {
  CounterRow* row = GetCounterRow(index);
  // The index may lie outside the list, for which GetCounterRow returns null.
  if (isShowing && row && row->object->IsActive()) row->UpdateCooldown(isLoading);
}

void UpgradeCounterPopupNew::OnGateRaised() {
  RefreshAll();
  uiManager->hud->RefreshAirportLevelNotif();
}

// The card stands a little below the top of the list, as far as the list reaches.
void UpgradeCounterPopupNew::SnapTo(int index) {
  constexpr float kBelowTop = 350;
  // Starting from the top also settles the case of index 0 or an unknown row, which returns below.
  scrollRect->SetNormalized({0, 1});
  const CounterRow* row = GetCounterRow(index);
  if (index <= 0 || !row) return;
  // Heights count from the bottom here. In content 2000 high, a row with its middle at 1500 is 500
  // from the top, so the content moves by 150 to leave it 350 below the edge.
  const float fromTop = content->Size().y - row->rectTransform->InParent().Middle().y;
  content->SetPosition({0, fromTop - kBelowTop});
  // Brings the position back within the list, since rows near its end cannot stand that far up.
  scrollRect->SetNormalized(glm::clamp(scrollRect->Normalized(), vec2(0), vec2(1)));
}
