#include "ground/ResearchStation.h"

#include "core/GameManager.h"
#include "core/UserData.h"
#include "engine/Binder.h"
#include "engine/Widget.h"
#include "ground/BuildProgressUI.h"
#include "ground/WorldObjectClick.h"
#include "services/UsageCounts.h"
#include "ui/UIManager.h"

BIND(ResearchStation, FacilityBuilding, researchBuilding, researchConstruction, researchEmptyClick, researchClick,
     researchAvailableNotif)

void ResearchStation::Init(GameManager& newGame) {
  FacilityBuilding::Init(newGame, {FacilityType::Research, researchBuilding, researchConstruction, researchEmptyClick,
                                   CopyEnum::FACILITY_RESEARCH_BUILD_USE_GEMS});
  researchClick->SetOnClick({this, &ResearchStation::OnClickResearchStation});
  ShowResearchAvailableNotif(false);
}

void ResearchStation::OnClickResearchStation() {
  if (game->IS_IN_EVENT_WORLD) return game->uiManager->ShowPopupEventResearch();
  game->uiManager->ShowExplorationResearch(true);
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_scBuilding_overall_tap);
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_scBuilding_research_tap);
}

void ResearchStation::ShowResearchAvailableNotif(bool isShow) { researchAvailableNotif->SetActive(isShow); }
