#pragma once
#include "services/analytics/UpgradeTimerStation.h"
#include "ui/frame/Popup.h"

class Button;
class Text;

// One of the three sheets in the frame with the tabs: opening it opens the frame, and the frame takes it along when it
// closes. All lead to research for their station, and to the next level of the port once this may be bought.
class StationPanel : public Popup {
public:
  explicit StationPanel(UpgradeTimerStation station) : station(station) {}

  void Init(UIManager& root) override;
  void ShowPopup() override;
  void SlideInLeft() override;
  void SlideInRight() override;
  void OnBackButton() override { OnButtonClose(); }
  void OnButtonClose();
  void OnResearchClick() override;
  void CheckSpaceportProgress();  // after every level of the station
  virtual void RefreshAll() = 0;  // nothing while it is hidden

protected:
  virtual void OnSlidIn() = 0;  // in place of another one
  void RefreshHead();
  void CountOpening() const;
  void Bind(Binder&) override;

private:
  void OpenTab();
  void OnButtonPlanetProgressPressed();
  float StationProgress() const;

  const UpgradeTimerStation station;  // also the number of its tab
  Button* buttonClose = nullptr;
  Button* researchIndicator = nullptr;
  Button* buttonOpenPlanetProgress = nullptr;
  Text* buttonOpenPlanetProgressDesc = nullptr;
};
