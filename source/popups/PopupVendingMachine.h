/*
 * Declares the popup of the vending machine, with its item places, texts and two item colours.
 */
#pragma once
#include "ui/Popup.h"

class Animator;
class Button;
class Image;
class Text;

// Six prizes a day, one video each.
class PopupVendingMachine : public Popup {
public:
  void RefreshItems() {}
  void AnimateItemColor() {}

private:
  void Bind(Binder&) override;

  // The six places match the six prizes; a different number has to be changed here.
  Component* vendingMachineUiItems[6] = {};
  Text* textSubtitle1 = nullptr;
  Text* textSubtitle2 = nullptr;
  Text* textTimer = nullptr;
  Text* textRewardClaimed = nullptr;
  Text* textRewardPowerClaimed = nullptr;
  Animator* vendingMachineAnim = nullptr;
  Button* buttonClose = nullptr;
  Image* imageRewardClaimed = nullptr;
  // Colours are values, not pointers, and so need the full type from ui/Popup.h.
  Color colorAvailable;
  Color colorHighlight;
};
