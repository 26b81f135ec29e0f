/*
 * Connects the laboratory to the common lot and opens the research screen when the finished house
 * is tapped. Taps on the empty lot go to the base's sign instead, through the separate click
 * object handed to the base Init.
 */
#include "ground/facilities/ResearchStation.h"

#include "core/startup/GameManager.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"
#include "framework/copy/CopyEnum.h"
#include "ground/camera/WorldObjectClick.h"
#include "ground/facilities/BuildProgressUI.h"
#include "services/analytics/UsageCounts.h"
#include "ui/frame/UIManager.h"

BIND(ResearchStation, FacilityBuilding, researchBuilding, researchConstruction, researchEmptyClick, researchClick,
     researchAvailableNotif)

void ResearchStation::Init(GameManager& newGame) {
  FacilityBuilding::Init(newGame, {FacilityType::Research, researchBuilding, researchConstruction, researchEmptyClick,
                                   CopyEnum::FACILITY_RESEARCH_BUILD_USE_GEMS});
  researchClick->SetOnClick({this, &ResearchStation::OnClickResearchStation});
  ShowResearchAvailableNotif(false);
}

void ResearchStation::OnClickResearchStation() {
  // An event world has its own popup, and returning here keeps its taps out of both counters.
  if (game->IS_IN_EVENT_WORLD) return game->uiManager->ShowPopupEventResearch();
  game->uiManager->ShowExplorationResearch(true);
  // One tap raises two counters, the building's overall one and the one for research.
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_scBuilding_overall_tap);
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_scBuilding_research_tap);
}

void ResearchStation::ShowResearchAvailableNotif(bool isShow) { researchAvailableNotif->SetActive(isShow); }
