#pragma once
#include "core/Manager.h"
#include "tutorial/TutorialEvent.h"

// Leads new players through the first steps, one at a time.
class TutorialManager : public Manager {
public:
  void Init() {}
  void DoUpdate(float /*dt*/) {}

  bool IsDone(TutorialEvent step) const;

  bool isInit = false;                                // steps may begin
  bool android_isHoldTutorial = false;                // while the player decides about a copy from the cloud
  bool running = false;                               // a step, or another scripted scene
  TutorialEvent currTutorial = TutorialEvent::Intro;  // the step that was begun last
};
