/*
 * Adds launching, waiting and returning states to the lot, building site and delivery box that it
 * inherits from FacilityBuilding.
 */
#pragma once
#include "ground/facilities/FacilityBuilding.h"

class Animator;
class Text;

// The tower from which expeditions set out.
class ExplorationStation : public FacilityBuilding {
public:
  enum class ExplorationState { Idle, Launch, Waiting, Arrive };

  void Init(GameManager& game);
  void Reset();  // its rocket stands there again
  void OnClickExplorationBuilding();
  void SetExplorationState(ExplorationState state);

  void OnEnable() override;
  // Overrides the base OnFrame, which redraws the build countdown; that redraw happens only when
  // this version calls the base.
  void OnFrame() override;

private:
  void Bind(Binder&) override;
  void ShowTexts();

  Object *explorationBuilding = nullptr, *explorationConstruction = nullptr;
  WorldObjectClick *explorationEmptyClick = nullptr, *explorationClick = nullptr;
  Animator* explorationAnimator = nullptr;
  Text *textLanded = nullptr, *waitingTimerText = nullptr, *idleText = nullptr;
};
