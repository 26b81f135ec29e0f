#pragma once
#include "progression/managers/StationName.h"

class Binder;
class GameManager;
class Widget;

// The signs on a station's panel for what a booster or its manager betters: the main figure, the time, the price.
class BoostSigns {
public:
  void Init(GameManager& game, StationName station, Widget& boosted, Widget& managed);  // those of the main figure
  void Refresh(int slot, bool hasPrice) const;
  void Bind(Binder&);

private:
  GameManager* game = nullptr;
  StationName station = StationName::GateKeeper;
  Widget *boosted = nullptr, *managed = nullptr;

  Widget *indicatorUpperHighlight = nullptr, *indicatorTime = nullptr, *indicatorButtonHighlight = nullptr;
  Widget *indicatorDiscount1 = nullptr, *indicatorDiscount2 = nullptr;
};
