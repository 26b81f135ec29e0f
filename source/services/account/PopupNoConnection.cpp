/*
 * Sets the texts and the reconnect action anew each time it is shown.
 */
#include "services/account/PopupNoConnection.h"

#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"

BIND(PopupNoConnection, Popup, descText, reconnectText, reconnectButton)

void PopupNoConnection::ShowPopup(Callback<> onReconnect) {
  descText->SetText(Say(CopyEnum::NOINTERNET_POPUP));
  reconnectText->SetText(Say(CopyEnum::NOINTERNET_POPUP_BUTTON));
  reconnectButton->onClick.Set([this, onReconnect] {
    // Closing before the action lets a failed attempt show this popup again without it being
    // closed here.
    ClosePopup(false);
    onReconnect();
  });
  ShowPopup();
}
