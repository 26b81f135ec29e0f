/*
 * Builds the table of tutorial steps, one owned object for each TutorialEvent; a type's position
 * in the list is its index, so the list has to follow the enum.
 */
#include "tutorial/TutorialSteps.h"

template <class... Steps>
static auto Make() {
  std::array<std::unique_ptr<BaseTutorial>, size_t(TutorialEvent::TutorialEvent_Count)> steps{
      std::make_unique<Steps>()...};
  // Places beyond the last listed type start out null. A plain BaseTutorial fills them, so no
  // entry of the returned table is null.
  for (auto& later : steps)
    if (!later) later = std::make_unique<BaseTutorial>();
  return steps;
}

std::array<std::unique_ptr<BaseTutorial>, size_t(TutorialEvent::TutorialEvent_Count)> TutorialSteps() {
  // The three plain BaseTutorial entries hold places 18 to 20, which keeps TUT_ExpandLand at 21.
  return Make<TUT_Intro, TUT_FirstBuyCounter, TUT_FirstConstructCounter, TUT_FirstTapQueue, TUT_FirstLaunchTrain,
              TUT_FirstLaunchRocket, TUT_FirstBuyManager, TUT_BuyTrainAuto, TUT_BuyRocketAuto, TUT_SystemComplete,
              TUT_ZentaraGoal, TUT_SpaceportLevel, TUT_OpenNewGate, TUT_NewConstructCounter, TUT_FreeGems,
              TUT_FirstUpgradeTrain, TUT_FirstUpgradeTrainWaiting, TUT_FirstCashTruck, BaseTutorial, BaseTutorial,
              BaseTutorial, TUT_ExpandLand>();
}
