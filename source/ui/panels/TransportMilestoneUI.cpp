/*
 * Lays milestones out on a horizontal track, one step every 130 units, and draws progress as a
 * line over it. Reset filters the milestones and passes them to Build, which fills the items;
 * after that only the line, the marker and the scroll position follow the level. Steps must be
 * sorted by level, because the search for the reached step ends at the first one above it. The two
 * tweens are kept as members so that a rebuild or a snap can stop them.
 */
#include "ui/panels/TransportMilestoneUI.h"

#include <algorithm>

#include "core/data/AssetManager.h"
#include "core/startup/GameManager.h"
#include "engine/screen/Image.h"
#include "engine/screen/Scroll.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "ui/frame/Rows.h"
#include "ui/panels/MilestoneText.h"

BIND(TransportMilestoneUI, Component, itemTemplate, itemContainer, scrollviewContent, scrollRect, bgLine, activeLine)

static constexpr float kStep = 130, kLine = 6, kHeight = 100;

// Both tweens are stopped first, since the line's end handler would otherwise look up items by the
// steps of the old track.
void TransportMilestoneUI::Build(const GameManager& game, std::vector<Step> track) {
  line.Kill();
  scrolling.Kill();
  steps = std::move(track);
  itemTemplate->object->SetActive(false);
  ShowRows(itemList, *itemTemplate, steps.size(), itemContainer);

  const bool isTrain = IconType() == LevelMilestoneUIItem::MilestoneIconType::Train;
  int looks = 0;
  for (int i = 0; i < int(steps.size()); ++i) {
    Step& step = steps[i];
    // The first step is always a stop, so StopAt's walk backwards ends on one with a picture.
    if (i == 0) step.isStop = true;
    if (!step.isStop) {
      itemList[i]->InitDot(step.level);
      continue;
    }
    // Pictures are numbered by stop, not by step: stops at steps 0, 3 and 7 get looks 1, 2 and 3.
    ++looks;
    const std::string reward = i == 0 ? std::string() : MilestoneText::Reward(step.rewardType, step.rewardValue);
    itemList[i]->InitStop(step.level, reward, IconType(),
                          isTrain ? game.assetManager->GetTrainIcon(looks) : game.assetManager->GetRocketIcon(looks));
  }
  scrollviewContent->SetSize({float(steps.size()) * kStep, kHeight});
  bgLine->SetSize(LineTo(int(steps.size()) - 1));
}

int TransportMilestoneUI::StepAt(int level) const {
  int step = 0;
  for (int i = 0; i < int(steps.size()) && steps[i].level <= level; ++i) step = i;
  return step;
}

int TransportMilestoneUI::StopAt(int level) const {
  int step = StepAt(level);
  while (step > 0 && !steps[step].isStop) --step;
  return step;
}

// Never without any width: that would mean as wide as the track.
vec2 TransportMilestoneUI::LineTo(int step) const { return {std::max(kStep * float(step), 1.f), kLine}; }

void TransportMilestoneUI::RefreshMilestone(int level) {
  if (line.IsPlaying()) return;  // it marks the new level at its end
  for (int i = 0; i < int(steps.size()); ++i) {
    itemList[i]->RefreshItem(level);
    itemList[i]->SetCurrentMilestoneActive(i == StopAt(level));
  }
  activeLine->SetSize(LineTo(StepAt(level)));
}

// The current stop at the left edge, as far as the track reaches.
float TransportMilestoneUI::ScrolledTo(int level) const {
  // A track shorter than the view gives a negative spare, and the maximum with 0 keeps the clamp's
  // bounds in order. With 1300 of content in a view of 700, the stop at step 6 would want 780 but
  // gets 600.
  const float spare = scrollviewContent->Size().x - scrollRect->Size().x;
  return -std::clamp(kStep * float(StopAt(level)), 0.f, std::max(spare, 0.f));
}

void TransportMilestoneUI::SnapToMilestone(int level) {
  scrolling.Kill();
  // The animated scroll disables dragging until its end handler runs, so a scroll killed midway
  // needs it switched on again here.
  scrollRect->enabled = true;
  scrollRect->LetGo();
  scrollviewContent->SetPosition({ScrolledTo(level), 0});
}

void TransportMilestoneUI::UpgradeMilestone(int level, Callback<> onEnd) {
  if (steps.empty()) return;  // nobody has opened the panel yet
  line.Complete();
  const auto set = [this](vec2 size) { activeLine->SetSize(size); };
  const auto arrive = [this, level, onEnd] {
    // Cleared before the refresh, because RefreshMilestone does nothing while the line is playing.
    line = {};
    RefreshMilestone(level);
    itemList[StepAt(level)]->AnimateItem();
    onEnd();
  };
  line = GetEngine()
             .tweens.Start(*activeLine)
             .Wait(0.3f)
             .Change(activeLine->Size(), LineTo(StepAt(level)), 0.3f, set)
             .OnEnd(arrive);
}

void TransportMilestoneUI::AnimateScrollToMilestone(int level) {
  scrollRect->LetGo();
  scrollRect->enabled = false;
  scrolling = GetEngine().tweens.Start(*scrollviewContent).MoveX(ScrolledTo(level), 0.3f).OnEnd([this] {
    scrollRect->enabled = true;
  });
}
