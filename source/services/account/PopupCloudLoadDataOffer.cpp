/*
 * Offers the player a cloud save and carries out the choice. ShowPopup remembers the account,
 * fills the texts and the comparison and then opens the popup. Each button leads to a confirm
 * dialog first, and the dialog's callback does the work on cloudSave and closes this popup.
 */
#include "services/account/PopupCloudLoadDataOffer.h"

#include "core/save/CloudSave.h"
#include "core/save/CloudSaveDataSource.h"
#include "core/startup/GameManager.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "ui/frame/PopupConfirm.h"
#include "ui/frame/UIManager.h"

BIND(PopupCloudLoadDataOffer, Popup, comparison, popupDesc, buttonClose, buttonProceed)

void PopupCloudLoadDataOffer::Init(UIManager& root) {
  buttonClose->onClick.Set({this, &PopupCloudLoadDataOffer::OnButtonClosePressed});
  buttonProceed->onClick.Set({this, &PopupCloudLoadDataOffer::OnButtonProceedPressed});
  Popup::Init(root);
}

void PopupCloudLoadDataOffer::ShowPopup(CloudSaveDataSource dataSource, const CloudSaveDataPreview& currentData,
                                        const CloudSaveDataPreview& savedData) {
  // Kept because the dialog callbacks take no arguments and need to know later which account was
  // offered.
  source = dataSource;
  popupDesc->SetText(Say(CopyEnum::CLODSAVE_POPUP_LOAD_OFFER_DESC, AccountName(source)));
  comparison.Show(source, currentData, savedData);
  Popup::ShowPopup();
}

void PopupCloudLoadDataOffer::OnButtonClosePressed() {
  // The back button ends here as well; a press while the popup is not showing must not open a
  // dialog.
  if (!isShowing) return;
  uiManager->ShowConfirmDialog({.message = Say(CopyEnum::CLOUDSAVE_POPUP_LOAD_OFFER_CANCEL),
                                .sprite = "cloud_device",
                                .onClick = {this, &PopupCloudLoadDataOffer::OnRefuseOfferProceed},
                                .buttonText = Say(CopyEnum::CLOUDSAVE_POPUP_LOAD_OFFER_BUTTON_1)});
}

void PopupCloudLoadDataOffer::OnButtonProceedPressed() {
  if (!isShowing) return;
  // The offer is not closed here, so it is still open while the player answers the dialog.
  uiManager->ShowConfirmDialog({.message = Say(CopyEnum::CLOUDSAVE_POPUP_LOAD_OFFER_LOAD),
                                .sprite = uiManager->popupConfirm->cloudLoad,
                                .onClick = {this, &PopupCloudLoadDataOffer::OnAcceptOfferProceed},
                                .buttonText = Say(CopyEnum::CLOUDSAVE_POPUP_LOAD_OFFER_BUTTON_2)});
}

void PopupCloudLoadDataOffer::OnRefuseOfferProceed() {
  // Refusing downloads nothing; it settles the account the offer was about.
  game->cloudSave->SettleCloud(source);
  ClosePopup(true);
}

void PopupCloudLoadDataOffer::OnAcceptOfferProceed() {
  game->cloudSave->DownloadCloudSave(source);
  ClosePopup(true);
}
