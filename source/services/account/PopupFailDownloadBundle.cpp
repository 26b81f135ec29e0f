/*
 * Shows the retry popup; the button closes it first, so the action may open it again.
 */
#include "services/account/PopupFailDownloadBundle.h"

#include "engine/screen/Button.h"
#include "engine/tree/Binder.h"

BIND(PopupFailDownloadBundle, Popup, retryButton)

void PopupFailDownloadBundle::ShowPopup(Callback<> retryAction) {
  retryButton->onClick.Set([this, retryAction] {
    ClosePopup();
    retryAction();
  });
  ShowPopup();
}
