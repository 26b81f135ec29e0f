/*
 * Shows, for Google Play and Facebook side by side, either the preview of the cloud save with a
 * load button or an invitation to sign in. ShowPopup refreshes both sides from the sign-in state
 * and the previews held by cloudSave, then the description, and then opens. Login and logout at
 * Facebook refresh its side through callbacks. Pressing load goes on to PopupLoadDataConfirmation,
 * and nothing is downloaded here.
 */
#include "services/account/PopupLoadData.h"

#include "core/save/CloudSave.h"
#include "core/save/CloudSaveDataPreview.h"
#include "core/save/CloudSaveDataSource.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "framework/platform/NativeWrapper.h"
#include "services/account/CloudComparison.h"
#include "services/account/PopupLoadDataConfirmation.h"
#include "services/social/FBHandler.h"
#include "ui/frame/UIManager.h"

BIND(PopupLoadData, Popup, popupDesc, googleNotLoginDesc, fbNotLoginDesc, moneyTextPreviewGooglePlay,
     gemTextPreviewGooglePlay, playTimeTextPreviewGooglePlay, saveTimeDayTextPreviewGooglePlay,
     saveTimeHourTextPreviewGooglePlay, moneyTextPreviewFb, gemTextPreviewFb, playTimeTextPreviewFb,
     saveTimeDayTextPreviewFb, saveTimeHourTextPreviewFb, stateConnectedGooglePlay, stateDisconnectedGooglePlay,
     stateConnectedFb, stateDisconnectedFb, buttonClose, buttonLoadGooglePlay, buttonLoadFb, buttonLoginGooglePlay,
     buttonLoginFb)

void PopupLoadData::Init(UIManager& root) {
  Popup::Init(root);
  buttonClose->onClick.Set([this] { ClosePopup(true); });
  // Both load buttons share one handler, with the account bound as its argument.
  buttonLoadGooglePlay->onClick.Set({this, &PopupLoadData::OnLoadPressed, CloudSaveDataSource::GooglePlay});
  buttonLoadFb->onClick.Set({this, &PopupLoadData::OnLoadPressed, CloudSaveDataSource::FB});
  buttonLoginGooglePlay->onClick.Set([this] {
    // The empty braces pass no further action to run after signing in.
    if (isShowing) game->main->DoAfterSignInPlatform({});
  });
  buttonLoginFb->onClick.Set([this] {
    if (isShowing) game->main->gameSupport->fbHandler->Login();
  });
}

void PopupLoadData::LateInit() {
  FBHandler& social = *game->main->gameSupport->fbHandler;
  // Login and logout can share one method because it reads the state anew instead of being told
  // what happened.
  social.onLoginSuccess.Add({this, &PopupLoadData::UpdateFbPreviewData});
  social.onLogoutSuccess.Add({this, &PopupLoadData::UpdateFbPreviewData});
  InitCopy();
}

void PopupLoadData::InitCopy() {
  const auto ask = [](CloudSaveDataSource source) {
    return Say(CopyEnum::CLOUDSAVE_LOAD_CONNECT_DESC, AccountName(source));
  };
  googleNotLoginDesc->SetText(ask(CloudSaveDataSource::GooglePlay));
  fbNotLoginDesc->SetText(ask(CloudSaveDataSource::FB));
}

void PopupLoadData::ShowPopup() {
  // Both sides come first because RefreshPopupDescText reads which connected roots are active.
  UpdateGooglePlayPreviewData();
  UpdateFbPreviewData();
  RefreshPopupDescText();
  Popup::ShowPopup();
}

void PopupLoadData::RefreshPopupDescText() {
  // One connected account is enough for the text with data, even if it has no save yet.
  const bool isConnected = stateConnectedGooglePlay->IsActive() || stateConnectedFb->IsActive();
  popupDesc->SetText(
      Say(isConnected ? CopyEnum::CLOUDSAVE_LOAD_DESC_2_WITHDATA : CopyEnum::CLOUDSAVE_LOAD_DESC_1_NODATA));
}

// Common to both accounts. The connected root and load button are shown exactly when the
// disconnected root and login button are hidden.
static void ShowAccount(bool isConnected, const CloudSaveDataPreview* save, Widget& connected, Widget& disconnected,
                        Button& load, Button& login, const SaveFigures& figures) {
  connected.SetActive(isConnected);
  load.SetActive(isConnected);
  disconnected.SetActive(!isConnected);
  login.SetActive(!isConnected);
  // Once signed out, a preview that is still held must not appear, so the figures get null and
  // turn to dashes.
  figures.Show(isConnected ? save : nullptr);
  // Connected but without a preview, the load button is visible yet cannot be pressed. When one
  // arrives, this side has to be updated again to enable it.
  load.SetInteractable(save);
}

void PopupLoadData::UpdateGooglePlayPreviewData() {
  ShowAccount(game->main->gameSupport->nativeWrapper->IsPlatformServiceSignedIn(),
              game->cloudSave->cloudSavePreviewDataGoogle.get(), *stateConnectedGooglePlay,
              *stateDisconnectedGooglePlay, *buttonLoadGooglePlay, *buttonLoginGooglePlay,
              {saveTimeDayTextPreviewGooglePlay, saveTimeHourTextPreviewGooglePlay, moneyTextPreviewGooglePlay,
               gemTextPreviewGooglePlay, playTimeTextPreviewGooglePlay});
}

// Same steps as for Google Play; the five texts must keep the order of SaveFigures: day, hour,
// money, gem, play time.
void PopupLoadData::UpdateFbPreviewData() {
  ShowAccount(game->main->gameSupport->fbHandler->IsLoggedIn(), game->cloudSave->cloudSavePreviewDataFB.get(),
              *stateConnectedFb, *stateDisconnectedFb, *buttonLoadFb, *buttonLoginFb,
              {saveTimeDayTextPreviewFb, saveTimeHourTextPreviewFb, moneyTextPreviewFb, gemTextPreviewFb,
               playTimeTextPreviewFb});
}

void PopupLoadData::OnLoadPressed(CloudSaveDataSource source) {
  const auto& saved = source == CloudSaveDataSource::FB ? game->cloudSave->cloudSavePreviewDataFB
                                                        : game->cloudSave->cloudSavePreviewDataGoogle;
  // The preview may be null, and it is dereferenced only after this test. The device's side is
  // taken fresh from LocalPreview at each press.
  if (isShowing && saved)
    uiManager->popupLoadDataConfirmation->ShowPopup(source, game->cloudSave->LocalPreview(), *saved);
}
