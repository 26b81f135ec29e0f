#pragma once
#include "ui/StationPanel.h"

class Button;
class CounterRow;
class Scroll;
class Text;

// The gates: what they earn, what they lack, what their next level brings.
class UpgradeCounterPopupNew : public StationPanel {
public:
  UpgradeCounterPopupNew() : StationPanel(0) {}

  using Popup::ShowPopup;
  void ShowPopupAt(int /*index*/, bool /*useDefaultAnim*/) { ShowPopup(); }
  void RefreshAll() {}
  void ScrollToTop();
  CounterRow* GetCounterRow(int /*index*/) const { return nullptr; }
  void UpdateCooldownAt(int /*index*/, bool /*loading*/) {}

private:
  void Bind(Binder&) override;

  Text* titleText = nullptr;
  Text* descText = nullptr;
  Text* servedPaxText = nullptr;
  Text* servedPaxCount = nullptr;
  Text* indicatorText = nullptr;
  Text* buttonOpenPlanetProgressDesc = nullptr;
  Button* researchIndicator = nullptr;
  Button* buttonOpenPlanetProgress = nullptr;
  Scroll* scrollRect = nullptr;
  Widget* content = nullptr;
  Component* rowTemplate = nullptr;
};
