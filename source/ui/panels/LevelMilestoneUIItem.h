#pragma once
#include <string>

#include "engine/tree/Component.h"

class Image;
class Text;
class Widget;

// One level on the track of a train or rocket: a stop with a picture and its reward, or a dot.
class LevelMilestoneUIItem : public Component {
public:
  enum class MilestoneIconType { None, Train, Rocket };

  void InitStop(int milestoneLevel, const std::string& reward, MilestoneIconType type, const std::string& sprite);
  void InitDot(int milestoneLevel);
  void RefreshItem(int containerLevel);
  void SetCurrentMilestoneActive(bool show);
  void AnimateItem();  // its level has been reached

private:
  void Init(int level, bool stop);
  void Grow(Image& ground) const;
  void Bind(Binder&) override;

  int milestoneLevel = 0;
  bool isStop = false;
  Image* currentIconImage = nullptr;

  Text* textLevel = nullptr;
  Text* textReward = nullptr;
  Image* trainMilestoneImage = nullptr;
  Image* rocketMilestoneImage = nullptr;
  Image* iconBg = nullptr;
  Image* bgDotUnlocked = nullptr;
  Image* bgMilestoneUnlocked = nullptr;
  Image* bgMilestoneCurrent = nullptr;
  Widget* milestoneImageObject = nullptr;
  Widget* dotImageObject = nullptr;
};
