#pragma once
#include <vector>

#include "core/time/Timer.h"
#include "ui/frame/Popup.h"

class Animator;
class Button;
class Image;
class Text;
class VendingMachineUIItem;

// Six prizes a day, one video each.
class PopupVendingMachine : public Popup {
public:
  void Init(UIManager& root) override;
  void DoUpdate(float deltaTime) override;
  void ShowPopup() override;

  void RefreshItems();
  void AnimateItemColor();  // gone prizes are grey, and a light jumps about between the others

  Timer timerNextDay;  // to the next prizes, at midnight UTC

private:
  void Bind(Binder&) override;
  void ResetTimer();
  Routine LoopColor(std::vector<VendingMachineUIItem*> available);
  void ButtonGetOnClick(int index);
  void OnPrizeEarned(int index);
  void ShowClaimed(int index);

  int prevRndIndex = -1;  // lit last
  RoutineHandle randomColor;

  VendingMachineUIItem* vendingMachineUiItems[6] = {};
  Text *textTimer = nullptr, *textRewardClaimed = nullptr, *textRewardPowerClaimed = nullptr;
  Animator* vendingMachineAnim = nullptr;
  Button* buttonClose = nullptr;
  Image* imageRewardClaimed = nullptr;
  Color colorAvailable, colorHighlight;
};
