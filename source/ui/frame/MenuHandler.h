#pragma once
#include <vector>

#include "ui/frame/BaseUI.h"

class Animator;
class Button;

// The frame around the three station panels, with a tab for each.
class MenuHandler : public BaseUI {
public:
  void Init(UIManager& root) override;
  void Open();
  void SetActiveMenuButton(int index);
  bool IsOpen() const { return isShow; }
  void Close();  // the panels go when the frame has left
  void OnWorldChange() override { SetActiveMenuButton(marked); }

private:
  void ShowCounterPopup();
  void ShowTransportPopup();
  void ShowRocketPopup();
  void OnAnimationExit();
  void Bind(Binder&) override;
  bool Call(std::string_view operation) override;

  Widget* menuContent = nullptr;
  Widget* menuButton = nullptr;
  Animator* anim = nullptr;

  std::vector<Button*> buttonMenu;  // gates, train, rockets
  int marked = 0;
  bool isShow = false;
};
