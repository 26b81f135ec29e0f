#include "popups/missions/MissionClaim.h"

#include "engine/base/Format.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"

BIND_PART(MissionClaim, buttonClaim, layoutButtonClaimActive, layoutClaimed, buttonClaimDisabled, notifCheck,
          rewardText, rewardText2, textProgress, progressSlider)

void MissionClaim::ShowReward(const std::string& reward) {
  rewardText->SetText(reward);
  rewardText2->SetText(reward);
}

void MissionClaim::ShowState(bool isCompleted, bool isClaimed, double reached, double wanted) {
  const bool isReady = isCompleted && !isClaimed, isDone = isCompleted || isClaimed;
  layoutButtonClaimActive->SetActive(!isClaimed);
  layoutClaimed->SetActive(isClaimed);
  buttonClaim->SetActive(isReady);
  buttonClaimDisabled->SetActive(!isReady);
  notifCheck->SetActive(isReady);
  progressSlider->SetValue(isDone ? 1 : float(reached / wanted));
  textProgress->SetText(isDone ? "Completed" : Format("{0}/{1}", reached, wanted));
}
