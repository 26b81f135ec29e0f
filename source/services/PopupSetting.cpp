/*
 * Binds the settings popup and, in LateInit, asks for a preview of the cloud save of each account
 * that is already signed in. Pressing buttons is not handled here.
 */
#include "services/PopupSetting.h"

#include "core/GameManager.h"
#include "core/GameSupport.h"
#include "core/GetCloudPreviewDataSource.h"
#include "core/Main.h"
#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Text.h"
#include "engine/Widget.h"
#include "framework/NativeWrapper.h"
#include "services/FBHandler.h"

BIND(PopupSetting, Popup, versionText, titleText, soundText, graphicsText, feedbackText, rateDescText, rateButtonText,
     userIDText, restorePurchaseText, privacySettingText, googlePlayConnectText, googlePlayDisconnectText,
     facebookConnectText, facebookDisconnectText, loadDataTitleText, loadDataButtonText, loginFbRewardText,
     soundToogleOn, soundToogleOff, qualityToogleOn, qualityToogleOff, loginFbRewardRoot, soundButton, qualityButton,
     feedbackButton, rateButton, restoreButton, closeButton, gdprButton, googlePlayLoginButton, googlePlayLogoutButton,
     fbLoginButton, fbLogoutButton, loadDataButton)

void PopupSetting::LateInit() {
  // LateInit reads the handlers through main and gameSupport without checks, so both must exist by
  // then.
  const GameSupport& support = *game->main->gameSupport;
  // The accounts are tested separately: with both signed in two previews are requested, with
  // neither none.
  if (support.fbHandler->IsLoggedIn()) game->GetCloudDataPreview(GetCloudPreviewDataSource::InitFB);
  if (support.nativeWrapper->IsPlatformServiceSignedIn())
    game->GetCloudDataPreview(GetCloudPreviewDataSource::InitGooglePlay);
}
