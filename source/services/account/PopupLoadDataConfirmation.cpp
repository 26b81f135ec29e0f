/*
 * Asks once more before a cloud save is loaded. ShowPopup stores the account and fills the
 * comparison before opening; proceeding downloads from that account and closes, while the close
 * button leaves cloudSave untouched.
 */
#include "services/account/PopupLoadDataConfirmation.h"

#include "core/save/CloudSave.h"
#include "core/save/CloudSaveDataSource.h"
#include "core/startup/GameManager.h"
#include "engine/screen/Button.h"
#include "engine/tree/Binder.h"

BIND(PopupLoadDataConfirmation, Popup, comparison, buttonClose, buttonProceed)

void PopupLoadDataConfirmation::Init(UIManager& root) {
  buttonClose->onClick.Set([this] { ClosePopup(true); });
  buttonProceed->onClick.Set({this, &PopupLoadDataConfirmation::OnButtonProceedPressed});
  Popup::Init(root);
}

void PopupLoadDataConfirmation::ShowPopup(CloudSaveDataSource dataSource, const CloudSaveDataPreview& currentData,
                                          const CloudSaveDataPreview& savedData) {
  // OnButtonProceedPressed has no argument and reads the account from here.
  source = dataSource;
  comparison.Show(source, currentData, savedData);
  Popup::ShowPopup();
}

void PopupLoadDataConfirmation::OnButtonProceedPressed() {
  if (!isShowing) return;
  game->cloudSave->DownloadCloudSave(source);
  ClosePopup(true);
}
