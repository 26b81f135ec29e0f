#pragma once
#include "ui/Popup.h"

class Button;

// One of the three sheets in the frame with the tabs: opening it opens the frame, and the frame takes it along when it
// closes.
class StationPanel : public Popup {
public:
  explicit StationPanel(int tab) : tab(tab) {}

  void Init(UIManager& root) override;
  void ShowPopup() override;
  void SlideInLeft() override;
  void SlideInRight() override;
  void OnBackButton() override { OnButtonClose(); }
  void OnButtonClose();

protected:
  void Bind(Binder&) override;

private:
  void OpenTab();

  const int tab;
  Button* buttonClose = nullptr;
};
