#pragma once
#include <vector>

#include "engine/motion/Tween.h"
#include "engine/tree/Component.h"
#include "ui/panels/LevelMilestoneUIItem.h"

class GameManager;
class Scroll;
enum class RewardType;

// The levels of the train on a line that grows with it: stops where it changes its looks, dots between them.
class TransportMilestoneUI : public Component {
public:
  // `Row` is a milestone of the train or of a rocket. Those above the top level have no place on the track.
  template <class Row>
  void Reset(const GameManager& game, int level, int topLevel, const std::vector<Row>& milestones) {
    std::vector<Step> track;
    for (auto& row : milestones)
      if (row.level <= topLevel)
        track.push_back({row.level, row.visualProgressLevel == 1, row.rewardType, row.rewardValue});
    Build(game, std::move(track));
    RefreshMilestone(level);
  }
  void RefreshMilestone(int level);
  void SnapToMilestone(int level);
  void UpgradeMilestone(int level, Callback<> onEnd = {});
  void AnimateScrollToMilestone(int level);

protected:
  virtual LevelMilestoneUIItem::MilestoneIconType IconType() const {
    return LevelMilestoneUIItem::MilestoneIconType::Train;
  }
  void Bind(Binder&) override;

private:
  struct Step {
    int level;
    bool isStop;
    RewardType rewardType;
    int rewardValue;
  };
  void Build(const GameManager& game, std::vector<Step> track);
  int StepAt(int level) const;  // the last one that the level has reached
  int StopAt(int level) const;  // the same, of those with a picture
  vec2 LineTo(int step) const;
  float ScrolledTo(int level) const;

  std::vector<Step> steps;
  std::vector<LevelMilestoneUIItem*> itemList;  // by step, made when they are first needed
  Tween line, scrolling;

  LevelMilestoneUIItem* itemTemplate = nullptr;
  Widget* itemContainer = nullptr;
  Widget* scrollviewContent = nullptr;
  Scroll* scrollRect = nullptr;
  Image* bgLine = nullptr;
  Image* activeLine = nullptr;
};
