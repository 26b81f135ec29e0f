#include "services/PopupFailDownloadBundle.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Text.h"

BIND(PopupFailDownloadBundle, Popup, descText, retryText, retryButton)

void PopupFailDownloadBundle::ShowPopup(Callback<> retryAction) {
  retryButton->onClick.Set([this, retryAction] {
    ClosePopup();
    retryAction();
  });
  ShowPopup();
}
