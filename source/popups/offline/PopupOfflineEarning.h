#pragma once
#include <array>
#include <cstdint>

#include "engine/motion/Tween.h"
#include "ui/frame/Popup.h"

class Animator;
class Button;
class Image;
class Text;
enum class IAPType;

// What the port has earned while the player was away. The money is in the wallet already; a video adds to it.
class PopupOfflineEarning : public Popup {
public:
  void Init(UIManager& root) override;
  void DoUpdate(float deltaTime) override;

  using Popup::ShowPopup;
  void ShowPopup(double earning, int64_t offlineTime, bool updateValueOnly);  // ms
  void ShowEventOfflinePassengers(int totalPassengersSent);
  void ShowNewVault(int64_t time);  // ms of night shift, paid right now
  void RefreshIAPText();            // what the bigger vault would hold

  using Popup::ClosePopup;
  void ClosePopup() override;
  void OnBackButton() override { OnCloseButton(); }
  void OnCloseButton();

private:
  // The window looks different once there is no bigger vault to be had.
  struct Sheet {
    Widget* layout;
    Text *desc, *earning, *doubleEarn, *capMax, *multiplier;
    Image* progress;
    float foot;  // of that picture: no time yet
    Widget* bonus;
    Text* bonusEffect;
    Button *watchVideo, *close;
    Widget *available, *loading;
    Text *loadingTitle, *loadingDesc;
    Animator* videoAnim;
  };
  std::array<Sheet, 2> Sheets() const;
  Sheet CurrentSheet() const;

  bool HasOffers() const;
  void ChooseSheet();
  void ShowAmounts(int64_t offlineTime, int64_t cap);  // ms
  void OnWatchVideoPressed(const char* placement);
  void OnGiveRewardVideoAds();
  void DrawAttentionToPack();
  void OnBuyIAP();
  void OnPurchaseFinished(IAPType bought, bool success);
  void OfferPack();
  void Bind(Binder&) override;

  double earning = 0;
  double bonusEarning = 0;                 // what the video adds
  double doubleEarning = 0;                // both together
  bool isGiveRewardDoubleEarning = false;  // the video has earned it
  Tween filling;                           // the vault that has just been bought

  Widget *defaultLayout = nullptr, *upgradedLayout = nullptr, *videoAvailable = nullptr, *videoLoading = nullptr,
         *videoAvailable1 = nullptr, *videoLoading1 = nullptr, *buyIAPAvailable = nullptr, *buyIAPLoading = nullptr,
         *objEventPassengerSent = nullptr, *PermanentBoosterDefaultRoot = nullptr,
         *PermanentBoosterUpgradedRoot = nullptr;
  Text *titleText = nullptr, *descText = nullptr, *earningText = nullptr, *doubleEarnText = nullptr,
       *capMaxText = nullptr, *multiplierText = nullptr, *videoLoadingText = nullptr, *videoLoadingDescText = nullptr,
       *upgradedEarningText = nullptr, *upgradedDoubleEarnText = nullptr, *upgradedDescText = nullptr,
       *upgradedCapMaxText = nullptr, *upgradedMultiplierText = nullptr, *videoLoadingText1 = nullptr,
       *videoLoadingDescText1 = nullptr, *buyIAPTitleText = nullptr, *iapLoadingText = nullptr,
       *iapLoadingDescText = nullptr, *iapPriceText = nullptr, *iapEarningText = nullptr, *iapDescText = nullptr,
       *iapCapMaxText = nullptr, *textPassengersOfflineDesc = nullptr, *textTotalpassengerSentOffline = nullptr,
       *PermanentBoosterDefaultEffectText = nullptr, *PermanentBoosterUpgradedEffectText = nullptr;
  Image *progressOfflineImage = nullptr, *upgradedProgressOfflineImage = nullptr;
  Button *watchVideoButton = nullptr, *watchVideoButton1 = nullptr, *closeButton = nullptr, *closeButton1 = nullptr,
         *buyIAPButton = nullptr;
  Animator *watchVideoButtonAnim = nullptr, *watchVideoButton1Anim = nullptr, *buyIAPButtonAnim = nullptr,
           *iapAnim = nullptr;
  Color colorTextNormal;
  Color colorTextIncreased;
};
