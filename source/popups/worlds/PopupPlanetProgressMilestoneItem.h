#pragma once
#include "core/economy/AirportLevelDb.h"
#include "engine/tree/Component.h"

class Bar;
class Text;
class Widget;

// A level on the spaceport's road: its stop with the reward, and the way to the next one.
class PopupPlanetProgressMilestoneItem : public Component {
public:
  void Init(const AirportLevelDb& row);
  void SetFill(float share);  // of the way behind the stop
  void SetCompletedLayoutVisible(bool isVisible);
  void SetPulseAnimationVisible(bool isVisible);

  AirportLevelDb dbData;

private:
  void Bind(Binder&) override;

  Text* levelText = nullptr;
  Text* rewardText = nullptr;
  Bar* imageProgressFill = nullptr;  // the last stop has none
  Widget* rewardBox = nullptr;
  Widget* boxGreen1 = nullptr;
  Widget* boxGreen2 = nullptr;
  Widget* circleGreen1 = nullptr;
  Widget* pulseAnim = nullptr;
  Color colorTextGreen, colorTextSkyBlue, colorTextWhite;
};
