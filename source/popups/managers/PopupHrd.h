#pragma once
#include <vector>

#include "popups/managers/RecruitButtons.h"
#include "progression/managers/StationName.h"
#include "ui/frame/Popup.h"

class Button;
class PopupHrdItem;
class Scroll;

// The gallery of all managers, a tab for each kind of station, and their recruitment.
class PopupHrd : public Popup {
public:
  void Init(UIManager& root) override;
  void LateInit() override;
  void Reset() override;
  void DoUpdate(float deltaTime) override;
  void ShowPopup() override;

  void RefreshItems();   // those that show
  void RefreshNotifs();  // new managers of each kind
  void RefreshButtonGachaLayout() { recruit.Refresh(*game); }
  void SetToTutorial(bool on);  // the gold button gives the first managers for free

  RecruitButtons recruit;

private:
  void Bind(Binder&) override;
  void OnTabClick(StationName station);
  void UpdateScrollRectContent(StationName station);
  void ScrollToTop();
  void GachaGold();
  void GachaSilver();

  StationName currActiveStationName = StationName::GateKeeper;
  std::vector<PopupHrdItem*> childItems;

  Button *buttonClose = nullptr, *buttonTitle = nullptr;
  Button *buttonTabTicket = nullptr, *buttonTabTrain = nullptr, *buttonTabRocket = nullptr;
  Widget *buttonTicketNotif = nullptr, *buttonTrainNotif = nullptr, *buttonRocketNotif = nullptr;
  Scroll* scrollRect = nullptr;
  PopupHrdItem* childItem = nullptr;

  Widget* ButtonGachaGoldFreeLayout = nullptr;
};
