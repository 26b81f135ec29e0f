/*
 * Shows the notification icon on the event's research station and opens the research popup when it
 * is tapped.
 */
#include "progression/event/ResearchCandyStation.h"

#include "core/startup/GameManager.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"
#include "services/analytics/TrackingHandler.h"
#include "ui/frame/UIManager.h"

BIND(ResearchCandyStation, Component, notifIcon)

void ResearchCandyStation::Init(GameManager& newGame) {
  game = &newGame;
  // The icon starts hidden, until somebody reports that research is available.
  ShowResearchAvailableNotif(false);
}

void ResearchCandyStation::ShowResearchAvailableNotif(bool isShow) { notifIcon->SetActive(isShow); }

void ResearchCandyStation::OnPointerClick(const Touch&) {
  // Each tap is counted for analytics before the popup opens.
  ++GamePlayData(*game).user_ui_event_research;
  game->uiManager->ShowPopupEventResearch();
}
