#pragma once
#include "engine/base/Callback.h"
#include "ui/frame/Popup.h"

class Button;
class Text;
enum class GachaType;

// Asks before gems are spent on a recruitment.
class PopupConfirmRollGacha : public Popup {
public:
  void Init(UIManager& root) override;
  void Show(GachaType type, int price, int rewardCount, Callback<> onConfirm);

private:
  using Popup::Show;
  void Bind(Binder&) override;
  void OnConfirm();

  Callback<> onClick;  // what is paid for; runs once

  Text *textCrystalPrice = nullptr, *textGachaCountInfo = nullptr, *textGachaInfo = nullptr;
  Button *buttonClose = nullptr, *buttonConfirm = nullptr;
  Widget *imageGachaGold = nullptr, *imageGachaSilver = nullptr;
};
