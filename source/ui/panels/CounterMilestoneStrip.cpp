/*
 * Lays out the goals of one gate at equal distances and moves their container along as the gate's
 * level rises. Init comes first, as it stores the pointers that the other methods dereference.
 * Show fills the items for a gate and hands over to Refresh, which returns at once unless the
 * level has changed. A lastLevel of 0 marks a gate just set, which is placed without a slide.
 */
#include "ui/panels/CounterMilestoneStrip.h"

#include <algorithm>

#include "core/data/AssetManager.h"
#include "core/startup/GameManager.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Engine.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"
#include "ground/hall/CounterMilestone.h"
#include "progression/MilestoneManager.h"
#include "ui/frame/Rows.h"
#include "ui/panels/CounterMilestoneItemUI.h"
#include "ui/panels/MilestoneText.h"

static constexpr float kStep = 510;  // between two goals

static std::string Gain(const CounterMilestone& milestone) {
  if (milestone.rewardType != RewardType::None)
    return MilestoneText::Reward(milestone.rewardType, milestone.rewardValue);
  return MilestoneText::Bonus(milestone, "icon_buff_multiplier", "icon_buff_time");
}

void CounterMilestoneStrip::Init(GameManager& root, Widget& strip, CounterMilestoneItemUI& model) {
  game = &root;
  container = &strip;
  itemTemplate = &model;
  itemTemplate->object->SetActive(false);
}

void CounterMilestoneStrip::Show(const CounterItem& counter) {
  const auto& milestones = counter.GetMilestoneList();
  ShowRows(items, *itemTemplate, milestones.size(), container);
  int looks = 1;
  for (size_t i = 0; i < milestones.size(); ++i) {
    if (i == 0) items[i]->object->SetActive(false);  // every gate begins with the first one
    const CounterMilestone& milestone = milestones[i];
    // A running count that starts at 1: visualProgressLevel values of 0, 1, 0, 1 give looks of 1,
    // 2, 2, 3.
    looks += milestone.visualProgressLevel;
    items[i]->Init(
        game->assetManager->GetCounterMilestoneIcon(milestone.visualProgressLevel == 1, looks, milestone.rewardType),
        milestone.level, Gain(milestone));
  }
  // Makes a level above 0 count as a change in Refresh, and as a new gate, so the strip jumps to
  // its place.
  lastLevel = 0;
  Refresh(counter);
}

void CounterMilestoneStrip::Refresh(const CounterItem& counter) {
  if (counter.level == lastLevel) return;
  const bool isNew = lastLevel == 0;
  lastLevel = counter.level;

  const auto& milestones = counter.GetMilestoneList();
  const int current = game->milestoneManager->GetCounterMilestoneIndex(counter.id, counter.level);
  for (int i = 1; i < int(milestones.size()); ++i) {
    // With current at 2, goals 1 and 2 are full, goal 3 shows its share and those from 4 on are
    // empty.
    const float progress = i <= current       ? 1
                           : i == current + 1 ? game->counterManager->GetNextMilestoneProgress(counter)
                                              : 0;
    items[i]->SetMilestoneState(progress >= 1);
    items[i]->UpdateProgress(progress, !isNew);
  }

  // A goal stays in view while its level lasts, the last one for ever.
  const int reached = game->milestoneManager->GetCounterMilestoneIndex(counter.id, counter.level - 1);
  // Capped at the last item but one: with 5 goals, 4 becomes 3 and the strip stands at -1530. The
  // outer max covers a list of fewer than two goals and a negative index.
  const int before = std::max(std::min(reached, int(milestones.size()) - 2), 0);
  if (isNew)
    Place(before);
  else if (before != lastMilestone) {
    sliding.Kill();
    sliding = container->GetEngine().tweens.Start(*container).MoveX(-kStep * float(before), 0.5f);
  }
  lastMilestone = before;
}

void CounterMilestoneStrip::Place(int milestone) {
  // A slide still under way would carry the strip off the place set here.
  sliding.Kill();
  container->SetPosition({-kStep * float(milestone), 0});
}
