#pragma once
#include <array>
#include <memory>
#include <string_view>

#include "core/startup/Manager.h"
#include "engine/tree/Routine.h"
#include "tutorial/TutorialEvent.h"

class BaseTutorial;
struct TutorialData;

// Leads new players through the first steps, one at a time, and knows which of them are done.
class TutorialManager : public Manager {
public:
  TutorialManager();
  ~TutorialManager();

  void Init();              // the content and the screens are there
  void Reset();             // the player's data has been replaced: a step that was stopped is over
  void DoUpdate(float dt);  // begins the first step that is due
  void StopCoroutine();     // the running step ends where it stands
  void Save();              // finished steps open features

  void ShowTutorial(TutorialEvent step);
  Routine FinishTutorial(TutorialEvent step);
  void MarkFinish(TutorialEvent step);  // without a sight of it
  void SkipAllTutorial();
  void ClosePanel();  // what a step leaves open

  bool IsDone(TutorialEvent step) const;
  bool IsBegun(TutorialEvent step) const;  // and left to the player
  void SetBegun(TutorialEvent step);
  bool IsRunning(TutorialEvent step) const { return running && currTutorial == step; }

  bool running = false;                               // a step, or another scripted scene
  TutorialEvent currTutorial = TutorialEvent::Intro;  // the step that was begun last

  static uint32_t Hash(std::string_view name);

private:
  static constexpr size_t kSteps = size_t(TutorialEvent::TutorialEvent_Count);
  void BeginNext();
  void InitTutorialDatas();
  TutorialData& Data(TutorialEvent step) const;
  void Track(TutorialEvent step) const;
  Routine Walk(TutorialEvent step);

  std::array<std::unique_ptr<BaseTutorial>, kSteps> tutorials;
  RoutineHandle currentCoroutine;
  bool isStopped = false;  // in the middle of a step
};
