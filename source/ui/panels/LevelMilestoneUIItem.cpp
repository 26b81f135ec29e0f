/*
 * Draws one level of a track as a stop or a dot; InitStop and InitDot both go through Init to
 * store the level and pick the form. RefreshItem then lights or greys the parts of that form by
 * the container's level, and AnimateItem makes the same grounds grow in. One of the two Init calls
 * must come first, since the rest goes by isStop and, for a stop, by currentIconImage.
 */
#include "ui/panels/LevelMilestoneUIItem.h"

#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"

BIND(LevelMilestoneUIItem, Component, textLevel, textReward, trainMilestoneImage, rocketMilestoneImage, iconBg,
     bgDotUnlocked, bgMilestoneUnlocked, bgMilestoneCurrent, milestoneImageObject, dotImageObject)

void LevelMilestoneUIItem::Init(int level, bool stop) {
  milestoneLevel = level;
  isStop = stop;
  milestoneImageObject->SetActive(isStop);
  dotImageObject->SetActive(!isStop);
  textLevel->SetActive(isStop);
  textReward->SetActive(isStop);
  bgDotUnlocked->SetActive(false);
  bgMilestoneCurrent->SetActive(false);
}

void LevelMilestoneUIItem::InitDot(int level) { Init(level, false); }

void LevelMilestoneUIItem::InitStop(int level, const std::string& reward, MilestoneIconType type,
                                    const std::string& sprite) {
  Init(level, true);
  // Any type but Train takes the rocket picture, None included.
  const bool isTrain = type == MilestoneIconType::Train;
  trainMilestoneImage->SetActive(isTrain);
  rocketMilestoneImage->SetActive(!isTrain);
  currentIconImage = isTrain ? trainMilestoneImage : rocketMilestoneImage;
  currentIconImage->SetPicture(sprite);
  textLevel->SetText("LVL " + std::to_string(level));
  textReward->SetText(reward);
}

void LevelMilestoneUIItem::RefreshItem(int containerLevel) {
  // Reaching the level itself counts: an item for level 10 is lit at 10, not at 9.
  const bool isReached = containerLevel >= milestoneLevel;
  if (!isStop) {
    bgDotUnlocked->SetActive(isReached);
    return;
  }
  bgMilestoneUnlocked->SetActive(isReached);
  iconBg->SetActive(isReached);
  currentIconImage->SetGray(!isReached);
}

void LevelMilestoneUIItem::SetCurrentMilestoneActive(bool show) { bgMilestoneCurrent->SetActive(show && isStop); }

void LevelMilestoneUIItem::Grow(Image& ground) const {
  const auto set = [&ground](float scale) { ground.SetScale(vec2(scale)); };
  set(0);
  // Switched on only after its scale is zero, so it does not flash at full size before it grows.
  ground.SetActive(true);
  GetEngine().tweens.Start(ground).Change(0.f, 1.f, 0.3f, set);
}

void LevelMilestoneUIItem::AnimateItem() {
  if (isStop) {
    Grow(*bgMilestoneCurrent);
    return Grow(*bgMilestoneUnlocked);
  }
  Grow(*bgDotUnlocked);
  // The ground needs 0.3 s to grow, so the punch at 0.4 s follows it.
  GetEngine().tweens.Start(*dotImageObject).Wait(0.4f).PunchScale(vec2(1), 0.25f);
}
