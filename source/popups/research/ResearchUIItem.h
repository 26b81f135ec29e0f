#pragma once
#include <memory>

#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

class Animator;
class Button;
class GameManager;
class Image;
class Text;
class Widget;
struct ResearchData;
struct ResearchItem;

// A research in its chain: what it does, for whom, and its price.
class ResearchUIItem : public Component {
public:
  void Init(GameManager& game, const std::shared_ptr<ResearchItem>& item, Callback<> onClick,
            Callback<> onPurchaseClick);
  void RefreshActiveState();   // it has been bought, or not yet
  void RefreshBuyableState();  // whether it can be
  void SetSelected(bool isSelected);
  void Bounce();  // it has just been bought

  std::shared_ptr<ResearchItem> itemData;

private:
  void Bind(Binder&) override;
  void ShowTarget(const ResearchData& research);
  void ShowPrice(bool isNext);

  GameManager* game = nullptr;

  Image *buffIcon = nullptr, *targetIcon = nullptr;
  Animator* buttonAnimator = nullptr;
  Button *purchaseButton = nullptr, *itemButton = nullptr;
  Text *indexNumberLabel = nullptr, *buffPowerLabel = nullptr, *redStoneLabel = nullptr, *greenStoneLabel = nullptr,
       *blueStoneLabel = nullptr, *purpleStoneLabel = nullptr;
  Widget *activatedStateObject = nullptr, *selectedStateObject = nullptr, *buyableStateObject = nullptr,
         *redStone = nullptr, *greenStone = nullptr, *blueStone = nullptr, *purpleStone = nullptr, *redCandy = nullptr,
         *greenCandy = nullptr, *blueCandy = nullptr;
  Color yellowColor;
};
