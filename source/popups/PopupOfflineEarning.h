/*
 * Declares a popup with two parallel sets of parts, default and upgraded, and a third set for a
 * purchase. All parts are private and are filled through Bind.
 */
#pragma once
#include <cstdint>

#include "ui/Popup.h"

class Animator;
class Button;
class Image;
class Text;

// What the port has earned while the player was away.
class PopupOfflineEarning : public Popup {
public:
  using Popup::ShowPopup;
  // An overload declared in this class hides the inherited ones of the same name. The using line
  // above brings them back, so callers can still reach the forms of ShowPopup that Popup offers.
  void ShowPopup(double /*earning*/, int64_t /*offlineTime*/, bool /*updateValueOnly*/) {}  // ms
  void ShowEventOfflinePassengers(int /*totalPassengersSent*/) {}

private:
  void Bind(Binder&) override;

  // Names that begin with "upgraded" mirror default ones, as upgradedEarningText does earningText.
  // Names with a 1 are likewise the second of a pair, as closeButton1 is to closeButton. A change
  // to one of a pair usually concerns the other.
  Widget* defaultLayout = nullptr;
  Widget* upgradedLayout = nullptr;
  Widget* videoAvailable = nullptr;
  Widget* videoLoading = nullptr;
  Widget* videoAvailable1 = nullptr;
  Widget* videoLoading1 = nullptr;
  Widget* buyIAPAvailable = nullptr;
  Widget* buyIAPLoading = nullptr;
  Widget* objEventPassengerSent = nullptr;
  Widget* PermanentBoosterDefaultRoot = nullptr;
  Widget* PermanentBoosterUpgradedRoot = nullptr;
  Text* titleText = nullptr;
  Text* descText = nullptr;
  Text* earningText = nullptr;
  Text* doubleEarnText = nullptr;
  Text* capMaxText = nullptr;
  Text* multiplierText = nullptr;
  Text* videoLoadingText = nullptr;
  Text* videoLoadingDescText = nullptr;
  Text* upgradedEarningText = nullptr;
  Text* upgradedDoubleEarnText = nullptr;
  Text* upgradedDescText = nullptr;
  Text* upgradedCapMaxText = nullptr;
  Text* upgradedMultiplierText = nullptr;
  Text* videoLoadingText1 = nullptr;
  Text* videoLoadingDescText1 = nullptr;
  Text* buyIAPTitleText = nullptr;
  Text* iapLoadingText = nullptr;
  Text* iapLoadingDescText = nullptr;
  Text* iapPriceText = nullptr;
  Text* iapEarningText = nullptr;
  Text* iapDescText = nullptr;
  Text* iapCapMaxText = nullptr;
  Text* textPassengersOfflineDesc = nullptr;
  Text* textTotalpassengerSentOffline = nullptr;
  Text* PermanentBoosterDefaultEffectText = nullptr;
  Text* PermanentBoosterUpgradedEffectText = nullptr;
  Image* progressOfflineImage = nullptr;
  Image* upgradedProgressOfflineImage = nullptr;
  Button* watchVideoButton = nullptr;
  Button* watchVideoButton1 = nullptr;
  Button* closeButton = nullptr;
  Button* closeButton1 = nullptr;
  Button* buyIAPButton = nullptr;
  Animator* watchVideoButtonAnim = nullptr;
  Animator* watchVideoButton1Anim = nullptr;
  Animator* buyIAPButtonAnim = nullptr;
  Animator* iapAnim = nullptr;
  // Held by value, so Color must be a complete type here; its definition arrives through
  // ui/Popup.h.
  Color colorTextNormal;
  Color colorTextIncreased;
};
