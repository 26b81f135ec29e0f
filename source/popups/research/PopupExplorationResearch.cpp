/*
 * Holds two pages behind two tabs, expeditions and research, with the stone counts shared by both.
 * No field records the open tab: the active state of the exploration page's object tells it, and
 * updates and refreshes go by that. Opening the popup sets counts and tabs first, then shows the
 * frame, then one page. Later changes of stones arrive through the activity manager's
 * onUpdateStone.
 */
#include "popups/research/PopupExplorationResearch.h"

#include "core/economy/ActivityManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/util/Util.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "popups/research/ExplorationPage.h"
#include "popups/research/ResearchPage.h"
#include "progression/research/ResearchManager.h"
#include "services/analytics/UsageCounts.h"
#include "tutorial/TutorialManager.h"

BIND(PopupExplorationResearch, Popup, redStoneCounter, greenStoneCounter, blueStoneCounter, yellowStoneCounter,
     explorationTabButton, researchTabButton, closeButton, researchNotification, explorationPage, researchPage,
     activeTabColor, inactiveTabColor)

void PopupExplorationResearch::Init(UIManager& root) {
  Popup::Init(root);
  explorationPage->Init(*game);
  researchPage->Init(*game);
  explorationTabButton->onClick.Set({this, &PopupExplorationResearch::ShowExplorationPage});
  // A lambda, because the method takes an item and a tap on the tab has none to point at.
  researchTabButton->onClick.Set([this] { ShowResearchPage(nullptr); });
  closeButton->onClick.Set([this] { ClosePopup(true); });
  // Added once and kept, so the counts are also set while the popup is closed; UpdateStones
  // therefore checks isShowing before it touches the page.
  game->activityManager->onUpdateStone.Add({this, &PopupExplorationResearch::UpdateStones});
}

void PopupExplorationResearch::ShowPopup(bool isShowResearchPage, const ResearchItem* item) {
  UpdateStones();
  UpdateButtonTab();
  Popup::ShowPopup();
  isShowResearchPage ? ShowResearchPage(item) : ShowExplorationPage();
}

void PopupExplorationResearch::DoUpdate(float) {
  if (isShowing && IsOnExplorationPage()) explorationPage->DoUpdate();
}

// ---- pages

bool PopupExplorationResearch::IsOnExplorationPage() const { return explorationPage->object->IsActive(); }

// One page must go off as the other comes on, since IsOnExplorationPage reads only this page's
// state. The refresh comes on each visit, because RefreshExplorationPage does nothing while the
// other tab is open.
void PopupExplorationResearch::ShowExplorationPage() {
  MarkTab(false);
  researchPage->object->SetActive(false);
  explorationPage->object->SetActive(true);
  explorationPage->RefreshShownScreen();
  explorationPage->RefreshPermanentBoosterLayout();
  // Counts each visit to the page, whether by opening the popup or by changing tabs.
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_sc_expedition);
}

void PopupExplorationResearch::ShowResearchPage(const ResearchItem* item) {
  MarkTab(true);
  explorationPage->object->SetActive(false);
  researchPage->Show(item);
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_sc_research);
}

// The tab of the open page takes the active colour and no taps, so it cannot open, and count, the
// same page twice.
void PopupExplorationResearch::MarkTab(bool isResearch) {
  explorationTabButton->SetColor(isResearch ? inactiveTabColor : activeTabColor);
  researchTabButton->SetColor(isResearch ? activeTabColor : inactiveTabColor);
  explorationTabButton->SetInteractable(isResearch);
  researchTabButton->SetInteractable(!isResearch);
}

// Runs only when the popup opens: a feature unlocked while it is up gets its tab the next time.
void PopupExplorationResearch::UpdateButtonTab() {
  explorationTabButton->SetActive(game->featureManager->IsFeatureUnlocked(Feature::Exploration));
  researchTabButton->SetActive(game->featureManager->IsFeatureUnlocked(Feature::Research) &&
                               !game->tutorialManager->IsRunning(TutorialEvent::FirstExploration));
}

// Callers need not know what is on screen; with the popup closed or the other tab open this does
// nothing.
void PopupExplorationResearch::RefreshExplorationPage() {
  if (isShowing && IsOnExplorationPage()) explorationPage->RefreshShownScreen();
}

// ---- what the player has

void PopupExplorationResearch::UpdateStones() {
  const PlayerData& player = *game->userData->gameplayData;
  redStoneCounter->SetText(Util::CountToString(player.redStone));
  greenStoneCounter->SetText(Util::CountToString(player.greenStone));
  blueStoneCounter->SetText(Util::CountToString(player.blueStone));
  yellowStoneCounter->SetText(Util::CountToString(player.yellowStone));
  researchNotification->SetActive(game->researchManager->anyResearchAvailable());
  // Stones decide what can be bought, so a visible research page has to follow them. A hidden one
  // is brought up through Show later.
  if (isShowing && !IsOnExplorationPage()) researchPage->RefreshBuyableState();
}
