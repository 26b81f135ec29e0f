/*
 * Turns a milestone's reward or its improvements into short rich text for the panels, from nothing
 * but the arguments.
 */
#include "ui/panels/MilestoneText.h"

#include <cmath>

#include "core/util/TextUtil.h"
#include "ground/hall/CounterMilestone.h"

std::string MilestoneText::Reward(RewardType type, int value) {
  switch (type) {
    case RewardType::Gems:
      return TextUtil::GemBuffFormatter(value);
    case RewardType::RedElement:
      return TextUtil::ElementBuffFormatter(ExplorationElement::Red, value);
    case RewardType::GreenElement:
      return TextUtil::ElementBuffFormatter(ExplorationElement::Green, value);
    case RewardType::BlueElement:
      return TextUtil::ElementBuffFormatter(ExplorationElement::Blue, value);
    case RewardType::YellowElement:
      return TextUtil::ElementBuffFormatter(ExplorationElement::Yellow, value);
    default:
      return {};
  }
}

std::string MilestoneText::Bonus(const CounterMilestone& milestone, const char* priceIcon, const char* timeIcon) {
  std::string text;
  // Only whole multipliers show exactly: 2 gives x2, and the cast would cut 2.5 to x2 as well.
  if (milestone.bonusMultiplier > 1) text = Format("<sprite name={0}> x{1}", priceIcon, int(milestone.bonusMultiplier));
  // A time multiplier of 0.9 becomes +10%. Rounding matters, as (1 - 0.9) * 100 can land just
  // under 10 and a plain cast would give 9.
  if (milestone.timeMultiplier < 1)
    text += Format("{0}<sprite name={1}> +{2}%", text.empty() ? "" : " ", timeIcon,
                   int(std::lround((1 - milestone.timeMultiplier) * 100)));
  return text;
}
