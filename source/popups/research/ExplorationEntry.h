#pragma once
#include <string>

#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

class Button;
class GameManager;
class Image;
class Text;
class Widget;
struct Exploration;

// One of the expeditions to choose from: how long it takes, what it brings, and the launch.
class ExplorationEntry : public Component {
public:
  void UpdateData(const GameManager& game, const Exploration& exploration, Callback<> onLaunch);
  static std::string RewardText(const GameManager& game, const Exploration& exploration);  // "3-5 ores"

  Button* BeginExplorationButton = nullptr;

private:
  void Bind(Binder&) override;

  Text *explorationRewardCount = nullptr, *explorationDuration = nullptr;
  Image* boostedElementIcon = nullptr;
  Widget* otherElementsIcon = nullptr;
};
