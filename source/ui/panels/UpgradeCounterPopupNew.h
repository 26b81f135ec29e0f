#pragma once
#include <vector>

#include "ui/panels/StationPanel.h"

class CounterRow;
class Scroll;

// The gates: what they earn, what they lack, what their next level brings.
class UpgradeCounterPopupNew : public StationPanel {
public:
  UpgradeCounterPopupNew() : StationPanel(UpgradeTimerStation::Gate) {}

  void Init(UIManager& root) override;
  void ShowPopupAt(int index, bool useDefaultAnim);
  void OnWorldChange() override;

  void RefreshAll() override;
  void SnapTo(int index);
  CounterRow* GetCounterRow(int index) const;
  void UpdateCooldownAt(int index, bool isLoading);
  void OnGateRaised();

private:
  void OnFrame() override;
  void OnSlidIn() override;
  void GenerateOrUpdateList();
  void RefreshText();
  void Bind(Binder&) override;

  std::vector<CounterRow*> rows;  // by gate, made when they are first needed

  Text* servedPaxCount = nullptr;
  Text* indicatorText = nullptr;
  Scroll* scrollRect = nullptr;
  Widget* content = nullptr;
  CounterRow* rowTemplate = nullptr;
};
