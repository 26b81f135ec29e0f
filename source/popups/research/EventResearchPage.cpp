/*
 * Supplies the event world's answers to the hooks of ResearchPage: a text per category, activation
 * as event research, and a red toast when the candies do not suffice.
 */
#include "popups/research/EventResearchPage.h"

#include "core/startup/GameManager.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "progression/research/ResearchItem.h"
#include "progression/research/ResearchManager.h"
#include "ui/frame/Toast.h"
#include "ui/frame/UIManager.h"

BIND(EventResearchPage, ResearchPage)

CopyEnum EventResearchPage::CategoryText(int category) const {
  // The category is used directly as the index and must be 0, 1 or 2; 2 gives the rocket text.
  constexpr CopyEnum categoryDesc[] = {CopyEnum::RESEARCH_EVENT_CHECKIN_DESC, CopyEnum::RESEARCH_EVENT_TRAIN_DESC,
                                       CopyEnum::RESEARCH_EVENT_ROCKET_DESC};
  return categoryDesc[category];
}

void EventResearchPage::Activate(const ResearchItem& item) { game->researchManager->ActivateEventResearch(item.id); }

void EventResearchPage::OnNotEnough() { game->uiManager->ShowToast(Say(CopyEnum::NOT_ENOUGH_CANDY), Toast::RED); }
