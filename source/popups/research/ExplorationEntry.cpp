/*
 * Fills one card of the expedition choice with duration, reward range, element icons and the
 * action of its launch button. It keeps no reference to the expedition, so UpdateData must be
 * called again whenever the offer changes.
 */
#include "popups/research/ExplorationEntry.h"

#include "core/data/AssetManager.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/TextUtil.h"
#include "engine/base/Format.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "progression/research/Exploration.h"
#include "progression/research/ExplorationManager.h"

BIND(ExplorationEntry, Component, explorationRewardCount, explorationDuration, boostedElementIcon, otherElementsIcon,
     BeginExplorationButton)

std::string ExplorationEntry::RewardText(const GameManager& game, const Exploration& exploration) {
  const auto [lowest, highest] = game.explorationManager->GetExplorationReward(exploration);
  // Equal bounds collapse into one number: 4 and 4 give "4 ores", 3 and 5 give "3-5 ores".
  return lowest == highest ? Format("{0} ores", lowest) : Format("{0}-{1} ores", lowest, highest);
}

void ExplorationEntry::UpdateData(const GameManager& game, const Exploration& exploration, Callback<> onLaunch) {
  const int64_t duration = game.explorationManager->GetDuration(exploration);
  explorationDuration->SetText(TextUtil::ToUpper(TimeUtil::TimeToString(duration, TimeUtil::kWordLines)));
  explorationRewardCount->SetText(RewardText(game, exploration));
  boostedElementIcon->SetPicture(game.assetManager->GetElementImage(exploration.boostedElement, true));
  // From a boost of 1 upwards the icon for the other elements is hidden.
  otherElementsIcon->SetActive(exploration.boostAmmount < 1);
  // Set on each update, so that the button launches the expedition the card shows now.
  BeginExplorationButton->onClick.Set(std::move(onLaunch));
}
