#pragma once
#include "ui/frame/Popup.h"

class Button;
class Text;

// Asks before gems are spent on recruitment.
class PopupConfirmRollGacha : public Popup {
private:
  void Bind(Binder&) override;

  Text* textCrystalPrice = nullptr;
  Text* textGachaCountInfo = nullptr;
  Text* textGachaInfo = nullptr;
  Text* yesButtonText = nullptr;
  Button* buttonClose = nullptr;
  Button* buttonConfirm = nullptr;
  Widget* imageGachaGold = nullptr;
  Widget* imageGachaSilver = nullptr;
};
