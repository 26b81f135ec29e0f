/*
 * Declares the settings popup: one handler per action, Refresh methods that redraw from the stored
 * state, and callbacks for the accounts. Init and LateInit are separate because the second needs
 * the handlers in gameSupport.
 */
#pragma once
#include "ui/frame/Popup.h"

class Button;
class Image;
class Text;

// Sound, graphics and accounts.
class PopupSetting : public Popup {
public:
  void Init(UIManager& root) override;
  void LateInit() override;  // looks what the cloud has of the player
  // Brings the Facebook buttons and the reward hint up to date; the switches are left alone.
  void Reset() override { RefreshButtonFB(); }
  // Public because the result of a platform sign-in is reported from outside this class.
  void OnCallbackGooglePlayLoginFinish() { RefreshGooglePlayButton(); }

private:
  void Bind(Binder&) override;
  void RefreshSwitches();
  void RefreshGooglePlayButton();

  void OnSoundClick();
  void OnQualityClick();
  void OnFeedbackClick();
  void OnRateClick();
  void OnGDPRPressed();
  void OnRestorePurchaseClick();
  void OnLoginGoogleButtonPressed();
  void OnLogoutGooglePlayButtonPressed();

  void RefreshButtonFB();
  void OnCallbackLoginFbFinish();
  void OnCallbackLogoutFbFinish();
  void GiveFbLoginReward();

  Text* versionText = nullptr;
  Text* userIDText = nullptr;
  Text* googlePlayNameText = nullptr;
  Text* facebookNameText = nullptr;
  Text* loginFbRewardText = nullptr;
  // The images come in pairs, of which RefreshSwitches shows exactly one.
  Image* soundToogleOn = nullptr;
  Image* soundToogleOff = nullptr;
  Image* qualityToogleOn = nullptr;
  Image* qualityToogleOff = nullptr;
  Widget* loginFbRewardRoot = nullptr;
  Button* soundButton = nullptr;
  Button* qualityButton = nullptr;
  Button* feedbackButton = nullptr;
  Button* rateButton = nullptr;
  Button* restoreButton = nullptr;
  Button* closeButton = nullptr;
  Button* gdprButton = nullptr;
  Button* googlePlayLoginButton = nullptr;
  Button* googlePlayLogoutButton = nullptr;
  Button* fbLoginButton = nullptr;
  Button* fbLogoutButton = nullptr;
  Button* loadDataButton = nullptr;
};
