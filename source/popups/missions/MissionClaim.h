#pragma once
#include <string>

class Bar;
class Binder;
class Button;
class Text;
class Widget;

// The lower end of a mission's row: how far it has come, then a button for its reward, then a stamp.
struct MissionClaim {
  void ShowReward(const std::string& reward);
  void ShowState(bool isCompleted, bool isClaimed, int reached, int wanted);
  void Bind(Binder& bind);

  Button* buttonClaim = nullptr;
  Widget *layoutButtonClaimActive = nullptr, *layoutClaimed = nullptr, *buttonClaimDisabled = nullptr,
         *notifCheck = nullptr;
  Text *rewardText = nullptr, *rewardText2 = nullptr, *textProgress = nullptr;
  Bar* progressSlider = nullptr;
};
