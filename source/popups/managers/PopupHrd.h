#pragma once
#include "ui/frame/Popup.h"

class Button;
class Scroll;
class Text;

// The gallery of all managers, and their recruitment.
class PopupHrd : public Popup {
public:
  void RefreshButtonGachaLayout() {}
  void RefreshNotifs() {}
  void RefreshItems() {}
  void SetToTutorial(bool /*tutorial*/) {}

private:
  void Bind(Binder&) override;

  Text* titleText = nullptr;
  Text* checkInTabText = nullptr;
  Text* trainTabText = nullptr;
  Text* rocketTabText = nullptr;
  Text* gachaLayoutTitleText = nullptr;
  Text* goldGachaText = nullptr;
  Text* silverGachaText = nullptr;
  Text* goldGachaChanceText = nullptr;
  Text* silverGachaChanceText = nullptr;
  Text* GachaGoldPriceText = nullptr;
  Text* GachaGoldDetailText = nullptr;
  Text* GachaSilverPriceText = nullptr;
  Text* GachaSilverDetailText = nullptr;
  Button* buttonClose = nullptr;
  Button* buttonTitle = nullptr;
  Button* buttonTabTicket = nullptr;
  Button* buttonTabTrain = nullptr;
  Button* buttonTabRocket = nullptr;
  Button* ButtonGachaGold = nullptr;
  Button* ButtonGachaSilver = nullptr;
  Widget* buttonTicketNotif = nullptr;
  Widget* buttonTrainNotif = nullptr;
  Widget* buttonRocketNotif = nullptr;
  Widget* itemParentTemp = nullptr;
  Widget* ButtonGachaGoldGemLayout = nullptr;
  Widget* ButtonGachaGoldAdsLayout = nullptr;
  Widget* ButtonGachaGoldAdsLayoutActive = nullptr;
  Widget* ButtonGachaGoldAdsLayoutLoading = nullptr;
  Widget* ButtonGachaGoldFreeLayout = nullptr;
  Widget* ButtonGachaSilverGemLayout = nullptr;
  Widget* ButtonGachaSilverAdsLayout = nullptr;
  Widget* ButtonGachaSilverAdsLayoutActive = nullptr;
  Widget* ButtonGachaSilverAdsLayoutLoading = nullptr;
  Component* childItem = nullptr;
  Scroll* scrollRect = nullptr;
};
