/*
 * Hangs one handler on the inherited click that opens the exploration research and adds to two tap
 * counts; it keeps a reference, so the game must outlive it.
 */
#include "ground/camera/ExplorationClick.h"

#include "core/startup/GameManager.h"
#include "engine/tree/Binder.h"
#include "services/analytics/UsageCounts.h"
#include "ui/frame/UIManager.h"

BIND(ExplorationClick, WorldObjectClick)

void ExplorationClick::Init(GameManager& game) {
  SetOnClick([&game] {
    game.uiManager->ShowExplorationResearch(false);
    ++UsageCounts::Of(game, &TrackingDataGamePlay::user_ui_scBuilding_overall_tap);
    ++UsageCounts::Of(game, &TrackingDataGamePlay::user_ui_scBuilding_exploration_tap);
  });
}
