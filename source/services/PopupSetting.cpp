#include "services/PopupSetting.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(PopupSetting, Popup, versionText, titleText, soundText, graphicsText, feedbackText, rateDescText, rateButtonText,
     userIDText, restorePurchaseText, privacySettingText, googlePlayConnectText, googlePlayDisconnectText,
     facebookConnectText, facebookDisconnectText, loadDataTitleText, loadDataButtonText, loginFbRewardText,
     soundToogleOn, soundToogleOff, qualityToogleOn, qualityToogleOff, loginFbRewardRoot, soundButton, qualityButton,
     feedbackButton, rateButton, restoreButton, closeButton, gdprButton, googlePlayLoginButton, googlePlayLogoutButton,
     fbLoginButton, fbLogoutButton, loadDataButton)
