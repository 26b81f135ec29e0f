/*
 * Declares a view that keeps its banners in a list with an index for the current one, and steps
 * through them in either direction. NextBanner and PreviousBanner share one path, Turn, which
 * takes 1 for forward and -1 for back. Drags and releases arrive through the overridden touch
 * methods.
 */
#pragma once
#include <vector>

#include "engine/motion/Tween.h"
#include "ui/frame/BaseUI.h"

class Image;
class ItemStore;
class Scroll;

// Shows one banner after another. They turn by themselves, and follow a finger.
class BannerContainer : public BaseUI {
public:
  using BaseUI::Init;
  void Init(const std::vector<ItemStore*>& banners);
  void NextBanner() { Turn(1); }
  void PreviousBanner() { Turn(-1); }

private:
  void Bind(Binder&) override;
  void OnDrag(const Touch&) override;
  void OnPointerUp(const Touch&) override;

  Widget& Neighbour(int by) const;
  float Width() const;
  void SetPreviousCurrentNext();
  void AutoNextBanner();
  void Turn(int by);

  std::vector<Widget*> Item;  // the banners on offer
  int currentIdx = 0;
  Tween autoNextBanner, sliding;

  Widget *ItemIndicatorParent = nullptr, *ItemContainer = nullptr;
  std::vector<Image*> Indicator;
  Scroll* _scrollRect = nullptr;
  Color INDICATOR_SPRITE, INDICATOR_ACTIVE_SPRITE;
};
