#pragma once
#include "engine/motion/Tween.h"
#include "engine/tree/Component.h"

class HorizontalRocketSelector;
class Widget;

// All rockets in a row. It slides until the chosen one stands in the middle, and rockets that pass the middle grow.
class HorizontalRocketLayout : public Component {
public:
  void SetRocketCount(int rockets);  // of the current world; the other places are empty
  void SetSelectedRocket(int index, bool withAnim);
  HorizontalRocketSelector& At(int index) const { return *selectors[index]; }

  static constexpr int kPlaces = 4;

private:
  void Settle();
  void UpdateSelectorSize();
  void Bind(Binder&) override;

  int count = kPlaces, currentIndex = -1;
  Tween sliding;

  HorizontalRocketSelector* selectors[kPlaces] = {};
  Widget* scrollable = nullptr;
  float minDist = 20, maxDist = 100;  // from the middle: full size up to here, half from there on
  float horizontalPositions[kPlaces] = {175, 55, -55, -175};  // of the strip, by chosen rocket
  float animationDur = 0.5f;                                  // s
};
