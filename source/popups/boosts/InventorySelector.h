#pragma once
#include <cstdint>

#include "engine/tree/Component.h"
#include "progression/InventoryItem.h"

class Animator;
class Button;
class GameManager;
class Image;
class PopupInventory;
class Text;
class Widget;

// A place in the luggage: a stack of equal items and the button that uses one, or nothing.
class InventorySelector : public Component {
public:
  void Init(GameManager& game, PopupInventory& panel);
  void SetItem(const InventoryItem& newItem);
  void SetEmpty();
  void UpdateCount();  // a stack that is used up leaves
  void UpdateTimer();  // every frame

private:
  void Bind(Binder&) override;
  bool Call(std::string_view operation) override;
  void SetActiveState(bool active);
  std::string GetTitle() const;
  std::string GetPicture() const;
  int64_t GetDuration() const;  // ms
  std::string GetRunningTime() const;
  void OnUseItem();
  void Use(const InventoryItem& asked);
  void OnAnimationFinish();

  GameManager* game = nullptr;
  PopupInventory* panel = nullptr;
  InventoryItem item;
  bool isFilled = false;

  Widget *inactiveState = nullptr, *activeState = nullptr, *durationBG = nullptr;
  Animator* animator = nullptr;
  Text *titleText = nullptr, *countLabel = nullptr, *timeSkipGainLabel = nullptr, *timerLabel = nullptr,
       *useButtonText = nullptr, *durationText = nullptr;
  Image *buffIcon = nullptr, *backgroundImage = nullptr;
  Button* useButton = nullptr;
};
