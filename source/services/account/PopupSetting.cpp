/*
 * Runs the settings popup: sound, quality, feedback, rating, privacy and the two accounts. Init
 * connects the buttons that need just this popup, and LateInit those of FBHandler, along with the
 * names, version and first state of the switches. Changes are made in other objects, and the
 * Refresh methods then read the state back, so the popup keeps no copy of it. Facebook reports
 * login and logout through callbacks; the phone's account reports a login through
 * OnCallbackGooglePlayLoginFinish.
 */
#include "services/account/PopupSetting.h"

#include "core/data/GameConfig.h"
#include "core/data/SoundManager.h"
#include "core/data/TextConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/save/CloudSave.h"
#include "core/save/CloudSaveDataSource.h"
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
#include "framework/platform/FirebaseManager.h"
#include "framework/platform/NativeWrapper.h"
#include "services/account/CloudComparison.h"
#include "services/account/PopupLoadData.h"
#include "services/cloud/FirebaseHandler.h"
#include "services/social/FBHandler.h"
#include "services/social/ShareHandler.h"
#include "services/store/IAPHandler.h"
#include "ui/frame/UIManager.h"

BIND(PopupSetting, Popup, versionText, userIDText, googlePlayNameText, facebookNameText, loginFbRewardText,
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
  // The popup is looked up at the press, not during Init, so it need not be there yet.
  loadDataButton->onClick.Set([this] { uiManager->popupLoadData->ShowPopup(); });
  closeButton->onClick.Set([this] { ClosePopup(true); });
  restoreButton->onClick.Set({this, &PopupSetting::OnRestorePurchaseClick});
  restoreButton->SetActive(false);  // there is nothing to restore on this platform
  Popup::Init(root);
}

void PopupSetting::LateInit() {
  const GameSupport& support = *game->main->gameSupport;
  FBHandler& social = *support.fbHandler;
  // These buttons call FBHandler directly. What follows a login or logout happens in the two
  // callbacks below, so it also happens when the login began in PopupLoadData.
  fbLoginButton->onClick.Set({&social, &FBHandler::Login});
  fbLogoutButton->onClick.Set({&social, &FBHandler::Logout});
  social.onLoginSuccess.Add({this, &PopupSetting::OnCallbackLoginFbFinish});
  social.onLogoutSuccess.Add({this, &PopupSetting::OnCallbackLogoutFbFinish});
  googlePlayNameText->SetText(AccountName(CloudSaveDataSource::GooglePlay));
  facebookNameText->SetText(AccountName(CloudSaveDataSource::FB));

  versionText->SetText("ver " + game->main->GameVersion);
  userIDText->SetText("ID : " + support.firebaseHandler->GetUserID());
  // First state of all switches and account buttons; later each handler refreshes just what it
  // changed.
  RefreshSwitches();
  RefreshGooglePlayButton();
  RefreshButtonFB();

  // For an account that is already signed in no login callback needs to come, so its preview is
  // requested here.
  if (social.IsLoggedIn()) game->cloudSave->GetCloudDataPreview(GetCloudPreviewDataSource::InitFB);
  if (support.nativeWrapper->IsPlatformServiceSignedIn())
    game->cloudSave->GetCloudDataPreview(GetCloudPreviewDataSource::InitGooglePlay);
}

void PopupSetting::RefreshSwitches() {
  const UserData& user = *game->userData;
  // Both settings are stored in the negative: muteSoundSetting true shows the Off image, and
  // lowGraphicSetting true does the same for quality.
  soundToogleOn->SetActive(!user.muteSoundSetting);
  soundToogleOff->SetActive(user.muteSoundSetting);
  qualityToogleOn->SetActive(!user.lowGraphicSetting);
  qualityToogleOff->SetActive(user.lowGraphicSetting);
}

void PopupSetting::OnSoundClick() {
  // The toggle has to come first, as RefreshSwitches draws what is stored in userData.
  game->soundManager->ToggleAudio();
  RefreshSwitches();
}

void PopupSetting::OnQualityClick() {
  game->ToggleQuality();
  RefreshSwitches();
}

// ---- to the makers

void PopupSetting::OnFeedbackClick() {
  const std::string &product = ShareHandler::kProduct, &platform = ShareHandler::kPlatform;
  const std::string& version = game->main->GameVersion;
  // The numbers in the subject pick arguments by position: product, platform, version. With
  // version 1.2 it ends in "v1.2". The body repeats them and adds the Firebase user ID.
  game->main->gameSupport->nativeWrapper->SendSupportMail(
      Format("Feedback for {0} - {1} v{2}", product, platform, version),
      ShareHandler::MailBody({{"Product", product},
                              {"Platform", platform},
                              {"Version", version},
                              {"Instance ID", KVX.Firebase->GetUserID()}}),
      KVX.Config->GetEmailRecipient());
}

void PopupSetting::OnRateClick() {
  // RateApp is handed to the dialog as its action, so the press itself does not call it.
  uiManager->ShowConfirmDialog(
      {TextConfig::RATEAPP_POPUP, "image_rate", [this] { game->main->gameSupport->nativeWrapper->RateApp(); }});
}

void PopupSetting::OnGDPRPressed() { KVX.GDPR->Show(GDPRPopupShowSource::ButtonSetting); }

void PopupSetting::OnRestorePurchaseClick() {
  uiManager->ShowLoading(true, "Restore Purchase");
  game->main->gameSupport->iapHandler->RestorePurchase();
}

// ---- the phone's account

void PopupSetting::RefreshGooglePlayButton() {
  // Exactly one of the two buttons is visible at a time.
  const bool isSignedIn = game->main->gameSupport->nativeWrapper->IsPlatformServiceSignedIn();
  googlePlayLoginButton->SetActive(!isSignedIn);
  googlePlayLogoutButton->SetActive(isSignedIn);
}

// The buttons are not refreshed here; OnCallbackGooglePlayLoginFinish does it.
void PopupSetting::OnLoginGoogleButtonPressed() { game->main->DoAfterSignInPlatform({}); }

void PopupSetting::OnLogoutGooglePlayButtonPressed() {
  // Signing out precedes the refresh, which asks for the sign-in state again. UnsettleCloud
  // touches Google Play alone and leaves Facebook's account as it was.
  game->main->gameSupport->nativeWrapper->SignOutPlatformService();
  game->cloudSave->UnsettleCloud(CloudSaveDataSource::GooglePlay);
  RefreshGooglePlayButton();
}

// ---- the account at the social network

void PopupSetting::RefreshButtonFB() {
  const bool isLoggedIn = game->main->gameSupport->fbHandler->IsLoggedIn();
  fbLoginButton->SetActive(!isLoggedIn);
  fbLogoutButton->SetActive(isLoggedIn);
  // The reward hint follows the claimed flag and not the login: a player who claimed it and logged
  // out does not see it again.
  loginFbRewardRoot->SetActive(!game->userData->gameplayData->isFbLoginRewardClaimed);
  loginFbRewardText->SetText(std::to_string(game->main->gameConfig->generalConfig.firstTimeFbLoginReward));
}

void PopupSetting::OnCallbackLoginFbFinish() {
  // The reward comes before the refresh: it sets the flag that hides the hint, and its toast
  // starts at the login button, which the refresh then hides.
  GiveFbLoginReward();
  RefreshButtonFB();
  game->cloudSave->GetCloudDataPreview(GetCloudPreviewDataSource::FbLogin);
}

void PopupSetting::OnCallbackLogoutFbFinish() {
  game->cloudSave->UnsettleCloud(CloudSaveDataSource::FB);
  RefreshButtonFB();
}

void PopupSetting::GiveFbLoginReward() {
  // The exchange sets the flag and returns its old value in one step. The first login reads false
  // and gets the gems; each later one reads true and stops here.
  if (std::exchange(game->userData->gameplayData->isFbLoginRewardClaimed, true)) return;
  const int gems = game->main->gameConfig->generalConfig.firstTimeFbLoginReward;
  // The same number goes to the account and to the toast, so the player sees what was added.
  game->activityManager->AddGems(gems, "Facebook Connect");
  uiManager->ShowToastCrystal(gems, fbLoginButton->ScreenPosition());
}
