/*
 * Shows one stop on the port's road. Init stores the level row and writes its texts; the setters
 * then change only bar, colours and pulse, so they can run again as progress moves.
 */
#include "popups/worlds/PopupPlanetProgressMilestoneItem.h"

#include "core/util/TextUtil.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"

BIND(PopupPlanetProgressMilestoneItem, Component, levelText, rewardText, imageProgressFill, rewardBox, boxGreen1,
     boxGreen2, circleGreen1, pulseAnim, colorTextGreen, colorTextSkyBlue, colorTextWhite)

// Stones of two colours stand side by side.
static std::string Reward(const AirportLevelDb& row) {
  // Gems take precedence: a row that has them shows no stones.
  if (row.rewardGems > 0) return TextUtil::GemFormatter(row.rewardGems);
  std::string text;
  int shown = 0;
  const ElementCounts stones = row.RewardStones();
  for (auto stone : ElementCounts::kAll) {
    if (stones[stone] <= 0) continue;
    // Puts two stones on a line: a space before the second, a line break before the third.
    if (shown > 0) text += shown % 2 ? " " : "\n";
    text += TextUtil::ElementFormatter(stone, stones[stone]);
    ++shown;
  }
  return text;
}

void PopupPlanetProgressMilestoneItem::Init(const AirportLevelDb& row) {
  // Kept because the window later reads the level from dbData to choose the bar's share.
  dbData = row;
  const std::string reward = Reward(row);
  levelText->SetText(Format("LVL {0}", row.level));
  rewardText->SetText(reward);
  rewardBox->SetActive(!reward.empty());
}

void PopupPlanetProgressMilestoneItem::SetFill(float share) {
  // The bar is optional, so a stop without one ignores the share.
  if (imageProgressFill) imageProgressFill->SetValue(share);
}

void PopupPlanetProgressMilestoneItem::SetCompletedLayoutVisible(bool isVisible) {
  circleGreen1->SetActive(isVisible);
  levelText->SetColor(isVisible ? colorTextGreen : colorTextSkyBlue);
  rewardText->SetColor(isVisible ? colorTextGreen : colorTextWhite);
}

void PopupPlanetProgressMilestoneItem::SetPulseAnimationVisible(bool isVisible) {
  for (Widget* shown : {pulseAnim, boxGreen1, boxGreen2}) shown->SetActive(isVisible);
}
