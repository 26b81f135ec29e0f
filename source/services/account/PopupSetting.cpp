#include "services/account/PopupSetting.h"

#include "core/data/SoundManager.h"
#include "core/data/TextConfig.h"
#include "core/save/GetCloudPreviewDataSource.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "engine/base/Format.h"
#include "engine/screen/Button.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"
#include "framework/boot/AppConfig.h"
#include "framework/boot/GDPRManager.h"
#include "framework/boot/KVX.h"
#include "framework/platform/NativeWrapper.h"
#include "services/cloud/FirebaseHandler.h"
#include "services/social/FBHandler.h"
#include "ui/frame/UIManager.h"

BIND(PopupSetting, Popup, versionText, titleText, soundText, graphicsText, feedbackText, rateDescText, rateButtonText,
     userIDText, restorePurchaseText, privacySettingText, googlePlayConnectText, googlePlayDisconnectText,
     facebookConnectText, facebookDisconnectText, loadDataTitleText, loadDataButtonText, loginFbRewardText,
     soundToogleOn, soundToogleOff, qualityToogleOn, qualityToogleOff, loginFbRewardRoot, soundButton, qualityButton,
     feedbackButton, rateButton, restoreButton, closeButton, gdprButton, googlePlayLoginButton, googlePlayLogoutButton,
     fbLoginButton, fbLogoutButton, loadDataButton)

void PopupSetting::Init(UIManager& root) {
  soundButton->onClick.Set({this, &PopupSetting::OnSoundClick});
  qualityButton->onClick.Set({this, &PopupSetting::OnQualityClick});
  feedbackButton->onClick.Set({this, &PopupSetting::OnFeedbackClick});
  rateButton->onClick.Set({this, &PopupSetting::OnRateClick});
  gdprButton->onClick.Set({this, &PopupSetting::OnGDPRPressed});
  googlePlayLoginButton->onClick.Set({this, &PopupSetting::OnLoginGoogleButtonPressed});
  googlePlayLogoutButton->onClick.Set({this, &PopupSetting::OnLogoutGooglePlayButtonPressed});
  closeButton->onClick.Set([this] { ClosePopup(true); });
  restoreButton->SetActive(false);
  Popup::Init(root);
}

void PopupSetting::LateInit() {
  const GameSupport& support = *game->main->gameSupport;
  versionText->SetText("ver " + game->main->GameVersion);
  userIDText->SetText("ID : " + support.firebaseHandler->GetUserID());
  RefreshSwitches();
  RefreshGooglePlayButton();
  // No friends' network can be joined yet, and nothing be loaded by hand.
  for (Button* button : {fbLoginButton, loadDataButton}) button->SetInteractable(false);
  loginFbRewardRoot->SetActive(false);

  if (support.fbHandler->IsLoggedIn()) game->GetCloudDataPreview(GetCloudPreviewDataSource::InitFB);
  if (support.nativeWrapper->IsPlatformServiceSignedIn())
    game->GetCloudDataPreview(GetCloudPreviewDataSource::InitGooglePlay);
}

void PopupSetting::RefreshSwitches() {
  const UserData& user = *game->userData;
  soundToogleOn->SetActive(!user.muteSoundSetting);
  soundToogleOff->SetActive(user.muteSoundSetting);
  qualityToogleOn->SetActive(!user.lowGraphicSetting);
  qualityToogleOff->SetActive(user.lowGraphicSetting);
}

void PopupSetting::OnSoundClick() {
  game->soundManager->ToggleAudio();
  RefreshSwitches();
}

void PopupSetting::OnQualityClick() {
  game->ToggleQuality();
  RefreshSwitches();
}

// ---- to the makers

void PopupSetting::OnFeedbackClick() {
  constexpr char kProduct[] = "Zentara", kPlatform[] = "Android";
  const std::string& version = game->main->GameVersion;
  game->main->gameSupport->nativeWrapper->SendSupportMail(
      Format("Feedback for {0} - {1} v{2}", kProduct, kPlatform, version),
      std::string(37, '=') + "\nPlease write above this line\n\n" +
          Format("Product = {0}\nPlatform = {1}\nVersion = {2}\nInstance ID = null", kProduct, kPlatform, version),
      KVX.Config->GetEmailRecipient());
}

void PopupSetting::OnRateClick() {
  uiManager->ShowConfirmDialog(TextConfig::RATEAPP_POPUP, "image_rate",
                               {game->main->gameSupport->nativeWrapper.get(), &NativeWrapper::RateApp});
}

void PopupSetting::OnGDPRPressed() { KVX.GDPR->Show(GDPRPopupShowSource::ButtonSetting); }

// ---- the phone's account

void PopupSetting::RefreshGooglePlayButton() {
  const bool isSignedIn = game->main->gameSupport->nativeWrapper->IsPlatformServiceSignedIn();
  googlePlayLoginButton->SetActive(!isSignedIn);
  googlePlayLogoutButton->SetActive(isSignedIn);
}

void PopupSetting::OnLoginGoogleButtonPressed() {
  const GameSupport& support = *game->main->gameSupport;
  support.firebaseHandler->isGooglePlayLoginFromInsideGame = true;
  support.nativeWrapper->SignInToPlatformService(false);
}

void PopupSetting::OnLogoutGooglePlayButtonPressed() {
  game->main->gameSupport->nativeWrapper->SignOutPlatformService();
  RefreshGooglePlayButton();
}
