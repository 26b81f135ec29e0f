#pragma once
#include <string>

enum class RewardType;
struct CounterMilestone;

// What a milestone brings, in a few signs.
namespace MilestoneText {

std::string Reward(RewardType type, int value);  // gems or stones; empty for all others
// What it improves, with these icons: "x2 +10%". Empty when it only pays a reward.
std::string Bonus(const CounterMilestone& milestone, const char* priceIcon, const char* timeIcon);

}  // namespace MilestoneText
