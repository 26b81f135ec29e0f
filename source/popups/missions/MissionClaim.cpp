/*
 * Shows a mission's reward and how far it is from being claimed, working only from the values
 * passed in.
 */
#include "popups/missions/MissionClaim.h"

#include "core/util/Util.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"

BIND_PART(MissionClaim, buttonClaim, layoutButtonClaimActive, layoutClaimed, buttonClaimDisabled, notifCheck,
          rewardText, rewardText2, textProgress, progressSlider)

void MissionClaim::ShowReward(const std::string& reward) {
  rewardText->SetText(reward);
  rewardText2->SetText(reward);
}

void MissionClaim::ShowState(bool isCompleted, bool isClaimed, int reached, int wanted) {
  const bool isReady = isCompleted && !isClaimed, isDone = isCompleted || isClaimed;
  layoutButtonClaimActive->SetActive(!isClaimed);
  layoutClaimed->SetActive(isClaimed);
  buttonClaim->SetActive(isReady);
  buttonClaimDisabled->SetActive(!isReady);
  notifCheck->SetActive(isReady);
  // A done mission skips the division, but an open one needs a wanted above zero. With 3 of 12
  // reached the bar stands at 0.25 and the text reads "3/12".
  progressSlider->SetValue(isDone ? 1 : float(reached) / float(wanted));
  textProgress->SetText(isDone ? "Completed" : Util::CountToString(reached) + "/" + Util::CountToString(wanted));
}
