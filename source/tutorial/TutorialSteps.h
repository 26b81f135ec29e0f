/*
 * Declares the tutorial steps as subclasses of BaseTutorial, and the function that builds the
 * table of them. A step answers questions about the game through Fulfilled and, in some,
 * SkipCondition, and acts through Run, a routine that can wait for the player between two actions.
 * Some also override OnFinished or OnStopped. The classes add no fields, so what a step must
 * remember lies elsewhere, as in the GameManager passed to each call or in the locals of its
 * running routine.
 */
#pragma once
#include <array>

#include "tutorial/BaseTutorial.h"

// All steps, in the order of TutorialEvent.
std::array<std::unique_ptr<BaseTutorial>, size_t(TutorialEvent::TutorialEvent_Count)> TutorialSteps();

// Each has a source file of its own.

class TUT_Intro : public BaseTutorial {
  // The overrides are private here, as in the steps below, so outside callers reach them through a
  // BaseTutorial. The game comes in as const, because this only asks whether the step's conditions
  // are met.
  bool Fulfilled(const GameManager& game) const override;
  // The routine can stay suspended over many frames and holds the reference, not a copy: the
  // GameManager has to outlive it.
  Routine Run(GameManager& game) override;
};

class TUT_FirstBuyCounter : public BaseTutorial {
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
};

class TUT_FirstConstructCounter : public BaseTutorial {
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
};

class TUT_FirstTapQueue : public BaseTutorial {
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
};

class TUT_FirstLaunchTrain : public BaseTutorial {
  bool SkipCondition(const GameManager& game) const override;
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
};

class TUT_FirstLaunchRocket : public BaseTutorial {
  bool SkipCondition(const GameManager& game) const override;
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
  // Returns no Routine, unlike Run, so it cannot wait for the player or the camera: what it does
  // happens within the one call.
  void OnFinished(GameManager& game) override;
};

class TUT_FirstBuyManager : public BaseTutorial {
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
};

class TUT_BuyTrainAuto : public BaseTutorial {
  // The same test that ends the lesson in Run, so a player who already has the automatic train has
  // nothing left to be shown.
  bool SkipCondition(const GameManager& game) const override;
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
};

class TUT_BuyRocketAuto : public BaseTutorial {
  bool SkipCondition(const GameManager& game) const override;
  // Needs BuyTrainAuto to be done, which in turn needs FirstBuyManager. The three hold places 6, 7
  // and 8 of the table, so its order and the conditions agree.
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
};

class TUT_SystemComplete : public BaseTutorial {
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
};

class TUT_ZentaraGoal : public BaseTutorial {
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
};

class TUT_SpaceportLevel : public BaseTutorial {
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
};

class TUT_OpenNewGate : public BaseTutorial {
  bool SkipCondition(const GameManager& game) const override;
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
};

class TUT_NewConstructCounter : public BaseTutorial {
  bool SkipCondition(const GameManager& game) const override;
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
};

class TUT_FreeGems : public BaseTutorial {
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
  void OnFinished(GameManager& game) override;
};

class TUT_FirstUpgradeTrain : public BaseTutorial {
  bool SkipCondition(const GameManager& game) const override;
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
};

class TUT_FirstUpgradeTrainWaiting : public BaseTutorial {
  bool SkipCondition(const GameManager& game) const override;
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
};

class TUT_FirstCashTruck : public BaseTutorial {
  bool SkipCondition(const GameManager& game) const override;
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
};

class TUT_FirstCoffeeTime : public BaseTutorial {
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
};

class TUT_FirstExploration : public BaseTutorial {
  bool SkipCondition(const GameManager& game) const override;
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
};

class TUT_FirstOngoingExploration : public BaseTutorial {
  bool SkipCondition(const GameManager& game) const override;
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
};

// Sits at index 21, behind the three plain entries. Adding or removing a type ahead of it without
// the same change in TutorialEvent would put it in another event's place.
class TUT_ExpandLand : public BaseTutorial {
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
};

class TUT_IntroRecruitment : public BaseTutorial {
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
  // A routine that is dropped at a co_await never reaches the lines after it, so tidying at the
  // end of Run does not cover a step that is stopped halfway.
  void OnStopped(GameManager& game) override;
};

class TUT_FirstStaffManager : public BaseTutorial {
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
  void OnFinished(GameManager& game) override;
};

class TUT_FirstStaffSkill : public BaseTutorial {
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
};

class TUT_FirstVIP : public BaseTutorial {
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
  void OnStopped(GameManager& game) override;
};

class TUT_FirstResearch : public BaseTutorial {
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
};

class TUT_WorldsMap : public BaseTutorial {
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
  void OnStopped(GameManager& game) override;
};

class TUT_IntroNewBranch : public BaseTutorial {
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
};

class TUT_IntroHUDEvent : public BaseTutorial {
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
  void OnStopped(GameManager& game) override;
};

// Has no SkipCondition of its own, so the answer of BaseTutorial holds. Its Run goes through two
// windows, the candy machine and then the research.
class TUT_EventResearch : public BaseTutorial {
  bool Fulfilled(const GameManager& game) const override;
  Routine Run(GameManager& game) override;
};

// The first visit to an event's world. Not one of the steps above.
class TUT_IntroEvent : public BaseTutorial {
public:
  // Public, unlike in the steps above, so it can be started directly on a TUT_IntroEvent without
  // going through the table. It adds no condition of its own.
  Routine Run(GameManager& game) override;
};
