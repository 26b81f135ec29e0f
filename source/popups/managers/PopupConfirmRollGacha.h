#pragma once
#include "ui/frame/Popup.h"

class Button;
class Text;
enum class GachaType;

// Asks before gems are spent on recruitment.
class PopupConfirmRollGacha : public Popup {
public:
  void Show(GachaType, int /*price*/, int /*rewardCount*/, Callback<> /*onClick*/) {}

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
