/*
 * Fills in one milestone box, which starts locked with an empty bar and is then updated through
 * its state and its progress.
 */
#include "ui/panels/CounterMilestoneItemUI.h"

#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "ui/frame/TweenUtil.h"

BIND(CounterMilestoneItemUI, Component, boxFrame, background, icon, levelText, rewardText, milestoneProgress)

void CounterMilestoneItemUI::Init(const std::string& sprite, int level, const std::string& reward) {
  icon->SetPicture(sprite);
  levelText->SetText("LVL " + std::to_string(level));
  rewardText->SetText(reward);
  SetMilestoneState(false);
  UpdateProgress(0, false);
}

void CounterMilestoneItemUI::SetMilestoneState(bool isAchieved) {
  boxFrame->SetActive(isAchieved);
  background->SetActive(isAchieved);
  // Grey until achieved, while the frame and background appear only afterwards.
  icon->SetGray(!isAchieved);
}

void CounterMilestoneItemUI::UpdateProgress(float progress, bool withAnim) {
  // A repeated call with the same goal must not restart a tween that is already on its way there.
  if (progress == milestoneProgress->Value() || TweenUtil::isAnimatingValue(*milestoneProgress, progress)) return;
  if (withAnim)
    TweenUtil::Progress(*milestoneProgress, progress);
  else
    milestoneProgress->SetValue(progress);
}
